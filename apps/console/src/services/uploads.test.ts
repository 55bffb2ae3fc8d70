import { once } from 'node:events';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { text } from 'node:stream/consumers';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { uploadToPresignedPost } from './uploads';

let reply: { status: number; body: string } | undefined;
let form = '';
let url = '';

const storage = createServer(async (request, response) => {
  response.setHeader('Access-Control-Allow-Origin', '*');
  form = await text(request);
  if (reply) response.writeHead(reply.status).end(reply.body);
});

beforeAll(async () => {
  await once(storage.listen(0, '127.0.0.1'), 'listening');
  url = `http://127.0.0.1:${(storage.address() as AddressInfo).port}/`;
});

afterAll(() => {
  storage.closeAllConnections();
  storage.close();
});

const file = new File(['frames'], 'entrance.mp4');

test('the form has the fields in their order and the file last', async () => {
  reply = { status: 204, body: '' };
  const onProgress = vi.fn();
  const ticket = { url, fields: { policy: 'p', 'x-signature': 's', acl: 'a' } };
  expect(await uploadToPresignedPost(ticket, file, { onProgress })).toEqual({ ok: true });
  expect([...form.matchAll(/ name="([^"]*)"/g)].map(([, name]) => name)).toEqual([
    'policy',
    'x-signature',
    'acl',
    'file',
  ]);
  expect(onProgress).toHaveBeenLastCalledWith(1);
});

test.each([
  [400, '<Code>EntityTooLarge</Code>', 'too_large'],
  [403, '', 'upload_expired'],
  [400, 'Policy Expired', 'upload_expired'],
  [500, 'oops', 'upload_failed'],
])('%i %s is %s', async (status, body, error) => {
  reply = { status, body };
  expect(await uploadToPresignedPost({ url, fields: {} }, file)).toEqual({ error });
});

test('the streamer can cancel, and nothing is sent after that', async () => {
  reply = undefined;
  const abort = new AbortController();
  const result = uploadToPresignedPost({ url, fields: {} }, file, { signal: abort.signal });
  await once(storage, 'request');
  abort.abort();
  expect(await result).toEqual({ error: 'cancelled' });

  const requests = vi.fn();
  storage.on('request', requests);
  expect(await uploadToPresignedPost({ url, fields: {} }, file, { signal: abort.signal })).toEqual({
    error: 'cancelled',
  });
  expect(requests).not.toHaveBeenCalled();
});
