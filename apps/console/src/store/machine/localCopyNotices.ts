import { DISK_FULL } from '../../../common/records';
import { STR } from '../../locales/first';
import { toast, toastOnce } from '../toasts';

/** What the streamer is told when something on this machine is not what it should be. */

const NOTICE = { tone: 'error', durationMs: 5000 } as const;

export function tellSettingsNotRemembered() {
  toast(STR.storedHere.settingsNotRemembered, NOTICE);
}

export function tellHostsNotAdded(count: number) {
  toast(STR.storedHere.hostsNotAdded(count), NOTICE);
}

export function isDiskFull(error: unknown): boolean {
  return error instanceof Error && error.message.includes(DISK_FULL);
}

/** A change could not be stored. */
export function tellNotStored(error: unknown) {
  toastOnce(isDiskFull(error) ? STR.storedHere.diskFull : STR.feedback.actionFailed, NOTICE);
}
