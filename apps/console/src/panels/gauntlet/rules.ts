/*
 * Reads the gauntlet's rules and phase out of the room and names its seats. Missing or unknown
 * stored values become defaults here, so callers get a complete set of rules; changes go out as
 * one configure command with just the changed fields.
 */
import {
  GAUNTLET_TIE_RULES,
  type GauntletPhase,
  type GauntletRotation,
  type GauntletTieRule,
  gauntletSeatCount,
  isFiniteNumber,
  isOneOf,
  type RoomState,
} from '@kelvo/protocol';
import { roomReader } from '../../commands/editing/roomReader';
import { STR } from '../../locales';
import { type SettingsRecord, settingsRecord } from '../common/settings';

/** How the gauntlet is played. */
interface GauntletRules {
  /** Seats on stage. */
  playerCount: number;
  /**
   * In milliseconds. Anything stored that is not a finite number gives 180 000, which is three
   * minutes.
   */
  durationMs: number;
  /**
   * Whatever is not "eliminate" reads as "champion".
   */
  rotation: GauntletRotation;
  /**
   * Stored in the room under the name judge; an unknown value allows draws.
   */
  tieRule: GauntletTieRule;
}

const DEFAULT_DURATION_MS = 180_000;

export const rules: SettingsRecord<GauntletRules> = settingsRecord({
  read: roomReader(
    ({ gauntlet }) => gauntlet,
    (stored) => ({
      playerCount: gauntletSeatCount(stored),
      durationMs: isFiniteNumber(stored?.durationMs) ? stored.durationMs : DEFAULT_DURATION_MS,
      rotation: stored?.rotation === 'eliminate' ? 'eliminate' : 'champion',
      tieRule: isOneOf(GAUNTLET_TIE_RULES, stored?.judge) ? stored.judge : 'allow_draw',
    }),
  ),
  command: (change) => ({ cmd: 'gauntlet.configure', ...change }),
});

/**
 * A room without a gauntlet counts as idle.
 */
export const phaseOf = ({ gauntlet }: RoomState): GauntletPhase => gauntlet?.phase ?? 'idle';

/** While a round is under way, its rules and the people on stage stay as they are. */
export function isRoundOn(room: RoomState): boolean {
  // A revive, offered or under way, still belongs to the round; idle and ended do not.
  return isOneOf(['running', 'revive_offer', 'reviving'], phaseOf(room));
}

/** What the places are called, the defender's first. */
export function seatLabels(seats: number): string[] {
  return Array.from({ length: seats }, (_, index) => seatLabel(index, seats));
}

/**
 * Two seats give defender and challenger. With three, the seats behind the defender are numbered 1
 * and 2.
 */
export function seatLabel(index: number, seats: number): string {
  const { defenderLabel, challengerLabel, seatLabel: numbered } = STR.gauntlet;
  if (index === 0) return defenderLabel;
  return seats > 2 ? numbered(index) : challengerLabel;
}
