/** Where the hosts' avatars and names sit around the score bar, and which places a bar style leaves open. */

import { SEASONAL_STYLE_IDS } from '../looks/seasonalStyles';
import { isOneOf, oneOf } from '../room/values';

export const PK_IDENTITY_LAYOUTS = ['below', 'kiv', 'pill'] as const;
export type PkIdentityLayout = (typeof PK_IDENTITY_LAYOUTS)[number];

/** The push board is chosen like a layout, but only the score display has it. */
export type PkScoreLayout = PkIdentityLayout | 'push';

export const PK_PUSH_SKINS = ['ember_frost', 'emerald_sapphire', 'violet_gold'] as const;
export type PkPushSkin = (typeof PK_PUSH_SKINS)[number];
export const PK_PUSH_SKIN_DEFAULT: PkPushSkin = 'ember_frost';

/** The layout family of the art styles and of the push board. */
export const PK_ART_IDENTITY_LAYOUTS = ['sides', 'below', 'kiv', 'pill'] as const;
export type PkArtIdentityLayout = (typeof PK_ART_IDENTITY_LAYOUTS)[number];
export const PK_ART_IDENTITY_LAYOUT_DEFAULT: PkArtIdentityLayout = 'sides';

export const PK_ART_IDENTITY_LAYOUT_STYLES = SEASONAL_STYLE_IDS;

/** Styles whose art for three or more seats has the avatar places drawn in. */
export const PK_IDENTITY_LAYOUT_FIXED_MULTI_STYLES = [
  'lozenge_spotlight',
  'offset_acrylic',
  'fever_prism',
  'ribbon_confetti',
  ...PK_ART_IDENTITY_LAYOUT_STYLES,
] as const;

/** The same for two seats. */
export const PK_IDENTITY_LAYOUT_FIXED_DUEL_STYLES = [
  'cyber_mecha',
  'crystal_glacier',
  ...PK_IDENTITY_LAYOUT_FIXED_MULTI_STYLES,
] as const;

/** Styles drawn with the composition for many seats even when there are two. */
export const PK_IDENTITY_LAYOUT_MULTI_ONLY_STYLES = ['copper_soft', 'copper_air'] as const;

const MULTI_SEATS_MIN = 3;

export function pkIdentityLayoutOf(raw: unknown): PkIdentityLayout {
  return oneOf(PK_IDENTITY_LAYOUTS, raw, 'below');
}

export function pkScoreLayoutOf(raw: unknown): PkScoreLayout {
  return raw === 'push' ? 'push' : pkIdentityLayoutOf(raw);
}

export function pkPushSkinOf(raw: unknown): PkPushSkin {
  return oneOf(PK_PUSH_SKINS, raw, PK_PUSH_SKIN_DEFAULT);
}

export function pkArtIdentityLayoutOf(raw: unknown): PkArtIdentityLayout {
  return oneOf(PK_ART_IDENTITY_LAYOUTS, raw, PK_ART_IDENTITY_LAYOUT_DEFAULT);
}

/** Whether the layout picker offers the art layouts in place of the plain ones. */
export function pkOffersArtIdentityLayout(style: string | null | undefined, push: boolean): boolean {
  return push || isOneOf(PK_ART_IDENTITY_LAYOUT_STYLES, style);
}

export function pkArtIdentityLayoutChoices(seats: number): readonly PkArtIdentityLayout[] {
  return seats >= MULTI_SEATS_MIN
    ? PK_ART_IDENTITY_LAYOUTS.filter((layout) => layout !== 'pill')
    : PK_ART_IDENTITY_LAYOUTS;
}

/** The art layout that is drawn: "pill" has room for two seats only. */
export function pkArtIdentityLayoutFor(raw: unknown, seats: number): PkArtIdentityLayout {
  const layout = pkArtIdentityLayoutOf(raw);
  return layout === 'pill' && seats >= MULTI_SEATS_MIN ? 'below' : layout;
}

/** False makes the plain layout picker read-only. */
export function pkStyleSupportsIdentityLayout(style: string | null | undefined, seats: number): boolean {
  const fixed =
    seats >= MULTI_SEATS_MIN ? PK_IDENTITY_LAYOUT_FIXED_MULTI_STYLES : PK_IDENTITY_LAYOUT_FIXED_DUEL_STYLES;
  return !isOneOf<string>(fixed, style);
}

export function pkIdentityLayoutChoices(
  seats: number,
  style: string | null | undefined,
): readonly PkIdentityLayout[] {
  return seats >= MULTI_SEATS_MIN || isOneOf(PK_IDENTITY_LAYOUT_MULTI_ONLY_STYLES, style)
    ? PK_IDENTITY_LAYOUTS.filter((layout) => layout !== 'pill')
    : PK_IDENTITY_LAYOUTS;
}
