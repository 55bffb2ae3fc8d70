// @vitest-environment node
import { afterAll, afterEach, expect, test, vi } from 'vitest';
import { deployment } from '../../common/deployment';
import { startTestServer, type TestReply, type TestRequest } from '../testing/testServer';
import * as accountService from './accountService';

let reply: TestReply | undefined;
let lastRequest: TestRequest | undefined;

const service = await startTestServer((request) => {
  lastRequest = request;
  return reply;
});
afterAll(service.stop);
deployment.accountService = service.url;

afterEach(() => {
  vi.useRealTimers();
});

const grant = { room: 'r1', token: 't', expiresAt: 5 };
const frame = {
  id: 'f',
  url: 'https://a.test/f',
  aperture: { cx: 0.5, cy: 0.5, r: 0.2 },
  bytes: 7,
  extra: 1,
};
const video = { id: 'v', mime: 'video/mp4', url: 'https://a.test/v', urlExpiresAt: 9 };
const readVideo = { ...video, bytes: 0, durationMs: 0 };
const ticket = { uploadId: 'u', url: 'https://s.test', fields: { policy: 'p', key: 'k' }, maxBytes: '9' };

const askGrant = () => accountService.requestWsGrant('console', 'account');
const askKey = () => accountService.requestOverlayKey('account');
const listFrames = () => accountService.listAvatarFrames('account');
const listVideos = () => accountService.listEntranceVideos('account');
const deleteVideo = () => accountService.deleteEntranceVideo('account', 'v');
const complete = () => accountService.completeEntranceVideoUpload('account', 'u');
const start = () => accountService.startEntranceVideoUpload('account', { mime: 'video/mp4', bytes: 1 });

test.each<[string, () => Promise<unknown>, number, unknown, unknown]>([
  ['a grant', askGrant, 200, { ...grant, more: true }, grant],
  ['a grant with a textual expiry', askGrant, 200, { ...grant, expiresAt: '5' }, 'invalid_response'],
  ['a refused grant', askGrant, 403, { error: 'suspended' }, 'suspended'],
  ['a failure that names no error', askGrant, 500, {}, 'unknown_error'],
  ['a gateway page in place of a grant', askGrant, 502, '<html>', 'network_error'],
  ['an overlay key without a room', askKey, 200, { room: '', key: 'k' }, 'invalid_response'],
  [
    'frames, one broken',
    listFrames,
    200,
    { frames: [{ ...frame, aperture: {} }, frame] },
    { frames: [{ ...frame, extra: undefined }] },
  ],
  ['frames over their limit', listFrames, 429, { reason: 'daily_quota' }, 'rate_limited'],
  ['a refused token', listVideos, 401, { error: 'expired' }, 'invalid_token'],
  [
    'videos, one not playable',
    listVideos,
    200,
    { videos: [{ ...video, mime: 'video/quicktime' }, video], limit: 3 },
    { videos: [readVideo], limit: 3 },
  ],
  ['no list of videos', listVideos, 200, 'ok', 'invalid_response'],
  ['a service without storage', deleteVideo, 404, '', 'storage_unavailable'],
  ['a video already deleted', deleteVideo, 404, { error: 'not_found' }, 'not_found'],
  ['an upload over the quota of the day', start, 429, { reason: 'daily_quota' }, 'daily_quota'],
  ['an upload too soon', start, 429, {}, 'rate_limited'],
  ['a ticket', start, 200, ticket, { ...ticket, maxBytes: undefined }],
  ['a ticket with a number as form field', start, 200, { ...ticket, fields: { key: 1 } }, 'invalid_response'],
  ['a video in preparation', complete, 202, '', { processing: true }],
  ['a video in preparation, said in words', complete, 200, { status: 'processing' }, { processing: true }],
  ['a finished video', complete, 200, { video }, readVideo],
])('%s', async (_name, call, status, body, expected) => {
  reply = { status, body: typeof body === 'string' ? body : JSON.stringify(body) };
  expect(await call()).toEqual(typeof expected === 'string' ? { error: expected } : expected);
});

test('a new overlay key is asked for by deleting the old one', async () => {
  reply = { status: 200, body: '{"room":"r","key":"k2"}' };
  expect(await accountService.requestOverlayKey('account', { reset: true })).toEqual({
    room: 'r',
    key: 'k2',
  });
  expect(lastRequest).toEqual({
    method: 'DELETE',
    path: '/api/license/overlay-key',
    body: '{"token":"account"}',
  });
});

test('a reply that never ends counts as a network error after the time limit', async () => {
  reply = undefined;
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const result = askGrant();
  await service.nextRequest();
  await vi.advanceTimersByTimeAsync(accountService.ACCOUNT_FETCH_TIMEOUT_MS);
  expect(await result).toEqual({ error: 'network_error' });
});
