/*
 * Checks how overlay links are built and narrowed, and how `OverlayKeys` hands out the permanent
 * key. The link tests compare whole strings, so the order of the parameters counts too. The key
 * tests replace the account token and the key request with mocks, and count or hold back the
 * requests to tell shared, cached and fresh answers apart.
 */
import { expect, test, vi } from 'vitest';
import { buildWidgetLink, profileBorderSlotLink, rankRangeLink } from './links';
import { OverlayKeys } from './overlayKey';

/**
 * Of this base only the origin reaches a link; its path, query and fragment are dropped.
 */
const options = {
  overlayBase: 'https://overlay.test/own/page?x=1#y',
  widget: 'pk',
  room: 'my room',
  wsUrl: 'wss://room.test',
  perf: 'full',
} as const;

// An empty token is left out, but `exp: 0` stays, because only undefined drops it. A key goes in
// only together with `apiBase`.
test.each([
  [{}, '/widget/pkstage?room=my+room&perf=full#ws=wss%3A%2F%2Froom.test'],
  [
    { widget: 'gauntlet', lang: 'zh-TW', token: '', exp: 0 },
    '/widget/gauntlet?room=my+room&perf=full#ws=wss%3A%2F%2Froom.test&exp=0',
  ],
  [
    { lang: 'en', token: 'T', exp: 5, key: 'K', apiBase: 'https://a.test' },
    '/widget/pkstage?room=my+room&lang=en&perf=full#ws=wss%3A%2F%2Froom.test&token=T&exp=5&key=K&api=https%3A%2F%2Fa.test',
  ],
  [{ preview: true, key: 'K' }, '/widget/pkstage?room=my+room&preview=1&perf=full#ws=wss%3A%2F%2Froom.test'],
] as const)('a link with %j', (more, link) => {
  expect(buildWidgetLink({ ...options, ...more })).toBe(`https://overlay.test${link}`);
});

test('an address that is still being typed gives no link', () => {
  // The first four do not parse as addresses; the last two do, and fail the check for http or
  // https.
  const bases = ['', 'http', 'https://', 'overlay.test', 'javascript:alert(1)', 'file:///etc/passwd'];
  expect(bases.map((overlayBase) => buildWidgetLink({ ...options, overlayBase }))).toEqual(
    bases.map(() => undefined),
  );
});

// Setting `slot` overwrites it in place, so it stays ahead of the appended rank parameters, and
// the fragment is left alone.
test('narrowing a link to another item replaces the one before and keeps the credentials', () => {
  const link = rankRangeLink('https://o.test/widget/a?room=r&slot=1#ws=w&token=T', { from: 2, to: 9 });
  expect(profileBorderSlotLink(link, 'b c')).toBe(
    'https://o.test/widget/a?room=r&slot=b+c&rankFrom=2&rankTo=9#ws=w&token=T',
  );
});

const scope = { room: 'r', wsUrl: 'wss://room.test', overlayBase: 'https://overlay.test' };

function keysWith(reply: { room: string; key: string } | { error: string }) {
  const requestKey = vi.fn<OverlayKeys['sources']['requestKey']>(async () => reply);
  const accountToken = vi.fn(async (): Promise<string | undefined> => 'account');
  const keys = new OverlayKeys({ isAllowed: ({ room }) => room !== 'foreign', accountToken, requestKey });
  return { keys, requestKey, accountToken };
}

test('the key is asked for once for all views, and again for another account', async () => {
  const { keys, requestKey, accountToken } = keysWith({ room: 'r', key: 'K' });
  expect(await Promise.all([keys.resolve(scope), keys.resolve(scope)])).toEqual(
    Array(2).fill({ status: 'permanent', key: 'K' }),
  );
  // The shared lookup has ended by now, so this answer comes from the cache, which holds for one
  // room and account token.
  await keys.resolve(scope);
  expect(requestKey).toHaveBeenCalledTimes(1);
  accountToken.mockResolvedValue('other');
  await keys.resolve(scope);
  expect(requestKey).toHaveBeenCalledTimes(2);
});

test('no key is no reason for a link that ends, unless there can be none', async () => {
  // The reply names a room other than `r`, so its key is not given out and the outcome is an
  // error.
  const { keys, requestKey, accountToken } = keysWith({ room: 'another', key: 'K' });
  const outcome = async (room = 'r') => (await keys.resolve({ ...scope, room })).status;
  expect([await outcome(), await outcome('foreign')]).toEqual(['error', 'legacy']);
  requestKey.mockResolvedValue({ error: 'network_error' });
  expect(await outcome()).toBe('error');
  accountToken.mockRejectedValueOnce(new Error('locked'));
  expect(await outcome()).toBe('error');
  accountToken.mockResolvedValue(undefined);
  expect([await outcome(), await keys.reset(scope)]).toEqual(['legacy', undefined]);
});

test('who asks during a reset gets the new key, and a lookup from before it counts no more', async () => {
  const { keys, requestKey } = keysWith({ room: 'r', key: 'old' });
  const answers: ((key: string) => void)[] = [];
  requestKey.mockImplementation(
    () => new Promise((resolve) => answers.push((key) => resolve({ room: 'r', key }))),
  );
  const before = keys.resolve(scope);
  // A request goes out only after the token promise settles; waiting here makes `answers[0]` the
  // lookup's and `answers[1]` the reset's.
  await vi.waitFor(() => expect(answers).toHaveLength(1));
  const reset = keys.reset(scope);
  await vi.waitFor(() => expect(answers).toHaveLength(2));
  const during = keys.resolve(scope);
  // The old answer arrives last, but the reset has raised the generation from 0 to 1, so it
  // becomes an error and cannot overwrite the cached new key.
  answers[1]?.('new');
  answers[0]?.('old');
  expect([await before, await reset, await during]).toEqual([
    { status: 'error' },
    'new',
    { status: 'permanent', key: 'new' },
  ]);
  expect(await keys.resolve(scope)).toEqual({ status: 'permanent', key: 'new' });
  expect(requestKey.mock.calls.map(([, options]) => options?.reset)).toEqual([undefined, true]);
});
