import { isOneOf } from '@kelvo/protocol';
import {
  type AccountError,
  completeEntranceVideoUpload,
  type EntranceVideo,
  type EntranceVideoSource,
  startEntranceVideoUpload,
  type UploadOptions,
  uploadToPresignedPost,
} from '../../../services/accountService';

export const ENTRANCE_VIDEO_POLL_MS = 3000;
export const ENTRANCE_VIDEO_PROCESSING_TIMEOUT_MS = 600_000;

/** While a video is being prepared, these may pass. */
const TRANSIENT_WAIT_ERRORS = ['network_error', 'storage_unavailable', 'rate_limited'];

const CANCELLED: AccountError = { error: 'cancelled' };

interface WaitOptions extends Pick<UploadOptions, 'signal'> {
  pollMs?: number;
  timeoutMs?: number;
}

interface EntranceUploadOptions extends WaitOptions, UploadOptions {
  onPhase?: (phase: 'uploading' | 'processing') => void;
}

/** From a checked file to a video of the library. */
export async function uploadEntranceVideo(
  token: string,
  file: File,
  info: EntranceVideoSource,
  { onProgress, onPhase, ...waiting }: EntranceUploadOptions = {},
): Promise<EntranceVideo | AccountError> {
  const { signal } = waiting;
  const ticket = await startEntranceVideoUpload(token, info);
  if ('error' in ticket) return ticket;
  if (signal?.aborted) return CANCELLED;
  if (ticket.maxBytes !== undefined && ticket.maxBytes < file.size) return { error: 'too_large' };
  onPhase?.('uploading');
  const sent = await uploadToPresignedPost(ticket, file, { signal, onProgress });
  if ('error' in sent) return sent;
  if (signal?.aborted) return CANCELLED;
  onPhase?.('processing');
  return waitForEntranceVideo(token, ticket.uploadId, waiting);
}

/** Asks again and again until the service has prepared the video. */
export async function waitForEntranceVideo(
  token: string,
  uploadId: string,
  {
    signal,
    pollMs = ENTRANCE_VIDEO_POLL_MS,
    timeoutMs = ENTRANCE_VIDEO_PROCESSING_TIMEOUT_MS,
  }: WaitOptions = {},
): Promise<EntranceVideo | AccountError> {
  const startedAt = performance.now();
  while (!signal?.aborted) {
    const answer = await completeEntranceVideoUpload(token, uploadId);
    const isProcessing = 'processing' in answer;
    const mayPass = 'error' in answer && isOneOf(TRANSIENT_WAIT_ERRORS, answer.error);
    if (!isProcessing && !mayPass) return answer;
    if (performance.now() - startedAt + pollMs > timeoutMs) {
      return isProcessing ? { error: 'processing_timeout' } : answer;
    }
    await waitOrAbort(pollMs, signal);
  }
  return CANCELLED;
}

/** True after the time, false as soon as it is cancelled. */
export function waitOrAbort(ms: number, signal?: AbortSignal): Promise<boolean> {
  if (signal?.aborted) return Promise.resolve(false);
  return new Promise((resolve) => {
    const settle = (isOver: boolean) => {
      clearTimeout(timer);
      signal?.removeEventListener('abort', abort);
      resolve(isOver);
    };
    const abort = () => settle(false);
    const timer = setTimeout(() => settle(true), ms);
    signal?.addEventListener('abort', abort);
  });
}
