import { useEffect, useRef, useState } from 'react';
import { useStillShown } from '../../../components/kit/stillShown';
import { STR } from '../../../locales';
import type { EntranceVideo } from '../../../services/accountService';
import { getStoredAccountToken } from '../../../services/credentials';
import { useConsole } from '../../../store/console';
import { outcomeOf } from '../../../store/sending/outcome';
import { ERROR_TOAST_MS, toast } from '../../../store/toasts';
import { markAttaching, rememberEntranceVideo, setVideoCmd } from '../../../store/tools/entranceVideos';
import { deleteVideo, entranceVideoErrorText } from './library';
import { validateEntranceVideoFile } from './sourceFile';
import { uploadEntranceVideo } from './upload';

const texts = STR.vipEntrance;

/** How long a finished upload waits for a broken line to the room. */
const RECONNECT_PATIENCE_MS = 30_000;

interface Progress {
  phase: 'idle' | 'checking' | 'uploading' | 'processing' | 'saving';
  /** Of what is uploaded, 0 to 1. */
  sent: number;
}

const IDLE: Progress = { phase: 'idle', sent: 0 };

/** Brings a file from this machine to a fan, and takes the fan's video away. It ends with the view that shows it. */
export function useFanVideo(handle: string) {
  const [progress, setProgress] = useState(IDLE);
  const [error, setError] = useState<string | null>(null);
  const running = useRef<AbortController>(undefined);
  const isShown = useStillShown();
  const account = `@${handle}`;

  useEffect(
    () => () => {
      if (!running.current) return;
      running.current.abort();
      tell(texts.uploadLost(account));
    },
    [account],
  );

  function end() {
    running.current = undefined;
    setProgress(IDLE);
  }

  function fail(code: string) {
    end();
    explain(code);
  }

  function explain(code: string) {
    const reason = entranceVideoErrorText(code);
    if (!isShown()) return tell(reason, account);
    // That the server is out of reach does not say yet what became of the video.
    setError(code === 'network_error' ? `${texts.uploadLost(account)}\n${reason}` : reason);
  }

  async function upload(file: File) {
    const own = new AbortController();
    running.current = own;
    const { signal } = own;
    /** What was cancelled has nothing more to say: another upload may have begun. */
    const show = (phase: Progress['phase'], sent = 0) => {
      if (!signal.aborted) setProgress({ phase, sent });
    };
    setError(null);
    show('checking');
    const info = await validateEntranceVideoFile(file);
    const token = 'error' in info ? undefined : await getStoredAccountToken();
    if (signal.aborted) return;
    if ('error' in info) return fail(info.error);
    if (!token) return fail('no_token');

    show('uploading');
    const video = await uploadEntranceVideo(token, file, info, {
      signal,
      onProgress: (sent) => show('uploading', sent),
      onPhase: (phase) => phase === 'processing' && show(phase),
    });
    if ('error' in video) {
      if (!signal.aborted) fail(video.error);
      return;
    }
    markAttaching(video.id, true);
    show('saving');
    await untilConnected(signal);
    if (signal.aborted) void deleteVideo(video.id);
    else await attach(video);
    markAttaching(video.id, false);
  }

  async function attach(video: EntranceVideo) {
    // From here on it is the room's, whether somebody looks or not.
    running.current = undefined;
    rememberEntranceVideo(video);
    const ack = await useConsole.getState().sendCmdAwaitAck(setVideoCmd(handle, video));
    if (ack.ok) return end();
    // The room may have taken the video all the same.
    if (outcomeOf(ack) !== 'unknown') void deleteVideo(video.id);
    fail('apply_failed');
  }

  function cancel() {
    running.current?.abort();
    end();
  }

  async function remove() {
    setError(null);
    const { ok } = await useConsole.getState().sendCmdAwaitAck({ cmd: 'vipEntrance.clearVideo', handle });
    // Another video may be on its way by now.
    if (!ok) explain('apply_failed');
  }

  return { ...progress, error, upload, cancel, remove };
}

/** For a streamer who has left the view meanwhile. */
function tell(message: string, detail?: string) {
  toast(message, { tone: 'error', durationMs: ERROR_TOAST_MS, detail });
}

/** A short break of the line must not cost the streamer a long upload. */
function untilConnected(signal: AbortSignal): Promise<void> {
  const isConnected = () => useConsole.getState().status === 'open';
  if (isConnected() || signal.aborted) return Promise.resolve();
  return new Promise((resolve) => {
    function settle() {
      clearTimeout(timer);
      stopWatching();
      signal.removeEventListener('abort', settle);
      resolve();
    }
    const timer = setTimeout(settle, RECONNECT_PATIENCE_MS);
    const stopWatching = useConsole.subscribe(() => isConnected() && settle());
    signal.addEventListener('abort', settle);
  });
}
