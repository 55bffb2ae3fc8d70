import type { VipEntranceFan } from '@kelvo/protocol';
import { useRef } from 'react';
import { useEntrancePlay } from '../../../components/blocks/entrancePlay';
import { Button, FileInput } from '../../../components/kit';
import { STR } from '../../../locales';
import { useEntranceVideos } from '../../../store/tools/entranceVideos';
import { useFanVideo } from './fanVideoUpload';
import { videoStatusText } from './library';
import styles from './videos.module.css';

const texts = STR.vipEntrance;

const OFFERED_FILES = 'video/*,.mp4,.m4v,.mov,.webm,.mkv';

interface FanVideoProps {
  fan: VipEntranceFan;
  offline: boolean;
}

/** The video that greets a fan. */
export function FanVideo({ fan, offline }: FanVideoProps) {
  const { phase, sent, error, upload, cancel, remove } = useFanVideo(fan.handle);
  return (
    <div className={styles.video}>
      {phase === 'uploading' || phase === 'processing' ? (
        <Sending sent={phase === 'uploading' ? sent : null} onCancel={cancel} />
      ) : (
        <>
          <Status fan={fan} phase={phase} />
          <Actions
            fan={fan}
            disabled={offline || phase !== 'idle'}
            onFile={(file) => void upload(file)}
            onRemove={() => void remove()}
          />
        </>
      )}
      {error && (
        <p role="alert" className={styles.error}>
          {error}
        </p>
      )}
    </div>
  );
}

function Status({ fan: { video }, phase }: Pick<FanVideoProps, 'fan'> & { phase: string }) {
  const listed = useEntranceVideos(({ videos }) => videos.find(({ id }) => id === video?.id));
  const known = listed ? videoStatusText(listed) : texts.videoStatusUnknown;
  const status =
    { checking: texts.checking, saving: texts.saving }[phase] ?? (video ? known : texts.videoNone);
  return (
    <span role="status" className={styles.status}>
      {status}
    </span>
  );
}

interface SendingProps {
  /** Of the file, 0 to 1; null once all of it is there. */
  sent: number | null;
  onCancel: () => void;
}

function Sending({ sent, onCancel }: SendingProps) {
  const percent = Math.round((sent ?? 1) * 100);
  const text = sent === null ? texts.processing : texts.uploading(percent);
  return (
    <>
      {sent !== null && <progress className={styles.bar} value={percent} max={100} aria-label={text} />}
      <span className={styles.status}>{text}</span>
      <Button onClick={onCancel}>{texts.cancelUpload}</Button>
    </>
  );
}

interface ActionsProps extends Pick<FanVideoProps, 'fan'> {
  disabled: boolean;
  onFile: (file: File) => void;
  onRemove: () => void;
}

function Actions({ fan: { handle, video }, disabled, onFile, onRemove }: ActionsProps) {
  const picker = useRef<HTMLInputElement>(null);
  const { isPlaying, play } = useEntrancePlay(handle);
  const uploadLabel = video ? texts.replaceVideo : texts.uploadVideo;

  return (
    <span className={styles.actions}>
      {video && (
        <Button disabled={disabled} pending={isPlaying} onClick={play}>
          {texts.testPlay}
        </Button>
      )}
      <Button
        ariaLabel={`${uploadLabel} · @${handle}`}
        disabled={disabled}
        onClick={() => picker.current?.click()}
      >
        {uploadLabel}
      </Button>
      {video && (
        <Button tone="ghost" edge="end" disabled={disabled} onClick={onRemove}>
          {texts.removeVideo}
        </Button>
      )}
      <FileInput ref={picker} accept={OFFERED_FILES} onFile={onFile} />
    </span>
  );
}
