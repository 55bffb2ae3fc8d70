import {
  normalizeVipEntranceHandle,
  VIP_ENTRANCE_DISPLAY_NAME_MAX,
  VIP_ENTRANCE_MAX_FANS,
  VIP_ENTRANCE_NOTE_MAX,
  type VipEntranceFan,
} from '@kelvo/protocol';
import { type FocusEvent, type KeyboardEvent, useEffect, useEffectEvent, useState } from 'react';
import { HandleField, type LookupReport } from '../../components/blocks/hosts/HandleField';
import { Button, FieldGrid, Modal, ModalButtons } from '../../components/kit';
import { TypedField } from '../../components/kit/fields';
import { isTextField } from '../../components/kit/inUse';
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
  const { error, isBusy, isSending, add, putOff, lookedUp, typed } = useAdding({
    fan: { handleText, displayName, note },
    fans,
    offline,
    onAdded: onClose,
  });
  // The fan who is being added is in the list already.
  const isFull = !isSending && fans.length >= VIP_ENTRANCE_MAX_FANS;
  const canAdd = !offline && !isFull && handleText.trim() !== '';
  const shownError = error ?? (isFull ? 'full' : undefined);
  const submit = () => canAdd && add();

  function addOnEnter({ key, target, nativeEvent }: KeyboardEvent) {
    if (key === 'Enter' && !nativeEvent.isComposing && target instanceof HTMLInputElement) submit();
  }

  function putOffInNextField({ relatedTarget }: FocusEvent) {
    if (isTextField(relatedTarget)) putOff();
  }

  function close() {
    if (!isSending) onClose();
  }

  return (
    <Modal open title={texts.addFan} onClose={close}>
      {/* biome-ignore lint/a11y/noStaticElementInteractions: hears the keys of the fields inside it */}
      <div className={styles.dialog} onKeyDown={addOnEnter} onChange={putOff} onBlur={putOffInNextField}>
        <HandleField
          ariaLabel={texts.handleLabel}
          autoFocus
          rosterPicker={false}
          value={handleText}
          onChange={(text) => {
            setHandleText(text);
            typed();
          }}
          onLookup={lookedUp}
        />
        <FieldGrid columns={2}>
          <TypedField
            label={texts.displayNameLabel}
            placeholder={texts.displayNamePlaceholder}
            maxLength={VIP_ENTRANCE_DISPLAY_NAME_MAX}
            disabled={isSending}
            value={displayName}
            onChange={setDisplayName}
          />
          <TypedField
            label={texts.noteLabel}
            placeholder={texts.notePlaceholder}
            maxLength={VIP_ENTRANCE_NOTE_MAX}
            disabled={isSending}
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
      <ModalButtons>
        <Button tone="ghost" disabled={isSending} onClick={close}>
          {common.cancel}
        </Button>
        <Button tone="primary" disabled={!canAdd} pending={isBusy} onClick={submit}>
          {texts.add}
        </Button>
      </ModalButtons>
    </Modal>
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
  /** As typed so far. */
  fan: NewFan;
  onAdded: () => void;
}

/**
 * Adds a fan with face and name, for which it waits a moment where they are still being looked up. Whoever goes on typing
 * meanwhile says anew when the fan is complete.
 */
function useAdding({ fan: { handleText, displayName, note }, fans, offline, onAdded }: AddingOptions) {
  const [error, setError] = useState<keyof typeof texts.errors>();
  const [lookup, setLookup] = useState<LookupReport>();
  const [isWaiting, setWaiting] = useState(false);
  const [isSending, setSending] = useState(false);
  const handle = normalizeVipEntranceHandle(handleText);
  const found = lookup?.handle === handle ? lookup : undefined;

  function findProblem(): typeof error {
    if (!handle) return 'invalidHandle';
    if (fans.some((fan) => fan.handle === handle)) return 'duplicate';
    return fans.length >= VIP_ENTRANCE_MAX_FANS ? 'full' : undefined;
  }

  async function send({ nickname, avatarUrl }: Profile) {
    setWaiting(false);
    const problem = offline ? 'addFailed' : findProblem();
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

  function add() {
    if (isSending || isWaiting) return;
    const problem = findProblem();
    setError(problem);
    if (problem) return;
    if (found?.status === 'ok') void send(found);
    else if (found?.status === 'error') void send(UNKNOWN);
    else setWaiting(true);
  }

  const goOn = useEffectEvent(() => {
    if (found?.status === 'ok') void send(found);
    // The streamer sees it beside the handle, and may add the fan all the same.
    else if (found?.errorKind === 'notFound') setWaiting(false);
    else void send(UNKNOWN);
  });
  useEffect(() => {
    if (!isWaiting) return;
    if (found?.status === 'ok' || found?.status === 'error') return goOn();
    const timer = setTimeout(() => goOn(), CONFIRM_TIMEOUT_MS);
    return () => clearTimeout(timer);
  }, [isWaiting, found]);

  return {
    // A colleague may have added the fan at the same moment.
    error: error === 'addFailed' ? (findProblem() ?? error) : error,
    isBusy: isSending || isWaiting,
    isSending,
    add,
    putOff: () => setWaiting(false),
    lookedUp: setLookup,
    /** Another handle is being typed. */
    typed: () => setError(undefined),
  };
}
