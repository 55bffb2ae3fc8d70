import type { ProfileBorderSlot, RoomCommand, RoomState } from '@kelvo/protocol';
import { useEffect, useReducer, useState } from 'react';
import { useOptimisticLists } from '../../commands/editing/optimisticLists';
import { STR } from '../../locales';
import { useConsole } from '../../store/console';
import { normalizeHandle } from '../../store/hosts/hostRoster';
import { toast } from '../../store/toasts';

export const PROFILE_BORDER_MAX_SLOTS = 5;

const NO_SLOTS: readonly ProfileBorderSlot[] = [];
export const slotsOf = ({ profileBorder }: RoomState) => profileBorder?.slots ?? NO_SLOTS;

type SlotChange = Omit<RoomCommand<'profileBorder.configureSlot'>, 'cmd' | 'slotId'>;

export function configureSlot(slotId: string, change: SlotChange) {
  useConsole.getState().sendCmd({ cmd: 'profileBorder.configureSlot', slotId, ...change });
}

// ---------------------------------------------------------------- one account, one frame

export interface SlotHandles {
  isTaken: (slotId: string, text: string) => boolean;
  /** Keeps a handle for a slot until the room shows it there. False when another slot has it. */
  reserve: (slotId: string, handle: string) => boolean;
}

/** No account gets two frames, also while the room has not shown yet what was sent last. */
export function useSlotHandles(): SlotHandles {
  const reserved = useOptimisticLists();
  const [, redraw] = useReducer((drawings: number) => drawings + 1, 0);
  const keyOf = (slotId: string) => `profileBorder:${useConsole.getState().room}:${slotId}`;
  const inRoom = () => slotsOf(useConsole.getState().state);
  const storedHandle = ({ handle }: ProfileBorderSlot) => normalizeHandle(handle ?? '');

  function isTaken(slotId: string, text: string): boolean {
    const handle = normalizeHandle(text);
    if (!handle) return false;
    const others = inRoom().filter(({ id }) => id !== slotId);
    return others.some((slot) => reserved.read(keyOf(slot.id), [storedHandle(slot)])[0] === handle);
  }

  function reserve(slotId: string, handle: string): boolean {
    if (isTaken(slotId, handle)) {
      toast(STR.addHostModal.duplicateHint(handle), { tone: 'error' });
      return false;
    }
    const slot = inRoom().find(({ id }) => id === slotId);
    if (!slot) return false;
    reserved.write(keyOf(slotId), [storedHandle(slot)], [handle]);
    redraw();
    return true;
  }

  return { isTaken, reserve };
}

// ---------------------------------------------------------------- every slot is shown

/** Switches on what arrives switched off, such as a slot of an older show: no control here could do it. */
export function useSlotsEnabled(slots: readonly ProfileBorderSlot[]) {
  const [sent] = useState(() => new Set<string>());
  const isConnected = useConsole(({ status }) => status === 'open');
  useEffect(() => {
    if (!isConnected) return;
    for (const slotId of pendingEnableIds(slots, sent)) {
      const command = { cmd: 'profileBorder.configureSlot', slotId, enabled: true } as const;
      useConsole.getState().sendCmd(command, { automatic: true });
    }
  }, [slots, sent, isConnected]);
}

/** Each slot once, until it has been seen switched on; `sent` keeps count. */
export function pendingEnableIds(slots: readonly ProfileBorderSlot[], sent: Set<string>): string[] {
  return slots.flatMap(({ id, enabled }) => {
    if (enabled !== false) sent.delete(id);
    else if (!sent.has(id)) {
      sent.add(id);
      return [id];
    }
    return [];
  });
}
