import type { RoomCommand } from '@kelvo/protocol';
import { useCallback, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { CHANGE_BEHIND_MS } from '../../store/sending/sending';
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

interface LiveActions {
  isBusy: boolean;
  run: LiveAction;
}

/**
 * For the buttons that run the show. A press makes all of them busy until the room has answered, and presses meanwhile send
 * nothing: by then the same command may mean something else, such as the next guest.
 *
 * `stage` is what a press changes: the phase where "Start" and "Pause" take turns in one place, or the guest who goes with
 * "Next"; null while there is no button. The room may tell of it behind its answer. For a moment after that presses are
 * ignored, because they were meant for the stage before.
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

  const run = useCallback<LiveAction>(
    async (commands, options) => {
      if (pause.current !== undefined || awaited.current) return false;
      const press = {};
      awaited.current = press;
      setBusy(true);
      holdFor(BUSY_MS);
      const isDone = await sendCmdsChecked([commands].flat(), options);
      const end = () => {
        if (awaited.current !== press) return;
        awaited.current = undefined;
        if (pause.current === undefined) setBusy(false);
      };
      if (isDone && lastStage.current !== undefined) setTimeout(end, CHANGE_BEHIND_MS);
      else end();
      return isDone;
    },
    [holdFor],
  );
  return { isBusy, run };
}
