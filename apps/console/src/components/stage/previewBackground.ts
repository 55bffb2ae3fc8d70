import { oneOf } from '@kelvo/protocol';
import { create } from 'zustand';
import { pageStorage } from '../../services/pageStorage';
import { storedText } from '../../services/storedRecord';

/** What stands behind the widgets in every preview; on the stream there is the streamer's own picture. */

export const PREVIEW_BG_IDS = ['dark', 'light', 'transparent'] as const;
export type PreviewBg = (typeof PREVIEW_BG_IDS)[number];

const stored = storedText('kelvo.pkPreviewBg', pageStorage());

export const usePreviewBg = create<PreviewBg>(() => oneOf(PREVIEW_BG_IDS, stored.read(), 'dark'));

export function setPreviewBg(bg: PreviewBg) {
  stored.write(bg);
  usePreviewBg.setState(bg, true);
}
