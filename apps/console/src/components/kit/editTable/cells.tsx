import { clamp, cutText } from '@kelvo/protocol';
import { useComposedText, useNumberDraft, useSentWhileTyped, useTextDraft } from '../drafts';
import { Input } from '../Input';
import { Select } from '../Select';
import type { Column, NumberColumn, SelectColumn, TextColumn } from './columns';
import styles from './EditTable.module.css';

interface CellProps<Row, OfColumn> {
  column: OfColumn;
  row: Row;
  /** The id of the text that tells what is wrong. */
  problemId?: string | undefined;
}

/** Also for the lines at the end of a table, whose values are not of its rows. */
export function Cell<Row>({ column, index = 0, ...cell }: CellProps<Row, Column<Row>> & { index?: number }) {
  switch (column.kind) {
    case 'text':
      return <TextCell column={column} {...cell} />;
    case 'number':
      return <NumberCell column={column} {...cell} />;
    case 'select':
      return <SelectCell column={column} {...cell} />;
    case 'custom':
      return column.render(cell.row, index);
  }
}

function attributesOf<Row>(
  { column, row, problemId }: CellProps<Row, TextColumn<Row> | NumberColumn<Row>>,
  isRefused: boolean,
) {
  return {
    'aria-label': column.ariaLabel?.(row) ?? column.label,
    'aria-invalid': isRefused || problemId !== undefined,
    'aria-describedby': problemId,
    disabled: column.disabled?.(row),
  };
}

function TextCell<Row>(cell: CellProps<Row, TextColumn<Row>>) {
  const { column, row } = cell;
  const { live, numeric, onLeave, before, after, placeholder, maxLength = Number.POSITIVE_INFINITY } = column;
  const text = column.value(row);
  const draft = useTextDraft(text, (typed) => {
    const next = cutText(column.trim ? typed.trim() : typed, maxLength);
    return next === text || column.onChange(row, next);
  });
  const letters = useComposedText(text, (typed) => void column.onChange(row, typed));
  const field = (
    <Input
      {...(live ? letters : draft)}
      {...(onLeave && {
        onBlur: () => onLeave(row),
        onKeyDown: ({ key, nativeEvent }) => key === 'Enter' && !nativeEvent.isComposing && onLeave(row),
      })}
      {...(numeric && { type: 'number', ...numeric })}
      {...attributesOf(cell, live ? column.isRefused === true : draft['aria-invalid'])}
      className={numeric ? styles.number : styles.text}
      // A name in another writing direction is written that way, and stands where all others stand.
      dir="auto"
      title={text}
      maxLength={column.maxLength}
      placeholder={typeof placeholder === 'function' ? placeholder(row) : placeholder}
    />
  );
  if (!before && !after) return field;
  return (
    <span className={styles.withMore}>
      {before?.(row)}
      {field}
      {after?.(row)}
    </span>
  );
}

function NumberCell<Row>(cell: CellProps<Row, NumberColumn<Row>>) {
  const { column, row } = cell;
  const { min, max = Number.POSITIVE_INFINITY, decimal = false, live, steps, disabled, onType } = column;
  const isDisabled = disabled?.(row) ?? false;
  const value = column.value(row);
  const change = (next: number) => column.onChange(row, next);
  const sending = useSentWhileTyped(change);
  const { drop, ...draft } = useNumberDraft(value, min, live ? sending.commit : change, max, {
    decimal,
    commitUnchanged: live === true,
  });
  const field = (
    <Input
      {...draft}
      {...attributesOf(cell, draft['aria-invalid'])}
      className={styles.number}
      type="number"
      min={min}
      max={max}
      step={decimal ? 'any' : 1}
      onChange={(event) => {
        draft.onChange(event);
        const typed = clamp(event.target.valueAsNumber || 0, min, max);
        if (live) sending.type(typed);
        onType?.(row, typed);
      }}
      onBlur={() => {
        draft.onBlur();
        onType?.(row, null);
      }}
      onKeyDown={(event) => {
        draft.onKeyDown(event);
        if (event.key === 'Escape') onType?.(row, null);
      }}
    />
  );
  if (!steps) return field;
  const step = (title: string, sign: string, by: number, isAtEnd: boolean) => (
    <button
      type="button"
      // The number is typed where there is no pointer.
      tabIndex={-1}
      className={styles.step}
      title={title}
      aria-label={title}
      disabled={isDisabled || isAtEnd}
      onClick={() => {
        drop();
        change(clamp(value + by, min, max));
      }}
    >
      {sign}
    </button>
  );
  return (
    <span className={styles.stepper}>
      {step(steps.less, '−', -1, value <= min)}
      {field}
      {step(steps.more, '＋', 1, value >= max)}
    </span>
  );
}

function SelectCell<Row>({ column, row }: CellProps<Row, SelectColumn<Row>>) {
  const { label, options, value, onChange, disabled, ariaLabel } = column;
  return (
    <span className={styles.choice}>
      <Select
        ariaLabel={ariaLabel?.(row) ?? label}
        value={value(row)}
        options={typeof options === 'function' ? options(row) : options}
        onChange={(next) => onChange(row, next)}
        disabled={disabled?.(row)}
        style={{ inlineSize: '100%' }}
      />
    </span>
  );
}
