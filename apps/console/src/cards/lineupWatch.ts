import { type RoomState, roomAfter } from '@kelvo/protocol';
import type { ConsoleState } from '../store/consoleState';
import { hasLineupFrom, hasOtherLineup, hasSameLineup } from '../store/room/lineup';
import type { Edit } from '../store/sending/edits';
import type { PresetCmds } from './card';

const MOST_EARLIER = 5;

interface CardOnAir {
  slotId: number;
  changes: PresetCmds;
}

interface Outcome {
  /** The card on air has given way to another one of the same game. */
  isReplaced: boolean;
  /** The card that had given way: a colleague may have replaced it by mistake. */
  back?: CardOnAir;
}

const UNCHANGED: Outcome = { isReplaced: false };

/** Tells by who is on stage, or on the wall, whether the card on air is still the one that viewers see. */
export class LineupWatch {
  /** The card that has given way last, and the room as it was with it. */
  private displaced: { card: CardOnAir; room: RoomState } | null = null;
  /** The room with the line-ups that the card on air has had, the latest first. */
  private earlier: readonly RoomState[] = [];

  /** Another card is on air, or another room is shown. */
  reset() {
    this.displaced = null;
    this.earlier = [];
  }

  /** The card is no more. */
  forget(slotId: number) {
    if (this.displaced?.card.slotId === slotId) this.displaced = null;
  }

  follow(next: ConsoleState, previous: ConsoleState, card: CardOnAir | null): Outcome {
    // Another game may have come between, and the line may have been broken meanwhile.
    const before = { ...previous.state, activeGame: next.state.activeGame };
    // What a colleague has made from the wall of a moment ago is no other card.
    const isKnown = () => this.earlier.some((room) => hasLineupFrom(next.state, before, room));
    if (!hasOtherLineup(next.state, before) || isKnown()) {
      if (!hasSameLineup(next.state, before)) this.earlier = [before, ...this.earlier].slice(0, MOST_EARLIER);
      return UNCHANGED;
    }
    const { displaced } = this;
    this.reset();
    if (displaced && hasSameLineup(next.state, displaced.room)) {
      return { isReplaced: false, back: displaced.card };
    }
    if (isOwnLineup(next.state, previous.edits)) {
      this.earlier = [before];
      return UNCHANGED;
    }
    this.displaced = card && { card, room: previous.state };
    return { isReplaced: true };
  }
}

/** It is the streamer who has changed the line-up. */
const isOwnLineup = (room: RoomState, edits: readonly Edit[]) =>
  edits.some(
    ({ sandbox, automatic, shownThen, command }) =>
      sandbox === undefined && !automatic && hasLineupFrom(room, shownThen, roomAfter(shownThen, command)),
  );
