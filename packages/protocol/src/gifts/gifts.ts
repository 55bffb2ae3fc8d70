/** One TikTok gift of the room's catalogue. TikTok may send the same gift under several ids. */
export interface CatalogGift {
  id: string;
  aliasIds?: string[];
  name: string;
  nameEn?: string;
  /** The name shown on the live screen where it differs from the catalogue's. */
  aka?: string;
  /** Price in diamonds; null when the catalogue has none. */
  diamond: number | null;
  /** Address of the gift's picture. */
  icon: string | null;
}

export interface GiftCatalogState {
  items: CatalogGift[];
  /** False until the room server has fetched a catalogue. */
  loaded: boolean;
  /** Time of the last fetch as ISO 8601 text. */
  lastFetchedAt: string | null;
}

/** Every id under which the gift is known, its own id first. */
export function giftCatalogKeys(gift: Pick<CatalogGift, 'id' | 'aliasIds'>): string[] {
  return [gift.id, ...(gift.aliasIds ?? []).filter((alias) => alias !== gift.id)];
}

/** Finds a gift by any of its ids. An exact id wins over an alias, even over one of an earlier gift. */
export function findCatalogGift<Gift extends Pick<CatalogGift, 'id' | 'aliasIds'>>(
  items: readonly Gift[] | null | undefined,
  giftId: string | null | undefined,
): Gift | undefined {
  if (!items || !giftId) return undefined;
  return items.find((gift) => gift.id === giftId) ?? items.find((gift) => gift.aliasIds?.includes(giftId));
}
