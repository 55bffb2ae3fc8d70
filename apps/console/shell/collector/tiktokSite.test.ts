import { expect, test } from 'vitest';
import { openSession } from './tiktokSite';

test.each([
  [['msToken=1; Path=/', 'ttwid=1%7Cab; Path=/', 'ttwid=2'], 'ttwid=1%7Cab'],
  [['ttwid=1'], 'ttwid=1'],
  [[`ttwid=${'a'.repeat(4096)};`], `ttwid=${'a'.repeat(4096)}`],
  [[`ttwid=${'a'.repeat(4097)};`], undefined],
  [['ttwid=; Path=/', 'ttwid=2'], undefined],
  [['my-ttwid=1'], undefined],
  [[], undefined],
])('the session of %o is %s', async (cookies, session) => {
  const headers = cookies.map((cookie): [string, string] => ['set-cookie', cookie]);
  const opened = openSession(async () => new Response(null, { headers }), AbortSignal.timeout(1000));
  expect(await opened.catch(() => undefined)).toBe(session);
});
