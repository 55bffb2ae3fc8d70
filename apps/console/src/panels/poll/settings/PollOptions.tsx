import { POLL_MIN_OPTIONS } from '@kelvo/protocol';
import { type Column, EditTable } from '../../../components/kit/editTable';
import { STR } from '../../../locales';
import { LETTERS, MAX_OPTIONS } from '../poll';
import styles from './options.module.css';
import { usePollOptions } from './pollOptions';

const texts = STR.poll;

interface OptionRow {
  /** The place: what stands there may change, the letter stays. */
  id: number;
  label: string;
}

const nameOf = ({ id }: OptionRow) => `${texts.optionPlaceholder} ${LETTERS.charAt(id)}`;

/** What viewers can choose from. */
export function PollOptions({ disabled }: { disabled: boolean }) {
  const { labels, edit } = usePollOptions();
  const columns: Column<OptionRow>[] = [
    {
      kind: 'custom',
      label: '',
      width: 20,
      render: ({ id }) => <b className={styles.letter}>{LETTERS.charAt(id)}</b>,
    },
    {
      kind: 'text',
      label: texts.optionsLabel,
      placeholder: nameOf,
      ariaLabel: nameOf,
      value: ({ label }) => label,
      // Another console may have taken the option away.
      onChange: ({ id }, typed) =>
        edit((before) => before.map((label, place) => (place === id ? typed : label))),
    },
  ];
  return (
    <EditTable
      label={texts.optionsLabel}
      rows={labels.map((label, id) => ({ id, label }))}
      columns={columns}
      disabled={disabled}
      add={{
        label: texts.addOption,
        onAdd: () => edit((before) => [...before, '']),
        disabled: labels.length >= MAX_OPTIONS,
      }}
      remove={
        labels.length > POLL_MIN_OPTIONS
          ? {
              label: texts.removeOption,
              onRemove: ({ id }) => void edit((before) => before.toSpliced(id, 1)),
            }
          : undefined
      }
    />
  );
}
