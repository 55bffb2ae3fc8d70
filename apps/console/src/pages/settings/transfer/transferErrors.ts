import { ownValue } from '@kelvo/protocol';
import { STR } from '../../../locales';
import { describeNotStored } from '../../../store/machine/localCopyNotices';
import { AccountRefused } from './cloudBackup';

/** What the streamer reads about a task that failed; nothing about one that they gave up themselves. */
export function transferErrorMessage(error: unknown): string {
  const { settingsTransfer: t, interactionTransfer: it, feedback } = STR;
  if (error instanceof AccountRefused) return t.errorAccount;
  const texts = {
    cancelled: '',
    interaction_not_connected: it.notConnected,
    interaction_locked: it.locked,
    interaction_failed: it.error,
    interaction_uncertain: feedback.cmdUncertain,
    missing_backup: t.errorNoBackup,
    round_running: t.errorRoundRunning,
    presets_unreadable: t.errorPresetsUnreadable,
    incompatible_backup: t.errorBadFile,
    size: t.errorBadFile,
    cloud_conflict: t.errorConflict,
    cloud_rejected: t.errorCloudRejected,
    export_failed: t.errorExportFailed,
  };
  return (
    ownValue<string>(texts, error instanceof Error && error.message) ?? describeNotStored(error) ?? t.error
  );
}
