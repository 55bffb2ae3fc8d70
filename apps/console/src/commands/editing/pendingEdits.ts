import { OPTIMISTIC_TTL_MS } from './optimisticLists';

/** One change of a list that the room keeps. */
export interface ListEdit<Item> {
  /** What the edit is about: a later one about the same takes its place. */
  subject: string;
  apply: (items: readonly Item[]) => readonly Item[];
  isShown: (items: readonly Item[]) => boolean;
}

interface PendingEdit<Item> extends ListEdit<Item> {
  answeredAt?: number;
}

/**
 * For a list whose items the room completes by itself, so that it never shows quite the list that it was sent. Each
 * edit is made again on what the room shows, until that has it: none undoes another one, nor what another console does.
 */
export class PendingEdits<Item> {
  private edits: readonly PendingEdit<Item>[] = [];

  constructor(private readonly now: () => number = Date.now) {}

  /** The room's list with all that is on its way. */
  on(room: readonly Item[]): readonly Item[] {
    this.edits = this.edits.filter(
      ({ answeredAt, isShown }) =>
        answeredAt === undefined || (!isShown(room) && this.now() - answeredAt <= OPTIMISTIC_TTL_MS),
    );
    return this.edits.reduce((items, { isShown, apply }) => (isShown(items) ? items : apply(items)), room);
  }

  /** Gives what has to be told once the room has answered. */
  add(edit: ListEdit<Item>): (isTaken: boolean) => void {
    const pending: PendingEdit<Item> = { ...edit };
    this.edits = [...this.edits.filter(({ subject }) => subject !== edit.subject), pending];
    return (isTaken) => {
      if (isTaken) pending.answeredAt = this.now();
      else this.edits = this.edits.filter((other) => other !== pending);
    };
  }
}
