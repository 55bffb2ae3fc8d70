import type { RoomCommand } from '@kelvo/protocol';
import { useCallback, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { useConsole } from '../../store/console';
import { type CheckedSendOptions, sendCmdChecked } from '../checkedSend';

/** Long enough that a double press is one press. */
const BUSY_MS = 400;

/** Sends to the live room; tells of success only after the room's answer, and of failure in any case. */
export type LiveAction = (
  command: RoomCommand,
  options?: Pick<CheckedSendOptions, 'okMessage'>,
) => Promise<boolean>;

interface LiveActions {
  isBusy: boolean;
  /** Whether the press counts; for a caller that sends by itself. */
  take: () => boolean;
  run: LiveAction;
  /** For what the room's echo shows anyway: does not wait for the answer. True when the press counted. */
  post: (command: RoomCommand) => boolean;
}

/**
 * For the buttons that run the show. After a press all of them are busy for a moment, so that a double press sends one
 * command; a press that comes through all the same sends nothing.
 *
 * Where one button gives its place to another, such as "Start" to "Pause", `stage` says which one stands there: a press
 * that was meant for the last one is not taken by the next. While no button stands there it is null.
 */
export function useLiveActions(stage?: string | null): LiveActions {
  const [isBusy, setBusy] = useState(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const lastStage = useRef(stage);
  useEffect(() => () => clearTimeout(timer.current), []);

  const hold = useCallback(() => {
    clearTimeout(timer.current);
    timer.current = setTimeout(() => {
      timer.current = undefined;
      setBusy(false);
    }, BUSY_MS);
  }, []);

  useLayoutEffect(() => {
    const before = lastStage.current;
    if (before === stage) return;
    lastStage.current = stage;
    if (before === null) return;
    hold();
    setBusy(false);
  }, [stage, hold]);

  const take = useCallback((): boolean => {
    if (timer.current !== undefined) return false;
    setBusy(true);
    hold();
    return true;
  }, [hold]);

  const run = useCallback<LiveAction>(
    async (command, options) => take() && sendCmdChecked(command, options),
    [take],
  );
  const post = useCallback(
    (command: RoomCommand) => {
      if (!take()) return false;
      useConsole.getState().sendCmd(command);
      return true;
    },
    [take],
  );
  return { isBusy, take, run, post };
}
