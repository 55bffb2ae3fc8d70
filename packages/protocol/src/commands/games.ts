import type { GameId, GauntletSeatPosition, PkSideLetter } from '../games/games';
import type {
  GauntletFighter,
  GauntletReviveExtension,
  GauntletState,
  GauntletTieRule,
} from '../games/gauntlet';
import type { GridSlot, GridState } from '../games/grid';
import type { MonopolyConfig, MonopolyState } from '../games/monopoly';
import type { SoloQueueMember, SoloState } from '../games/solo';
import type { SongRound } from '../games/songRequest';
import type { LanguageCode } from '../room/languages';
import type { NoFields } from './command';

/** `lang` is the language of the default texts; the console's store adds it. */
interface LoadedGame {
  game: GameId;
  lang?: LanguageCode;
}

/** A "configure" command takes any of its fields. */
export interface GameCommands {
  'game.load': LoadedGame;
  'game.enable': LoadedGame;

  'gauntlet.configure': Partial<
    Pick<
      GauntletState,
      | 'playerCount'
      | 'durationMs'
      | 'rotation'
      | 'identityDisplay'
      | 'boardDisplay'
      | 'displayMode'
      | 'streakBonus'
    >
  > & {
    tieRule?: GauntletTieRule;
    revive?: {
      enabled?: boolean;
      streakThreshold?: number;
      durationMs?: number;
      targetDiamonds?: number;
      extensions?: GauntletReviveExtension[];
    };
  };
  /** The whole line-up: the first ones take the seats. */
  'gauntlet.setQueue': { members: readonly Omit<GauntletFighter, 'winStreak' | 'rosterUnlinked'>[] };
  /** While a round runs, only `confirmed` is obeyed. */
  'gauntlet.replaceSeat': { position: GauntletSeatPosition; memberId: string; confirmed?: boolean };
  'gauntlet.start': { durationMs: number };
  'gauntlet.endRound': NoFields;
  'gauntlet.skipChallenger': NoFields;
  'gauntlet.reset': NoFields;
  'gauntlet.reviveStart': { targetDiamonds: number };
  'gauntlet.reviveDecline': NoFields;

  'monopoly.setSeats': { sides: readonly PkSideLetter[]; names?: Partial<Record<PkSideLetter, string>> };
  'monopoly.config': Partial<MonopolyConfig>;
  'monopoly.setStyle': Required<Pick<MonopolyState, 'style'>>;
  'monopoly.setDiceStyle': Required<Pick<MonopolyState, 'diceStyle'>>;
  'monopoly.setPlaceSet': Required<Pick<MonopolyState, 'placeSet'>>;
  'monopoly.start': NoFields;
  'monopoly.roll': NoFields;
  'monopoly.next': NoFields;
  'monopoly.propertyChoice': { choice: 'ransom' | 'acquisition' };
  'monopoly.fundingStart': NoFields;
  'monopoly.spin': NoFields;
  'monopoly.pause': NoFields;
  'monopoly.resume': NoFields;
  'monopoly.finish': NoFields;
  'monopoly.reset': NoFields;

  'grid.setSlots': {
    slots: readonly Omit<GridSlot, 'votes' | 'giftName' | 'rosterUnlinked' | 'decaying'>[];
  };
  /** All slots. */
  'grid.reorderSlots': { slotIds: readonly string[] };
  'grid.setSlotFlip': { slotId: string; flipped: boolean };
  'grid.setSlotText': { slotId: string; text: string };
  /** `carouselSec` is for every page. */
  'grid.configure': Omit<
    GridState,
    'phase' | 'endsAt' | 'pausedRemainingMs' | 'roundNo' | 'outsideDiamonds' | 'slots'
  > & { carouselSec?: number };
  'grid.start': NoFields;
  'grid.pause': NoFields;
  'grid.resume': NoFields;
  'grid.end': NoFields;
  'grid.reset': NoFields;
  'grid.resetVotes': NoFields;

  'solo.setQueue': { members: readonly SoloQueueMember[] };
  'solo.config': Pick<
    SoloState,
    | 'style'
    | 'durationMs'
    | 'levels'
    | 'passThreshold'
    | 'judge'
    | 'targetMode'
    | 'chaseFallback'
    | 'timeProgress'
    | 'freeTiers'
    | 'goalText'
    | 'skin'
    | 'celebrateStyle'
    | 'bigFinalCountdown'
    | 'countdownClock'
    | 'hideScore'
    | 'identityDisplay'
    | 'fever'
    | 'encore'
  >;
  'solo.start': { durationMs: number };
  'solo.pause': NoFields;
  'solo.resume': NoFields;
  'solo.end': NoFields;
  'solo.next': NoFields;
  'solo.reset': NoFields;
  'solo.setEliminated': { memberId: string; eliminated: boolean };

  'song.round.open': Pick<
    SongRound,
    'thresholdDiamonds' | 'winnerCount' | 'selection' | 'triggerMode' | 'triggerGifts'
  > & { durationMs: number };
  'song.round.close': NoFields;
  'song.round.settle': NoFields;
  'song.round.reset': NoFields;
  'song.add': { title: string; requestedBy?: string };
  'song.advance': NoFields;
  'song.move': { id: string; direction: 'up' | 'down' };
  'song.remove': { id: string };
}
