/*
 * Builds the table line for winning nothing, with its weight and share. Weight edits go to
 * setMissWeight and so into the same draft as the prizes, unlike the miss texts below the line,
 * which SpeciesMissesEditor stores by itself.
 */
import { isSpeciesKind } from '@kelvo/protocol';
import { HelpHint } from '../../../components/kit';
import type { EndLine } from '../../../components/kit/editTable';
import { shareText } from '../../common/chances/shares';
import type { MachineGame, PrizeRules } from '../games';
import { SPECIES } from '../species';
import styles from './lines.module.css';
import type { PrizeEditing } from './prizeDraft';
import { SpeciesMissesEditor } from './SpeciesMissesEditor';
import { WeightStepper } from './WeightStepper';

/** What is left for those who win nothing; none in a game in which everybody wins. */
export function missLine(
  game: MachineGame,
  rules: PrizeRules,
  skin: string,
  { table, setMissWeight }: PrizeEditing,
  total: number,
): EndLine[] {
  // Here usePrizeDraft also counts the miss weight as 0, so leaving the line out hides no share.
  if (rules.alwaysHits) return [];
  const { kind, strings } = game;
  const misses = isSpeciesKind(kind) ? SPECIES[kind].misses : undefined;
  // The cells must match the columns of prizeColumns: four as a rule, five for a species game,
  // where null fills the name column.
  return [
    {
      id: 'miss',
      cells: [
        <span key="picture" className={styles.none} aria-hidden="true">
          —
        </span>,
        <span key="name" className={styles.named}>
          {strings.missRowLabel}
          {misses && <HelpHint text={misses.hint} />}
        </span>,
        ...(isSpeciesKind(kind) ? [null] : []),
        <WeightStepper
          key="weight"
          live
          strings={strings}
          value={table.missWeight}
          onChange={setMissWeight}
        />,
        <b key="share">{shareText(table.missWeight, total)}</b>,
      ],
      below: misses && <SpeciesMissesEditor game={game} misses={misses} skin={skin} />,
    },
  ];
}
