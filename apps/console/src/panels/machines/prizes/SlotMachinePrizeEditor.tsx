/*
 * Puts together the prize settings of a machine: chance bar, editable table, end lines and texts.
 * The table comes from usePrizeDraft and may hold edits that are not saved yet, while the hidden
 * prize comes from useHiddenPrize. Both are joined into one set of outcomes, whose total is the
 * base for each percentage shown, so bar and lines move together while a weight is edited.
 */
import { clawMachineLabelEms, clawMachineLabelFullWidthChars, pinballSkinOf } from '@kelvo/protocol';
import { ConfigIssueHint } from '../../../components/blocks/ConfigIssues';
import { FieldGrid, SettingsGroup } from '../../../components/kit';
import { EditTable } from '../../../components/kit/editTable';
import { STR } from '../../../locales';
import { useSetting } from '../../common/settings';
import { totalWeight } from '../chances';
import { knownSkin, type MachineGame, mostPrizes, type PrizeRules } from '../games';
import { useHiddenPrize } from '../lists';
import { IdlePrompt, MissText } from '../Prompts';
import { PrizeDistributionBar } from './ChanceBar';
import { useHiddenPrizeLine } from './HiddenPrizeLine';
import { labelLimit } from './labels';
import styles from './lines.module.css';
import { missLine } from './missLine';
import { prizeColumns } from './prizeColumns';
import { usePrizeDraft } from './prizeDraft';
import { chanceSegments } from './segments';

interface SlotMachinePrizeEditorProps {
  game: MachineGame;
  rules: PrizeRules;
}

/** What viewers can win with any machine but bingo, and how likely it is. */
export function SlotMachinePrizeEditor({ game, rules }: SlotMachinePrizeEditorProps) {
  const { kind, strings, settings } = game;
  const [storedSkin] = useSetting(settings, 'skin');
  const skin = knownSkin(game, storedSkin);
  const hiddenPrize = useHiddenPrize(game);
  // The draft needs the hidden prize too, because its weight counts when deciding whether anything
  // can be drawn.
  const editing = usePrizeDraft(game, rules, hiddenPrize.hidden);
  const { table, problem, isFull, add, remove } = editing;
  const outcomes = { ...table, hidden: hiddenPrize.hidden };
  // Bar, prize columns, hidden line and miss line must all get this same total, or their shares
  // would not add up.
  const total = totalWeight(outcomes);
  const hiddenLine = useHiddenPrizeLine(game, rules, skin, hiddenPrize, total);
  // The room for a name depends on the number of prizes and on the hidden prize being enabled, so
  // adding a prize can change the hint on other lines. The result is used only with
  // hasShortLabels.
  const fitting = clawMachineLabelFullWidthChars(skin, table.prizes.length, hiddenPrize.hidden.enabled);
  // Names over the limit are left out here, as their column already reports them; this is for
  // names that are allowed but wider than the space.
  const isCut = (label: string) =>
    rules.hasShortLabels && !labelLimit(rules).isTooLong(label) && clawMachineLabelEms(label) > fitting;
  const { prizesHintBySkin, slotCapHint, slotOrderHint } = STR.pinball;
  const isPinball = kind === 'pinball';

  return (
    <SettingsGroup
      title={strings.prizesTitle}
      help={isPinball ? prizesHintBySkin[pinballSkinOf(skin)] : strings.prizesHint}
    >
      <PrizeDistributionBar
        strings={strings}
        segments={chanceSegments(game, rules, skin, outcomes)}
        total={total}
      />
      <EditTable
        label={strings.prizesTitle}
        rows={table.prizes}
        columns={prizeColumns(game, rules, skin, editing, total)}
        add={{ label: strings.addPrize, onAdd: add, disabled: isFull }}
        remove={{
          label: strings.removePrize,
          onRemove: ({ id }) => remove(id),
          // With keepsOne the last prize can't be removed, since a list without prizes would not
          // be saved.
          disabled: () => rules.keepsOne === true && table.prizes.length === 1,
        }}
        below={({ label }) => isCut(label) && strings.clawLabelCutHint(fitting)}
        endLines={[...hiddenLine, ...missLine(game, rules, skin, editing, total)]}
        footer={
          <>
            {rules.hasShortLabels && (
              <p className={styles.above}>{strings.clawLabelFitHint(table.prizes.length, fitting)}</p>
            )}
            {problem ? (
              <ConfigIssueHint>{problem}</ConfigIssueHint>
            ) : (
              isPinball && slotCapHint(mostPrizes(kind, skin))
            )}
            {isPinball && <p className={styles.below}>{slotOrderHint}</p>}
          </>
        }
      />
      <FieldGrid>
        {rules.hasMissText && <MissText game={game} />}
        <IdlePrompt game={game} />
      </FieldGrid>
    </SettingsGroup>
  );
}
