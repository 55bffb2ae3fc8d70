import { type GiftDrawPrize, isSpeciesKind } from '@kelvo/protocol';
import { STR } from '../../locales';
import type { MachineGame } from './games';
import { SPECIES, speciesName } from './species';

/** What a prize is called in the console; one without a name by what the widget shows in its place. */
export function prizeName({ kind, strings }: MachineGame, skin: string, prize: GiftDrawPrize, index: number) {
  const label = prize.label.trim();
  if (label) return label;
  if (kind === 'pinball') return STR.pinball.holeLabel(index + 1);
  if (!isSpeciesKind(kind)) return strings.prizeLabelPlaceholder;
  return speciesName(kind, skin, prize.symbol) ?? SPECIES[kind].unnamed;
}
