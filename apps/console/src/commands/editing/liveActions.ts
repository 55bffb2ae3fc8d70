import type { RoomCommand } from '@kelvo/protocol';
import { useCallback, useEffect, useRef, useState } from 'react';
import { type CheckedSendOptions, sendCmdChecked } from '../checkedSend';

/** Long enough that a double press is one press. */
const BUSY_MS = 400;

/** Sends to the live room; tells of success only after the room's answer, and of failure in any case. */
export type LiveAction = (
  command: RoomCommand,
  options?: Pick<CheckedSendOptions, 'okMessage'>,
) => Promise<boolean>;

/**
 * For the buttons that run the show. After a press all of them are busy for a moment, so that a double press sends one
 * command; a press that comes through all the same sends nothing.
 */
export function useLiveActions(): { isBusy: boolean; run: LiveAction } {
  const [isBusy, setBusy] = useState(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  const run = useCallback<LiveAction>(async (command, options) => {
    if (timer.current !== undefined) return false;
    setBusy(true);
    timer.current = setTimeout(() => {
      timer.current = undefined;
      setBusy(false);
    }, BUSY_MS);
    return sendCmdChecked(command, options);
  }, []);
  return { isBusy, run };
}
