import type { ReactNode } from 'react';
import type { SelectOption } from '../Select';

/** Something that a streamer edits as one line of a table. Its id stays the same for as long as the row lives. */
export interface TableRow {
  id: string | number;
}

export function idsOf(rows: readonly TableRow[]): string {
  return rows.map(({ id }) => id).join('\n');
}

type Alignment = 'center' | 'figures';

interface ColumnBase {
  /** Stands above the column, and names its cells for assistive technology. */
  label: string;
  /** For cells that speak for themselves. */
  hideLabel?: boolean;
  /** Stands after the label, once for all cells. */
  unit?: string;
  /** In px. Columns without a width share the rest. */
  width?: number;
}

interface EditedColumn<Row, Value> extends ColumnBase {
  value: (row: Row) => Value;
  /** Gets one changed cell. May promise whether the change was taken: a refused text stands in its cell again. */
  onChange: (row: Row, value: Value) => unknown;
  /** Why the stored value is not right; stands below the row. */
  problem?: (row: Row) => string | undefined;
  disabled?: (row: Row) => boolean;
  /** Names a cell for assistive technology, where the column's label alone does not tell it from its neighbours. */
  ariaLabel?: (row: Row) => string;
}

export interface TextColumn<Row> extends EditedColumn<Row, string> {
  kind: 'text';
  maxLength?: number;
  /** Drops blanks at both ends. */
  trim?: boolean;
  placeholder?: string | ((row: Row) => string);
  /** Reports every letter, for rows that the panel itself keeps. Otherwise the text goes out when the cell is left. */
  live?: boolean;
  /** With `live`: the cell is left, or Enter is pressed. */
  onLeave?: (row: Row) => void;
  /** With `live`: the text was refused, and is not in force. */
  isRefused?: boolean;
  /** A number as it is typed, for rows that the panel itself checks. */
  numeric?: { min: number; max?: number; step: number };
  /** Stands in the cell before the text. In a small window the text has the line below it. */
  before?: (row: Row) => ReactNode;
  /** Stands in the cell behind the text. */
  after?: (row: Row) => ReactNode;
}

export interface NumberColumn<Row> extends EditedColumn<Row, number> {
  kind: 'number';
  min: number;
  max?: number;
  decimal?: boolean;
  /** Titles of the buttons − and ＋ around the number; without them there are none. */
  steps?: { less: string; more: string };
  /** As for a text; an empty cell then counts as the least number. */
  live?: boolean;
  /** Follows a number that is not set yet, for figures that depend on it; null once the cell is left. */
  onType?: (row: Row, typed: number | null) => void;
}

export interface SelectColumn<Row> extends EditedColumn<Row, string> {
  kind: 'select';
  options: readonly SelectOption[] | ((row: Row) => readonly SelectOption[]);
}

interface CustomColumn<Row> extends ColumnBase {
  kind: 'custom';
  /** Figures end at the same edge. */
  align?: Alignment;
  render: (row: Row, index: number) => ReactNode;
}

export type Column<Row> = TextColumn<Row> | NumberColumn<Row> | SelectColumn<Row> | CustomColumn<Row>;

export function problemOf<Row>(column: Column<Row>, row: Row): string | undefined {
  return column.kind === 'custom' ? undefined : column.problem?.(row);
}

const STEPPER_WIDTH = 120;
const NUMBER_WIDTH = 88;

export function widthOf<Row>(column: Column<Row>): number | undefined {
  if (column.width !== undefined) return column.width;
  if (column.kind === 'number' && column.steps) return STEPPER_WIDTH;
  return isNumeric(column) ? NUMBER_WIDTH : undefined;
}

const isNumeric = <Row>(column: Column<Row>) =>
  column.kind === 'number' || (column.kind === 'text' && column.numeric !== undefined);

/** A heading stands over the figures of its column. */
export function alignmentOf<Row>(column: Column<Row>): Alignment | undefined {
  if (column.kind === 'custom') return column.align;
  if (column.kind === 'number' && column.steps) return 'center';
  return isNumeric(column) ? 'figures' : undefined;
}
