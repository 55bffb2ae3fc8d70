import { type CmdAck, type CommandPayload, type RoomState, showsChange, withNext } from '@kelvo/protocol';
import { STR } from '../../locales/first';
import { type ConsoleContext, roomKeyOf } from '../context';
import { sandboxInSight } from '../room/sandbox';
import { notice } from '../toasts';
import type { Answer } from './ackWaiters';
import { ECHO_MS, type Edit, editsAfter, isIgnored, withEdits } from './edits';
import { isUnanswered, type SentAck } from './outcome';
import type { SendOptions } from './sendOptions';
import type { createWaitingEdits } from './waitingEdits';

type WaitingEdits = Pick<ReturnType<typeof createWaitingEdits>, 'mayWait' | 'letWait'>;

/** What becomes of an edit from its sending until the room shows it, or it is given up. */
export function createForeseeing(
  { environment, read, merge }: ConsoleContext,
  { mayWait, letWait }: WaitingEdits,
) {
  function roomOf(sandbox: string | undefined): RoomState | null {
    const { state, sandbox: present } = read();
    if (sandbox === undefined) return state;
    return present.id === sandbox ? present.state : null;
  }

  /** Gives it back if the room has not shown it yet. */
  function forget({ id, sandbox }: Edit): Edit | undefined {
    const unseen = read().edits.find((each) => each.id === id);
    const others = read().edits.filter((each) => each !== unseen);
    // They may have waited for it.
    if (unseen) merge({ edits: editsAfter(others, roomOf(sandbox), sandbox) });
    return unseen;
  }

  /** The room had time enough to show it. */
  function conclude(edit: Edit, mustShow: boolean) {
    const unseen = forget(edit);
    if (unseen && mustShow && isIgnored(unseen, roomOf(edit.sandbox))) notice(STR.feedback.cmdUncertain);
  }

  /** Adds the command to the edits until the room shows the change or refuses it. */
  return async function foresee(
    id: string,
    sent: CommandPayload,
    options: SendOptions,
    { inTime, final }: Answer,
  ): Promise<SentAck> {
    const { sandbox, automatic } = options;
    const told = roomOf(sandbox);
    const { state, edits, sandbox: present } = read();
    // A sandbox may be open before it has told of itself: until then its panels show what stands in for it.
    const room = told ?? sandboxInSight(present) ?? state;
    const roomKey = roomKeyOf(read());
    const shown = withEdits(room, edits, sandbox);
    const command = withNext(sent, shown);
    // What belongs to another game on air follows its answer. Until then the page stays with the one before.
    const isUnseen = sandbox === undefined && command.cmd === 'game.load';
    const isShown = isUnseen ? undefined : showsChange(room, command);
    const changesNothing = told !== null && showsChange(shown, command);
    const edit: Edit = {
      id,
      sandbox,
      command,
      madeOn: room,
      shownThen: shown,
      wasMissing: !isShown,
      automatic,
    };
    if (isShown !== undefined) merge({ edits: [...edits, edit] });

    function end(answer: CmdAck): SentAck {
      const isLost = isUnanswered(answer) && answer.error !== 'ack_timeout';
      if (isLost && roomKeyOf(read()) === roomKey && mayWait(command, options)) {
        // Sent again, it would take the place of what was set after it.
        const isSeen = isShown !== undefined && !read().edits.some((each) => each.id === id);
        return { ...answer, later: isSeen ? Promise.resolve({ id, ok: true }) : letWait(edit) };
      }
      if (isShown === undefined) return answer;
      // After a short break of the line the room shows whether it has the change.
      const isOver = answer.ok ? changesNothing : answer.error !== 'connection_changed';
      if (isOver) forget(edit);
      else environment.after(ECHO_MS, () => conclude(edit, answer.ok && !automatic));
      return answer;
    }

    // What runs the show may be pressed again: of a press nothing stays behind. A setting stands while nobody knows.
    const stands = sandbox !== undefined || mayWait(command, options);
    const ended = (stands ? final : inTime).then(end);
    const first = await inTime;
    if (!stands || first.error !== 'ack_timeout') return ended;
    return { ...first, later: ended.then((answer) => answer.later ?? answer) };
  };
}
