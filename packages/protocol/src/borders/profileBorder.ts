import type { AccountLookupStatus } from '../room/hosts';
import { isOneOf } from '../room/values';

/** The framed avatars on the stage: their name labels and the streamer's own frames. */

export const PROFILE_BORDER_LABEL_POSITIONS = ['left', 'right', 'bottom'] as const;
export type ProfileBorderLabelPosition = (typeof PROFILE_BORDER_LABEL_POSITIONS)[number];
export const PROFILE_BORDER_LABEL_DEFAULT_POSITION: ProfileBorderLabelPosition = 'right';

/** Factor of the label's height, edited in steps of 0.1. */
export const PROFILE_BORDER_LABEL_HEIGHT_MIN = 1;
export const PROFILE_BORDER_LABEL_HEIGHT_MAX = 2;
/** Pixels, edited in steps of 10; a width of null follows the text. */
export const PROFILE_BORDER_LABEL_WIDTH_MIN = 80;
export const PROFILE_BORDER_LABEL_WIDTH_MAX = 320;

/** The style of a slot that wears an uploaded frame. */
export const PROFILE_BORDER_CUSTOM_STYLE_ID = 'custom';

/** Least and greatest centre and radius of an uploaded frame's hole, as fractions of the frame's side. */
export const PROFILE_BORDER_CUSTOM_APERTURE_CENTER_RANGE = [0.2, 0.8] as const;
export const PROFILE_BORDER_CUSTOM_APERTURE_RADIUS_RANGE = [0.08, 0.33] as const;

/** The round hole of a frame, as fractions of the frame's side. */
export interface FrameAperture {
  cx: number;
  cy: number;
  r: number;
}

export interface ProfileBorderSlot {
  id: string;
  enabled?: boolean;
  /** The TikTok account shown. */
  handle?: string | null;
  /** How far the room server is with finding the account. */
  status?: AccountLookupStatus;
  nickname?: string | null;
  avatarUrl?: string | null;
  labelText?: string | null;
  titleText?: string | null;
  styleId?: string;
  customFrame?: { url: string; aperture: FrameAperture } | null;
  labelStyle?: string;
  labelPosition?: ProfileBorderLabelPosition;
  orientation?: string;
  labelWidth?: number | null;
  labelHeight?: number;

  // Kept by the room server and replayed as they are.
  position?: unknown;
  labelScale?: unknown;
  frameScale?: unknown;
  labelColor?: unknown;
  labelTextColor?: unknown;
  titleStyle?: unknown;
  titleColor?: unknown;
  titleTextColor?: unknown;
}

export interface ProfileBorderState {
  slots: ProfileBorderSlot[];
}

export function resolveProfileBorderLabelPosition(
  slot: { readonly labelPosition?: unknown; readonly orientation?: unknown } | null | undefined,
): ProfileBorderLabelPosition {
  if (isOneOf(PROFILE_BORDER_LABEL_POSITIONS, slot?.labelPosition)) return slot.labelPosition;
  return slot?.orientation === 'vertical' ? 'bottom' : PROFILE_BORDER_LABEL_DEFAULT_POSITION;
}
