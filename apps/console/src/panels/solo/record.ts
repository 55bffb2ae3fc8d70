import {
  DEFAULT_SOLO_SKIN,
  freshSolo,
  identityDisplayOf,
  isOneOf,
  type PkIdentityDisplay,
  type RoomState,
  type SoloState,
  type SoloTargetMode,
} from '@kelvo/protocol';
import { roomReader } from '../../commands/editing/roomReader';
import { getLanguage } from '../../locales/first';
import { type SettingsRecord, settingsRecord } from '../common/settings';

const DEFAULT_DURATION_MS = 300_000;

/** What a card shows before its room has loaded the game. */
export const soloFallback = (): SoloState => freshSolo(getLanguage());

const FALLBACK = soloFallback();

/** Of a game that has just been picked, the room may show no more than what was set since. */
export const soloOf = roomReader(
  ({ solo }: RoomState) => solo,
  (solo): SoloState => ({ ...FALLBACK, ...solo }),
);

/** While a host performs, the queue and the rules stay as they are. */
export function isRoundOn({ solo }: RoomState): boolean {
  return isOneOf(['running', 'fever', 'paused', 'settling'], solo?.phase);
}

// ---------------------------------------------------------------- settings

type SoloSettings = Required<
  Pick<SoloState, 'durationMs' | 'goalText' | 'skin' | 'bigFinalCountdown' | 'countdownClock' | 'hideScore'>
>;

export const settings: SettingsRecord<SoloSettings> = settingsRecord({
  read: roomReader(soloOf, (solo) => ({
    durationMs: solo.durationMs ?? DEFAULT_DURATION_MS,
    goalText: solo.goalText ?? '',
    skin: solo.skin ?? DEFAULT_SOLO_SKIN,
    bigFinalCountdown: solo.bigFinalCountdown === true,
    countdownClock: solo.countdownClock === true,
    hideScore: solo.hideScore === true,
  })),
  command: (change) => ({ cmd: 'solo.config', ...change }),
});

/** What viewers see of the host on stage. */
export const identity: SettingsRecord<Pick<PkIdentityDisplay, 'showName' | 'showAvatar'>> = settingsRecord({
  read: roomReader((room) => soloOf(room).identityDisplay, identityDisplayOf),
  command: (identityDisplay) => ({ cmd: 'solo.config', identityDisplay }),
});

export const target: SettingsRecord<{ mode: SoloTargetMode }> = settingsRecord({
  read: roomReader(
    (room) => soloOf(room).targetMode,
    (mode = 'fixed') => ({ mode }),
  ),
  command: ({ mode }) =>
    mode === 'chase'
      ? { cmd: 'solo.config', targetMode: 'chase', chaseFallback: 'fixedTarget' }
      : { cmd: 'solo.config', targetMode: 'fixed' },
});
