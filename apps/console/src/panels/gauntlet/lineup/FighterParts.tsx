import { findCatalogGift, type GauntletFighter } from '@kelvo/protocol';
import { useLiveState } from '../../../commands/targetContext';
import { MissingGiftHint, RosterUnlinkedHint } from '../../../components/blocks/ConfigIssues';
import { SameNameGiftWarning } from '../../../components/blocks/gifts/SameNameGiftWarning';
import { BareButton, GiftPreviewButton, GiftThumb } from '../../../components/kit';
import { STR } from '../../../locales';
import styles from './GauntletLineup.module.css';

const texts = STR.gauntlet;

interface FighterProps {
  fighter: GauntletFighter;
}

/** Beside the name. */
export function GuestTag({ fighter: { hostId } }: FighterProps) {
  if (hostId) return null;
  return (
    <span className={styles.guest} title={texts.guestHint}>
      {texts.guestTag}
    </span>
  );
}

interface StickerProps extends FighterProps {
  /** For a narrow column: the picture alone. */
  isSmall: boolean;
  disabled: boolean;
  onPick: () => void;
}

/** The gift by which viewers score for the fighter. */
export function Sticker({ fighter: { giftId }, isSmall, disabled, onPick }: StickerProps) {
  const gift = useLiveState(({ giftCatalog }) => findCatalogGift(giftCatalog?.items, giftId));
  const name = giftId && (gift?.name || `#${giftId}`);
  const label = name || texts.stickerPick;
  if (isSmall) {
    return (
      <BareButton
        className={styles.sticker}
        title={label}
        aria-label={label}
        disabled={disabled}
        onClick={onPick}
      >
        <GiftThumb name={name} icon={gift?.icon} size={28} />
      </BareButton>
    );
  }
  return (
    <GiftPreviewButton
      name={name}
      icon={gift?.icon}
      emptyLabel={label}
      width={150}
      disabled={disabled}
      onClick={onPick}
    />
  );
}

/** What keeps a round from starting, and what may surprise the streamer later. */
export function Warnings({ fighter: { giftId, rosterUnlinked } }: FighterProps) {
  const gifts = useLiveState(({ giftCatalog }) => giftCatalog?.items);
  return (
    <>
      {!giftId && <MissingGiftHint />}
      {rosterUnlinked && <RosterUnlinkedHint />}
      <SameNameGiftWarning giftId={giftId} items={gifts} />
    </>
  );
}
