/*
 * Looks up the chosen gift and its namesakes in the catalogue, and draws nothing unless both are
 * found. The wording then depends on price: a namesake at the same price gets a warning of its
 * own, otherwise the namesakes' known prices are listed.
 */
import { type CatalogGift, findCatalogGift } from '@kelvo/protocol';
import { STR } from '../../../locales';
import { groupDigits } from '../../../locales/digits';
import { sameNameGifts } from './giftList';
import styles from './gifts.module.css';

interface SameNameGiftWarningProps {
  giftId: string | null | undefined;
  items: readonly CatalogGift[] | null | undefined;
}

/** Warns when viewers could send another gift of the same name as the chosen one. */
export function SameNameGiftWarning({ giftId, items }: SameNameGiftWarningProps) {
  const gift = findCatalogGift(items, giftId);
  const others = sameNameGifts(items, giftId);
  if (!gift || others.length === 0) return null;
  return (
    <p role="note" className={styles.warning}>
      ⚠ {warningText(gift, others)}
    </p>
  );
}

function warningText({ name, diamond }: CatalogGift, others: readonly CatalogGift[]): string {
  const { sameNameSamePriceWarning, sameNameWarning } = STR.giftPicker;
  const prices = others.map((other) => other.diamond).filter((price) => price != null);
  // A gift at 1 diamond with namesakes at 1 and 5 takes this branch, whatever the other prices
  // are.
  if (diamond !== null && diamond > 0 && prices.includes(diamond))
    return sameNameSamePriceWarning(name, groupDigits(diamond));
  // Prices of 10, 5 and 10 become "5 / 10". If none is known, the joined text is empty and null is
  // passed instead.
  const distinct = [...new Set(prices)].sort((a, b) => a - b);
  return sameNameWarning(name, distinct.map(groupDigits).join(' / ') || null);
}
