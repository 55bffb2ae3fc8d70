import { expect, test } from 'vitest';
import { canPinToHome, TOOLS } from '../catalogue/interactTools';
import type { PresetSlot } from './card';
import {
  clearSlot,
  emptyPresetsFile,
  parsePresetsFile,
  reorderPin,
  restoreSlot,
  revealNextSlot,
  togglePin,
} from './cardFile';

const load = { cmd: 'game.load', game: 'monopoly_board' };
const saved = (id: number, fields: object = {}) => ({
  id,
  name: `Mine ${id}`,
  savedAt: 5,
  gameId: 'monopoly_board',
  cmds: [load],
  local: null,
  ...fields,
});
const empty = (id: number, fields: object = {}) => ({
  ...saved(id),
  savedAt: null,
  gameId: null,
  cmds: null,
  ...fields,
});
const read = (file: object) => parsePresetsFile(JSON.stringify(file));
const game = (slotId: number) => ({ kind: 'game', slotId }) as const;
const tool = (toolId: string) => ({ kind: 'interact', toolId }) as const;

test('a file of any known age has ten cards', () => {
  const file = read({ version: 2, presets: [saved(1), null, empty(3, { name: '遊戲三' })] });
  expect(file?.presets.map(({ name }) => name)).toEqual([
    'Mine 1',
    ...[2, 3, 4, 5, 6, 7, 8, 9, 10].map((n) => `Game ${n}`),
  ]);
  // The first version had no pins: what was saved stood on the home page.
  const first = read({ version: 1, presets: [empty(1), saved(2), saved(3, { cmds: [] }), saved(4)] });
  expect(first).toMatchObject({ version: 2, pinnedOrder: [game(2), game(4)], visibleSlots: 6 });
  for (const odd of [{ version: 2 }, { version: 2, presets: [] }, { version: 3, presets: [saved(1)] }]) {
    expect(read(odd)).toBeNull();
  }
  expect(read({ version: 2, presets: Array(11).fill(saved(1)) })).toBeNull();
});

test('one damaged card costs neither itself nor the others', () => {
  const file = read({
    version: 2,
    presets: [
      { savedAt: 5, cmds: [null, 'x', load], gameId: 'monopoly_board' },
      saved(1, { name: 7, cmds: 'game.load' }),
      saved(1, { gameId: 3, local: 'none' }),
    ],
  });
  expect(file?.presets.slice(0, 3)).toEqual([
    { id: 1, name: 'Game 1', savedAt: 5, gameId: 'monopoly_board', cmds: [null, 'x', load], local: null },
    saved(2, { name: 'Game 2', cmds: null }),
    saved(3, { name: 'Mine 1', gameId: null }),
  ]);
});

test('a name follows the language until the streamer gives one', () => {
  const names = read({
    version: 2,
    presets: [
      empty(1, { name: '遊戲一' }),
      saved(2, { name: '遊戲二' }),
      saved(3, { name: '遊戲三', nameAuto: true }),
    ],
  })?.presets.map(({ name }) => name);
  expect(names?.slice(0, 3)).toEqual(['Game 1', '遊戲二', 'Game 3']);
});

test.each<[stored: unknown, lastSaved: number, expected: number]>([
  [8.7, 1, 8],
  ['9', 1, 6],
  [undefined, 9, 9],
  [3, 2, 6],
  [99, 2, 10],
])('%j places in sight and card %i saved: %i are shown', (visibleSlots, lastSaved, expected) => {
  const presets = Array.from({ length: 10 }, (_, index) =>
    index + 1 === lastSaved ? saved(lastSaved) : empty(index + 1),
  );
  expect(read({ version: 2, presets, visibleSlots })?.visibleSlots).toBe(expected);
});

test('pins: once each, and only what can be pinned', () => {
  const pinnedOrder = [game(3), game(3), tool('profileBorder'), game(11), null, tool('wheel')];
  expect(read({ version: 2, presets: [saved(1)], pinnedOrder })?.pinnedOrder).toEqual([
    game(3),
    tool('wheel'),
  ]);
  const tools = TOOLS.filter(({ id }) => canPinToHome(id)).map(({ id }) => tool(id));
  expect(read({ version: 2, presets: [saved(1)], pinnedOrder: tools })?.pinnedOrder).toEqual(tools);
  const pins = [game(1), tool('wheel'), game(2)];
  expect(togglePin(pins, tool('wheel'))).toEqual([game(1), game(2)]);
  expect(togglePin(pins, game(3))).toEqual([...pins, game(3)]);
  expect(reorderPin(pins, 0, 9)).toEqual([tool('wheel'), game(2), game(1)]);
  expect(reorderPin(pins, 2, 0)).toEqual([game(2), game(1), tool('wheel')]);
  for (const [from, to] of [
    [1, 1],
    [3, 0],
    [-1, 0],
  ] as const)
    expect(reorderPin(pins, from, to)).toBe(pins);
});

test('a deleted card comes back to its place, with its pin', () => {
  const card: PresetSlot = saved(8);
  const file = {
    ...restoreSlot(emptyPresetsFile(), card, -1),
    pinnedOrder: [tool('wheel'), game(8), game(2)],
  };
  const cleared = clearSlot(file, 8);
  expect([cleared.presets[7]?.name, cleared.visibleSlots, cleared.pinnedOrder]).toEqual([
    'Game 8',
    8,
    [tool('wheel'), game(2)],
  ]);
  expect(restoreSlot(cleared, card, 1)).toEqual(file);
  expect(restoreSlot({ ...cleared, pinnedOrder: [] }, card, 1).pinnedOrder).toEqual([game(8)]);
  const all = Array.from({ length: 5 }).reduce<ReturnType<typeof emptyPresetsFile>>(
    revealNextSlot,
    emptyPresetsFile(),
  );
  expect([all.visibleSlots, revealNextSlot(all)]).toEqual([10, all]);
});
