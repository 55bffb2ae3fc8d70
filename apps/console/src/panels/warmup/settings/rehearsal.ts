import { type WarmupTrack, warmupGroupingOf, warmupVisibleTracks } from '@kelvo/protocol';
import { announceWarmupHighlight, announceWarmupTrack, requestRehearse } from '../../../commands/stageEvents';
import { liveRoom } from '../../../commands/targetContext';

const isSeparate = () => warmupGroupingOf(liveRoom().warmup) === 'separate';

/** Shows in the preview what viewers will see when this goal is reached. */
export function rehearseTrack(track: WarmupTrack) {
  if (isSeparate()) {
    announceWarmupTrack(track);
    requestRehearse();
  } else {
    announceWarmupHighlight(track);
    requestRehearse(`warmup:${track}`);
  }
}

/** The same for whichever goal the preview shows first. */
export function rehearseOnce() {
  const { warmup, hiddenBlocks } = liveRoom();
  const [first] = warmupVisibleTracks(warmup, hiddenBlocks);
  requestRehearse(isSeparate() || !first ? undefined : `warmup:${first}`);
}
