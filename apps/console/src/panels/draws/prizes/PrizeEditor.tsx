import { ConfigIssueHint } from '../../../components/blocks/ConfigIssues';
import { configIssueOutline } from '../../../components/blocks/outlines';
import { Banner, SettingsGroup } from '../../../components/kit';
import { type Column, EditTable } from '../../../components/kit/editTable';
import { useKeyedFlash } from '../../../components/kit/flash';
import { STR } from '../../../locales';
import type { DrawTool, PrizeRules } from '../tools';
import { Chance } from './Chance';
import styles from './prizes.module.css';
import { DRAW_TOOL_WEIGHT_MAX, type PrizeRow, usePrizes } from './usePrizes';

const { wheel: texts, common } = STR;

interface PrizeEditorProps {
  tool: DrawTool;
  rules: PrizeRules;
  isSpinning: boolean;
}

/** What can be drawn, and how likely each is. */
export function PrizeEditor({ tool, rules, isSpinning }: PrizeEditorProps) {
  const { prizes, add, rename, weigh, remove } = usePrizes(tool.id);
  const [removedId, flashRemoved] = useKeyedFlash<string>();
  const isFull = prizes.length >= rules.max;
  const total = prizes.reduce((sum, { weight }) => sum + weight, 0);
  const largest = Math.max(...prizes.map(({ weight }) => weight));

  const columns: Column<PrizeRow>[] = [
    {
      kind: 'custom',
      label: '',
      width: 10,
      render: ({ color }) => <span className={styles.dot} style={{ background: color }} />,
    },
    {
      kind: 'text',
      label: rules.title,
      hideLabel: true,
      trim: true,
      value: ({ label }) => label,
      onChange: rename,
    },
    {
      kind: 'custom',
      label: '%',
      align: 'figures',
      width: 148,
      render: ({ weight, color }) => <Chance of={weight} total={total} largest={largest} color={color} />,
    },
    {
      kind: 'number',
      label: texts.weightLabel,
      min: 0,
      max: DRAW_TOOL_WEIGHT_MAX,
      width: 136,
      steps: { less: texts.decreaseWeightTitle, more: texts.increaseWeightTitle },
      value: ({ weight }) => weight,
      onChange: weigh,
    },
  ];

  return (
    <SettingsGroup title={rules.title + common.parenSuffix(prizes.length)} help={rules.help}>
      <EditTable
        label={rules.title}
        rows={prizes}
        columns={columns}
        disabled={isSpinning}
        add={{
          label: rules.add,
          onAdd: add,
          disabled: isFull,
        }}
        remove={{
          label: texts.removeSectorTitle,
          onRemove(prize) {
            flashRemoved(prize.id);
            void remove(prize);
          },
          disabled: ({ id }) => id === removedId,
        }}
        footer={
          prizes.length === 0 && (
            <span className={styles.empty} style={configIssueOutline}>
              <ConfigIssueHint>{rules.emptyHint}</ConfigIssueHint>
            </span>
          )
        }
      />
      {isFull && <Banner tone="warning">{capText(tool, rules, prizes.length)}</Banner>}
    </SettingsGroup>
  );
}

function capText({ id }: DrawTool, { max }: PrizeRules, count: number): string {
  if (id !== 'wheel') return texts.prizeCapHint(max);
  return count > max ? texts.wheelOverCapHint : texts.wheelCapHint;
}
