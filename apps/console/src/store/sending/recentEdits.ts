import { type CommandPayload, type RoomState, roomAfter, showsChange } from '@kelvo/protocol';
import { asSeen } from './asSeen';
import { type Difference, differenceBetween, isIn, smallestParts } from './difference';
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

/** The console that they were made on. */
interface Maker {
  uptime: () => number;
  /** The live room with all edits on their way. */
  shownRoom: () => RoomState;
  /** Sends what the console changes by itself, and gives its id. */
  send: (command: CommandPayload) => string;
}

/** A colleague who has seen an edit needs longer than this to change it. */
const LEAST_REACTION_MS = 700;
/** With two people who never stop, the list would go to and fro. */
const MOST_TIMES_BACK = 5;

/** It was taken away so soon that a colleague can't have done it on purpose. */
function isUnseenElsewhere({ sentAt, seenAt = sentAt, lostAt = seenAt }: RecentEdit): boolean {
  const wayThere = seenAt - sentAt;
  return lostAt - seenAt < wayThere + LEAST_REACTION_MS;
}

/** Each value by itself, and all that they are part of. */
const valuesIn = (value: unknown): string[] => [
  JSON.stringify(value ?? null),
  ...(typeof value === 'object' && value !== null ? Object.values(value).flatMap(valuesIn) : []),
];

const isGone = ({ isSeen, isThere }: Trace) => isSeen && !isThere;

const familyOf = ({ cmd }: CommandPayload) => cmd.split('.')[0];

/**
 * What this console has changed in the live room, for as long as another one may still send what it has made without
 * that: commands carry whole lists. What the room has shown and shows no more, although no command of this console has
 * changed it since, is put back if nobody has set something else in its place. Otherwise it is overtaken: of two people
 * within one round trip the later counts.
 */
export class RecentEdits {
  private edits: RecentEdit[] = [];

  constructor(private readonly maker: Maker) {}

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
    // What the room server fills in, such as the face of a new host, it changes by itself.
    const sent = new Set(valuesIn(command));
    const isSent = (value: unknown) => sent.has(JSON.stringify(value ?? null));
    const traces = isRoundStart(command)
      ? tracesOfStart(room)
      : smallestParts(differenceBetween(before, after), isSent).map(traceOf);
    const reverse = differenceBetween(after, before);
    return new Promise((overtake) => {
      const sentAt = this.maker.uptime();
      const edit = { id, command, room, traces, reverse, sentAt, timesBack: 0, ofNewCard, overtake };
      if (traces.length > 0) this.edits.push(edit);
    });
  }

  /** Nobody can tell what the command, or a later one that was built on it, has changed in the room. */
  giveUp(command: CommandPayload) {
    const family = familyOf(command);
    this.edits = family === 'game' ? [] : this.edits.filter((edit) => familyOf(edit.command) !== family);
  }

  /** They do not stand, whatever has been told of their success. */
  takeBack(ids: readonly string[]) {
    for (const edit of this.edits) if (ids.includes(edit.id)) edit.overtake();
  }

  clear() {
    this.edits = [];
  }

  /** The room had time enough to show the change. */
  conclude(id: string, room: RoomState) {
    this.look(room);
    const edit = this.edits.find((each) => each.id === id);
    if (!edit) return;
    // The other one may have been so quick that the room has told of both changes at once.
    const isUnseen = edit.traces.length > 0 && !edit.traces.some(({ isSeen }) => isSeen);
    const isLost = isUnseen && edit.reverse && isIn(asSeen(room), edit.reverse);
    if (isLost) this.lose(edit, edit.traces);
    else this.judge([edit]);
    this.edits = this.edits.filter((each) => each.id !== id);
  }

  /** The room has changed. While edits are under way, it may still show what was before them. */
  follow(room: RoomState, isAnyUnderWay: boolean) {
    if (this.edits.length === 0) return;
    this.look(room);
    if (!isAnyUnderWay) this.judge(this.edits);
  }

  private look(room: RoomState) {
    const now = asSeen(room);
    for (const edit of this.edits) {
      for (const trace of edit.traces) {
        trace.isThere = trace.isIn(now, room);
        trace.isSeen ||= trace.isThere;
      }
      if (edit.traces.some(({ isSeen }) => isSeen)) edit.seenAt ??= this.maker.uptime();
      edit.lostAt = edit.traces.some(isGone) ? (edit.lostAt ?? this.maker.uptime()) : undefined;
    }
  }

  private judge(edits: readonly RecentEdit[]) {
    for (const edit of edits) {
      const lost = edit.traces.filter(isGone);
      if (lost.length > 0) this.lose(edit, lost);
    }
  }

  private lose(edit: RecentEdit, lost: readonly Trace[]) {
    const differences = lost.flatMap(({ difference }) => difference ?? []);
    const mayReturn =
      differences.length === lost.length &&
      // Of two cards that come at once, the later one is on air.
      !edit.ofNewCard &&
      edit.timesBack < MOST_TIMES_BACK &&
      isUnseenElsewhere(edit);
    const command = mayReturn && putBack(edit.command, differences, edit.room, this.maker.shownRoom());
    if (!command) {
      this.edits = this.edits.filter((each) => each !== edit);
      return edit.overtake();
    }
    Object.assign(edit, {
      timesBack: edit.timesBack + 1,
      sentAt: this.maker.uptime(),
      seenAt: undefined,
      lostAt: undefined,
    });
    for (const trace of lost) trace.isSeen = false;
    edit.id = this.maker.send(command);
  }
}
