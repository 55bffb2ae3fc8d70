import { clamp, type DrawToolId, type DrawToolSector, type RoomCommand } from '@kelvo/protocol';
import { useMemo } from 'react';
import { replaced, without } from '../../../commands/editing/listEditing';
import { saveToSet } from '../../../commands/savedSets/saving';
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

/** What can be drawn. The room takes all texts or all weights at once, in the order of the list. */
export function usePrizes(tool: DrawToolId) {
  const prizes = useDrawTool(tool, 'sectors');
  const latest = (): Prizes => liveRoom().drawTools?.[tool]?.sectors ?? [];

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
    /** A new prize is there once the room has given it an id. */
    prizes: useMemo(() => prizes.filter(({ id }) => id), [prizes]),
    add: () => saveToSet(texts([...latest(), { id: '', label: STR.wheel.newOptionDefault, weight: 1 }])),
    /** The newest have no id yet, but their places. */
    nameNewest(names: readonly string[]) {
      const list = latest();
      const first = list.length - names.length;
      const named = list.map((prize, place) => {
        const label = !prize.id && names[place - first];
        return label ? { ...prize, label } : prize;
      });
      if (named.some((prize, place) => prize !== list[place])) void saveToSet(texts(named));
    },
    rename: ({ id }: DrawToolSector, label: string) =>
      label !== '' && saveToSet(texts(replaced(latest(), isPrize(id), (prize) => ({ ...prize, label })))),
    weigh: ({ id }: DrawToolSector, weight: number) =>
      saveToSet(weights(replaced(latest(), isPrize(id), (prize) => ({ ...prize, weight })))),
    async remove({ id }: DrawToolSector) {
      if (latest().length <= 1) {
        toast(STR.wheel.minSectorAlert);
        return false;
      }
      const left = without(latest(), isPrize(id));
      // The rest keep their colours by their ids; an older room server goes by places alone.
      const sectorIds = left.map((prize) => prize.id).filter(Boolean);
      const saved = await Promise.all([saveToSet({ ...texts(left), sectorIds }), saveToSet(weights(left))]);
      return !saved.includes(false);
    },
  };
}

const isPrize = (id: string) => (prize: DrawToolSector) => prize.id === id;
