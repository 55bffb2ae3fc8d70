import { beforeEach, expect, test, vi } from 'vitest';
import type * as accountService from '../../../services/accountService';
import { type ProbeDependencies, readVideoDurationMs, validateEntranceVideoFile } from './sourceFile';
import { uploadEntranceVideo, waitForEntranceVideo } from './upload';

const { service } = vi.hoisted(() => ({
  service: {
    startEntranceVideoUpload: vi.fn(),
    uploadToPresignedPost: vi.fn(),
    completeEntranceVideoUpload: vi.fn(),
  },
}));
vi.mock('../../../services/accountService', async (original) => ({
  ...(await original<typeof accountService>()),
  ...service,
}));

const MB = 1024 ** 2;
const WEBM = new Uint8Array([0x1a, 0x45, 0xdf, 0xa3, 0, 0, 0, 0]);

function fileOf(name: string, type: string, size = 8, content: BlobPart = WEBM): File {
  return Object.defineProperty(new File([content], name, { type }), 'size', { value: size });
}

/** A browser that reads these lengths, one after the other. */
function probe(...lengths: number[]): ProbeDependencies {
  const video = {
    duration: Number.NaN,
    load() {},
    removeAttribute() {},
    set src(_url: string) {
      if (lengths.length === 0) return;
      video.duration = lengths.shift() ?? Number.NaN;
      queueMicrotask(() => video.onloadedmetadata());
    },
    set currentTime(_sec: number) {
      video.duration = lengths.shift() ?? Number.NaN;
      queueMicrotask(() => video.ondurationchange?.());
    },
    onloadedmetadata() {},
    ondurationchange: undefined as (() => void) | undefined,
  };
  return {
    link: () => 'blob:x',
    unlink: vi.fn<ProbeDependencies['unlink']>(),
    createVideo: () => video as unknown as HTMLVideoElement,
    timeoutMs: 5,
  };
}

test.each([
  ['CLIP.MOV', 'application/octet-stream', 8, [9], { mime: 'video/quicktime', bytes: 8, durationMs: 9000 }],
  ['clip.mp4', 'audio/mpeg', 8, [9], { error: 'unsupported_type' }],
  ['clip.avi', '', 8, [9], { error: 'unsupported_type' }],
  ['clip.mp4', 'video/mp4', 0, [9], { error: 'unreadable' }],
  ['clip.mp4', 'VIDEO/MP4', 200 * MB, [60], { mime: 'video/mp4', bytes: 200 * MB, durationMs: 60_000 }],
  ['clip.mp4', 'video/mp4', 200 * MB + 1, [9], { error: 'too_large' }],
  ['clip.mp4', 'video/mp4', 8, [60.001], { error: 'too_long' }],
  ['recorded.webm', 'video/webm', 8, [Number.POSITIVE_INFINITY, 3], { mime: 'video/webm', durationMs: 3000 }],
  ['unknown.mkv', 'video/x-matroska', 8, [], { mime: 'video/x-matroska', bytes: 8 }],
])('%s of type "%s" and %i bytes', async (name, type, size, lengths, expected) => {
  const deps = probe(...lengths);
  expect(await validateEntranceVideoFile(fileOf(name, type, size), deps)).toMatchObject(expected);
});

test('what only calls itself a video is refused; the link to a file is given back', async () => {
  const words = fileOf('words.mp4', 'video/mp4', 8, 'Not a video');
  expect(await validateEntranceVideoFile(words, probe())).toEqual({ error: 'unreadable' });
  const deps = probe(2);
  expect(await readVideoDurationMs(words, deps)).toBe(2000);
  expect(deps.unlink).toHaveBeenCalledOnce();
});

const PROCESSING = { processing: true };
const video = { id: 'v1' };
const file = fileOf('clip.webm', 'video/webm', 100);
const info = { mime: 'video/webm', bytes: 100 } as const;

beforeEach(() => {
  vi.resetAllMocks();
  service.startEntranceVideoUpload.mockResolvedValue({ uploadId: 'u', url: 'https://s', fields: {} });
  service.uploadToPresignedPost.mockResolvedValue({ ok: true });
});

test('an upload waits for its video, also while the service is out of reach', async () => {
  const answers = [PROCESSING, { error: 'network_error' }, { error: 'rate_limited' }, video];
  service.completeEntranceVideoUpload.mockImplementation(async () => answers.shift());
  const onPhase = vi.fn();
  expect(await uploadEntranceVideo('t', file, info, { onPhase, pollMs: 1 })).toBe(video);
  expect(onPhase.mock.calls).toEqual([['uploading'], ['processing']]);
});

test('a file that the ticket is too small for is not sent', async () => {
  service.startEntranceVideoUpload.mockResolvedValue({ uploadId: 'u', url: '', fields: {}, maxBytes: 99 });
  expect(await uploadEntranceVideo('t', file, info)).toEqual({ error: 'too_large' });
  expect(service.uploadToPresignedPost).not.toHaveBeenCalled();
});

test.each([
  [PROCESSING, 'processing_timeout'],
  [{ error: 'rate_limited' }, 'rate_limited'],
  [{ error: 'invalid_video' }, 'invalid_video'],
])('%o until the end of patience is %s', async (answer, error) => {
  service.completeEntranceVideoUpload.mockResolvedValue(answer);
  expect(await waitForEntranceVideo('t', 'u', { pollMs: 2, timeoutMs: 5 })).toEqual({ error });
});

test('a cancelled wait ends at once', async () => {
  const cancelling = new AbortController();
  service.completeEntranceVideoUpload.mockResolvedValue(PROCESSING);
  const waiting = waitForEntranceVideo('t', 'u', { signal: cancelling.signal });
  await vi.waitFor(() => expect(service.completeEntranceVideoUpload).toHaveBeenCalledOnce());
  cancelling.abort();
  expect(await waiting).toEqual({ error: 'cancelled' });
});
