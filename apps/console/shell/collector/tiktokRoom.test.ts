import { expect, test } from 'vitest';
import { deployment } from '../../common/deployment';
import { pushHostOf } from './pushStream';
import { liveRoomOf, readLiveRoom } from './tiktokRoom';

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
