import type { HiddenPrize, RoomState } from '@kelvo/protocol';
import { useMemo } from 'react';
import { type ListBinding, type ListEditing, useListEditing } from '../../commands/editing/listEditing';
import { roomReader } from '../../commands/editing/roomReader';
import type { MachineGame } from './games';
import type { MachineRecord } from './record';

type ListField = 'triggerGifts' | 'misses';
type ItemOf<Field extends ListField> = MachineRecord[Field][number];

/** A list that the room keeps as a whole: quick edits build on each other. */
export function useMachineList<Field extends ListField>(
  { settings }: MachineGame,
  field: Field,
): ListEditing<ItemOf<Field>> {
  const binding = useMemo(
    (): ListBinding<ItemOf<Field>> => ({
      list: (room) => settings.read(room)[field],
      idOf: (item) => ('id' in item ? item.id : item.kind),
      command: (items) => settings.command({ [field]: items }),
    }),
    [settings, field],
  );
  return useListEditing(binding);
}

export interface HiddenPrizeEditing {
  hidden: HiddenPrize;
  change: (fields: Partial<HiddenPrize>) => Promise<boolean>;
}

/** The room keeps this record as a whole, so it is edited as a list of one. */
export function useHiddenPrize({ settings }: MachineGame): HiddenPrizeEditing {
  const binding = useMemo(
    () => ({
      list: roomReader(
        (room: RoomState) => settings.read(room).hidden,
        (hidden) => [hidden],
      ),
      idOf: () => 'hidden',
      command: (items: readonly HiddenPrize[]) => settings.command({ hidden: items[0] }),
    }),
    [settings],
  );
  const { items, change } = useListEditing(binding);
  return { hidden: items[0]!, change: (fields) => change('hidden', fields) };
}
