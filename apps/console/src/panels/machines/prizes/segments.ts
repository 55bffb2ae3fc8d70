/*
 * Turns the outcomes of a play into the coloured parts of the chance bar. Names come from
 * prizeName, so a prize without one still gets a label, and colours go by place as in the prize
 * pictures.
 */
import { isSpeciesKind } from '@kelvo/protocol';
import { colors, placeColor } from '../../../components/kit';
import { hiddenWeight, type Outcomes } from '../chances';
import type { MachineGame, PrizeRules } from '../games';
import { prizeName } from '../prizeNames';
import { speciesHiddenName } from '../species';
import type { ChanceSegment } from './ChanceBar';
import type { PrizeTable } from './prizeDraft';

const HIDDEN_FISH_COLOR = `color-mix(in srgb, ${colors.textPrimary} 75%, ${colors.bgCard})`;
const MISS_COLOR = `color-mix(in srgb, ${colors.textSecondary} 40%, ${colors.bgCard})`;

/** The prizes in their order, then the hidden one, then the miss. */
export function chanceSegments(
  game: MachineGame,
  rules: PrizeRules,
  skin: string,
  outcomes: PrizeTable & Outcomes,
): ChanceSegment[] {
  const { kind, strings } = game;
  const segments: ChanceSegment[] = outcomes.prizes.map((prize, index) => ({
    id: prize.id,
    label: prizeName(game, skin, prize, index),
    color: placeColor(index),
    weight: prize.weight,
  }));
  const weight = hiddenWeight(outcomes);
  // A hidden prize without weight gets no segment and no entry in the legend.
  if (isSpeciesKind(kind) && weight > 0) {
    const label = speciesHiddenName(kind, skin);
    segments.push({ id: 'hidden', label, color: HIDDEN_FISH_COLOR, weight });
  }
  // Unlike the hidden prize, the miss is listed even at weight 0, as long as the game can miss at
  // all.
  if (!rules.alwaysHits) {
    const { missWeight } = outcomes;
    const label = strings.missRowLabel;
    segments.push({ id: 'miss', label, color: MISS_COLOR, weight: missWeight });
  }
  return segments;
}
