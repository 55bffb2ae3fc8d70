import type { GiftDrawKind } from '@kelvo/protocol';
import { type MessageCatalogue, STR } from '../../locales';

/** Names that differ from game to game; those of the skins stand with them. */
type Names = 'toolNames' | 'missKinds';

export type GiftDrawStrings = Omit<
  MessageCatalogue['fishing'] & MessageCatalogue['slotMachine'],
  Names | 'skinNames'
> &
  Readonly<Record<Names, Readonly<Record<string, string>>>>;

/** A game words for itself what sets it apart. The rest it has from the slot machine, and from fishing its tiers. */
export function giftDrawStrings(kind: GiftDrawKind): GiftDrawStrings {
  return { ...STR.fishing, ...STR.slotMachine, ...STR[kind] };
}
