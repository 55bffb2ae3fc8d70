import type { HostRosterEntry } from '@kelvo/protocol';
import { useEffect, useState } from 'react';
import { toastAckFailure } from '../../../commands/checkedSend';
import { liveRoom } from '../../../commands/targetContext';
import { STR } from '../../../locales';
import { useConsole } from '../../../store/console';
import { recentHosts } from '../../../store/hosts/recentAccounts';
import { isUnanswered } from '../../../store/sending/outcome';
import { toastNotConnected } from '../../../store/sending/sending';
import { toast } from '../../../store/toasts';
import { useLatest } from '../../kit/latest';
import type { HostAccount } from './hostAccount';
import { useRoomRequest } from './roomRequest';
import type { SignatureGift } from './SignatureGift';

/** A host as it went into the roster. */
export interface SavedHost {
  id: string;
  name: string;
  avatarUrl: string | null;
  handle: string;
  signatureGiftId: string | null;
}

interface HostSavingProps {
  /** The host that is edited. */
  entry: HostRosterEntry | undefined;
  account: HostAccount;
  /** What the streamer calls the host, if not by the account's name. */
  nickname: string;
  gift: SignatureGift;
  onSaved: ((saved: SavedHost) => void) | undefined;
  onDone: () => void;
}

/** Brings a host into the roster, after the questions that come before it. */
export function useHostSaving({ entry, account, nickname, gift, onSaved, onDone }: HostSavingProps) {
  const [question, setQuestion] = useState<'transfer' | 'account' | null>(null);
  /** As the streamer was asked about it. It may be looked up once more meanwhile. */
  const [asked, setAsked] = useState(account);
  const request = useRoomRequest();
  /** Sent, but the answer got lost. The roster shows whether the host has arrived. */
  const [unanswered, setUnanswered] = useState<{ handle: string; finish: () => void }>();
  const arrived = account.duplicate && unanswered?.handle === account.handle ? unanswered : undefined;
  useEffect(() => arrived?.finish(), [arrived]);
  const tellSaved = useLatest(onSaved);
  const isLookedUp = account.status === 'ok' || account.status === 'error';
  const canSave = account.handle !== '' && isLookedUp && !account.duplicate;

  function save(isTransferConfirmed = false) {
    if (!canSave || request.isPending) return;
    if (useConsole.getState().status !== 'open') return toastNotConnected();
    const isUnknown = account.status === 'ok' && !account.isAlreadyResolved;
    if (gift.transfer && !isTransferConfirmed) setQuestion('transfer');
    else if (isUnknown) {
      setAsked(account);
      setQuestion('account');
    } else void saveAccount(account);
  }

  function saveConfirmed() {
    // The form says that somebody else has added the host.
    if (account.duplicate && !request.isPending) setQuestion(null);
    else void saveAccount(asked);
  }

  async function saveAccount({ handle, avatarUrl, ...found }: HostAccount) {
    const id = entry?.id ?? (onSaved && crypto.randomUUID().slice(0, 8));
    // Others may have changed the host while the dialog was open: what the streamer has left alone stays as it is.
    const present = liveRoom().hostLibrary?.entries.find((each) => each.id === entry?.id);
    const isRenamed = !present || nickname !== (entry?.nickname ?? '');
    const hasNewGift = gift.id !== ((present && entry?.signatureGiftId) || null);
    const name = (isRenamed ? nickname : present.nickname) || found.nickname;
    const finish = () => {
      toast(STR.feedback.saved, { tone: 'success' });
      void recentHosts.record(handle, { nickname: name, avatarUrl });
      tellSaved.current?.({
        id: id ?? handle,
        name: name || handle,
        avatarUrl,
        handle,
        signatureGiftId: hasNewGift ? gift.id : (present?.signatureGiftId ?? null),
      });
      onDone();
    };
    const ack = await request.send({
      cmd: 'hostLibrary.upsert',
      ...(id !== undefined && { id }),
      // Any other letter would make the room forget the account that it has found.
      handle: (found.isSameAsSaved && (present ?? entry)?.handle) || handle,
      ...(isRenamed && { nickname: nickname || null }),
      ...(hasNewGift && { signatureGiftId: gift.id }),
    });
    if (ack?.ok) return finish();
    if (!ack || isUnanswered(ack)) setUnanswered({ handle, finish });
    if (ack) toastAckFailure(ack.error, ack.code);
  }

  return {
    canSave,
    isSaving: request.isPending || arrived !== undefined,
    question,
    asked,
    dismissQuestion: () => setQuestion(null),
    save,
    saveConfirmed,
  };
}
