import { SingleTimer } from '@kelvo/ws-client';
import type { Clock } from '../store/collaborators';
import { type CardData, findSlot, type PresetSlot } from './card';

const AUTOSAVE_DEBOUNCE_MS = 600;
/** How long nothing is saved after switching to the card on air, whose values still come in from the live room. */
const AUTOSAVE_QUIET_MS = 1500;

/** The card as it would be saved now. */
export interface PendingSave extends CardData {
  id: number;
}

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

function autosaveDecision(input: AutosaveInput): AutosaveDecision {
  const { sig } = input;
  if (sig === null) return { save: false, reason: 'nothing-to-save' };
  if (!input.touched) return { save: false, reason: 'untouched' };
  if (input.locked) return { save: false, reason: 'locked' };
  if (input.retiredGame !== null) return { save: false, reason: 'retired' };
  if (sig === input.lastSavedSig) return { save: false, reason: 'unchanged' };
  return { save: true, sig, delayMs: Math.max(AUTOSAVE_DEBOUNCE_MS, input.quietUntil - input.now) };
}

export interface AutosaveOptions {
  selectedSlotId: number | null;
  slots: readonly PresetSlot[];
  /** The same record as long as its content is the same: another one starts the delay anew. */
  pendingSave: PendingSave | null;
  locked: boolean;
  retiredGame: string | null;
  configName: string;
  saveSlot: (id: number, name: string, data: CardData) => unknown;
  /** The page is to show this card, which was selected by something else than a switch on the page itself. */
  onApplySlot?: ((slot: PresetSlot) => void) | undefined;
}

interface ScheduledSave {
  sig: string;
  pending: PendingSave;
  name: string;
}

/**
 * Saves the card that the streamer edits a short while after the last change. Only what the streamer does makes a card
 * worth saving: whatever the room server changes by itself leaves it untouched.
 */
export class PresetAutosave {
  private options: AutosaveOptions | undefined;
  private appliedSlotId: number | null = null;
  private touched = false;
  private quietUntil = 0;
  private lastSavedSig: string | null = null;
  private scheduled: ScheduledSave | undefined;
  private readonly timer: SingleTimer;

  constructor(private readonly clock: Clock) {
    this.timer = new SingleTimer(clock);
  }

  /** Takes what the page shows now. */
  update(options: AutosaveOptions) {
    const before = this.options;
    this.options = options;
    // First, so that a save that is due for the former card is not taken for one of this card.
    this.followSelection(options);
    const isChanged = (['pendingSave', 'locked', 'retiredGame', 'configName'] as const).some(
      (input) => options[input] !== before?.[input],
    );
    if (isChanged) this.schedule(options);
  }

  /** The streamer has changed something that the card keeps. */
  markTouched() {
    this.touched = true;
  }

  reset() {
    this.take();
    this.touched = false;
    this.lastSavedSig = null;
  }

  /** The page is going to show another card. `quiet`: it is the one on air. */
  beginSlotSwitch(id: number, { quiet = true }: { quiet?: boolean } = {}) {
    this.flush();
    this.quietUntil = quiet ? this.clock.now() + AUTOSAVE_QUIET_MS : 0;
    this.appliedSlotId = id;
    this.reset();
  }

  /** Writes a due save at once. */
  flush() {
    const due = this.take();
    if (due) this.save(due);
  }

  private followSelection({ selectedSlotId, slots, onApplySlot }: AutosaveOptions) {
    if (selectedSlotId === null || selectedSlotId === this.appliedSlotId) return;
    this.flush();
    this.appliedSlotId = selectedSlotId;
    this.reset();
    const slot = findSlot(slots, selectedSlotId);
    if (slot) onApplySlot?.(slot);
  }

  private schedule({ pendingSave, locked, retiredGame, configName }: AutosaveOptions) {
    this.take();
    const { touched, lastSavedSig, quietUntil } = this;
    const decision = autosaveDecision({
      sig: pendingSave && JSON.stringify(pendingSave),
      touched,
      locked,
      retiredGame,
      lastSavedSig,
      quietUntil,
      now: this.clock.now(),
    });
    if (!decision.save || !pendingSave) return;
    this.scheduled = { sig: decision.sig, pending: pendingSave, name: configName };
    this.timer.start(decision.delayMs, () => this.flush());
  }

  private take(): ScheduledSave | undefined {
    this.timer.stop();
    const { scheduled } = this;
    this.scheduled = undefined;
    return scheduled;
  }

  private save({ sig, pending, name }: ScheduledSave) {
    this.lastSavedSig = sig;
    const { id, gameId, cmds, local } = pending;
    this.options?.saveSlot(id, name, { gameId, cmds, local });
  }
}
