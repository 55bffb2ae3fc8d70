/*
 * Describes the columns of the prize table: picture, species where there is one, name, weight and
 * share. Edits in them go through change by prize id and land in the draft of usePrizeDraft. The
 * extra lines for the hidden prize and the miss fill the same columns by position, so a column
 * added or moved here has to be matched there.
 */
import { type GiftDrawPrize, isSpeciesKind, type SpeciesKind } from '@kelvo/protocol';
import type { Column } from '../../../components/kit/editTable';
import { STR } from '../../../locales';
import { shareText } from '../../common/chances/shares';
import type { MachineGame, PrizeRules } from '../games';
import { SPECIES, speciesName } from '../species';
import { labelLimit } from './labels';
import { PrizePicture } from './PrizePicture';
import { ALL_SYMBOLS, type PrizeEditing } from './prizeDraft';
import { weightColumn } from './WeightStepper';

export function prizeColumns(
  { kind, strings }: MachineGame,
  rules: PrizeRules,
  skin: string,
  { table, change }: PrizeEditing,
  total: number,
): Column<GiftDrawPrize>[] {
  const limit = labelLimit(rules);
  const species = isSpeciesKind(kind) ? kind : undefined;
  const { holeLabel } = STR.pinball;
  const placeholder = species ? SPECIES[species].placeholder : strings.prizeLabelPlaceholder;
  return [
    {
      kind: 'custom',
      label: strings.prizesTitle,
      hideLabel: true,
      width: 28,
      render: ({ symbol }, index) => <PrizePicture kind={kind} skin={skin} symbol={symbol} index={index} />,
    },
    ...(species ? [speciesColumn(species, skin, table.prizes, change)] : []),
    {
      kind: 'text',
      label: strings.prizeLabelPlaceholder,
      hideLabel: true,
      live: true,
      maxLength: limit.maxLength,
      placeholder,
      // Pinball fields are told apart by hole number. The lookup is by object identity, so the
      // rows must be the very objects of table.prizes; a copy would give -1 and thus hole 0.
      ariaLabel: (prize) =>
        kind === 'pinball' ? holeLabel(table.prizes.indexOf(prize) + 1) : strings.prizeLabelPlaceholder,
      value: ({ label }) => label,
      // The limit sees the old name as well, so one that is already too long can shrink without
      // being cut at once.
      onChange: ({ id, label }, typed) => change(id, { label: limit.typed(label, typed) }),
      // Length is reported only with hasShortLabels; for the others maxLength already holds the
      // field back.
      problem: ({ label }) =>
        rules.hasShortLabels && limit.isTooLong(label) ? strings.prizeLabelTooLongRow(limit.max) : undefined,
    },
    {
      ...weightColumn<GiftDrawPrize>(
        strings,
        ({ weight }) => weight,
        ({ id }, weight) => change(id, { weight }),
      ),
      live: true,
    },
    {
      kind: 'custom',
      label: strings.distHint,
      hideLabel: true,
      align: 'figures',
      width: 56,
      render: ({ weight }) => <b>{shareText(weight, total)}</b>,
    },
  ];
}

/** No two prizes are the same fish. */
function speciesColumn(
  kind: SpeciesKind,
  skin: string,
  prizes: readonly GiftDrawPrize[],
  change: PrizeEditing['change'],
): Column<GiftDrawPrize> {
  // The select works with strings, so symbol 3 goes out as "3" and comes back through Number.
  return {
    kind: 'select',
    label: SPECIES[kind].caption,
    hideLabel: true,
    value: ({ symbol }) => String(symbol),
    onChange: ({ id }, symbol) => change(id, { symbol: Number(symbol) }),
    // A species taken by another prize is disabled, but the prize's own stays selectable. Two
    // prizes can therefore swap species only by way of a free one.
    options: ({ id }) =>
      ALL_SYMBOLS.map((symbol) => ({
        value: String(symbol),
        label: speciesName(kind, skin, symbol) ?? `#${symbol + 1}`,
        disabled: prizes.some((other) => other.id !== id && other.symbol === symbol),
      })),
  };
}
