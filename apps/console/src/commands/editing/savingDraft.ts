import { browserPage, SingleTimer } from '@kelvo/ws-client';
import { useEffect, useEffectEvent, useReducer, useRef, useState } from 'react';
import { isEditorClosing, useClosing } from '../../services/closing';
import type { Clock } from '../../store/collaborators';
import { useConsole } from '../../store/console';
import { differenceBetween, withDifference } from '../../store/sending/difference';

/** Whether a draft is saved. */
type DraftState =
  /** Nothing is edited: the value is the room's own. */
  | 'clean'
  /** Is sent after the pause. */
  | 'waiting'
  /** Is not valid, so it is not sent. */
  | 'held'
  | 'saving'
  /** Is sent again with the next edit, and when the line is back. */
  | 'failed';

const LONGEST_RETRY_MS = 30_000;

interface DraftRules<Value> {
  clock: Clock;
  pauseMs: number;
  /** `isOwn` is false for what the panel has changed by itself. */
  canSave: (value: Value, isOwn: boolean) => boolean;
  onChange: () => void;
  /** Sends one draft after the other, and a failed one again by itself, later each time. */
  isPersistent?: boolean | undefined;
}

type Save<Value> = (value: Value) => Promise<boolean>;
type Change<Value> = (value: Value) => Value;

/** One edit, to be made again on what the room has by now. */
interface Step<Value> {
  number: number;
  change: Change<Value>;
}

interface Draft<Value> {
  /** Counts the edits. */
  number: number;
  value: Value;
  save: Save<Value>;
  /** Made by the streamer. */
  isOwn: boolean;
  /** What led to the present value. */
  steps: readonly Step<Value>[];
  /** Ends when that changes nothing. */
  givesWay: boolean;
}

/**
 * Collects the streamer's edits of one value and sends them after a pause, or when the editor closes. The draft is shown
 * until the room has accepted it. It holds only what the streamer has changed: all else follows the room.
 */
class SavingDraft<Value> {
  private draft: Draft<Value> | undefined;
  /** The last one that could have gone out, or was refused, before an edit that can't go out. */
  private savable: Draft<Value> | undefined;
  private edits = 0;
  /** The last edit that the room shows, because it was sent: made again, it could change the order of a list. */
  private shownEdit = 0;
  private savedEdit = 0;
  private failures = 0;
  private isSending = false;
  private readonly timer: SingleTimer;
  state: DraftState = 'clean';

  constructor(
    private stored: Value,
    private readonly rules: DraftRules<Value>,
  ) {
    this.timer = new SingleTimer(rules.clock);
  }

  get value(): Value {
    return this.draft ? this.draft.value : this.stored;
  }

  /** Takes the room's present value; called at each drawing. */
  follow(stored: Value) {
    if (Object.is(stored, this.stored)) return;
    this.stored = stored;
    const { draft } = this;
    if (!draft || (draft.givesWay && this.state === 'saving')) return;
    const value = this.rebased(draft);
    if (draft.givesWay && Object.is(value, stored)) this.drop();
    else this.draft = { ...draft, value };
  }

  private rebased({ steps }: Draft<Value>): Value {
    return steps
      .filter(({ number }) => number > this.shownEdit)
      .reduce((value, { change }) => change(value), this.stored);
  }

  private drop() {
    this.timer.stop();
    this.draft = undefined;
    this.state = 'clean';
  }

  /** `save` sends to the room that was open when the streamer made the edit. */
  change(value: Value, save: Save<Value>, rebase?: Change<Value>) {
    const steps = rebase ? [this.step(rebase)] : [...this.steps, this.step(changeBetween(this.value, value))];
    this.take({ value, save, isOwn: true, steps, givesWay: rebase !== undefined });
  }

  private get steps(): readonly Step<Value>[] {
    return this.draft?.steps ?? [];
  }

  private readonly step = (change: Change<Value>): Step<Value> => ({ number: this.edits + 1, change });

  /** For changes that the panel makes by itself: they are applied again to each new value, and dropped on closing. */
  propose(change: Change<Value>, save: Save<Value>) {
    const value = change(this.value);
    if (Object.is(value, this.value)) return;
    const last = this.draft;
    const steps = [...this.steps, this.step(change)];
    if (last?.isOwn) this.take({ ...last, value, steps });
    else this.take({ value, save, isOwn: false, steps, givesWay: true });
  }

  /** Ends the pause. */
  flush() {
    if (this.state !== 'waiting') return;
    this.timer.stop();
    void this.save();
  }

  private take(draft: Omit<Draft<Value>, 'number'>) {
    this.edits += 1;
    this.failures = 0;
    if (this.state !== 'held') this.savable = this.isDue ? this.draft : undefined;
    this.draft = { ...draft, number: this.edits };
    this.schedule();
  }

