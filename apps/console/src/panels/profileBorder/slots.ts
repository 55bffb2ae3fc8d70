import type { ProfileBorderSlot, RoomCommand, RoomState } from '@kelvo/protocol';
import { useEffect, useState } from 'react';
import { sendCmdChecked } from '../../commands/checkedSend';
import { liveRoom, useConfirmedState } from '../../commands/targetContext';
import { useConsole } from '../../store/console';
import { normalizeHandle } from '../../store/hosts/hostRoster';

export const PROFILE_BORDER_MAX_SLOTS = 5;

const NO_SLOTS: readonly ProfileBorderSlot[] = [];
export const slotsOf = ({ profileBorder }: RoomState) => profileBorder?.slots ?? NO_SLOTS;

type SlotChange = Omit<RoomCommand<'profileBorder.configureSlot'>, 'cmd' | 'slotId'>;

/** Promises whether the room has taken it; the streamer is told when it has not. */
export function configureSlot(slotId: string, change: SlotChange): Promise<boolean> {
  return sendCmdChecked({ cmd: 'profileBorder.configureSlot', slotId, ...change });
}

/** No account gets two frames. */
export function isHandleTaken(slotId: string, text: string): boolean {
  const handle = normalizeHandle(text);
  return (
    handle !== '' &&
    slotsOf(liveRoom()).some((slot) => slot.id !== slotId && normalizeHandle(slot.handle ?? '') === handle)
  );
}

// ---------------------------------------------------------------- every slot is shown

/** Switches on what arrives switched off, such as a slot of an older show: no control here could do it. */
export function useSlotsEnabled() {
  const slots = useConfirmedState(slotsOf);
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
