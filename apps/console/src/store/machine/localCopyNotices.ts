import { DISK_FULL, NOT_STORED } from '../../../common/records';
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

/** What to say of a failed write to this machine; nothing of any other error. */
export function describeNotStored(error: unknown): string | undefined {
  const message = error instanceof Error ? error.message : '';
  if (message.includes(DISK_FULL)) return STR.storedHere.diskFull;
  return message.includes(NOT_STORED) ? STR.savedSets.failed : undefined;
}

/** A change could not be stored. */
export function tellNotStored(error: unknown) {
  toastOnce(describeNotStored(error) ?? STR.savedSets.failed, NOTICE);
}
