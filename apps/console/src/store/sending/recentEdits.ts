import { type CommandPayload, isSameJson, type RoomState, roomAfter, showsChange } from '@kelvo/protocol';
import { asSeen } from './asSeen';
import { changedBy } from './changedBy';
import { type Difference, differenceBetween, isIn } from './difference';
import { putBack } from './putBack';
import { isGameLoad, isRoundStart, tracesOfStart } from './roundStarts';
import type { SendOptions } from './sendOptions';
import { type Trace, traceOf } from './trace';

interface RecentEdit extends Pick<SendOptions, 'ofNewCard'> {
  id: string;
  command: CommandPayload;
  /** As it was shown when the edit was made. */
  room: RoomState;
  traces: Trace[];
  /** What would take it back. */
  reverse: Difference | undefined;
  sentAt: number;
  /** When the room first had it. */
  seenAt?: number | undefined;
  /** When the room had not all of it any more. */
  lostAt?: number | undefined;
  /** How often it was put back. */
  timesBack: number;
  overtake: () => void;
}

/** Sends what the console changes by itself, and gives its id. */
type Send = (command: CommandPayload) => string;

/** A colleague who has seen an edit needs longer than this to change it. */
const LEAST_REACTION_MS = 700;
/** With two people who never stop, the list would go to and fro. */
const MOST_TIMES_BACK = 3;

/** It was taken away so soon that a colleague can't have done it on purpose. */
function isUnseenElsewhere({ sentAt, seenAt = sentAt, lostAt = seenAt, timesBack }: RecentEdit): boolean {
  const wayThere = seenAt - sentAt;
  // What has been put back may be answered by a console that puts back the opposite, which takes it no time at all.
  const reactionMs = timesBack > 0 ? 0 : LEAST_REACTION_MS;
  return lostAt - seenAt < wayThere + reactionMs;
}

const isGone = ({ isSeen, isThere }: Trace) => isSeen && !isThere;
const goneFrom = ({ traces }: RecentEdit): readonly Trace[] => traces.filter(isGone);

/** Puts back what one or more edits have changed. */
interface WayBack {
  command: CommandPayload;
  edits: readonly RecentEdit[];
}

/** A later edit that is under way may bring some of it along. */
function missingIn(room: RoomState, lost: readonly Trace[]): readonly Trace[] {
  if (lost.length === 0) return lost;
  const seen = asSeen(room);
  return lost.filter((trace) => !trace.isIn(seen, room));
}

/** They differ only in their lists and records. */
function isSameSetting(one: CommandPayload, other: CommandPayload): boolean {
  const [own, others] = [one, other].map((command) =>
    Object.entries(command).map(([field, value]) => [field, typeof value === 'object' || value]),
  );
  return isSameJson(own, others);
}

const familyOf = ({ cmd }: CommandPayload) => cmd.split('.')[0];

/**
 * What this console has changed in the live room, for as long as another one may still send what it has made without
 * that: commands carry whole lists. What the room has shown and shows no more, although no command of this console has
 * changed it since, is put back if nobody has set something else in its place. Otherwise it is overtaken: of two people
 * within one round trip the later counts.
 */
export class RecentEdits {
  private edits: RecentEdit[] = [];

  constructor(
    private readonly uptime: () => number,
    private readonly send: Send,
  ) {}

  /** Every command of the streamer, and the room before it. Promises to tell when the change is overtaken. */
  add(
    id: string,
    command: CommandPayload,
    room: RoomState,
    { ofNewCard }: Pick<SendOptions, 'ofNewCard'> = {},
  ): Promise<void> {
    // Such as to call the next guest.
    if (showsChange(room, command) === undefined) this.giveUp(command);
    const before = asSeen(room);
    const changed = roomAfter(room, command);
    // What a game brings along nobody can foresee, only that it is there.
    const after = isGameLoad(command) ? { ...before, activeGame: command.game } : asSeen(changed);
    const isLeft = (trace: Trace) => trace.isIn(before, room) === trace.isIn(after, changed);
    for (const edit of this.edits) edit.traces = edit.traces.filter(isLeft);
    const traces = isRoundStart(command)
      ? tracesOfStart(room)
      : changedBy(command, before, after).map(traceOf);
    const reverse = differenceBetween(after, before);
    return new Promise((overtake) => {
      const sentAt = this.uptime();
      const edit = { id, command, room, traces, reverse, sentAt, timesBack: 0, ofNewCard, overtake };
      if (traces.length > 0) this.edits.push(edit);
    });
  }

