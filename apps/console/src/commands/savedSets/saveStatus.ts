import type { ConfigurationSaveState } from '../../store/sending/configurationSaves';
import { outcomeOf } from '../../store/sending/outcome';
import { describeAckError } from '../ackErrors';
import { configurationStrings } from '../texts';

const texts = configurationStrings();

/** Why the active set could not be saved. */
export function describeSaveFailure(error?: string): string {
  if (!error || error === 'internal error') return texts.failed;
  return texts.failedPrefix + reasonOf(error);
}

function reasonOf(error: string): string {
  if (outcomeOf({ ok: false, error }) === 'unknown') return texts.noAck;
  return error === 'poll_running' ? texts.pollRunningSave : describeAckError(error);
}

interface SaveSituation {
  isConnected: boolean;
  saves: ConfigurationSaveState;
  /** The streamer is typing in a field of the tool. */
  isEditing: boolean;
}

/** Tells the streamer whether the edits of the active set are safe. */
export function saveStatusText({ isConnected, saves, isEditing }: SaveSituation): string {
  if (!isConnected) return texts.disconnected;
  if (saves.failed.length > 0) return describeSaveFailure(saves.error);
  if (saves.pending > 0) return texts.saving;
  return isEditing ? texts.unsaved : texts.saved;
}
