import type { RoomCommand } from '@kelvo/protocol';
import { useCallback, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { useConsole } from '../../store/console';
import { ECHO_MS } from '../../store/sending/edits';
import { type CheckedSendOptions, sendCmdsChecked } from '../checkedSend';

/** The buttons stay busy at least this long, so that a double press counts once however fast the room answers. */
const BUSY_MS = 400;

/** Nobody answers a button that has just appeared any sooner: until then a press was meant for the one before. */
const REACTION_MS = 200;

/**
 * Sends to the live room; true once the room has carried it out. Tells of success only after the room's answer, and of
 * failure in any case. A press that does not count sends nothing and gives false.
 */
type LiveAction = (
  commands: RoomCommand | readonly RoomCommand[],
  options?: Pick<CheckedSendOptions, 'okMessage'>,
) => Promise<boolean>;

/** Presses that the room has not answered, by their commands. */
const unanswered = new Map<string, Promise<boolean>>();

/**
 * A streamer who leaves the page and comes back finds the button as it was, as long as the room has not answered. The same
 * press made again is still the first one, and shares its answer.
 */
function sendOnce(commands: readonly RoomCommand[], options: Parameters<LiveAction>[1]): Promise<boolean> {
  const press = JSON.stringify(commands);
  const first = unanswered.get(press);
  if (first) return first;
  const sending = sendCmdsChecked(commands, options).finally(() => unanswered.delete(press));
  unanswered.set(press, sending);
  return sending;
}

interface LiveActions {
  isBusy: boolean;
  /** Whether the press counts; for a caller that sends by itself. */
  take: () => boolean;
  run: LiveAction;
}

/**
 * For the buttons that run the show. A press makes all of them busy until the room has answered, and presses meanwhile send
 * nothing: by then the same command may mean something else, such as the next guest.
 *
 * `stage` is what a press changes: the phase where "Start" and "Pause" take turns in one place, or the guest who goes with
 * "Next"; null while there is no button. A press counts until the stage has changed, whatever else the room tells. For a
 * moment after that presses are ignored, because they were meant for the stage before.
 */
export function useLiveActions(stage?: string | null): LiveActions {
  const [isBusy, setBusy] = useState(false);
  const pause = useRef<ReturnType<typeof setTimeout>>(undefined);
  /** The press whose answer is still to come. */
  const awaited = useRef<object>(undefined);
  const lastStage = useRef(stage);
  useEffect(() => () => clearTimeout(pause.current), []);

  const heldUntil = useRef(0);
  const holdFor = useCallback((ms: number) => {
    clearTimeout(pause.current);
    heldUntil.current = Math.max(heldUntil.current, performance.now() + ms);
    pause.current = setTimeout(() => {
      pause.current = undefined;
      if (!awaited.current) setBusy(false);
    }, heldUntil.current - performance.now());
  }, []);

  useLayoutEffect(() => {
    const before = lastStage.current;
    if (before === stage) return;
    lastStage.current = stage;
    if (before === null) return;
    awaited.current = undefined;
    holdFor(REACTION_MS);
    setBusy(false);
  }, [stage, holdFor]);

  const take = useCallback((): boolean => {
    if (pause.current !== undefined || awaited.current) return false;
    setBusy(true);
    holdFor(BUSY_MS);
    return true;
  }, [holdFor]);

  const run = useCallback<LiveAction>(
    async (commands, options) => {
      if (!take()) return false;
      const press = {};
      awaited.current = press;
      const before = useConsole.getState().state;
      const isDone = await sendOnce([commands].flat(), options);
      const end = () => {
        if (awaited.current !== press) return;
        awaited.current = undefined;
        if (pause.current === undefined) setBusy(false);
      };
      const hasStage = lastStage.current !== undefined;
      // What the room has done may come behind its answer.
      if (isDone && hasStage) setTimeout(end, ECHO_MS);
      else if (isDone && useConsole.getState().state === before) setTimeout(end, BUSY_MS);
      else end();
      return isDone;
    },
    [take],
  );
  return { isBusy, take, run };
}
