/*
 * Builds the columns of the tier table: name, tool, a threshold in diamonds mode, and a multiplier
 * with its win rate for kinds that have misses. Text cells show the draft's strings as typed, and
 * edits go back through changeTier, so wrong or half-typed input can stand in its field;
 * parseTierDrafts judges it when the tiers are to be saved. The win rate is worked out from the
 * base rate and the typed multiplier.
 */
import {
  DRAW_TIER_MULTIPLIER_MAX,
  DRAW_TIER_NAME_MAX_LEN,
  DRAW_TIER_THRESHOLD_MAX,
  ownValue,
  type SpeciesKind,
  type TriggerMode,
} from '@kelvo/protocol';
import { Cell, type Column, type TextColumn } from '../../../../components/kit/editTable';
import { roundToHundredths } from '../../../../locales/digits';
import { SPECIES } from '../../species';
import type { GiftDrawStrings } from '../../strings';
import styles from './DrawTierEditor.module.css';
import type { TierEditing } from './tierEditing';
import { changeTier, type DrawTierDraft, parseMultiplier } from './tierList';
import { effectiveHitRate } from './winChances';

export function tierColumns(
  kind: SpeciesKind,
  strings: GiftDrawStrings,
  mode: TriggerMode,
  { change }: TierEditing,
  baseRate: number,
): Column<DrawTierDraft>[] {
  // One builder serves the three fields that are edited as text. The tier is found by its id, not
  // by its row, so an edit reaches the right one even after rows have moved.
  const text = (
    field: 'name' | 'thresholdDiamonds' | 'multiplier',
    label: string,
  ): TextColumn<DrawTierDraft> => ({
    kind: 'text',
    label,
    live: true,
    value: (tier) => tier[field],
    onChange: ({ id }, typed) => change((all) => changeTier(all, id, { [field]: typed })),
  });
  const { tools, misses } = SPECIES[kind];
  // A tool without a label is shown by its own id, which can happen with one that is no longer
  // offered.
  const toolName = (tool: string) => ({ value: tool, label: ownValue(strings.toolNames, tool) ?? tool });
  const multiplier: TextColumn<DrawTierDraft> = {
    ...text('multiplier', strings.tierMultiplierLabel),
    numeric: { min: 0, max: DRAW_TIER_MULTIPLIER_MAX, step: 0.1 },
  };
  return [
    { ...text('name', strings.tierNameLabel), maxLength: DRAW_TIER_NAME_MAX_LEN },
    {
      kind: 'select',
      label: strings.tierToolLabel,
      width: 124,
      value: ({ tool }) => tool,
      onChange: ({ id }, tool) => change((all) => changeTier(all, id, { tool })),
      // A tool that is not offered any more stays until another is chosen.
      options: ({ tool }) => [...new Set([...tools, tool])].map(toolName),
    },
    ...(mode === 'diamonds'
      ? [
          {
            ...text('thresholdDiamonds', strings.tierThresholdLabel),
            numeric: { min: 1, max: DRAW_TIER_THRESHOLD_MAX, step: 1 },
            width: 88,
          },
        ]
      : []),
    // Where everybody wins, no tier wins more often.
    ...(misses
      ? [
          {
            kind: 'custom' as const,
            label: strings.tierMultiplierLabel,
            width: 160,
            // The first tier is what the others are measured against. Its multiplier is fixed at
            // 1, in toDrafts and parseTierDrafts too, so it gets plain text instead of a field.
            render: (tier: DrawTierDraft, index: number) => (
              <span className={styles.chance}>
                ×
                <span className={styles.multiplier}>
                  {index === 0 ? '1' : <Cell column={multiplier} row={tier} />}
                </span>
                <WinRate strings={strings} base={baseRate} multiplier={parseMultiplier(tier.multiplier)} />
              </span>
            ),
          },
        ]
      : []),
  ];
}

interface WinRateProps {
  strings: GiftDrawStrings;
  base: number;
  multiplier: number;
}

function WinRate({ strings, base, multiplier }: WinRateProps) {
  // parseMultiplier gives NaN for text that is empty, out of range or finer than hundredths, such
  // as 1.234; no rate is shown then.
  if (Number.isNaN(multiplier)) return null;
  // With a base of 40, a multiplier of 3 makes 120 and adds the suffix, while 2.5 makes exactly
  // 100 and does not.
  const isCapped = base * multiplier > 100;
  return (
    <span className={styles.rate}>
      {strings.tierEffectiveRate(roundToHundredths(effectiveHitRate(base, multiplier)))}
      {isCapped && strings.tierRateCappedSuffix}
    </span>
  );
}
