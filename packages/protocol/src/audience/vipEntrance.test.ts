/*
 * Checks the clean-up of fan handles and the conditions under which an entrance video may play.
 */
import { expect, test } from 'vitest';
import { normalizeVipEntranceHandle, vipEntrancePlayableVideo } from './vipEntrance';

test('a handle is taken as typed or pasted, or refused', () => {
  expect(normalizeVipEntranceHandle('  @@ Some.Fan_1 ')).toBe('some.fan_1');
  for (const raw of ['', '@', 'some-fan', 'a'.repeat(25)])
    expect(normalizeVipEntranceHandle(raw)).toBeUndefined();
});

test('a video is played only while its address stays valid long enough', () => {
  const video = { url: 'https://media.test/v', mime: 'video/mp4', urlExpiresAt: 100_000 };
  // Exactly 90,000 ms remain here, which is still enough; one millisecond later the video is
  // refused.
  expect(vipEntrancePlayableVideo(video, 10_000)).toBe(video);
  expect(vipEntrancePlayableVideo(video, 10_001)).toBeUndefined();
  // Plenty of time is left at 0, so the empty type alone rules the video out.
  expect(vipEntrancePlayableVideo({ ...video, mime: '' }, 0)).toBeUndefined();
  expect(vipEntrancePlayableVideo(null, 0)).toBeUndefined();
});
