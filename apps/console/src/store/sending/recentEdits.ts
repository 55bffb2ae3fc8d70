import { type CommandPayload, type RoomState, roomAfter, showsChange } from '@kelvo/protocol';
import { type Difference, differenceBetween, partIn, partOf } from './difference';

interface RecentEdit {
  id: string;
  family: string | undefined;
  /** What it has changed and nothing of this console has changed since. */
  difference: Difference;
  /** What would take it back. */
  reverse: Difference | undefined;
  /** The room has shown it. */
  isSeen: boolean;
  overtake: () => void;
}

/**
 * What this console has changed in the live room, for as long as another one may still send what it has made without
 * that: commands carry whole lists, and of two people within one round trip the later counts.
 */
export class RecentEdits {
  private edits: RecentEdit[] = [];

  /** Every command of this console, and the room before it. Promises to tell when the change is overtaken. */
  add(id: string, command: CommandPayload, before: RoomState): Promise<void> {
    const [family] = command.cmd.split('.');
    if (showsChange(before, command) === undefined) {
      // Nobody knows what it does, such as to call the next guest.
      this.edits = this.edits.filter((edit) => edit.family !== family && family !== 'game');
      return new Promise(() => {});
    }
    const after = roomAfter(before, command);
    this.edits = this.edits.flatMap((edit) => {
      const difference = partIn(after, edit.difference);
      return difference ? { ...edit, difference } : [];
    });
    const all = differenceBetween(before, after);
    // What the room server fills in, such as the face of a new host, it changes by itself.
    const sent = JSON.stringify(command);
    const difference = all && partOf(all, (value) => sent.includes(JSON.stringify(value ?? null)));
    return new Promise((overtake) => {
      if (difference)
        this.edits.push({
          id,
          family,
          difference,
          reverse: differenceBetween(after, before),
          isSeen: false,
          overtake,
        });
    });
  }

  /** The room had time enough to show the change. */
  conclude(id: string, room: RoomState) {
    const edit = this.edits.find((each) => each.id === id);
    this.forget(id);
    const isAsBefore = edit?.reverse && partIn(room, edit.reverse) === edit.reverse;
    if (isAsBefore && !edit.isSeen) edit.overtake();
  }

  forget(id: string) {
    this.edits = this.edits.filter((edit) => edit.id !== id);
  }

  /** `room` gives the latest one with all edits under way, whose ids are in `underWay`. */
  follow(room: () => RoomState, underWay: readonly { id: string }[]) {
    if (this.edits.length === 0) return;
    const shown = room();
    this.edits = this.edits.flatMap((edit) => {
      if (underWay.some(({ id }) => id === edit.id)) return edit;
      const difference = partIn(shown, edit.difference);
      if (edit.isSeen && difference !== edit.difference) edit.overtake();
      // The room server may have put some of it in another form.
      else if (difference) return { ...edit, difference, isSeen: true };
      return [];
    });
  }
}
