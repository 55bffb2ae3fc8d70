import { MONOPOLY_FACTORY_SETTINGS, type MonopolyConfig } from '@kelvo/protocol';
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
  ...MONOPOLY_FACTORY_SETTINGS,
  ransomBaseDiamonds: undefined,
  zoneMultipliers: [],
  upgradeMultipliers: [],
};

export const settings: SettingsRecord<BoardSettings> = settingsRecord({
  read: roomReader(
    ({ monopoly }) => monopoly,
    (stored) => ({ ...DEFAULTS, ...stored }),
  ),
  command: (change) => ({ cmd: 'monopoly.config', ...change }),
});
