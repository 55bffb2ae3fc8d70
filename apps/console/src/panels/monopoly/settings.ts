import { MONOPOLY_FACTORY_PENALTY_IDS, type MonopolyConfig } from '@kelvo/protocol';
import { roomReader } from '../../commands/editing/roomReader';
import { type SettingsRecord, settingsRecord } from '../common/settings';
import { templateCards } from './pools/templates';

/** The settings of the board that the streamer has a control for. */
type BoardSettings = Omit<
  MonopolyConfig,
  'ransomBaseDiamonds' | 'ransomMultipliers' | 'diceRollMs' | 'chanceWeights' | 'chanceWheel' | 'penaltyWheel'
> & {
  /** Rooms of older servers know no ransom. */
  ransomBaseDiamonds: number | undefined;
};

export const FACTORY_PENALTY_ITEMS = MONOPOLY_FACTORY_PENALTY_IDS.map((id) => ({ id, text: '', weight: 1 }));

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
  chanceCards: [...templateCards('factory')],
  penaltyItems: FACTORY_PENALTY_ITEMS,
};

export const settings: SettingsRecord<BoardSettings> = settingsRecord({
  read: roomReader(
    ({ monopoly }) => monopoly,
    (stored) => ({ ...DEFAULTS, ...stored }),
  ),
  command: (change) => ({ cmd: 'monopoly.config', ...change }),
});
