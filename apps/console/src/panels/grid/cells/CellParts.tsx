import { findCatalogGift, type HostRosterEntry, isSameJson } from '@kelvo/protocol';
import { type ReactNode, useMemo } from 'react';
import { useConfigSend, useConfigState, useLiveState } from '../../../commands/targetContext';
import { MissingGiftHint, RosterUnlinkedHint } from '../../../components/blocks/ConfigIssues';
import { sameNameGifts } from '../../../components/blocks/gifts/giftList';
import { SameNameGiftWarning } from '../../../components/blocks/gifts/SameNameGiftWarning';
import { BareButton, GiftThumb, ParticipantAvatar } from '../../../components/kit';
import { STR } from '../../../locales';
import { rosterEntryAvatar } from '../../../store/hosts/hostRoster';
import { slotsOf } from '../wall';
import styles from './cells.module.css';
import type { GridDraftSlot } from './draftSlots';

const texts = STR.grid;

/** The button's own label points to a drop-down. */
export const STICKER = texts.stickerPick.replace(/\s*▾$/, '');

interface CellProps {
  cell: GridDraftSlot;
}

interface CellAvatarProps extends CellProps {
  host: HostRosterEntry | undefined;
  onEdit: (host: HostRosterEntry) => void;
}

export function CellAvatar({ cell, host, onEdit }: CellAvatarProps) {
  const avatar = (
    <ParticipantAvatar src={(host && rosterEntryAvatar(host)) ?? cell.avatarUrl} name={cell.name} size={24} />
  );
  if (!host) return <span className={styles.avatar}>{avatar}</span>;
  const { editHost } = STR.addHostModal;
  return (
    <BareButton className={styles.avatar} title={editHost} aria-label={editHost} onClick={() => onEdit(host)}>
      {avatar}
    </BareButton>
  );
}

export function StickerChip({ cell: { giftId }, onPick }: CellProps & { onPick: () => void }) {
  const gift = useLiveState(({ giftCatalog }) => findCatalogGift(giftCatalog?.items, giftId));
  const name = gift?.name || (giftId && `#${giftId}`);
  return (
    <BareButton className={styles.sticker} onClick={onPick}>
      <GiftThumb name={name} icon={gift?.icon} size={24} />
      <span dir="auto" className={styles.stickerName}>
        {name || STICKER}
      </span>
      <span aria-hidden="true" className={styles.stickerArrow}>
        ▾
      </span>
    </BareButton>
  );
}

/** Mirrors the sticker on the wall; that needs a cell that is there. */
export function FlipButton({ cell: { id } }: CellProps) {
  const { sendChecked } = useConfigSend();
  const isFlipped = useConfigState((room) => {
    const slot = slotsOf(room).find(({ slotId }) => slotId === id);
    return slot && slot.flipped === true;
  });
  const isThere = isFlipped !== undefined;
  const title = isThere ? texts.flipSticker : texts.flipStickerPending;
  return (
    <BareButton
      className={styles.flip}
      title={title}
      aria-label={title}
      aria-pressed={isFlipped ?? false}
      disabled={!isThere}
      onClick={() => sendChecked({ cmd: 'grid.setSlotFlip', slotId: id, flipped: !isFlipped })}
    >
      ⇋
    </BareButton>
  );
}

/** What may surprise the streamer later; nothing for a cell that is all right. */
export function useNotes() {
  const gifts = useLiveState(({ giftCatalog }) => giftCatalog?.items);
  const unlinked = useConfigState(
    (room) =>
      slotsOf(room).flatMap((slot) => (slot.rosterUnlinked ? [`${slot.slotId} ${slot.hostId ?? ''}`] : [])),
    isSameJson,
  );
  return useMemo(() => {
    // The same note for as long as the cell is the same, so that its row is not drawn again.
    const notes = new WeakMap<GridDraftSlot, ReactNode>();
    return (cell: GridDraftSlot) => {
      if (!notes.has(cell)) notes.set(cell, noteOn(cell));
      return notes.get(cell);
    };

    function noteOn({ id, type, hostId, giftId }: GridDraftSlot): ReactNode {
      const lacksGift = type === 'member' && !giftId;
      const isUnlinked = unlinked.includes(`${id} ${hostId ?? ''}`);
      if (!lacksGift && !isUnlinked && sameNameGifts(gifts, giftId).length === 0) return null;
      return (
        <>
          {lacksGift && <MissingGiftHint />}
          {isUnlinked && <RosterUnlinkedHint />}
          <SameNameGiftWarning giftId={giftId} items={gifts} />
        </>
      );
    }
  }, [gifts, unlinked]);
}
