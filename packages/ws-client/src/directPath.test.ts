/*
 * Checks which offered hosts are accepted, and how long a failed, withdrawn or old one is avoided.
 * Validation is a pure function of two addresses, while `DirectPath` adds state: one hint, kept in
 * memory and written to storage at each change. Tests that build a second instance over the same
 * page stand for a restart, since only the stored hint passes between the two.
 */
import { expect, test } from 'vitest';
import { DirectPath, validDirectUrl } from './directPath';
import { FakePage } from './fakePage';

const CANONICAL = 'wss://rooms.example.com/ws';
const OFFER = 'wss://direct.example.com';
const MINUTE = 60_000;

function directPath(page: FakePage) {
  return new DirectPath(CANONICAL, 'room-1', page.storage(), page.now);
}

// An accepted offer comes back in lower case without the default port or the slash. The others
// differ in parent domain, name the canonical host itself or carry more than a host; the long one
// has 268 characters, over the limit of 255.
test.each([
  ['wss://direct.example.com', OFFER],
  ['wss://DIRECT.example.com:443/', OFFER],
  ['wss://direct.example.org', null],
  ['wss://a.direct.example.com', null],
  ['wss://Rooms.example.com', null],
  ['ws://direct.example.com', null],
  ['wss://direct.example.com:8443', null],
  ['wss://direct.example.com/ws', null],
  ['wss://direct.example.com/?a=1', null],
  ['wss://direct.example.com/#a', null],
  ['wss://me@direct.example.com', null],
  [`wss://${'a'.repeat(250)}.example.com`, null],
  ['direct.example.com', null],
  [undefined, null],
])('the offer %s is taken as %s', (offer, expected) => {
  expect(validDirectUrl(CANONICAL, offer)).toBe(expected);
});

// The middle three pairs would pass as siblings if only the text after the first dot were
// compared, such as "com" or "0.0.1". They fail because `parentDomain` gives no domain for two
// labels, an empty label or a number at the end.
test.each([
  ['ws://rooms.example.com', OFFER],
  ['wss://example.com', 'wss://direct.com'],
  ['wss://rooms.example.com.', 'wss://direct.example.com.'],
  ['wss://10.0.0.1', 'wss://11.0.0.1'],
  ['nonsense', OFFER],
])('%s never has a direct path', (canonical, offer) => {
  expect(validDirectUrl(canonical, offer)).toBeNull();
});

test('failures keep the client away for longer and longer, also after a restart', () => {
  const page = new FakePage();
  directPath(page).learn(OFFER);
  const penalties = [1, 2, 3, 4, 5, 6].map(() => {
    directPath(page).fail();
    const failedAt = page.time;
    // Looks one millisecond before each full minute. A penalty of 5 minutes still holds at 5 min -
    // 1 ms and is over at 6 min - 1 ms, which rounds down to 5. The fifth would be 80 minutes but
    // is cut to 60.
    page.advance(MINUTE - 1);
    while (directPath(page).current() === null) page.advance(1 * MINUTE);
    return Math.floor((page.time - failedAt) / MINUTE);
  });
  expect(penalties).toEqual([5, 10, 20, 40, 60, 60]);

  directPath(page).succeed();
  expect([...page.stored.keys()]).toEqual(['kelvo.directWs.v1:rooms.example.com:room-1']);
  expect(JSON.parse([...page.stored.values()][0] ?? '')).toEqual({ url: OFFER, at: expect.any(Number) });
});

test('a withdrawn host rests for five minutes even if it is offered again', () => {
  const page = new FakePage();
  const path = directPath(page);
  expect(path.learn(OFFER)).toBe(true);
  expect(path.learn(undefined)).toBe(false);
  expect(page.stored.size).toBe(0);
  page.advance(MINUTE);
  // Nothing is held any more, so this does not prolong the rest.
  path.learn(undefined);
  // The new offer is stored, but takes over the rest that began with the withdrawal. Had the
  // second withdrawal renewed it, the host would stay unused until minute six instead of five.
  expect(path.learn(OFFER)).toBe(false);
  page.advance(4 * MINUTE);
  expect(path.current()).toBe(OFFER);
});

test('another host begins without the failures of the last one', () => {
  const path = directPath(new FakePage());
  path.learn(OFFER);
  path.fail();
  // The same host keeps its penalty when offered again; a different one starts with a new hint.
  expect(path.learn(OFFER)).toBe(false);
  expect(path.learn('wss://other.example.com')).toBe(true);
});

test('an offer lapses seven days after it was last made', () => {
  const page = new FakePage();
  const path = directPath(page);
  path.learn(OFFER);
  // The limit itself still counts as valid. The live instance checks the age in `current()`, the
  // new one already while loading.
  page.advance(7 * 24 * 60 * MINUTE);
  expect([path.current(), directPath(page).current()]).toEqual([OFFER, OFFER]);
  page.advance(1);
  expect([path.current(), directPath(page).current()]).toEqual([null, null]);
});

test('a storage that refuses, or holds nonsense, costs nothing but the memory', () => {
  const refuse = () => {
    throw new Error('denied');
  };
  const denied = { getItem: refuse, setItem: refuse, removeItem: refuse };
  const path = new DirectPath(CANONICAL, 'room-1', denied, () => 5);
  // The hint is set in memory before the write is tried, so the exception does not lose it.
  expect(path.learn(OFFER)).toBe(true);
  expect(path.learn(null)).toBe(false);

  // In turn: broken JSON, no record, a host of another domain, and a hint without the time of its
  // offer. A stored address passes the same check as an offered one.
  for (const stored of ['{', '[]', '{"url":"wss://evil.example.org","at":5}', `{"url":"${OFFER}"}`]) {
    const storage = { ...denied, getItem: () => stored };
    expect(new DirectPath(CANONICAL, 'room-1', storage, () => 5).current()).toBeNull();
  }
});
