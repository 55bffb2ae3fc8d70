import { expect, test, vi } from 'vitest';
import { syncInteractTool, type ToolSync } from './interactToolSync';
import { changedHosts } from './recentHostSync';
import { formatHash, parseHash } from './route';
import { UsageEvents } from './usageEvents';

test.each([
  ['', 'home', null, '#/home'],
  ['#/interact/dice', 'interact', 'dice', '#/interact/dice'],
  ['#interact/a%2Fb/more', 'interact', 'a/b', '#/interact/a%2Fb'],
  ['#/interact/%E0%A4', 'interact', null, '#/interact'],
  ['#/interact/', 'interact', null, '#/interact'],
  ['#/scoring/dice', 'scoring', null, '#/scoring'],
  ['#/Home/dice', 'home', null, '#/home'],
  ['#//settings', 'home', null, '#/home'],
])('the address %j shows the page %s', (fragment, view, tool, normal) => {
  expect(parseHash(fragment)).toEqual({ view, tool });
  expect(formatHash(parseHash(fragment))).toBe(normal);
});

test.each<[string, string | null | undefined, string | null, string | null, ToolSync]>([
  ['opened with a tool in the address', undefined, 'dice', null, 'pageFollowsAddress'],
  ['opened with another tool remembered', undefined, 'dice', 'poll', 'pageFollowsAddress'],
  ['both agree', undefined, null, null, 'inStep'],
  ['a tool picked on the page', 'dice', 'dice', 'poll', 'addressFollowsPage'],
  ['another tool typed into the address', 'dice', 'poll', 'dice', 'pageFollowsAddress'],
  ['back on the page by its tab', 'dice', null, 'dice', 'leave'],
])('%s', (_case, lastSynced, inAddress, onPage, sync) => {
  expect(syncInteractTool(lastSynced, inAddress, onPage)).toBe(sync);
});

test('a host is remembered again only when name or picture have changed', () => {
  const seen = new Map<string, string>();
  const foo = { id: '1', handle: ' @Foo', resolvedNickname: 'Foo!' };
  const hosts = [
    foo,
    { id: '2', handle: '@' },
    { id: '3', handle: 'bar', nickname: 'Mine', resolvedNickname: 'B' },
  ];
  expect(changedHosts(hosts, seen)).toEqual([
    { handle: 'foo', profile: { nickname: 'Foo!' } },
    { handle: 'bar', profile: { nickname: 'Mine' } },
  ]);
  expect(changedHosts([...hosts, { ...foo, updatedAt: 5 }], seen)).toEqual([]);
  expect(changedHosts([{ ...foo, avatarUrl: 'a.png' }], seen)).toMatchObject([
    { profile: { avatarUrl: 'a.png' } },
  ]);
});

test('usage events tell pages, games and live rooms once, and nothing while they are not allowed', async () => {
  let isAllowed = true;
  const captured: unknown[] = [];
  const reset = vi.fn();
  const events = new UsageEvents(
    {
      isEnabled: () => isAllowed,
      capture: (event, { locale, ...properties }) =>
        captured.push([event, ...Object.values(properties).slice(0, 2)]),
      reset,
      context: () => ({ locale: 'en' }),
      contextReady: async () => ({ locale: 'en' }),
    },
    new Set(),
  );
  const live = (roomId: string) => events.live({ source: 'connected', roomId }, 'poll');
  events.page({ view: 'interact', tool: 'dice' });
  await Promise.resolve();
  events.page({ view: 'interact', tool: 'dice' });
  events.page({ view: 'interact', tool: 'someone@private' });
  for (const game of ['pk_duel_5', 'lucky_wheel']) events.gameLoaded(game);
  isAllowed = false;
  events.page({ view: 'interact', tool: 'dice' });
  live('1');
  isAllowed = true;
  events.page({ view: 'home', tool: null });
  for (const roomId of ['1', '1', '2']) live(roomId);

  expect(captured).toEqual([
    ['$pageview', 'interact', 'dice'],
    ['console_opened'],
    ['$pageview', 'interact', expect.stringMatching(/^https:.*\/interact$/)],
    ['console_game_loaded', 'pk_duel_giftbind'],
    ['$pageview', 'home', expect.stringMatching(/\/home$/)],
    ['console_live_connected'],
    ['console_live_connected'],
  ]);
  expect(reset).toHaveBeenCalledTimes(1);
});
