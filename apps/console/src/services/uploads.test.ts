/*
 * Sends uploads to a test server that keeps each request body in `form` and answers with the
 * shared `reply`, which a test must therefore set before it uploads.
 */
import { afterAll, expect, test, vi } from 'vitest';
import { startTestServer } from '../testing/testServer';
import { uploadToPresignedPost } from './uploads';

let reply: { status: number; body: string } | undefined;
let form = '';

const storage = await startTestServer(({ body }) => {
  form = body;
  return reply;
});
afterAll(storage.stop);
const { url } = storage;

const file = new File(['frames'], 'entrance.mp4');

test('the form has the fields in their order and the file last', async () => {
  reply = { status: 204, body: '' };
  const onProgress = vi.fn();
  const ticket = { url, fields: { policy: 'p', 'x-signature': 's', acl: 'a' } };
  expect(await uploadToPresignedPost(ticket, file, { onProgress })).toEqual({ ok: true });
  // The names are taken from the raw multipart body, where their order can be seen.
  expect([...form.matchAll(/ name="([^"]*)"/g)].map(([, name]) => name)).toEqual([
    'policy',
    'x-signature',
    'acl',
    'file',
  ]);
  expect(onProgress).toHaveBeenLastCalledWith(1);
});

// A 400 is told apart by its text, in which the case of `expired` does not matter; a 403 counts as
// expired even with an empty body.
test.each([
  [400, '<Code>EntityTooLarge</Code>', 'too_large'],
  [403, '', 'upload_expired'],
  [400, 'Policy Expired', 'upload_expired'],
  [500, 'oops', 'upload_failed'],
])('%i %s is %s', async (status, body, error) => {
  reply = { status, body };
  expect(await uploadToPresignedPost({ url, fields: {} }, file)).toEqual({ error });
});

test('the streamer can cancel before and during the upload', async () => {
  reply = undefined;
  const abort = new AbortController();
  const result = uploadToPresignedPost({ url, fields: {} }, file, { signal: abort.signal });
  // Waiting for the request makes sure that the abort hits an upload under way.
  await storage.nextRequest();
  abort.abort();
  expect(await result).toEqual({ error: 'cancelled' });
  // The signal is aborted already, so this call ends before a request is made.
  expect(await uploadToPresignedPost({ url, fields: {} }, file, { signal: abort.signal })).toEqual({
    error: 'cancelled',
  });
});
