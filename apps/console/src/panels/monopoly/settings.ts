import type { MonopolyConfig } from '@kelvo/protocol';
import { roomReader } from '../../commands/editing/roomReader';
import { type SettingsRecord, settingsRecord } from '../common/settings';

/** The settings of the board that the streamer has a control for. */
type BoardSettings = Omit<
  MonopolyConfig,
  'ransomBaseDiamonds' | 'ransomMultipliers' | 'diceRollMs' | 'chanceWeights' | 'chanceWheel' | 'penaltyWheel'
> & {
  /** Rooms of older servers know no ransom. */
  ransomBaseDiamonds: number | undefined;
};

const DEFAULTS: BoardSettings = {
  basePriceDiamonds: 500,
  ransomBaseDiamonds: undefined,
  jailBailDiamonds: 1000,
  acquisitionPriceMultiplier: 2,
  zoneMultipliers: [],
  upgradeMultipliers: [],
  fundingDurationMs: 60_000,
  acquisitionDurationMs: 60_000,
  fundingAutoStart: false,
  acquisitionAutoStart: false,
  wheelAutoSpin: false,
  fundingAutoStartDelayMs: 3_000,
  wheelAutoSpinDelayMs: 3_000,
  moveStepMs: 400,
  wheelSpinMs: 5_000,
  chanceCards: [],
  penaltyItems: [],
};

export const settings: SettingsRecord<BoardSettings> = settingsRecord({
  read: roomReader(
    ({ monopoly }) => monopoly,
    (stored) => ({ ...DEFAULTS, ...stored }),
  ),
  command: (change) => ({ cmd: 'monopoly.config', ...change }),
});
