import { clamp, type DrawToolId, type DrawToolSector, type RoomCommand } from '@kelvo/protocol';
import { useState } from 'react';
import { sendCmdsChecked } from '../../../commands/checkedSend';
import { type ListEdit, PendingEdits } from '../../../commands/editing/pendingEdits';
import { saveToSet } from '../../../commands/savedSets/saving';
import { STR } from '../../../locales';
import { useConsole } from '../../../store/console';
import { useDrawTool } from '../tools';

export const DRAW_TOOL_WEIGHT_MAX = 1_000_000;

/** The weight that the room is sent: older records may hold any. */
export function storedWeight(weight: number): number {
  return Number.isNaN(weight) ? 0 : clamp(weight, 0, DRAW_TOOL_WEIGHT_MAX);
}

type Prizes = readonly DrawToolSector[];

/** Has no id until the room gives it one. */
const NEW_ID = '';

/** What can be drawn. The room takes all texts or all weights at once, in the order of the list. */
export function usePrizes(tool: DrawToolId) {
  const prizes = useDrawTool(tool, 'sectors');
  const [edits] = useState(() => new PendingEdits<DrawToolSector>());
  const latest = () => edits.on(useConsole.getState().state.drawTools?.[tool]?.sectors ?? []);

  const texts = (list: Prizes): RoomCommand => ({
    cmd: 'drawTool.setLabels',
    tool,
    labels: list.map(({ label }) => label),
  });
  const weights = (list: Prizes): RoomCommand => ({
    cmd: 'drawTool.setWeights',
    tool,
    weights: list.map(({ weight }) => storedWeight(weight)),
  });

  async function make(edit: ListEdit<DrawToolSector>, send: (list: Prizes) => Promise<boolean>) {
    const settle = edits.add(edit);
    const isTaken = await send(latest());
    settle(isTaken);
    return isTaken;
  }

  return {
    prizes,

    add() {
      const known = new Set(latest().map(({ id }) => id));
      const prize = { id: NEW_ID, label: STR.wheel.newOptionDefault, weight: 1 };
      return make(
        {
          subject: 'new',
          apply: (list) => [...list, prize],
          isShown: (list) => list.some(({ id }) => !known.has(id)),
        },
        (list) => saveToSet(texts(list)),
      );
    },

    async rename({ id }: DrawToolSector, typed: string) {
      const label = typed.trim();
      const before = latest().find((prize) => prize.id === id);
      if (!label || label === before?.label) return false;
      return make(fieldEdit(id, 'label', label), (list) => saveToSet(texts(list)));
    },

    weigh: ({ id }: DrawToolSector, weight: number) =>
      make(fieldEdit(id, 'weight', storedWeight(weight)), (list) => saveToSet(weights(list))),

    async remove({ id }: DrawToolSector) {
      if (latest().length <= 1) {
        window.alert(STR.wheel.minSectorAlert);
        return false;
      }
      return make(
        {
          subject: `removed ${id}`,
          apply: (list) => list.filter((prize) => prize.id !== id),
          isShown: (list) => list.every((prize) => prize.id !== id),
        },
        // The rest keep their colours by their ids; an older room server goes by places alone.
        (list) =>
          sendCmdsChecked([
            { ...texts(list), sectorIds: list.map((prize) => prize.id).filter(Boolean) } as RoomCommand,
            weights(list),
          ]),
      );
    },
  };
}

function fieldEdit<Field extends 'label' | 'weight'>(
  id: string,
  field: Field,
  value: DrawToolSector[Field],
): ListEdit<DrawToolSector> {
  return {
    subject: `${field} ${id}`,
    apply: (list) => list.map((prize) => (prize.id === id ? { ...prize, [field]: value } : prize)),
    isShown: (list) => list.every((prize) => prize.id !== id || prize[field] === value),
  };
}
