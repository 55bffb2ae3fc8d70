import { clamp, type DrawToolId, type DrawToolSector, type RoomCommand } from '@kelvo/protocol';
import { useMemo, useRef } from 'react';
import { replaced, without } from '../../../commands/editing/listEditing';
import { saveToSet } from '../../../commands/savedSets/saveToSet';
import { liveRoom } from '../../../commands/targetContext';
import { STR } from '../../../locales';
import { toast } from '../../../store/toasts';
import { useDrawTool } from '../tools';

export const DRAW_TOOL_WEIGHT_MAX = 1_000_000;

/** The weight that the room is sent: older records may hold any. */
function storedWeight(weight: number): number {
  return Number.isNaN(weight) ? 0 : clamp(weight, 0, DRAW_TOOL_WEIGHT_MAX);
}

type Prizes = readonly DrawToolSector[];

/** The `id` is the row's own: it stays when the room gives a new prize one. */
export interface PrizeRow extends DrawToolSector {
  prizeId: string;
  place: number;
}

function useRows(prizes: Prizes): readonly PrizeRow[] {
  const last = useRef<readonly PrizeRow[]>([]);
  return useMemo(() => {
    last.current = prizes.map((prize, place) => {
      const before =
        last.current.find(({ prizeId }) => prizeId && prizeId === prize.id) ??
        last.current.find((row) => !row.prizeId && row.place === place);
      return { ...prize, id: before?.id ?? crypto.randomUUID(), prizeId: prize.id, place };
    });
    return last.current;
  }, [prizes]);
}

/** A new prize has no id yet, but its place. */
const prizeOf = (list: Prizes, { prizeId, place }: PrizeRow) =>
  prizeId ? list.find(({ id }) => id === prizeId) : list[place];

/** What can be drawn. The room takes all texts or all weights at once, in the order of the list. */
export function usePrizes(tool: DrawToolId) {
  const prizes = useDrawTool(tool, 'sectors');
  const latest = (): Prizes => liveRoom().drawTools?.[tool]?.sectors ?? [];

  function changed(row: PrizeRow, change: (prize: DrawToolSector) => DrawToolSector): Prizes {
    const list = latest();
    const present = prizeOf(list, row);
    return replaced(list, (prize) => prize === present, change);
  }

  const texts = (list: Prizes): RoomCommand<'drawTool.setLabels'> => ({
    cmd: 'drawTool.setLabels',
    tool,
    labels: list.map(({ label }) => label),
  });
  const weights = (list: Prizes): RoomCommand => ({
    cmd: 'drawTool.setWeights',
    tool,
    weights: list.map(({ weight }) => storedWeight(weight)),
  });

  return {
    prizes: useRows(prizes),
    add: () => saveToSet(texts([...latest(), { id: '', label: STR.wheel.newOptionDefault, weight: 1 }])),
    rename: (row: PrizeRow, label: string) =>
      label !== '' && saveToSet(texts(changed(row, (prize) => ({ ...prize, label })))),
    weigh: (row: PrizeRow, weight: number) =>
      saveToSet(weights(changed(row, (prize) => ({ ...prize, weight })))),
    async remove(row: PrizeRow) {
      const list = latest();
      if (list.length <= 1) {
        toast(STR.wheel.minSectorAlert);
        return false;
      }
      const removed = prizeOf(list, row);
      const left = without(list, (prize) => prize === removed);
      // The rest keep their colours by their ids; an older room server goes by places alone.
      const sectorIds = left.map((prize) => prize.id).filter(Boolean);
      const saved = await Promise.all([saveToSet({ ...texts(left), sectorIds }), saveToSet(weights(left))]);
      return !saved.includes(false);
    },
  };
}
