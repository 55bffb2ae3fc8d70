import { type CmdAck, type CommandPayload, type RoomState, showsChange } from '@kelvo/protocol';
import { STR } from '../../locales/first';
import { type ConsoleContext, roomKeyOf } from '../context';
import { sandboxInSight } from '../room/sandbox';
import { notice } from '../toasts';
import { configurationTarget, isOtherSet } from './configurationSaves';
import { ECHO_MS, type Edit, editsAfter, isIgnored, withEdits } from './edits';
import { isUnanswered, type SentAck } from './outcome';
import { isGameLoad, isRoundStart } from './roundStarts';
import type { SendOptions } from './sendOptions';
import type { createWaitingEdits } from './waitingEdits';

type WaitingEdits = Pick<ReturnType<typeof createWaitingEdits>, 'mayWait' | 'letWait'>;

/** What becomes of an edit from its sending until the room shows it, or it is given up. */
export function createForeseeing(
  { environment, read, merge, link }: ConsoleContext,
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

  /** The room has not taken it, so later ones may have done something else than they were to. */
  function giveUp({ sandbox, command }: Edit) {
    if (sandbox === undefined) link.recentEdits.giveUp(command);
  }

  /** The room had time enough to show it. */
  function conclude(edit: Edit, mustShow: boolean) {
    const unseen = forget(edit);
    if (unseen && mustShow && isIgnored(unseen, roomOf(edit.sandbox))) {
      notice(STR.feedback.cmdUncertain);
      giveUp(edit);
    } else {
      const { state, edits } = read();
      link.recentEdits.conclude(edit.id, state, withEdits(state, edits));
    }
  }

  /** Adds the command to the edits until the room shows the change or refuses it. */
  return async function foresee(
    id: string,
    command: CommandPayload,
    options: SendOptions,
    ack: Promise<CmdAck>,
  ): Promise<SentAck> {
    const { sandbox, automatic, ofNewCard } = options;
    const told = roomOf(sandbox);
    const { state, edits, sandbox: present } = read();
    // A sandbox may be open before it has told of itself: until then its panels show what stands in for it.
    const room = told ?? sandboxInSight(present) ?? state;
    const roomKey = roomKeyOf(read());
    const isShown = showsChange(room, command);
    const shown = withEdits(room, edits, sandbox);
    const changesNothing = told !== null && showsChange(shown, command);
    // What the console sends by itself takes nothing from what the streamer has set.
    const isOwn = sandbox === undefined && !automatic;
    const overtaken = isOwn ? link.recentEdits.add(id, command, shown, options) : undefined;
    const edit: Edit = {
      id,
      sandbox,
      command,
      madeOn: room,
      shownThen: shown,
      wasMissing: !isShown,
      automatic,
      ofNewCard,
    };
    if (isShown !== undefined) merge({ edits: [...edits, edit] });
    const sentAt = environment.uptime();
    const answer = await ack;
    if (!answer.ok) {
      // It may have been to put something back.
      link.recentEdits.takeBack([id]);
      giveUp(edit);
    }
    const isSameRoom = roomKeyOf(read()) === roomKey;
    if (isUnanswered(answer) && isSameRoom && mayWait(command, options)) {
      return { ...answer, later: letWait(edit) };
    }
    const isFollowed = isShown !== undefined || isGameLoad(command) || isRoundStart(command);
    if (!isFollowed) return answer;
    // After a short break of the line the room shows whether it has the change.
    const isOver = answer.ok ? changesNothing : answer.error !== 'connection_changed';
    if (isOver) forget(edit);
    // Another console may send without it until it has heard of it, and is heard a round trip later.
    const roundTripMs = environment.uptime() - sentAt;
    environment.after(ECHO_MS + roundTripMs, () => conclude(edit, answer.ok && !automatic));
    if (!answer.ok || !overtaken) return answer;
    // Another set has other values, and the one before keeps the edit.
    const isInUse = () => !isOtherSet(configurationTarget(command), room, read().state);
    void overtaken.then(() => isInUse() && notice(STR.feedback.overtaken));
    return { ...answer, overtaken };
  };
}