  /** Evaluates `canSave` anew, because it may depend on more than the draft. */
  recheck() {
    if (this.state !== 'waiting' && this.state !== 'held') return;
    if (this.canSave !== (this.state === 'waiting')) this.schedule();
  }

  /** Sends a failed draft again after the pause. */
  retry() {
    if (this.state !== 'failed') return;
    this.failures = 0;
    this.schedule();
  }

  private get canSave(): boolean {
    return this.draft !== undefined && this.rules.canSave(this.draft.value, this.draft.isOwn);
  }

  /** Would have to go out if the editor closed now. */
  private get isDue(): boolean {
    return this.state === 'waiting' || (this.state === 'failed' && this.canSave);
  }

  private schedule() {
    this.timer.stop();
    this.state = this.canSave ? 'waiting' : 'held';
    const waitsForAnswer = this.isSending && this.rules.isPersistent;
    if (this.state === 'waiting' && !waitsForAnswer) {
      this.timer.start(this.rules.pauseMs, () => void this.save());
    }
    this.rules.onChange();
  }

  /** For an editor that closes: sends what can be saved now, without the pause. */
  close() {
    this.timer.stop();
    const due = this.isDue ? this.draft : this.state === 'held' ? this.savable : undefined;
    if (due?.isOwn) void due.save(this.rebased(due));
    this.draft = undefined;
    this.state = 'clean';
  }

  private async save() {
    const sent = this.draft;
    if (!sent) return;
    this.state = 'saving';
    this.isSending = true;
    this.rules.onChange();
    const answer = sent.save(sent.value);
    this.shownEdit = sent.number;
    const isSaved = await answer;
    this.isSending = false;
    if (isSaved) this.savedEdit = sent.number;
    else this.shownEdit = this.savedEdit;
    if (!this.draft) return;
    if (!isSaved) this.draft = { ...this.draft, value: this.rebased(this.draft) };
    // A later edit has its own timer.
    if (sent.number !== this.edits) {
      if (sent.number > (this.savable?.number ?? 0)) this.savable = isSaved ? undefined : sent;
      if (this.rules.isPersistent) this.schedule();
      return;
    }
    this.state = isSaved ? 'clean' : 'failed';
    if (isSaved) this.draft = undefined;
    else this.tryLater();
    this.rules.onChange();
  }

  private tryLater() {
    if (!this.rules.isPersistent) return;
    const pauseMs = Math.min(this.rules.pauseMs * 2 ** this.failures, LONGEST_RETRY_MS);
    this.failures += 1;
    this.timer.start(pauseMs, () => void this.save());
  }
}

function changeBetween<Value>(before: Value, after: Value): Change<Value> {
  const difference = differenceBetween(before, after);
  return (stored) => (difference ? withDifference(stored, difference) : stored);
}

interface SavingDraftOptions<Value> extends Pick<DraftRules<Value>, 'pauseMs' | 'canSave' | 'isPersistent'> {
  /** Gives the function that saves; called while the streamer's input is being handled. */
  captureSave: () => Save<Value>;
}

export interface DraftEditing<Value> {
  /** The room's own object when there is no draft any more. */
  value: Value;
  state: DraftState;
  /** `rebase` makes the edit again on what the room has by now, and gives that back when the draft is to give way. */
  change: (value: Value | Change<Value>, options?: { save?: Save<Value>; rebase?: Change<Value> }) => void;
  propose: SavingDraft<Value>['propose'];
}

/** A draft for as long as its editor is open. An editor that turns to something else needs a `key` of its own. */
export function useSavingDraft<Value extends object>(
  /** The same object as long as the room has the same. */
  stored: Value,
  { pauseMs, canSave, captureSave, isPersistent }: SavingDraftOptions<Value>,
): DraftEditing<Value> {
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  const latest = useRef(canSave);
  latest.current = canSave;
  const [draft] = useState(
    () =>
      new SavingDraft(stored, {
        clock: browserPage.environment,
        pauseMs,
        canSave: (value, isOwn) => latest.current(value, isOwn),
        onChange: redraw,
        isPersistent,
      }),
  );
  useClosing(() => draft.close());
  useEffect(() => draft.recheck());
  useWayBack(() => draft.retry());
  draft.follow(stored);
  return {
    value: draft.value,
    state: draft.state,
    change(next, { save = captureSave(), rebase } = {}) {
      draft.change(next instanceof Function ? next(draft.value) : next, save, rebase);
      // A field has handed it over as it went, and the editor may be gone already.
      if (isEditorClosing()) draft.flush();
    },
    propose: (change, save) => draft.propose(change, save),
  };
}

/** Calls `retry` when the connection or the card's room opens again. */
function useWayBack(retry: () => void) {
  const way = useConsole(({ status, sandbox }) => `${status} ${sandbox.id} ${sandbox.status}`);
  const takeIt = useEffectEvent(retry);
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs whenever the way is another one
  useEffect(() => takeIt(), [way]);
}
