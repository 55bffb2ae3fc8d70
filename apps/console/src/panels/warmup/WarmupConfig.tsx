import {
  isOneOf,
  WARMUP_TRACKS,
  type WarmupTrack,
  warmupGroupingOf,
  warmupVisibleTracks,
} from '@kelvo/protocol';
import { useEffect, useState } from 'react';
import {
  announceWarmupHighlight,
  announceWarmupTrack,
  onStageEvent,
  WARMUP_TRACK_EVENT,
} from '../../commands/stageEvents';
import { useLiveState } from '../../commands/targetContext';
import { ResetGroupButton } from '../../components/blocks/textSlots/ResetGroupButton';
import { useAnnouncement } from '../common/announcement';
import { SharedSettings } from './settings/SharedSettings';
import styles from './settings/settings.module.css';
import { TrackCard } from './settings/TrackCard';

/** Sets the goals up. The stage preview shows the goal that the streamer works on. */
export function WarmupConfig() {
  const { shown, isSeparate, select } = usePreviewedTrack();
  return (
    <>
      <div
        className={styles.shared}
        onPointerDownCapture={() => !isSeparate && select(null)}
        onFocusCapture={() => !isSeparate && select(null)}
      >
        <SharedSettings />
      </div>
      {WARMUP_TRACKS.map((track) => (
        <TrackCard
          key={track}
          track={track}
          selected={shown === track}
          onSelect={() => {
            select(track);
            if (!isSeparate) announceWarmupHighlight(track);
          }}
        />
      ))}
      <div className={styles.reset}>
        <ResetGroupButton group="warmup" />
      </div>
    </>
  );
}

/** Goals with pages of their own are previewed one at a time: here and there, the same one is chosen. */
function usePreviewedTrack() {
  const [selected, select] = useState<WarmupTrack | null>(null);
  const isSeparate = useLiveState(({ warmup }) => warmupGroupingOf(warmup) === 'separate');
  const previewed = isSeparate ? selected : null;
  const shown = useLiveState(({ warmup, hiddenBlocks }) => {
    const visible = warmupVisibleTracks(warmup, hiddenBlocks);
    return isSeparate && !isOneOf(visible, selected) ? (visible[0] ?? null) : selected;
  });

  useAnnouncement(announceWarmupTrack, previewed);
  useEffect(() => onStageEvent(WARMUP_TRACK_EVENT, (track) => track && select(track)), []);

  return { shown, isSeparate, select };
}
