import { findCatalogGift, type PkSideLetter } from '@kelvo/protocol';
import { useState } from 'react';
import { useConfigSend, useConfigState, useLiveState } from '../../../commands/targetContext';
import { signatureGiftTransferCopy } from '../../../commands/texts';
import { GiftPicker } from '../../../components/blocks/gifts/GiftPicker';
import { giftNameOf } from '../../../components/blocks/gifts/giftList';
import { useRoster } from '../../../components/blocks/hosts/roster';
import { Button, ButtonRow, GiftPreviewButton, Modal } from '../../../components/kit';
import { usePendingFlash } from '../../../components/kit/flash';
import { STR } from '../../../locales';
import { rosterEntryName } from '../../../store/hosts/hostRoster';
import { seatTeamLabel } from '../../common/pkSides';
import { chooseGifts, followMovedGift, unbindGift } from '../giftBinding';
import { usePkSides, useSeats } from '../hosts';

interface GiftChoiceProps {
  side: PkSideLetter;
  giftId: string | undefined;
}

/** The gift that counts for a side. */
export function GiftChoice({ side, giftId }: GiftChoiceProps) {
  const gift = useLiveState(({ giftCatalog }) => findCatalogGift(giftCatalog?.items, giftId));
  const sender = useConfigSend();
  const bindings = useConfigState(({ giftBindings }) => giftBindings);
  const sides = usePkSides();
  const [isPicking, setPicking] = useState(false);
  /** Taken from another side once the streamer agrees. */
  const [wanted, setWanted] = useState<string | null>(null);
  const [isRemoving, flashRemoving] = usePendingFlash();
  const { selectStickerLabel, removeGiftButton } = STR.pkWorkbench;

  function pick(chosen: string[]) {
    setPicking(false);
    const taken = chosen.find((id) => sides.some((other) => other !== side && other === bindings?.[id]));
    if (taken === undefined) void chooseGifts(sender, side, chosen);
    else setWanted(taken);
  }

  function remove(id: string) {
    flashRemoving();
    void sender.sendChecked(unbindGift(id));
  }

  return (
    <>
      <GiftPreviewButton
        name={giftId && (gift?.name || `#${giftId}`)}
        icon={gift?.icon}
        emptyLabel={selectStickerLabel}
        onClick={() => setPicking(true)}
      />
      {giftId && (
        <Button tone="danger" pending={isRemoving} onClick={() => remove(giftId)}>
          {removeGiftButton}
        </Button>
      )}
      {isPicking && (
        <GiftPicker
          mode="single"
          selected={giftId ? [giftId] : []}
          onConfirm={pick}
          onClose={() => setPicking(false)}
        />
      )}
      {wanted && (
        <MoveDialog
          giftId={wanted}
          from={bindings?.[wanted] ?? side}
          to={side}
          onClose={() => setWanted(null)}
        />
      )}
    </>
  );
}

interface MoveDialogProps {
  giftId: string;
  from: string;
  to: PkSideLetter;
  onClose: () => void;
}

/** A gift counts for one side: taking it leaves the other one without. */
function MoveDialog({ giftId, from, to, onClose }: MoveDialogProps) {
  const gift = useLiveState(({ giftCatalog }) => giftNameOf(giftCatalog?.items, giftId));
  const sides = usePkSides();
  const seats = useSeats();
  const roster = useRoster();
  const sender = useConfigSend();
  const host = seats.find(({ slot }) => slot === to)?.entry;

  function nameOf(side: string): string {
    const entry = seats.find(({ slot }) => slot === side)?.entry;
    const team = seatTeamLabel(side, sides);
    return entry ? `${team} ${rosterEntryName(entry)}` : team;
  }

  async function move() {
    onClose();
    const isMoved = await chooseGifts(sender, to, [giftId]);
    if (isMoved && host) await followMovedGift(giftId, host, roster);
  }

  const texts = signatureGiftTransferCopy({ gift, from: nameOf(from), to: nameOf(to) });
  return (
    <Modal open title={texts.title} onClose={onClose}>
      <p>{texts.pkPrompt}</p>
      <ButtonRow>
        <Button onClick={onClose}>{STR.common.cancel}</Button>
        <Button tone="primary" onClick={move}>
          {texts.confirm}
        </Button>
      </ButtonRow>
    </Modal>
  );
}
