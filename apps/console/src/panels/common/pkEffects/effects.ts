/*
 * Maps parts of the PK state to settings records, which panels read and write field by field. In
 * each record `read` turns what the room has stored into complete values, with defaults where
 * something is missing, and `command` wraps a change into the room command that stores it.
 */
import {
  isRecord,
  oneOf,
  PK_EFFECT_STYLE_IDS,
  PK_EFFECT_THRESHOLDS_DEFAULT,
  type PkDivider,
  type PkEffectStyle,
  type PkEffectThresholds,
  type PkScoreSoundStyle,
  type PkState,
  pkDividerOf,
  pkMvpLookOf,
  pkScoreSoundStyleOf,
} from '@kelvo/protocol';
import { roomReader } from '../../../commands/editing/roomReader';
import { type SettingsRecord, settingsRecord } from '../settings';

/** What the overlay plays and draws around a battle: the records that its settings are fields of. */

interface EffectSwitches {
  criticalEffectEnabled: boolean;
  mvpEffectEnabled: boolean;
}

export const effectSwitches: SettingsRecord<EffectSwitches> = settingsRecord({
  // The two differ where nothing is stored: the critical effect is on unless it is exactly false,
  // the MVP effect is off unless it is exactly true.
  read: ({ pk }) => ({
    criticalEffectEnabled: pk.criticalEffectEnabled !== false,
    mvpEffectEnabled: pk.mvpEffectEnabled === true,
  }),
  command: (change) => ({ cmd: 'pk.setEffectsEnabled', ...change }),
});

/**
 * Stored thresholds are laid over the defaults, so a room that has only some of them keeps the
 * default for the rest.
 */
export const effectThresholds: SettingsRecord<PkEffectThresholds> = settingsRecord({
  read: roomReader(
    ({ pk }) => pk.effectThresholds,
    (stored) => ({ ...PK_EFFECT_THRESHOLDS_DEFAULT, ...(isRecord(stored) && stored) }),
  ),
  command: (thresholds) => ({ cmd: 'pk.setEffectThresholds', thresholds }),
});

export function effectStyleOf(stored: unknown): PkEffectStyle {
  return oneOf(PK_EFFECT_STYLE_IDS, stored, 'lightning');
}

/** How the best giver of a round is celebrated. */
export type MvpLook = Required<
  Pick<PkState, 'mvpStyle' | 'mvpSize' | 'mvpDurationSec' | 'celebrateMinScore'>
>;

export const mvpLook: SettingsRecord<MvpLook> = settingsRecord({
  read({ pk }) {
    const { style, size, durationSec } = pkMvpLookOf(pk);
    // The default covers only a missing score. Below, null or 12.5 becomes 0 because it is no safe
    // integer, and -5 is raised to 0.
    const { celebrateMinScore = 0 } = pk;
    return {
      mvpStyle: style,
      mvpSize: size,
      mvpDurationSec: durationSec,
      celebrateMinScore: Number.isSafeInteger(celebrateMinScore) ? Math.max(0, celebrateMinScore) : 0,
    };
  },
  command: (change) => ({ cmd: 'pk.setMvpStyle', ...change }),
});

interface ScoreSound {
  enabled: boolean;
  style: PkScoreSoundStyle;
  /** 0 to 100. */
  volume: number;
}

const VOLUME_DEFAULT = 70;

export const scoreSound: SettingsRecord<ScoreSound> = settingsRecord({
  read: ({ pk }) => ({
    enabled: pk.scoreSoundEnabled === true,
    style: pkScoreSoundStyleOf(pk.scoreSoundStyle),
    volume: pkScoreSoundVolumeOf(pk.scoreSoundVolume),
  }),
  command: (change) => ({ cmd: 'pk.setScoreSound', ...change }),
});

function pkScoreSoundVolumeOf(stored: unknown): number {
  // `Number.isInteger` converts nothing, so the string "50" gives the default of 70, as do 101 and
  // 12.5, while 0 is kept.
  const isVolume = Number.isInteger(stored) && Number(stored) >= 0 && Number(stored) <= 100;
  return isVolume ? Number(stored) : VOLUME_DEFAULT;
}

/** The centre line as the streamer sees it: both ends in percent from the top of the screen. */
interface CentreLine extends Pick<PkDivider, 'style' | 'width'> {
  start: { at: number; isChosen: boolean };
  end: number;
}

/**
 * The room stores both ends as insets from their own edge, but `end` is measured from the top: an
 * `insetBottom` of 10 reads as 90, and 90 goes out as 10 again.
 */
export const centreLine: SettingsRecord<CentreLine> = settingsRecord({
  read: roomReader(
    ({ pk }) => pk.divider,
    (stored) => {
      const { style, width, insetTop, insetTopSet, insetBottom } = pkDividerOf(stored);
      return { style, width, start: { at: insetTop, isChosen: insetTopSet }, end: 100 - insetBottom };
    },
  ),
  // An end that is not part of the change stays out of the command. `end` is compared with
  // undefined because 0 is a valid place, and sending a start also marks it as chosen.
  command: ({ start, end, ...change }) => ({
    cmd: 'pk.setDivider',
    ...change,
    ...(start && { insetTop: start.at, insetTopSet: true }),
    ...(end !== undefined && { insetBottom: 100 - end }),
  }),
});
