import { browserPage, SingleTimer } from '@kelvo/ws-client';
import { useEffect, useReducer, useState } from 'react';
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

interface DraftRules<Value> {
  clock: Clock;
  pauseMs: number;
  canSave: (value: Value) => boolean;
  onChange: () => void;
}

type Save<Value> = (value: Value) => Promise<boolean>;

/**
 * What the streamer edits for a while before it goes to the room: it leaves by itself after a pause, and at the latest
 * when the editor closes. Until the room shows what was saved, the draft stands, whatever else the room says meanwhile.
 */
export class SavingDraft<Value> {
  private draft: { value: Value; save: Save<Value> } | undefined;
  private edits = 0;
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
    this.stored = stored;
    if (this.state === 'clean') this.draft = undefined;
  }

  /** `save` is the way to the room as it was when the streamer made the edit. */
  change(value: Value, save: Save<Value>) {
    this.edits += 1;
    this.draft = { value, save };
    this.timer.stop();
    if (this.rules.canSave(value)) {
      this.state = 'waiting';
      this.timer.start(this.rules.pauseMs, () => void this.save());
    } else {
      this.state = 'held';
    }
    this.rules.onChange();
  }

  /** The editor closes: what can be saved goes out now. */
  close() {
    this.timer.stop();
    if (
      this.draft &&
      (this.state === 'waiting' || (this.state === 'failed' && this.rules.canSave(this.value)))
    )
      void this.draft.save(this.draft.value);
  }

  private async save() {
    if (!this.draft) return;
    const { value, save } = this.draft;
    const { edits, stored } = this;
    this.state = 'saving';
    this.rules.onChange();
    const isSaved = await save(value);
    // A later edit saves itself.
    if (edits !== this.edits) return;
    this.state = isSaved ? 'clean' : 'failed';
    if (isSaved) {
      if (this.stored !== stored) this.draft = undefined;
      else this.timer.start(ECHO_MS, () => this.giveUpEcho());
    }
    this.rules.onChange();
  }

  private giveUpEcho() {
    this.draft = undefined;
    this.rules.onChange();
  }
}

interface SavingDraftOptions<Value> extends Pick<DraftRules<Value>, 'pauseMs' | 'canSave'> {
  /** Gives the way to the room; called while the streamer's input is being handled. */
  captureSave: () => Save<Value>;
}

export interface DraftEditing<Value> {
  value: Value;
  state: DraftState;
  change: (value: Value | ((latest: Value) => Value)) => void;
}

/** A draft for as long as its editor is open. An editor that turns to something else needs a `key` of its own. */
export function useSavingDraft<Value extends object>(
  /** The same object as long as the room has the same. */
  stored: Value,
  { pauseMs, canSave, captureSave }: SavingDraftOptions<Value>,
): DraftEditing<Value> {
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  const [draft] = useState(
    () => new SavingDraft(stored, { clock: browserPage.environment, pauseMs, canSave, onChange: redraw }),
  );
  useEffect(() => () => draft.close(), [draft]);
  draft.follow(stored);
  return {
    value: draft.value,
    state: draft.state,
    change: (next) => draft.change(next instanceof Function ? next(draft.value) : next, captureSave()),
  };
}
