import { ownValue } from '../room/values';

/** How a widget lays out its items: in one to three rows, or in one column that grows with them. */
export const ARRANGEMENTS = ['row1', 'row2', 'row3', 'column'] as const;
export type Arrangement = (typeof ARRANGEMENTS)[number];

const ROWS: Readonly<Record<string, number>> = { row1: 1, row2: 2, row3: 3 };

/** The number of rows that an arrangement names; none for a column or an unknown arrangement. */
export function arrangementRows(arrangement: string): number | undefined {
  return ownValue(ROWS, arrangement);
}
