import { SingleTimer } from '@kelvo/ws-client';
import type { Clock } from '../../store/collaborators';

const AUTOSAVE_DEBOUNCE_MS = 600;
/** How long nothing is saved after switching to the card on air. */
const AUTOSAVE_QUIET_MS = 1500;

/**
 * Saves a card as a whole a short while after the streamer's last change. Each change is in the card by then: nothing is lost
 * without it.
 */
export class CardAutosave {
  /** The streamer has changed something since the last save. */
  private isTouched = false;
  private quietUntil = 0;
  private readonly timer: SingleTimer;

  constructor(
    private readonly clock: Clock,
    private readonly save: () => void,
  ) {
    this.timer = new SingleTimer(clock);
  }

  markTouched() {
    this.isTouched = true;
    const delayMs = Math.max(AUTOSAVE_DEBOUNCE_MS, this.quietUntil - this.clock.now());
    this.timer.start(delayMs, () => this.flush());
  }

  /** The page turns to the card. */
  beginVisit(isQuiet: boolean) {
    this.quietUntil = isQuiet ? this.clock.now() + AUTOSAVE_QUIET_MS : 0;
  }

  /** Saves at once what is due. */
  flush() {
    const isDue = this.isTouched;
    this.reset();
    if (isDue) this.save();
  }

  reset() {
    this.timer.stop();
    this.isTouched = false;
  }
}
