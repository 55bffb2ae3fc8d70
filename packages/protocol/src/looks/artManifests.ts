/**
 * The picture files of the PK centre lines and of the lagging scenes, as the overlay service serves them:
 * paths relative to its address, sizes and positions in pixels of the picture.
 */

import { ownValue } from '../room/values';
import { ART_DIGESTS, type ArtPath } from './artDigests';

export interface PkDividerArtAsset {
  src: string;
  /** The picture for places where the line stands still; the same file as `src` for still art. */
  posterSrc: string;
  sourceWidth: number;
  sourceHeight: number;
  /** The first and last row that hold visible pixels. */
  visibleTop: number;
  visibleBottom: number;
  coreWidth: number;
  /** The middle of the line's core. */
  coreX: number;
  animated: boolean;
  frames: number;
  /** The frame that the still picture shows, from 0. */
  posterFrame: number;
  sha256: string;
  posterSha256: string;
}

type DividerGeometry = Pick<PkDividerArtAsset, 'visibleTop' | 'visibleBottom' | 'coreWidth' | 'coreX'>;

function divider(
  src: ArtPath,
  posterSrc: ArtPath,
  geometry: DividerGeometry,
  frames: number,
  posterFrame: number,
): PkDividerArtAsset {
  return {
    src,
    posterSrc,
    sourceWidth: 120,
    sourceHeight: 2000,
    ...geometry,
    animated: frames > 1,
    frames,
    posterFrame,
    sha256: ART_DIGESTS[src],
    posterSha256: ART_DIGESTS[posterSrc],
  };
}

function stillDivider(src: ArtPath, geometry: DividerGeometry): PkDividerArtAsset {
  return divider(src, src, geometry, 1, 0);
}

function lightningDivider(colour: 'orange' | 'cyan' | 'purple', visibleTop: number, visibleBottom: number) {
  return divider(
    `/pk-dividers/divider_lightning_${colour}.png`,
    `/pk-dividers/divider_lightning_${colour}-still.png`,
    { visibleTop, visibleBottom, coreWidth: 10, coreX: 59 },
    50,
    15,
  );
}

export const PK_DIVIDER_ART_ASSETS = {
  chinese: stillDivider('/pk-dividers/divider_chinese.png', {
    visibleTop: 177,
    visibleBottom: 1839,
    coreWidth: 7,
    coreX: 53.5,
  }),
  princess: stillDivider('/pk-dividers/divider_princess.png', {
    visibleTop: 193,
    visibleBottom: 1842,
    coreWidth: 16,
    coreX: 60,
  }),
  ink_wash: stillDivider('/pk-dividers/divider_ink_wash.png', {
    visibleTop: 7,
    visibleBottom: 1938,
    coreWidth: 17,
    coreX: 62.5,
  }),
  lava: stillDivider('/pk-dividers/divider_lava.png', {
    visibleTop: 60,
    visibleBottom: 1931,
    coreWidth: 13,
    coreX: 62.5,
  }),
  lightning_orange: lightningDivider('orange', 338, 1694),
  lightning_cyan: lightningDivider('cyan', 436, 1782),
  lightning_purple: lightningDivider('purple', 430, 1782),
} as const satisfies Record<string, PkDividerArtAsset>;

/** The art of a centre line, if the style has any. */
export function pkDividerAsset(style: unknown): PkDividerArtAsset | undefined {
  return ownValue<PkDividerArtAsset>(PK_DIVIDER_ART_ASSETS, style);
}

export interface LaggingSceneArtAsset {
  src: string;
  posterSrc: string;
  /** The size at which the overlay draws the scene. */
  width: number;
  height: number;
  frames: number;
  /** How often the animation plays; 0 means without end. */
  loop: number;
  /** How long each frame shows: numerator and denominator of a fraction of a second. */
  delays: readonly (readonly [numerator: number, denominator: number])[];
  /** The frame that the still picture shows, from 0. */
  posterFrame: number;
  sha256: string;
  posterSha256: string;
  /** The delivered art. It comes at the size at which it is drawn, so it is the served file itself. */
  sourceFile: string;
  sourceSha256: string;
  sourceWidth: number;
  sourceHeight: number;
  /** A note for people. */
  timingDecision: string;
}

type SceneName<Path> = Path extends `/lagging-scenes/${infer Name}-poster.png` ? Name : never;

function scene(
  name: SceneName<ArtPath>,
  frames: number,
  framesPerSecond: number,
  posterFrame: number,
  timingDecision = 'A seamless loop without an intro.',
): LaggingSceneArtAsset {
  const src = `/lagging-scenes/${name}.png` as const;
  const posterSrc = `/lagging-scenes/${name}-poster.png` as const;
  const size = { width: 270, height: 770 };
  return {
    src,
    posterSrc,
    ...size,
    frames,
    loop: 0,
    delays: Array.from({ length: frames }, () => [1, framesPerSecond] as const),
    posterFrame,
    sha256: ART_DIGESTS[src],
    posterSha256: ART_DIGESTS[posterSrc],
    sourceFile: `${name}.png`,
    sourceSha256: ART_DIGESTS[src],
    sourceWidth: size.width,
    sourceHeight: size.height,
    timingDecision,
  };
}

export const LAGGING_ART_ASSETS = {
  freeze_block1: scene('ice_block_v3', 24, 12, 6),
  prison: scene(
    'prison_bars_v2',
    48,
    12,
    20,
    'Frames 1 to 12 slam the bars shut, 13 to 48 show them idle. All 48 loop, so the slam replays.',
  ),
  smoke: scene('smoke_v2', 36, 12, 9),
  chain: scene('chain_v5', 120, 30, 40),
  freeze_frost1: scene('snowflake_v3', 48, 12, 8),
} as const satisfies Record<string, LaggingSceneArtAsset>;

/** The art of a lagging scene, if the manifest lists it. */
export function laggingSceneAsset(id: unknown): LaggingSceneArtAsset | undefined {
  return ownValue<LaggingSceneArtAsset>(LAGGING_ART_ASSETS, id);
}