  /** Nobody can tell what the command, or a later one that was built on it, has changed in the room. */
  giveUp(command: CommandPayload) {
    const family = familyOf(command);
    this.edits = family === 'game' ? [] : this.edits.filter((edit) => familyOf(edit.command) !== family);
  }

  /** The console undoes them itself, whatever has been told of their success. */
  takeBack(ids: readonly string[]) {
    for (const edit of this.edits) if (ids.includes(edit.id)) edit.overtake();
  }

  /** The line is gone, and what was being put back with it. */
  clear() {
    for (const { timesBack, seenAt, overtake } of this.edits) if (timesBack > 0 && !seenAt) overtake();
    this.edits = [];
  }

  /** The room had time enough to show the change. `shown`: the same room with all edits under way. */
  conclude(id: string, room: RoomState, shown: RoomState) {
    this.look(room);
    const edits = this.edits.filter((each) => each.id === id);
    // The other one may have been so quick that the room has told of both changes at once.
    const isUndone = ({ traces, reverse }: RecentEdit) =>
      !traces.some(({ isSeen }) => isSeen) && reverse && isIn(asSeen(room), reverse);
    this.judge(edits, shown, (edit) => (isUndone(edit) ? edit.traces : goneFrom(edit)));
    this.edits = this.edits.filter((each) => each.id !== id);
  }

  /** The room has changed. While edits are under way, it may still show what was before them. */
  follow(room: RoomState, isAnyUnderWay: boolean) {
    if (this.edits.length === 0) return;
    this.look(room);
    if (!isAnyUnderWay) this.judge(this.edits, room);
  }

  private look(room: RoomState) {
    const now = asSeen(room);
    for (const edit of this.edits) {
      for (const trace of edit.traces) {
        trace.isThere = trace.isIn(now, room);
        trace.isSeen ||= trace.isThere;
      }
      if (edit.traces.some(({ isSeen }) => isSeen)) edit.seenAt ??= this.uptime();
      if (edit.traces.some(isGone)) edit.lostAt ??= this.uptime();
      else if (edit.lostAt !== undefined) this.seeAgain(edit);
    }
  }

  /** A later list of this console has brought it back: others can have seen it only since then. */
  private seeAgain(edit: RecentEdit) {
    const now = this.uptime();
    const wayThere = (edit.seenAt ?? now) - edit.sentAt;
    Object.assign(edit, { sentAt: now - wayThere, seenAt: now, lostAt: undefined });
  }

  /** Puts back what is lost, or tells that it is. */
  private judge(edits: readonly RecentEdit[], shown: RoomState, lostOf = goneFrom) {
    const ways: WayBack[] = [];
    let next = shown;
    for (const edit of edits) {
      const lost = missingIn(next, lostOf(edit));
      if (lost.length === 0) continue;
      const command = this.wayBack(edit, lost, next);
      if (command) {
        for (const trace of lost) trace.isSeen = false;
        next = roomAfter(next, command);
        // The later list has all of the one before. Sent by itself, that would meet the next list of a colleague.
        const isInLater = ways.length > 0 && isSameSetting(ways.at(-1)!.command, command);
        const others = isInLater ? ways.pop()!.edits : [];
        ways.push({ command, edits: [...others, edit] });
      } else {
        this.edits = this.edits.filter((each) => each !== edit);
        edit.overtake();
      }
    }
    for (const way of ways) this.goBack(way);
  }

  private goBack({ command, edits }: WayBack) {
    const id = this.send(command);
    const sentAt = this.uptime();
    for (const edit of edits) {
      const timesBack = edit.timesBack + 1;
      Object.assign(edit, { id, timesBack, sentAt, seenAt: undefined, lostAt: undefined });
    }
  }

  private wayBack(edit: RecentEdit, lost: readonly Trace[], room: RoomState): CommandPayload | undefined {
    const differences = lost.flatMap(({ difference }) => difference ?? []);
    const mayReturn =
      differences.length === lost.length &&
      // Of two cards that come at once, the later one is on air.
      !edit.ofNewCard &&
      edit.timesBack < MOST_TIMES_BACK &&
      isUnseenElsewhere(edit);
    if (!mayReturn) return undefined;
    // Of somebody who types on and on, the other one may have seen any of the texts before.
    const earlier = this.edits.slice(0, this.edits.indexOf(edit)).map((each) => each.room);
    return putBack(edit.command, differences, [edit.room, ...earlier], room);
  }
}
