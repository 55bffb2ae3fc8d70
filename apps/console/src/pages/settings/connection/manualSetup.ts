import { useEffect, useState } from 'react';
import { STR } from '../../../locales';
import {
  defaultWsUrl,
  describeSecretStorageError,
  getBackendSecret,
  getStoredAccountToken,
  setBackendSecret,
} from '../../../services/credentials';
import { chooseAddresses } from '../../../services/ownAddresses';
import { useConsole } from '../../../store/console';
import { roomKeyOf } from '../../../store/context';
import { tellAfterReload } from '../../../store/machine/pageReload';
import { toast } from '../../../store/toasts';

/** The streamer's own room server: what they have typed, and how the console goes over to it. */
export function useManualSetup() {
  const { fields, setFields } = useAddressFields();
  const secret = useSecretField();
  const [isSaving, setSaving] = useState(false);

  function backToAutomatic() {
    const { overlayBase, room, setWsUrl, connectAuto } = useConsole.getState();
    const wsUrl = defaultWsUrl();
    chooseAddresses({ wsUrl, overlayBase, room });
    setWsUrl(wsUrl);
    setFields({ wsUrl });
    void connectAuto();
  }

  async function saveAndConnect() {
    // The new address brings the fields back to the old room.
    const { wsUrl, room } = fields;
    const { overlayBase, setWsUrl } = useConsole.getState();
    const loadAnew = chooseAddresses({ wsUrl, overlayBase, room });
    // What is clicked before the page has loaded anew would be lost.
    document.body.inert = loadAnew !== undefined;
    setSaving(true);
    setWsUrl(wsUrl);
    try {
      await secret.save();
      if (loadAnew) {
        tellAfterReload(STR.feedback.saved);
        return loadAnew();
      }
      toast(STR.feedback.saved, { tone: 'success' });
      setTimeout(() => void useConsole.getState().connectManual(room));
    } catch (error) {
      toast(describeSecretStorageError(error), { tone: 'error' });
      document.body.inert = false;
    }
    setSaving(false);
  }

  return { fields, setFields, secret, isSaving, saveAndConnect, backToAutomatic };
}

export type ManualSetup = ReturnType<typeof useManualSetup>;

/** They follow the console whenever it goes to another server or room. */
function useAddressFields() {
  const wsUrl = useConsole((console) => console.wsUrl);
  const room = useConsole((console) => console.room);
  const followed = roomKeyOf({ wsUrl, room });
  const [fields, setFields] = useState({ followed, wsUrl, room });
  if (fields.followed !== followed) setFields({ followed, wsUrl, room });
  return {
    fields,
    setFields: (change: { wsUrl?: string; room?: string }) => setFields((typed) => ({ ...typed, ...change })),
  };
}

function useSecretField() {
  /** Null until it was read or typed. */
  const [field, setField] = useState<{ text: string; isSaved: boolean } | null>(null);

  useEffect(() => {
    getBackendSecret().then(
      (text = '') => setField((typed) => typed ?? { text, isSaved: text !== '' }),
      (error) => console.warn('The connection key could not be read', error),
    );
  }, []);

  return {
    text: field?.text ?? '',
    isSaved: field?.isSaved ?? false,
    type: (text: string) => setField({ text, isSaved: false }),
    async save() {
      // A key that can't be read here, such as one of another computer, would keep every server out of reach.
      const text = field?.text ?? (await getBackendSecret().catch(() => '')) ?? '';
      await setBackendSecret(text);
      setField({ text, isSaved: true });
    },
  };
}

export function useHasAccount(): boolean {
  const [hasAccount, setHasAccount] = useState(false);
  useEffect(() => {
    getStoredAccountToken().then(
      (token) => setHasAccount(Boolean(token)),
      (error) => console.warn('The account token could not be read', error),
    );
  }, []);
  return hasAccount;
}

export function isServerAddress(text: string): boolean {
  const address = text.trim();
  return URL.canParse(address) && ['ws:', 'wss:', 'http:', 'https:'].includes(new URL(address).protocol);
}
