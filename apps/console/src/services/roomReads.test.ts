/*
 * Checks the addresses that the room reads ask for, how they treat a room that is gone, and how a
 * failure is named. Credentials and `fetch` are replaced, so no request leaves the test.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { fetchBoardHistory, fetchGridDonors, fetchRoomStats, httpFailureDetail } from './roomReads';

// Only `r1` has credentials; the "&" in its token shows up as `%26` when it is escaped properly.
vi.mock('./credentials', () => ({
  resolveWsAuth: async (room: string) => (room === 'r1' ? { token: 'a&b', exp: 5 } : {}),
}));

const answers = (status: number, body: () => unknown = () => ({})) => {
  const fetch = vi.fn(async (_url: URL) => ({ status, ok: status === 200, json: async () => body() }));
  vi.stubGlobal('fetch', fetch);
  return fetch;
};

afterEach(() => void vi.unstubAllGlobals());

// Only the leading "ws" is replaced, so `wss` becomes `https`; the path and query of the socket
// address are dropped.
test('a read goes to the room on the host of the room server, with the credentials that there are', async () => {
  const fetch = answers(200);
  await fetchRoomStats('late night/1', 'wss://rooms.example:8443/socket?x=1');
  await fetchBoardHistory('r1', 'ws://127.0.0.1:9000');
  await fetchGridDonors('r1', 'ws://127.0.0.1:9000', 's 1', 2);
  expect(fetch.mock.calls.map(([url]) => url.href)).toEqual([
    'https://rooms.example:8443/stats/late%20night%2F1',
    'http://127.0.0.1:9000/board-history/r1?token=a%26b&exp=5',
    'http://127.0.0.1:9000/grid-donors/r1?slotId=s+1&page=2&token=a%26b&exp=5',
  ]);
});

test('a room that is gone ends the figures, and fails the read of its boards', async () => {
  answers(410);
  expect(await fetchRoomStats('r1', 'ws://host')).toEqual({ kind: 'ended' });
  await expect(fetchBoardHistory('r1', 'ws://host')).rejects.toThrow('HTTP 410');
});

// In the third case each run of whitespace becomes one "_", which gives 80 characters, cut to 60.
test.each([
  ['network', new TypeError('Failed to fetch')],
  ['HTTP_502', new Error('HTTP 502')],
  [`${'a_'.repeat(30)}`, new Error('a \n'.repeat(40))],
  ['unknown', 'text'],
])('in the history a failure is called %s', (detail, error) => {
  expect(httpFailureDetail(error)).toBe(detail);
});
