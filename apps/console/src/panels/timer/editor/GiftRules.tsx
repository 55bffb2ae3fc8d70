import {
  type CatalogGift,
  findCatalogGift,
  type MarathonConfig,
  type MarathonGiftRule,
} from '@kelvo/protocol';
import { useLiveState } from '../../../commands/targetContext';
import { GiftPicker } from '../../../components/blocks/gifts/GiftPicker';
import { GiftThumb, Hint, Segmented } from '../../../components/kit';
import { type Column, EditTable, useRowQuestion } from '../../../components/kit/editTable';
import { STR } from '../../../locales';
import { toast } from '../../../store/toasts';
import styles from './editor.module.css';
import type { Configure } from './edits';
import { areWithinLimits, DIRECTIONS, MAX_RULES, withGift } from './ruleLimits';

const texts = STR.timer;

type Rule = MarathonGiftRule & { id: string };

const nameOf = ({ giftId, name }: MarathonGiftRule) => name || giftId;

interface GiftRulesProps {
  rules: readonly MarathonGiftRule[];
  configure: Configure<MarathonConfig>;
}

/** What single gifts are worth. */
export function GiftRules({ rules, configure }: GiftRulesProps) {
  const catalogue = useLiveState(({ giftCatalog }) => giftCatalog?.items);
  const picking = useRowQuestion();

  /** The function gets the rules as they were last sent. */
  async function edit(change: (rules: readonly MarathonGiftRule[]) => MarathonGiftRule[]): Promise<boolean> {
    let isAllowed = true;
    const isTaken = await configure((config) => {
      const giftRules = change(config.giftRules);
      isAllowed = areWithinLimits(giftRules);
      return isAllowed ? { giftRules } : undefined;
    });
    if (!isAllowed) toast(texts.ruleLimit, { tone: 'error' });
    return isAllowed && isTaken;
  }

  const change = ({ giftId }: Rule, fields: Partial<MarathonGiftRule>) =>
    edit((before) => before.map((rule) => (rule.giftId === giftId ? { ...rule, ...fields } : rule)));

  function pick([giftId]: readonly string[]) {
    const name = findCatalogGift(catalogue, giftId)?.name;
    picking.close(
      giftId !== undefined && edit((before) => withGift(before, { giftId, ...(name && { name }) })),
    );
  }

  return (
    <>
      <EditTable
        label={texts.giftLabel}
        rows={rules.map((rule) => ({ ...rule, id: rule.giftId }))}
        columns={ruleColumns(catalogue, change)}
        add={{ label: texts.addRule, onAdd: picking.ask, disabled: rules.length >= MAX_RULES }}
        remove={{
          label: texts.remove,
          onRemove: ({ giftId }) => void edit((before) => before.filter((rule) => rule.giftId !== giftId)),
        }}
        footer={<Hint>{texts.ruleLimit}</Hint>}
      />
      {picking.isOpen && (
        <GiftPicker
          mode="single"
          selected={[]}
          unavailable={rules.map(({ giftId }) => giftId)}
          onConfirm={pick}
          onClose={() => picking.close(false)}
        />
      )}
    </>
  );
}

function ruleColumns(
  catalogue: readonly CatalogGift[] | undefined,
  change: (rule: Rule, fields: Partial<MarathonGiftRule>) => Promise<boolean>,
): Column<Rule>[] {
  return [
    {
      kind: 'custom',
      label: texts.giftLabel,
      hideLabel: true,
      render: (rule) => (
        <span className={styles.gift}>
          <GiftThumb name={rule.name} icon={findCatalogGift(catalogue, rule.giftId)?.icon} size={26} />
          <bdi className={styles.giftName}>{nameOf(rule)}</bdi>
        </span>
      ),
    },
    {
      kind: 'custom',
      label: texts.directionLabel,
      width: 170,
      render: (rule) => (
        <Segmented
          ariaLabel={`${nameOf(rule)} ${texts.directionLabel}`}
          value={rule.direction}
          options={DIRECTIONS}
          onChange={(direction) => change(rule, { direction })}
        />
      ),
    },
    {
      kind: 'number',
      label: texts.likeSecondsLabel,
      min: 1,
      max: 3600,
      value: ({ seconds }) => seconds,
      onChange: (rule, seconds) => change(rule, { seconds }),
    },
  ];
}
