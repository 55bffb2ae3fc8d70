/** The fan bubbles: viewers' avatars that float over the stage when they do something. */

export const FANS_BUBBLE_DENSITIES = ['few', 'medium', 'many'] as const;
export type FansBubbleDensity = (typeof FANS_BUBBLE_DENSITIES)[number];
export const FANS_BUBBLE_DEFAULT_DENSITY: FansBubbleDensity = 'medium';

/** The flags from `join` on tell which events make a bubble. */
export interface FansBubbleState {
  enabled: boolean;
  density: FansBubbleDensity;
  join: boolean;
  comment: boolean;
  like: boolean;
  gift: boolean;
  follow: boolean;
  share: boolean;
}

export function emptyFansBubble(): FansBubbleState {
  return {
    enabled: false,
    density: FANS_BUBBLE_DEFAULT_DENSITY,
    join: true,
    comment: true,
    like: true,
    gift: true,
    follow: true,
    share: true,
  };
}
