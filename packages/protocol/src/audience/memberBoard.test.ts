/*
 * Checks how a partial layout, completed from the defaults, becomes a range of ranks, a choice
 * between plain list and grid, a grid shape and a canvas size.
 */
import { expect, test } from 'vitest';
import {
  memberBoardEffectiveRangeTo,
  memberBoardPreviewMemberCount,
  memberBoardRendersGrid,
  memberBoardVisibleCount,
} from './memberBoard';
import { memberBoardDesignSize, memberBoardGridShape } from './memberBoardSize';

test('a layout shows the ranks of its range for which it has room', () => {
  const late = { columns: 3, perColumn: 20, rangeFrom: 41 };
  expect(memberBoardEffectiveRangeTo(late)).toBe(100);
  // Ranks 41 to 100 fill all 60 cells: 30 members end before the range starts, 50 reach ten of its
  // ranks, and 200 are cut at 60.
  expect([30, 50, 200].map((members) => memberBoardVisibleCount(members, late))).toEqual([0, 10, 60]);
  expect(memberBoardEffectiveRangeTo({ rangeFrom: 5 })).toBe(14);
  expect(memberBoardPreviewMemberCount(0, { rangeFrom: 5 })).toBe(14);
  // A board with members gets its count back unchanged, even though none of these three reaches
  // rank 5.
  expect(memberBoardPreviewMemberCount(3, { rangeFrom: 5 })).toBe(3);
});

test('only the plain list in the classic style is drawn without a grid', () => {
  expect(memberBoardRendersGrid(null, 'classic')).toBe(false);
  expect(memberBoardRendersGrid(null, 'no_such_style')).toBe(false);
  expect(memberBoardRendersGrid(null, 'ink_gold')).toBe(true);
  for (const change of [
    { columns: 2 },
    { perColumn: 11 },
    { avatar: 'small' },
    { showScore: false },
  ] as const)
    expect(memberBoardRendersGrid(change, 'classic')).toBe(true);
});

// In the last row 2 - 9 + 1 gives -6 ranks, which is raised to 1, so a reversed range still has
// one cell.
test.each([
  [{ fill: 'row', columns: 3, rangeTo: 7 }, 3, 3],
  [{ fill: 'column', columns: 3, rangeTo: 7 }, 1, 7],
  [{ rangeFrom: 9, rangeTo: 2 }, 1, 1],
] as const)('layout %o makes %i columns of %i rows', (layout, columns, rows) => {
  expect(memberBoardGridShape(layout)).toEqual({ columns, rows });
});

test.each([
  [{}, 'classic', 280, 520],
  [{}, 'glass_royal', 350, 550],
  [{}, 'xmas_ribbon', 350, 550],
  [{ columns: 2 }, 'xmas_ribbon', 638, 590],
  [{ columns: 2 }, 'glass_royal', 638, 550],
  [{ columns: 4, perColumn: 25 }, 'classic', 1214, 1210],
])('layout %o in style %s needs a canvas of %i by %i', (layout, style, width, height) => {
  expect(memberBoardDesignSize(layout, { style })).toEqual([width, height]);
});
