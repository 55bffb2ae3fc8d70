import type { ReactNode } from 'react';
import type { Column } from '../../../components/kit/editTable';
import { STR } from '../../../locales';
import { shareText } from '../../common/chances/shares';
import styles from './pools.module.css';
import type { Pool, PoolEntry } from './usePool';

const { weightLabel, decreaseWeightTitle, increaseWeightTitle } = STR.wheel;

interface TextRules<Entry> {
  before?: (entry: Entry) => ReactNode;
  faceOf: (entry: Entry) => string;
  /** None when the entry can't have the text. */
  textOf: (entry: Entry, typed: string) => string | undefined;
  hasDefault: (entry: Entry) => boolean;
  placeholder: string;
  maxLength: number;
}

/** What every sector of a wheel has: its text, its weight, and how likely that makes it. */
export function poolColumns<Entry extends PoolEntry>(
  { entries, change, draft, weightOf, total }: Pool<Entry>,
  { before, faceOf, textOf, hasDefault, placeholder, maxLength }: TextRules<Entry>,
): Column<Entry>[] {
  return [
    {
      kind: 'text',
      label: placeholder,
      hideLabel: true,
      placeholder,
      maxLength,
      trim: true,
      value: faceOf,
      onChange({ id }, typed) {
        const entry = entries.find((each) => each.id === id);
        const text = entry && textOf(entry, typed);
        if (text === undefined || text === entry?.text) return false;
        return change(id, { text } as Partial<Entry>);
      },
      ...(before && { before }),
      after: (entry) => entry.text === '' && hasDefault(entry) && <DefaultTag />,
    },
    {
      kind: 'number',
      label: weightLabel,
      min: 0,
      steps: { less: decreaseWeightTitle, more: increaseWeightTitle },
      value: ({ weight }) => weight,
      onChange: ({ id }, weight) => change(id, { weight } as Partial<Entry>),
      onType: ({ id }, weight) => (weight === null ? draft() : draft({ id, weight })),
    },
    {
      kind: 'custom',
      label: '%',
      hideLabel: true,
      align: 'figures',
      width: 52,
      render: ({ id }) => <b>{shareText(weightOf(id), total)}</b>,
    },
  ];
}

function DefaultTag() {
  const { chanceDefaultTag, chanceDefaultTagTitle } = STR.monopolyPanel;
  return (
    <span className={styles.tag} title={chanceDefaultTagTitle}>
      {chanceDefaultTag}
    </span>
  );
}
