import { type CatalogGift, findCatalogGift, giftCatalogKeys } from '@kelvo/protocol';
import { shortDateAndTime } from '../../../locales/dates';
import { STR } from '../../../locales/first';

export const SORT_ORDERS = ['default', 'priceDesc', 'priceAsc'] as const;
export type GiftSortOrder = (typeof SORT_ORDERS)[number];

type Gifts = readonly CatalogGift[];

/** Both bounds are included. A gift of unknown price passes no bound. */
export function filterGiftsByPrice(items: Gifts, min: number | null, max: number | null): Gifts {
  if (min === null && max === null) return items;
  return items.filter(
    ({ diamond }) => diamond != null && (min === null || diamond >= min) && (max === null || diamond <= max),
  );
}

/** Gifts of unknown price come last, whichever way. */
export function sortGiftsByPrice(items: Gifts, order: GiftSortOrder): Gifts {
  if (order === 'default') return items;
  const direction = order === 'priceAsc' ? 1 : -1;
  return items.toSorted((a, b) => {
    if (a.diamond == null || b.diamond == null) return Number(a.diamond == null) - Number(b.diamond == null);
    return direction * (a.diamond - b.diamond);
  });
}

/** Takes a query without outer blanks, in small letters. */
export function matchesGiftQuery(gift: CatalogGift, query: string): boolean {
  const texts = [gift.name, gift.aka, gift.nameEn, ...giftCatalogKeys(gift)];
  return texts.some((text) => text?.toLowerCase().includes(query));
}

/** The ids may be any under which the gift is known. */
export function giftSelectedIn(gift: CatalogGift, ids: readonly string[]): boolean {
  return giftCatalogKeys(gift).some((key) => ids.includes(key));
}

const comparableName = (gift: CatalogGift) => gift.name.trim().toLowerCase();

/** A gift that the catalogue does not have is called by its id. */
export function giftNameOf(items: Gifts | null | undefined, giftId: string): string {
  return findCatalogGift(items, giftId)?.name || `#${giftId}`;
}

/** Other gifts that viewers would know by the same name. */
export function sameNameGifts(items: Gifts | null | undefined, giftId: string | null | undefined): Gifts {
  const gift = findCatalogGift(items, giftId);
  if (!items || !gift || !comparableName(gift)) return [];
  const keys = giftCatalogKeys(gift);
  return items.filter((other) => comparableName(other) === comparableName(gift) && !keys.includes(other.id));
}

export function diffGiftSelection(
  previous: readonly string[],
  next: readonly string[],
): { toBind: string[]; toUnbind: string[] } {
  return {
    toBind: next.filter((id) => !previous.includes(id)),
    toUnbind: previous.filter((id) => !next.includes(id)),
  };
}

/** Whole-number ids come first, from the smallest. */
export function giftIdsForSide(
  bindings: Readonly<Record<string, string>> | null | undefined,
  side: string,
): string[] {
  return Object.entries(bindings ?? {})
    .filter(([, boundTo]) => boundTo === side)
    .map(([id]) => id);
}

export function formatFetchedAt(iso: string | null | undefined): string {
  if (!iso) return STR.giftPicker.notSynced;
  const ms = Date.parse(iso);
  return Number.isNaN(ms) ? iso : shortDateAndTime(ms);
}

/** A gift that the streamer asks for, by any of its ids or by one that the catalogue does not know. */
interface AskedGift {
  /** The gift's main id, or the id as typed. */
  id: string;
  keys: readonly string[];
}

export function askedGift(items: Gifts, id: string): AskedGift {
  const gift = findCatalogGift(items, id);
  return gift ? { id: gift.id, keys: giftCatalogKeys(gift) } : { id, keys: [id] };
}

export function isTaken({ keys }: AskedGift, unavailable: readonly string[]): boolean {
  return keys.some((key) => unavailable.includes(key));
}

/** Takes a gift out of the selection under whatever id it is in it, or adds it unless it is taken. */
export function toggleGift(
  selection: readonly string[],
  gift: AskedGift,
  unavailable: readonly string[],
): readonly string[] {
  const rest = selection.filter((id) => !gift.keys.includes(id));
  if (rest.length < selection.length) return rest;
  return isTaken(gift, unavailable) ? selection : [...selection, gift.id];
}
