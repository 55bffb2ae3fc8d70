import { type GiftDrawKind, GOLDEN_PRIZE, isSpeciesKind } from '@kelvo/protocol';
import { placeColor, publicAsset } from '../../../components/kit';
import { STR } from '../../../locales';
import { speciesThumbPath } from '../species';
import { Picture } from './Picture';

interface PrizePictureProps {
  kind: GiftDrawKind;
  skin: string;
  symbol: number;
  index: number;
}

/** What viewers see of a prize: a symbol, a fish, a toy, or on pinball the number of its hole. */
export function PrizePicture({ kind, skin, symbol, index }: PrizePictureProps) {
  // The colour follows the place in the list, not the symbol, as in the chance bar, so the two
  // match.
  const color = placeColor(index);
  const number = index + 1;
  if (kind === 'pinball') {
    return (
      <Picture color={color} title={STR.pinball.holeLabel(number)}>
        {number}
      </Picture>
    );
  }
  if (isSpeciesKind(kind)) {
    return (
      <Picture color={color} src={speciesThumbPath(kind, skin, symbol)}>
        <SpeciesDot symbol={symbol} />
      </Picture>
    );
  }
  return (
    <Picture color={color} src={publicAsset(`styles/slotMachineSymbol/${skin}-${symbol}.png`)}>
      {symbol + 1}
    </Picture>
  );
}

/** By symbol. The last one is gold, and shines. */
const SPECIES_COLORS = [
  '#9aa7b4',
  '#e08a4c',
  '#d9c24a',
  '#3fb6c9',
  '#e0706a',
  '#9b6bd6',
  '#4b6fa8',
  '#f2b705',
] as const;

function SpeciesDot({ symbol }: { symbol: number }) {
  // A symbol outside 0 to 7 gets the first colour.
  const color = SPECIES_COLORS[symbol] ?? SPECIES_COLORS[0];
  // Undefined leaves the shadow out for symbols other than the golden one.
  const shine = symbol === GOLDEN_PRIZE ? `0 0 6px 2px ${color}` : undefined;
  return (
    <span
      style={{ inlineSize: 14, blockSize: 14, borderRadius: '50%', background: color, boxShadow: shine }}
    />
  );
}
