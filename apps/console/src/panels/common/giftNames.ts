import { findCatalogGift } from '@kelvo/protocol';
import { useLiveState } from '../../commands/targetContext';
import { STR } from '../../locales';

/** Names and icons from the room's catalogue, which need not know a gift any more. */
export function useGiftNames() {
  const items = useLiveState(({ giftCatalog }) => giftCatalog?.items);
  return {
    nameOf: (id: string, known = '') =>
      findCatalogGift(items, id)?.name || known || STR.slotMachine.giftUnknownName(id),
    iconOf: (id: string) => findCatalogGift(items, id)?.icon,
  };
}
