import {
  type GauntletBoardDisplay,
  gauntletBoardDisplayOf,
  gauntletIdentityDisplayOf,
  type PkIdentityDisplay,
} from '@kelvo/protocol';
import { roomReader } from '../../commands/editing/roomReader';
import { type SettingsRecord, settingsRecord } from '../common/settings';

/** What the board shows. */
export const board: SettingsRecord<GauntletBoardDisplay> = settingsRecord({
  read: roomReader(({ gauntlet }) => gauntlet?.boardDisplay, gauntletBoardDisplayOf),
  command: (boardDisplay) => ({ cmd: 'gauntlet.configure', boardDisplay }),
});

/** What it shows of each fighter. */
export const identity: SettingsRecord<PkIdentityDisplay> = settingsRecord({
  read: roomReader(({ gauntlet }) => gauntlet, gauntletIdentityDisplayOf),
  command: (identityDisplay) => ({ cmd: 'gauntlet.configure', identityDisplay }),
});
