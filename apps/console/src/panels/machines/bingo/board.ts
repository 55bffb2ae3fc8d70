import { BINGO_LETTER_MAX_NUMBER, BINGO_LETTER_SPAN } from '@kelvo/protocol';

const ROW = 10;

/** The numbers of a range in rows; the 75-ball game has five of its own length. */
export function bingoBoardRows(maxNumber: number, minNumber = 1): number[][] {
  const last = Math.max(0, Math.trunc(maxNumber));
  const length = minNumber === 1 && last === BINGO_LETTER_MAX_NUMBER ? BINGO_LETTER_SPAN : ROW;
  const rows: number[][] = [];
  for (let start = minNumber; start <= last; start += length) {
    const end = Math.min(start + length - 1, last);
    rows.push(Array.from({ length: end - start + 1 }, (_, index) => start + index));
  }
  return rows;
}
