import { type CommandPayload, type RoomState, roomAfter, showsChange } from '@kelvo/protocol';
import { asSeen } from './asSeen';
import { type Difference, differenceBetween, isIn, smallestParts } from './difference';
import { isGameLoad, isRoundStart, type Trace, tracesOfStart } from './roundStarts';

interface RecentEdit {
  id: string;
  family: string | undefined;
  traces: Trace[];
  /** What would take it back. */
  reverse: Difference | undefined;
  overtake: () => void;
}

/** Each value by itself, and all that they are part of. */
const valuesIn = (value: unknown): string[] => [
  JSON.stringify(value ?? null),
  ...(typeof value === 'object' && value !== null ? Object.values(value).flatMap(valuesIn) : []),
];

const traceOf = (difference: Difference): Trace => ({
  isIn: (seen) => isIn(seen, difference),
  isSeen: false,
  isThere: false,
});

const familyOf = ({ cmd }: CommandPayload) => cmd.split('.')[0];

/**
 * What this console has changed in the live room, for as long as another one may still send what it has made without
 * that: commands carry whole lists, and of two people within one round trip the later counts. Overtaken is what the room
 * has shown and shows no more, although no command of this console has changed it since.
 */
export class RecentEdits {
  private edits: RecentEdit[] = [];

  /** Every command of the streamer, and the room before it. Promises to tell when the change is overtaken. */
  add(id: string, command: CommandPayload, room: RoomState): Promise<void> {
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
      if (traces.length > 0) this.edits.push({ id, family: familyOf(command), traces, reverse, overtake });
    });
  }

  /** Nobody can tell what the command, or a later one that was built on it, has changed in the room. */
  giveUp(command: CommandPayload) {
    const family = familyOf(command);
    this.edits = family === 'game' ? [] : this.edits.filter((edit) => edit.family !== family);
  }

  /** The console undoes them itself, whatever has been told of their success. */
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
    this.judge([edit]);
    this.edits = this.edits.filter((each) => each !== edit);
    // The other one may have been so quick that the room has told of both changes at once.
    const isUnseen = edit.traces.length > 0 && !edit.traces.some(({ isSeen }) => isSeen);
    if (isUnseen && edit.reverse && isIn(asSeen(room), edit.reverse)) edit.overtake();
  }

  /** The room has changed. While edits are under way, it may still show what was before them. */
  follow(room: RoomState, isAnyUnderWay: boolean) {
    if (this.edits.length === 0) return;
    this.look(room);
    if (!isAnyUnderWay) this.judge(this.edits);
  }

  private look(room: RoomState) {
    const now = asSeen(room);
    for (const trace of this.edits.flatMap(({ traces }) => traces)) {
      trace.isThere = trace.isIn(now, room);
      trace.isSeen ||= trace.isThere;
    }
  }

  private judge(edits: readonly RecentEdit[]) {
    const overtaken = edits.filter(({ traces }) => traces.some(({ isSeen, isThere }) => isSeen && !isThere));
    for (const { overtake } of overtaken) overtake();
    this.edits = this.edits.filter((edit) => !overtaken.includes(edit));
  }
}
