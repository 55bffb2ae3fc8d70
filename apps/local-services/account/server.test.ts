/*
 * Runs the account service on a free port and calls it over HTTP, while the questions of the room
 * server are put to the service object directly. Each test gets a fresh service, so keys, videos
 * and backups do not carry over from one to the next.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { type AccountService, startAccountService } from './server';

let service: AccountService;
beforeEach(async () => {
  service = await startAccountService({ accountToken: 'secret', room: 'demo' });
});
afterEach(() => service.close());

/**
 * `body` is spread last, so a test can replace the valid token. The answer's own fields go over
 * the HTTP status: where the body has a `status`, as with `processing` below, that one is seen
 * instead of 202.
 */
async function call(path: string, body: object = {}, method = 'POST') {
  const answer = await fetch(`${service.address}/api/license/${path}`, {
    method,
    body: JSON.stringify({ token: 'secret', ...body }),
  });
  return { status: answer.status, ...(await answer.json()) };
}

test('credentials hold for the account’s own room, until they are replaced', async () => {
  const { token, expiresAt } = await call('ws-grant', { role: 'console' });
  const enter = (room: string, more: object) => service.isGranted({ room, token: null, exp: null, ...more });
  expect(enter('demo', { token, exp: String(expiresAt) })).toBe(true);
  expect(enter('other', { token, exp: String(expiresAt) })).toBe(false);
  const { key } = await call('overlay-key');
  expect(enter('demo', { key })).toBe(true);
  await call('overlay-key', {}, 'DELETE');
  expect(enter('demo', { key })).toBe(false);
  expect(await call('ws-grant', { token: 'guess' })).toMatchObject({ status: 401 });

  const offer = await call('collector-grant', { room: 'demo', challenge: 'c' });
  expect(service.isSignedOffer({ room: 'demo', challenge: 'c', ...offer })).toBe(true);
  // The signature covers the challenge, so an offer signed for `c` does not pass for `d`.
  expect(service.isSignedOffer({ room: 'demo', challenge: 'd', ...offer })).toBe(false);
});

test('a video goes to the storage with its ticket, is prepared, and can be played', async () => {
  // Must come before `upload-start`, which copies the count: one answer of `processing`, then the
  // video.
  service.videos.preparationPolls = 1;
  const { uploadId, url, fields } = await call('entrance-videos/upload-start', {
    mime: 'video/webm',
    bytes: 3,
  });
  expect(url).toMatch(/^https:/);
  const form = new FormData();
  // Keeps the order of the ticket's fields, with the file after them; the storage refuses any
  // other order.
  for (const [name, value] of Object.entries(fields)) form.append(name, String(value));
  form.append('file', new Blob(['abc']));
  const storage = url.replace('https://media.kelvo.example', `${service.address}/media`);
  expect((await fetch(storage, { method: 'POST', body: form })).status).toBe(204);
  expect(await call('entrance-videos/upload-complete', { uploadId })).toMatchObject({ status: 'processing' });
  const { video } = await call('entrance-videos/upload-complete', { uploadId });
  expect(video).toMatchObject({ id: uploadId, mime: 'video/webm', bytes: 3 });
  const file = await fetch(video.url.replace('https://media.kelvo.example', `${service.address}/media`));
  expect(await file.text()).toBe('abc');
  expect(await call('entrance-videos/delete', { id: uploadId })).toMatchObject({ ok: true });
  expect(await call('entrance-videos/list')).toMatchObject({ videos: [] });
});

test('a backup is only replaced by who has read it; support gets a code for its logs', async () => {
  // A fresh backup is empty and has no `updatedAt`, so the first write below may leave it out:
  // undefined equals undefined.
  expect(await call('presets', { action: 'read' })).toEqual({ status: 200 });
  expect(await call('presets', { action: 'write', snapshot: { one: 1 } })).toMatchObject({ ok: true });
  // Now the backup has an `updatedAt`, so a write without it is a conflict; the next read shows
  // that the snapshot stayed.
  expect(await call('presets', { action: 'write', snapshot: {} })).toMatchObject({ status: 409 });
  const { updatedAt, snapshot } = await call('presets', { action: 'read' });
  expect(snapshot).toEqual({ one: 1 });
  expect(await call('presets', { action: 'write', snapshot: {}, updatedAt })).toMatchObject({ ok: true });

  // Support logs lie outside `/api/license/` and are taken without a token, so `call` does not fit
  // here.
  const answer = await fetch(`${service.address}/api/support/logs`, {
    method: 'POST',
    body: '{"report":"r"}',
  });
  const { code } = (await answer.json()) as { code: string };
  // Six random bytes make twelve hex digits.
  expect(code).toMatch(/^[0-9A-F]{12}$/);
  expect(service.supportLogs.get(code)).toEqual({ report: 'r' });
});
