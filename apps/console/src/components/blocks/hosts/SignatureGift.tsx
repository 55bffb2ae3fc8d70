/*
 * Holds the choice of a host's signature gift and warns when another host of the roster has it
 * already. The hook keeps only the chosen id in state; name, icon and transfer texts are worked
 * out from the catalog and the roster at each render. The field shows that result and changes it
 * through `choose`, while the transfer question gets its texts and answers from its caller.
 * Nothing here sends to the room, so a choice has no effect until the caller saves it.
 */
import { findCatalogGift, type HostRosterEntry } from '@kelvo/protocol';
import { useState } from 'react';
import { useLiveState } from '../../../commands/targetContext';
import { lineupCopy, signatureGiftTransferCopy } from '../../../commands/texts';
import { STR } from '../../../locales';
import { isSignatureGiftTransferDeferred } from '../../../store/hosts/hostRoster';
import { Button, GiftPreviewButton, Modal, ModalButtons, SettingsField } from '../../kit';
import { GiftPicker } from '../gifts/GiftPicker';
import styles from './AddHostModal.module.css';
import { useRoster } from './roster';

type TransferTexts = ReturnType<typeof signatureGiftTransferCopy>;

export interface SignatureGift {
  id: string | null;
  choose: (giftId: string | null) => void;
  name: string | null;
  icon: string | null;
  /** What to say while another host has the gift. */
  transfer: TransferTexts | undefined;
}

/** The gift that stands for the host; `hostName` would get it. */
export function useSignatureGift(entry: HostRosterEntry | undefined, hostName: string): SignatureGift {
  // Read at the first render only: when the entry changes later, the streamer's choice stays. A
  // missing id becomes null, which means no gift.
  const [id, choose] = useState(entry?.signatureGiftId || null);
  const gift = useLiveState(({ giftCatalog }) => findCatalogGift(giftCatalog?.items, id));
  const deferred = useLiveState((room) => id !== null && isSignatureGiftTransferDeferred(room, id));
  const roster = useRoster();
  // The edited host is left out, so keeping its own gift raises no question. A new host has no
  // entry, and then the whole roster is compared.
  const holder = id ? roster.find((host) => host.id !== entry?.id && host.signatureGiftId === id) : undefined;
  // A gift that the catalog doesn't list goes by its number: id 42 gives `#42`. The transfer texts
  // thus have a name even before the catalog is there.
  const name = id && (gift?.name ?? `#${id}`);
  return {
    id,
    choose,
    name,
    icon: gift?.icon ?? null,
    transfer:
      holder && name
        ? signatureGiftTransferCopy(
            {
              gift: name,
              from: holder.nickname || holder.resolvedNickname || `@${holder.handle}`,
              to: hostName,
            },
            { deferred },
          )
        : undefined,
  };
}

export function SignatureGiftField({ gift }: { gift: SignatureGift }) {
  const [isPicking, setPicking] = useState(false);
  const label = lineupCopy().signatureGift;
  return (
    <SettingsField label={label}>
      <div className={styles.gift}>
        <GiftPreviewButton
          name={gift.name}
          icon={gift.icon}
          emptyLabel={label}
          onClick={() => setPicking(true)}
        />
        {gift.id && (
          <Button tone="ghost" onClick={() => gift.choose(null)}>
            {STR.pkWorkbench.removeGiftButton}
          </Button>
        )}
      </div>
      {gift.transfer && (
        <p role="status" className={styles.hint}>
          {gift.transfer.hint}
        </p>
      )}
      {isPicking && (
        <GiftPicker
          mode="single"
          selected={gift.id ? [gift.id] : []}
          onClose={() => setPicking(false)}
          onConfirm={([picked = null]) => {
            // Confirming an empty selection gives null through the default, which clears the gift.
            gift.choose(picked);
            setPicking(false);
          }}
        />
      )}
    </SettingsField>
  );
}

interface SignatureGiftTransferProps {
  texts: TransferTexts;
  onClose: () => void;
  onConfirm: () => void;
}

/**
 * Cancelling and closing the modal both end in `onClose`, so only the primary button agrees to the
 * transfer.
 */
export function SignatureGiftTransfer({ texts, onClose, onConfirm }: SignatureGiftTransferProps) {
  return (
    <Modal open title={texts.title} onClose={onClose}>
      <p>{texts.prompt}</p>
      <ModalButtons>
        <Button tone="ghost" onClick={onClose}>
          {STR.common.cancel}
        </Button>
        <Button tone="primary" onClick={onConfirm}>
          {texts.confirm}
        </Button>
      </ModalButtons>
    </Modal>
  );
}
