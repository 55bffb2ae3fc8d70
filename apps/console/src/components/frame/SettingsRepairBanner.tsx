/*
 * Reads the repair record from the desktop store on mount and shows a banner if there is one:
 * informative when settings were restored, alarming when they were begun anew. Closing it
 * overwrites the record with null, which keeps it from returning. Without the desktop object
 * nothing is read and nothing shows.
 */
import { useEffect, useState } from 'react';
import { SETTINGS_REPAIR_KEY, type SettingsRepair } from '../../../common/records';
import { STR } from '../../locales/first';
import { desktop } from '../../services/desktop';
import { Banner, Button } from '../kit';

/** Tells of damaged settings until the streamer has read it, also after a restart. */
export function SettingsRepairBanner() {
  const [repair, setRepair] = useState<SettingsRepair | null>(null);
  useEffect(() => {
    desktop?.store
      .get(SETTINGS_REPAIR_KEY, null)
      .then((stored) => setRepair(stored as SettingsRepair | null))
      .catch((error: unknown) => console.warn('The settings cannot be read', error));
  }, []);
  if (!repair) return null;

  function close() {
    // Hides the banner without waiting for the write; if that fails, the record stays for the next
    // mount.
    setRepair(null);
    desktop?.store
      .set(SETTINGS_REPAIR_KEY, null)
      .catch((error: unknown) => console.warn('The notice will come again', error));
  }

  const { restored, begunAnew } = STR.settingsRepair;
  return (
    <Banner
      tone={repair.restored ? 'info' : 'danger'}
      role="status"
      action={<Button onClick={close}>{STR.update.gotIt}</Button>}
    >
      {repair.restored ? restored : begunAnew}
    </Banner>
  );
}
