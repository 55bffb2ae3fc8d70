import {
  normalizeVipEntranceHandle,
  VIP_ENTRANCE_DISPLAY_NAME_MAX,
  VIP_ENTRANCE_MAX_FANS,
  VIP_ENTRANCE_NOTE_MAX,
  type VipEntranceFan,
} from '@kelvo/protocol';
import { type KeyboardEvent, useEffect, useEffectEvent, useId, useState } from 'react';
import { HandleField, type LookupReport } from '../../components/blocks/hosts/HandleField';
import { Button, FieldGrid, Input, Modal, SettingsField } from '../../components/kit';
import { STR } from '../../locales';
import { useConsole } from '../../store/console';
import styles from './vipEntrance.module.css';

const { vipEntrance: texts, common } = STR;

/** A fan is added without face and name when TikTok takes longer to tell them. */
const CONFIRM_TIMEOUT_MS = 6000;

interface AddFanDialogProps {
  fans: readonly VipEntranceFan[];
  offline: boolean;
  onClose: () => void;
}

export function AddFanDialog({ fans, offline, onClose }: AddFanDialogProps) {
  const [handleText, setHandleText] = useState('');
  const [displayName, setDisplayName] = useState('');
  const [note, setNote] = useState('');
  const { error, isBusy, isSending, add, lookedUp, typed } = useAdding({ fans, offline, onAdded: onClose });
  const isFull = fans.length >= VIP_ENTRANCE_MAX_FANS;
  const canAdd = !offline && !isFull && handleText.trim() !== '';
  const shownError = error ?? (isFull ? 'full' : undefined);
  const submit = () => canAdd && add({ handleText, displayName, note });

  function addOnEnter({ key, target, nativeEvent }: KeyboardEvent) {
    if (key === 'Enter' && !nativeEvent.isComposing && target instanceof HTMLInputElement) submit();
  }

  function close() {
    if (!isSending) onClose();
  }

  return (
    <Modal open title={texts.addFan} onClose={close}>
      {/* biome-ignore lint/a11y/noStaticElementInteractions: hears the keys of the fields inside it */}
      <div className={styles.dialog} onKeyDown={addOnEnter}>
        <HandleField
          ariaLabel={texts.handleLabel}
          rosterPicker={false}
          value={handleText}
          onChange={(text) => {
            setHandleText(text);
            typed();
          }}
          onLookup={lookedUp}
        />
        <FieldGrid columns={2}>
          <PlainField
            label={texts.displayNameLabel}
            placeholder={texts.displayNamePlaceholder}
            maxLength={VIP_ENTRANCE_DISPLAY_NAME_MAX}
            value={displayName}
            onChange={setDisplayName}
          />
          <PlainField
            label={texts.noteLabel}
            placeholder={texts.notePlaceholder}
            maxLength={VIP_ENTRANCE_NOTE_MAX}
            value={note}
            onChange={setNote}
          />
        </FieldGrid>
        {shownError && (
          <p role="alert" className={styles.error}>
            {texts.errors[shownError](VIP_ENTRANCE_MAX_FANS)}
          </p>
        )}
      </div>
      <div className={styles.footer}>
        <Button tone="ghost" disabled={isSending} onClick={close}>
          {common.cancel}
        </Button>
        <Button tone="primary" disabled={!canAdd} pending={isBusy} onClick={submit}>
          {texts.add}
        </Button>
      </div>
    </Modal>
  );
}

interface PlainFieldProps {
  label: string;
  placeholder: string;
  maxLength: number;
  value: string;
  onChange: (text: string) => void;
}

function PlainField({ label, onChange, ...input }: PlainFieldProps) {
  const id = useId();
  return (
    <SettingsField label={label} controlId={id}>
      <Input {...input} id={id} onChange={({ target }) => onChange(target.value)} />
    </SettingsField>
  );
}

// ---------------------------------------------------------------- adding

interface NewFan {
  handleText: string;
  displayName: string;
  note: string;
}

type Profile = Pick<LookupReport, 'nickname' | 'avatarUrl'>;

const UNKNOWN: Profile = { nickname: null, avatarUrl: null };

interface AddingOptions extends Pick<AddFanDialogProps, 'fans' | 'offline'> {
  onAdded: () => void;
}

/** Adds a fan with face and name, for which it waits a moment where they are still being looked up. */
function useAdding({ fans, offline, onAdded }: AddingOptions) {
  const [error, setError] = useState<keyof typeof texts.errors>();
  const [lookup, setLookup] = useState<LookupReport>();
  const [waiting, setWaiting] = useState<NewFan>();
  const [isSending, setSending] = useState(false);

  function problemWith(handle: string | undefined): typeof error {
    if (!handle) return 'invalidHandle';
    if (fans.some((fan) => fan.handle === handle)) return 'duplicate';
    return fans.length >= VIP_ENTRANCE_MAX_FANS ? 'full' : undefined;
  }

  async function send({ handleText, displayName, note }: NewFan, { nickname, avatarUrl }: Profile) {
    setWaiting(undefined);
    const handle = normalizeVipEntranceHandle(handleText);
    const problem = offline ? 'addFailed' : problemWith(handle);
    setError(problem);
    if (problem || !handle) return;
    setSending(true);
    const { ok } = await useConsole.getState().sendCmdAwaitAck({
      cmd: 'vipEntrance.add',
      handle,
      displayName: displayName.trim() || null,
      note: note.trim() || null,
      ...(nickname && { nickname }),
      ...(avatarUrl && { avatarUrl }),
    });
    setSending(false);
    if (ok) onAdded();
    else setError('addFailed');
  }

  function add(fan: NewFan) {
    if (isSending || waiting) return;
    const handle = normalizeVipEntranceHandle(fan.handleText);
    const problem = problemWith(handle);
    setError(problem);
    if (problem) return;
    const found = lookup?.handle === handle ? lookup : undefined;
    if (found?.status === 'ok') void send(fan, found);
    else if (found?.status === 'error') void send(fan, UNKNOWN);
    else setWaiting(fan);
  }

  const goOn = useEffectEvent((fan: NewFan, found: LookupReport | undefined) => {
    if (found?.status === 'ok') void send(fan, found);
    // The streamer sees it beside the handle, and may add the fan all the same.
    else if (found?.errorKind === 'notFound') setWaiting(undefined);
    else void send(fan, UNKNOWN);
  });
  useEffect(() => {
    if (!waiting) return;
    const found = lookup?.handle === normalizeVipEntranceHandle(waiting.handleText) ? lookup : undefined;
    if (found?.status === 'ok' || found?.status === 'error') return goOn(waiting, found);
    const timer = setTimeout(() => goOn(waiting, undefined), CONFIRM_TIMEOUT_MS);
    return () => clearTimeout(timer);
  }, [waiting, lookup]);

  return {
    error,
    isBusy: isSending || waiting !== undefined,
    isSending,
    add,
    lookedUp: setLookup,
    /** Another handle is being typed. */
    typed() {
      setError(undefined);
      setWaiting(undefined);
    },
  };
}
