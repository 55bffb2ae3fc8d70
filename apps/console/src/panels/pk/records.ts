/*
 * Describes two groups of PK settings as records, each pairing a reader of the room state with the
 * command that stores the group. The setting hooks and pickers work on these records and need not
 * know the commands.
 */
import {
  identityDisplayOf,
  type PkIdentityDisplay,
  type PkScoreDisplay,
  pkScoreDisplayOf,
} from '@kelvo/protocol';
import { roomReader } from '../../commands/editing/roomReader';
import { type SettingsRecord, settingsRecord } from '../common/settings';

/** How the score bar looks. */
export const scoreDisplay: SettingsRecord<PkScoreDisplay> = settingsRecord({
  read: roomReader(({ pk }) => pk.scoreDisplay, pkScoreDisplayOf),
  // The command carries the display object as a whole, not a single changed field.
  command: (display) => ({ cmd: 'pk.setScoreDisplay', scoreDisplay: display }),
});

/** What it shows of each host. */
export const identityDisplay: SettingsRecord<PkIdentityDisplay> = settingsRecord({
  read: roomReader(({ pk }) => pk.identityDisplay, identityDisplayOf),
  command: (display) => ({ cmd: 'pk.setIdentityDisplay', identityDisplay: display }),
});
