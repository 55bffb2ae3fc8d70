import type { ToldRoom } from '../../store/room/readableRoom';
import { findSlot, isSaved, type PresetSlot } from '../card';
import type { PendingSave } from '../cardAutosave';
import { type CardStore, editionOf } from '../cardStore';
import type { CardEnvironment } from '../environment';
import { holdsLiveRoom, isEditedLive } from '../liveCard';
import type { Situation } from './situation';

/** The editor that works on a card, for as long as it does. */
export interface PresentEditor {
  situation: () => Situation;
  isSandboxPossible: () => boolean;
  /** The card's sandbox, by its server's own word. */
  sandboxRoom: () => ToldRoom | null;
  /** The card as it would be saved now; null for one that takes no edits. */
  editableSave: () => PendingSave | null;
  /** The room server refused the game that the page shows for the card. */
  gameRefused: () => void;
  /** Nobody knows whether the room has taken that game. */
  gameUnanswered: () => void;
}

/** One card, for those who bring edits into it: they go on after the page has turned to another one. */
export class EditedCard {
  editor: PresentEditor | undefined;

  constructor(
    readonly slotId: number | null,
    /** Another one once the card was deleted or replaced. */
    private readonly edition: string,
    readonly environment: CardEnvironment,
  ) {}

  get store(): CardStore {
    return this.environment.cards.getState();
  }

  get stored(): PresetSlot | undefined {
    return findSlot(this.store.file.presets, this.slotId);
  }

  /** With all that is still on its way to it. */
  get expected(): PresetSlot | undefined {
    return this.store.expectedCard(this.slotId);
  }

  get isFilled(): boolean {
    const { expected } = this;
    return expected !== undefined && (isSaved(expected) || Boolean(expected.cmds?.length));
  }

  get isGone(): boolean {
    return editionOf(this.store, this.slotId) !== this.edition;
  }

  get isOnAir(): boolean {
    return holdsLiveRoom(this.environment.onAir.getState(), this.slotId) && !this.isGone;
  }

  /** On air, and nobody has put another game there since. */
  get isSeen(): boolean {
    const { environment, slotId, expected, isGone } = this;
    const card = { slotId, gameId: expected?.gameId ?? '' };
    return !isGone && isEditedLive(environment.onAir.getState(), card, environment.console.getState());
  }
}
