import { expect, test } from 'vitest';
import { deployment } from '../../common/deployment';
import { liveRoomOf, readLiveRoom } from './liveRoom';
import { pushHostOf } from './pushStream';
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

test.each([
  ['{"data":{"user":{"roomId":"7","uniqueId":"ANN"}}}', '7'],
  // More digits than a number holds.
  ['{"data":{"user":{"roomId": 7300000000000000001,"unique_id":"ann"}}}', '7300000000000000001'],
  ['{"data":{"user":{"roomId":"000","uniqueId":"ann"}}}', null],
  ['{"data":{"user":{"roomId":"7","uniqueId":"bob","unique_id":"ann"}}}', null],
  ['{"data":{"user":{"uniqueId":"ann"}}}', null],
  ['{"data":null}', null],
  ['<html>', null],
])('the live room in %s is %s', (answer, roomId) => {
  expect(liveRoomOf(answer, 'Ann')).toBe(roomId);
});

test('the push stream is the one of the room’s region', () => {
  const hostOf = (liveRoom: object, data: object = {}) => {
    const answer = { data: { user: { roomId: '0', uniqueId: 'ann' }, liveRoom, ...data } };
    return pushHostOf(readLiveRoom(JSON.stringify(answer), 'ann')?.region ?? 'none');
  };
  const { push, pushEu, pushUs } = deployment.tiktok;
  expect(hostOf({ clusterRegion: 'US-EU' }, { clusterRegion: 'us' })).toBe(pushEu);
  expect(hostOf({}, { clusterRegion: 'USEast' })).toBe(pushUs);
  expect(hostOf({ clusterRegion: 'sg' })).toBe(push);
});
