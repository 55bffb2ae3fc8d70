import { emptyRoomState, type GiftDrawKind, type GiftDrawState, type RoomState } from '@kelvo/protocol';
import { expect, test } from 'vitest';
import { seeded } from '../../../../local-services/room/chance';
import { machines } from '../../../../local-services/room/families/machines';
import { shareOf } from '../common/chances/shares';
import { totalWeight } from './chances';
import { MACHINES } from './games';
import { baseHitRate, effectiveHitRate } from './trigger/tiers/winChances';

const DRAWS = 100_000;

/** How often each prize comes, in per cent, when viewers give gifts of that worth. */
function drawn(kind: GiftDrawKind, game: Partial<GiftDrawState>, diamonds = 100): Map<string, number> {
  const fresh = emptyRoomState('r1');
  const room = { ...fresh, [kind]: { ...fresh[kind], enabled: true, ...game } } as RoomState;
  const context = { now: 0, random: seeded(7), lang: 'en', journal: undefined } as never;
  const gift = {
    kind: 'gift',
    viewer: { nickname: 'Ann' },
    count: 1,
    row: { giftId: '1', diamonds },
  } as never;
  const counts = new Map<string, number>();
  for (let play = 0; play < DRAWS; play++) {
    const change = machines[kind].onViewerEvent?.(room, gift, context);
    const prize = String(change?.patch?.[kind]?.current?.prizeId ?? 'miss');
    counts.set(prize, (counts.get(prize) ?? 0) + 100 / DRAWS);
  }
  return counts;
}

test.each<[GiftDrawKind, object]>([
  ['slotMachine', {}],
  ['fishing', { hiddenFish: { enabled: true, label: '', weight: 5 } }],
  ['gacha', {}],
  ['pinball', { skin: 'grocery_shop' }],
])('the chances shown for %s are those of its plays', (kind, game) => {
  const fresh = emptyRoomState('r1');
  const record = MACHINES[kind].settings.read({ ...fresh, [kind]: { ...fresh[kind], ...game } });
  const prizes = kind === 'pinball' ? record.prizes.slice(0, 5) : record.prizes;
  const outcomes = { ...record, prizes };
  const total = totalWeight(outcomes);
  const counts = drawn(kind, game);
  const shown = [
    ...prizes.map(({ id, weight }) => [id, shareOf(weight, total)] as const),
    ['hidden', record.hidden.enabled ? shareOf(record.hidden.weight, total) : 0] as const,
    ['miss', shareOf(record.missWeight, total)] as const,
  ];
  for (const [id, share] of shown) expect(Math.abs((counts.get(id) ?? 0) - share), id).toBeLessThan(0.5);
  expect(shown.reduce((sum, [, share]) => sum + share, 0)).toBeCloseTo(100);
});

test('a better tier wins as often as the console says, and at most always', () => {
  const tier = (id: string, thresholdDiamonds: number, multiplier: number) => ({
    ...{ id, name: id, tool: 'rod', giftIds: [] },
    ...{ thresholdDiamonds, multiplier },
  });
  const tiers = [tier('t1', 10, 1), tier('t2', 100, 2), tier('t3', 500, 6)];
  const base = baseHitRate(MACHINES.fishing.settings.read(emptyRoomState('r1')));
  for (const [diamonds, multiplier] of [
    [99, 1],
    [100, 2],
    [500, 6],
  ] as const) {
    const misses = drawn('fishing', { tiers } as object, diamonds).get('miss') ?? 0;
    expect(Math.abs(100 - misses - effectiveHitRate(base, multiplier))).toBeLessThan(0.5);
  }
});
