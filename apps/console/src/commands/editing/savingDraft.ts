import { isSameJson } from '@kelvo/protocol';
import { browserPage, SingleTimer } from '@kelvo/ws-client';
import { useEffect, useReducer, useRef, useState } from 'react';
import type { Clock } from '../../store/collaborators';

/** How far a draft is from being the room's. */
export type DraftState =
  /** The room's own value. */
  | 'clean'
  /** Goes out after the pause. */
  | 'waiting'
  /** Can't go out as it is. */
  | 'held'
  | 'saving'
  /** Goes out again with the next edit. */
  | 'failed';

/** Longer than an echo takes on a slow line. */
const ECHO_MS = 3000;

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

interface Draft<Value> {
  value: Value;
  save: Save<Value>;
  /** Made by the streamer. */
  isOwn: boolean;
  /** Makes the draft anew from what the room says meanwhile; otherwise it stands. */
  rebase: Change<Value> | undefined;
}

/**
 * What the streamer edits for a while before it goes to the room: it leaves by itself after a pause, and at the latest
 * when the editor closes. Until the room shows what was saved, the draft stands, whatever else the room says meanwhile.
 */
export class SavingDraft<Value> {
  private draft: Draft<Value> | undefined;
  private edits = 0;
  /** Saves that the room may still have to show. */
  private unseen = 0;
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

  /** The room's value, at each drawing. */
  follow(stored: Value) {
    if (Object.is(stored, this.stored)) return;
    // A patch may bring anew what has not changed.
    if (!isSameJson(stored, this.stored)) this.see();
    this.stored = stored;
    if (this.state === 'clean' && this.unseen === 0) this.draft = undefined;
    if (this.draft?.rebase && this.isUnsent) this.rebase(this.draft, this.draft.rebase);
  }

  private get isUnsent(): boolean {
    return this.state === 'waiting' || this.state === 'held' || this.state === 'failed';
  }

  private rebase(draft: Draft<Value>, change: Change<Value>) {
    const value = change(this.stored);
    if (!Object.is(value, this.stored)) {
      this.draft = { ...draft, value };
      return;
    }
    this.timer.stop();
    this.draft = undefined;
    this.state = 'clean';
  }

  /** `save` is the way to the room as it was when the streamer made the edit. */
  change(value: Value, save: Save<Value>, rebase?: Change<Value>) {
    this.take({ value, save, isOwn: true, rebase });
  }

  /** What the panel changes by itself: it follows the room, and is not worth a word when the editor closes. */
  propose(change: Change<Value>, save: Save<Value>) {
    const value = change(this.value);
    if (Object.is(value, this.value)) return;
    const last = this.state === 'clean' ? undefined : this.draft;
    if (last?.isOwn) return this.take({ ...last, value });
    const rebase: Change<Value> = (stored) => change(last?.rebase ? last.rebase(stored) : stored);
    this.take({ value, save, isOwn: false, rebase });
  }

  private take(draft: Draft<Value>) {
    this.edits += 1;
    this.failures = 0;
    this.draft = draft;
    this.schedule();
  }

  /** Whether a draft can be saved may depend on more than itself. */
  recheck() {
    if (this.state !== 'waiting' && this.state !== 'held') return;
    if (this.canSave !== (this.state === 'waiting')) this.schedule();
  }

  /** The way to the room may be free again. */
  retry() {
    if (this.state !== 'failed') return;
    this.failures = 0;
    this.schedule();
  }

  private get canSave(): boolean {
    return this.draft !== undefined && this.rules.canSave(this.draft.value, this.draft.isOwn);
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

  /** The editor closes: what can be saved goes out now. */
  close() {
    this.timer.stop();
    const isDue = this.state === 'waiting' || (this.state === 'failed' && this.canSave);
    if (this.draft?.isOwn && isDue) void this.draft.save(this.draft.value);
    this.draft = undefined;
    this.state = 'clean';
  }

  private async save() {
    if (!this.draft) return;
    const { value, save } = this.draft;
    const { edits } = this;
    this.state = 'saving';
    this.isSending = true;
    this.unseen += 1;
    this.rules.onChange();
    const isSaved = await save(value);
    this.isSending = false;
    if (!isSaved) this.see();
    if (!this.draft) return;
    // A later edit saves itself.
    if (edits !== this.edits) {
      if (this.rules.isPersistent) this.schedule();
      return;
    }
    this.state = isSaved ? 'clean' : 'failed';
    if (!isSaved) this.tryLater();
    else if (this.unseen === 0) this.draft = undefined;
    else this.timer.start(ECHO_MS, () => this.giveUpEcho());
    this.rules.onChange();
  }

  private tryLater() {
    if (!this.rules.isPersistent) return;
    const pauseMs = Math.min(this.rules.pauseMs * 2 ** this.failures, LONGEST_RETRY_MS);
    this.failures += 1;
    this.timer.start(pauseMs, () => void this.save());
  }

  private see() {
    this.unseen = Math.max(0, this.unseen - 1);
  }

  private giveUpEcho() {
    this.unseen = 0;
    this.draft = undefined;
    this.rules.onChange();
  }
}

interface SavingDraftOptions<Value> extends Pick<DraftRules<Value>, 'pauseMs' | 'canSave' | 'isPersistent'> {
  /** Gives the way to the room; called while the streamer's input is being handled. */
  captureSave: () => Save<Value>;
}

export interface DraftEditing<Value> {
  /** The room's own object when there is no draft any more. */
  value: Value;
  state: DraftState;
  /** With `rebase`, what the room says meanwhile changes the draft too. */
  change: (value: Value | Change<Value>, options?: { save?: Save<Value>; rebase?: Change<Value> }) => void;
  propose: SavingDraft<Value>['propose'];
  retry: () => void;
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
  useEffect(() => () => draft.close(), [draft]);
  useEffect(() => draft.recheck());
  draft.follow(stored);
  return {
    value: draft.value,
    state: draft.state,
    change: (next, { save = captureSave(), rebase } = {}) =>
      draft.change(next instanceof Function ? next(draft.value) : next, save, rebase),
    propose: (change, save) => draft.propose(change, save),
    retry: () => draft.retry(),
  };
}
