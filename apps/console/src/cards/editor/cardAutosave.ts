import { SingleTimer } from '@kelvo/ws-client';
import type { Clock } from '../../store/collaborators';
import type { PendingSave } from './pendingSave';

const AUTOSAVE_DEBOUNCE_MS = 600;
/** How long nothing is saved after switching to the card on air. */
const AUTOSAVE_QUIET_MS = 1500;

interface AutosaveInput {
  /** The pending save as text; null when there is nothing to save. */
  sig: string | null;
  touched: boolean;
  locked: boolean;
  retiredGame: string | null;
  lastSavedSig: string | null;
  quietUntil: number;
  now: number;
}

type AutosaveDecision =
  | { save: false; reason: 'nothing-to-save' | 'untouched' | 'locked' | 'retired' | 'unchanged' }
  | { save: true; sig: string; delayMs: number };

export function autosaveDecision(input: AutosaveInput): AutosaveDecision {
  const { sig } = input;
  if (sig === null) return { save: false, reason: 'nothing-to-save' };
  if (!input.touched) return { save: false, reason: 'untouched' };
  if (input.locked) return { save: false, reason: 'locked' };
  if (input.retiredGame !== null) return { save: false, reason: 'retired' };
  if (sig === input.lastSavedSig) return { save: false, reason: 'unchanged' };
  return { save: true, sig, delayMs: Math.max(AUTOSAVE_DEBOUNCE_MS, input.quietUntil - input.now) };
}

/**
 * Saves a card as a whole a short while after the streamer's last change. Each change is in the card by then: nothing is lost
 * without it.
 */
export class CardAutosave {
  private touched = false;
  private quietUntil = 0;
  private lastSavedSig: string | null = null;
  private readonly timer: SingleTimer;

  constructor(
    private readonly clock: Clock,
    private readonly pendingSave: () => PendingSave | undefined,
    private readonly save: () => void,
  ) {
    this.timer = new SingleTimer(clock);
  }

  markTouched() {
    this.touched = true;
    const decision = this.decide();
    if (decision.save) this.timer.start(decision.delayMs, () => this.flush());
  }

  /** The page turns to the card. */
  beginVisit(isQuiet: boolean) {
    this.quietUntil = isQuiet ? this.clock.now() + AUTOSAVE_QUIET_MS : 0;
  }

  /** Saves at once what is due. */
  flush() {
    const decision = this.decide();
    this.timer.stop();
    this.touched = false;
    if (!decision.save) return;
    this.lastSavedSig = decision.sig;
    this.save();
  }

  private decide(): AutosaveDecision {
    const { touched, lastSavedSig, quietUntil } = this;
    const pending = this.pendingSave();
    return autosaveDecision({
      sig: pending ? JSON.stringify(pending) : null,
      touched,
      // The card on air is edited directly, and any other changes nothing there.
      locked: false,
      // Such a card has nothing to save.
      retiredGame: null,
      lastSavedSig,
      quietUntil,
      now: this.clock.now(),
    });
  }
}
