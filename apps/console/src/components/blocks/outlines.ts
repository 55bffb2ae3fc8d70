import type { CSSProperties } from 'react';
import { isTiktokNotConnectedExpected, type TiktokWarning } from '../../commands/tiktokWarning';
import { colors } from '../kit';

const outlineOf = (color: string): CSSProperties => ({ outline: `2px solid ${color}`, outlineOffset: 1 });

/** Marks what the streamer still has to set: the "marked in red" of the banners. */
export const configIssueOutline = outlineOf(colors.dangerText);

/** Marks the TikTok account field and the banner that leads to it. */
export function tiktokNotConnectedOutline(warning: TiktokWarning): CSSProperties {
  return isTiktokNotConnectedExpected(warning) ? outlineOf(colors.warningText) : configIssueOutline;
}
