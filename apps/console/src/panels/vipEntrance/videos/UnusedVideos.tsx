import type { VipEntranceFan } from '@kelvo/protocol';
import { useState } from 'react';
import { Button, SettingsGroup } from '../../../components/kit';
import { STR } from '../../../locales';
import { useConsole } from '../../../store/console';
import { unusedEntranceVideos, useEntranceVideos } from '../../../store/tools/entranceVideos';
import { savedVipEntranceVideoIds } from '../../../store/widgetSettings';
import { deleteVideo, entranceVideoErrorText, videoStatusText } from './library';
import styles from './videos.module.css';

const texts = STR.vipEntrance;

/** Videos that take up room in the library without greeting anybody. */
export function UnusedVideos({ fans }: { fans: readonly VipEntranceFan[] }) {
  const library = useEntranceVideos();
  const fansSettled = useConsole(({ widgetSettingsSettled }) => widgetSettingsSettled);
  const [removing, setRemoving] = useState<string | null>(null);
  const [error, setError] = useState<string | null>(null);
  const videos = unusedEntranceVideos(library, fans, { fansSettled, savedIds: savedVipEntranceVideoIds() });
  if (videos.length === 0) return null;

  async function remove(id: string) {
    setError(null);
    setRemoving(id);
    const result = await deleteVideo(id);
    setRemoving(null);
    if ('error' in result) setError(entranceVideoErrorText(result.error));
  }

  return (
    <SettingsGroup title={texts.unusedTitle} hint={texts.unusedHint}>
      <ul className={styles.unused}>
        {videos.map((video) => (
          <li key={video.id}>
            {videoStatusText(video)}
            <Button
              tone="ghost"
              edge="end"
              pending={removing === video.id}
              disabled={removing !== null}
              onClick={() => void remove(video.id)}
            >
              {texts.removeVideo}
            </Button>
          </li>
        ))}
      </ul>
      {error && (
        <p role="alert" className={styles.error}>
          {error}
        </p>
      )}
    </SettingsGroup>
  );
}
