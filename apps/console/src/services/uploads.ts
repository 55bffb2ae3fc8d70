import type { AccountError } from './accountHttp';

export interface PresignedPost {
  url: string;
  fields: Record<string, string>;
}

export interface UploadOptions {
  signal?: AbortSignal | undefined;
  /** Receives the fraction sent, 0 to 1. */
  onProgress?: ((fraction: number) => void) | undefined;
}

/**
 * Sends a file to the upload storage with the form fields that the storage issued. It has no time limit: a long
 * video over a slow line may take its time, and the streamer can cancel.
 */
export function uploadToPresignedPost(
  { url, fields }: PresignedPost,
  file: Blob,
  { signal, onProgress }: UploadOptions = {},
): Promise<{ ok: true } | AccountError> {
  if (signal?.aborted) return Promise.resolve({ error: 'cancelled' });
  const form = new FormData();
  for (const [name, value] of Object.entries(fields)) form.append(name, value);
  // The storage ignores every field after the file.
  form.append('file', file);

  // `fetch` can't tell how much it has sent.
  const request = new XMLHttpRequest();
  return new Promise((resolve) => {
    const cancel = () => request.abort();
    const refusal = watchForRefusal(url);
    const settle = (result: { ok: true } | AccountError) => {
      signal?.removeEventListener('abort', cancel);
      refusal.stopWatching();
      resolve(result);
    };
    signal?.addEventListener('abort', cancel);
    if (onProgress) {
      request.upload.onprogress = ({ lengthComputable, loaded, total }) => {
        if (lengthComputable && total > 0) onProgress(Math.min(1, loaded / total));
      };
    }
    request.onload = () => {
      const error = storageError(request.status, request.responseText);
      if (!error) onProgress?.(1);
      settle(error ? { error } : { ok: true });
    };
    // After a redirect the refusal is told right behind the error.
    request.onerror = () =>
      setTimeout(() => settle({ error: refusal.hasCome() ? 'storage_refused' : 'network_error' }));
    request.ontimeout = () => settle({ error: 'network_error' });
    request.onabort = () => settle({ error: 'cancelled' });
    try {
      request.open('POST', url);
      request.send(form);
    } catch {
      // The address is no address.
      settle({ error: 'network_error' });
    }
  });
}

/** To the request, an address that this build does not allow looks as if nobody had answered. */
function watchForRefusal(url: string) {
  let isRefused = false;
  const note = ({ blockedURI }: SecurityPolicyViolationEvent) => {
    isRefused ||= URL.canParse(blockedURI) && new URL(blockedURI).origin === new URL(url).origin;
  };
  document.addEventListener('securitypolicyviolation', note);
  return {
    hasCome: () => isRefused,
    stopWatching: () => document.removeEventListener('securitypolicyviolation', note),
  };
}

function storageError(status: number, text: string): string | undefined {
  if (status >= 200 && status < 300) return undefined;
  if (text.includes('EntityTooLarge')) return 'too_large';
  return status === 403 || /expired/i.test(text) ? 'upload_expired' : 'upload_failed';
}
