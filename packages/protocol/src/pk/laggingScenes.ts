import { laggingSceneAsset } from '../looks/artManifests';
import { clamp, isOneOf, isRecord, ownValue } from '../room/values';

/** What covers the half of a PK side that has fallen far behind. */
export const LAGGING_SCENE_IDS = [
  'freeze_frost',
  'freeze_frost1',
  'freeze_block1',
  'prison',
  'smoke',
  'chain',
  'stun_hammer',
] as const;
export type LaggingSceneId = (typeof LAGGING_SCENE_IDS)[number];

/** The scene of a single stored level that cannot be read; three levels together have `LAGGING_LEVELS_DEFAULT`. */
export const LAGGING_SCENE_DEFAULT: LaggingSceneId = 'freeze_frost';

/** Scenes that no longer exist, and their successors. */
export const LAGGING_SCENE_LEGACY_ALIASES: Readonly<Record<string, LaggingSceneId>> = {
  freeze_frost2: 'freeze_frost1',
  freeze_frost3: 'freeze_frost1',
  freeze_block2: 'freeze_block1',
  freeze_block3: 'freeze_block1',
  jelly_heart: 'freeze_frost',
  comic: 'freeze_frost',
  freeze_figure: 'freeze_frost',
};

/** Whether the art of a scene is in place, so that pickers may offer it. */
export const LAGGING_SCENE_ASSET_READY: Readonly<Record<LaggingSceneId, boolean>> = {
  freeze_frost: true,
  freeze_frost1: hasArt('freeze_frost1'),
  freeze_block1: hasArt('freeze_block1'),
  prison: hasArt('prison'),
  smoke: hasArt('smoke'),
  chain: hasArt('chain'),
  // Drawn from the picture of the stun power-up.
  stun_hammer: true,
};

function hasArt(scene: LaggingSceneId): boolean {
  return laggingSceneAsset(scene) !== undefined;
}

export const LAGGING_BEHIND_MIN = 0;
export const LAGGING_BEHIND_MAX = 99;
export const LAGGING_MIN_TOTAL_MIN = 0;
export const LAGGING_MIN_TOTAL_MAX = 10_000_000;
export const LAGGING_MIN_SECONDS_MIN = 0;
export const LAGGING_MIN_SECONDS_MAX = 600;

/** What keeps the first points of a round from covering the screen. */
export const LAGGING_PROTECT_BY = ['points', 'seconds'] as const;
export type LaggingProtectBy = (typeof LAGGING_PROTECT_BY)[number];

export interface LaggingSceneLevel {
  /** The level shows when the side is behind by this share of the opponent's score; 0 means never. */
  behindPercent?: number;
  /** The older threshold: the trailing side's share of both scores. Read through `laggingBehindOf`. */
  percent?: number;
  scene: LaggingSceneId;
}

export interface LaggingSceneConfig {
  enabled: boolean;
  protectBy: LaggingProtectBy;
  /** Scenes start once both sides together have this many points. */
  minTotalPoints: number;
  /** Scenes start this many seconds into the round. */
  minSeconds: number;
  /** Three levels with three different scenes, the mildest first. */
  levels: LaggingSceneLevel[];
}

const LAGGING_LEVELS_DEFAULT = [
  { behindPercent: 10, percent: 47, scene: 'freeze_frost1' },
  { behindPercent: 55, percent: 31, scene: 'freeze_block1' },
  { behindPercent: 75, percent: 20, scene: 'prison' },
] as const satisfies readonly LaggingSceneLevel[];

export const LAGGING_SCENE_CONFIG_DEFAULT: Readonly<LaggingSceneConfig> = {
  enabled: false,
  protectBy: 'points',
  minTotalPoints: 1000,
  minSeconds: 30,
  levels: LAGGING_LEVELS_DEFAULT.map((level) => ({ ...level })),
};

export function normalizeLaggingSceneId(scene: unknown): LaggingSceneId | undefined {
  return isOneOf(LAGGING_SCENE_IDS, scene) ? scene : ownValue(LAGGING_SCENE_LEGACY_ALIASES, scene);
}

/** The behind percentage that equals an older threshold by share of both scores. */
export function laggingBehindFromShare(share: unknown): number {
  if (typeof share !== 'number' || !(share > 0)) return 0;
  // With half of the points or more, a side is not behind.
  const trailing = Math.min(share, 50);
  const behind = Math.round(100 * (1 - trailing / (100 - trailing)));
  return clamp(behind, 1, LAGGING_BEHIND_MAX);
}

/** A stored `behindPercent` is taken as it is, also beyond its limits. */
export function laggingBehindOf(level: Partial<LaggingSceneLevel> | null | undefined): number {
  if (typeof level?.behindPercent === 'number') return level.behindPercent;
  return laggingBehindFromShare(level?.percent);
}

/** Exactly three levels with three different scenes; the other stored fields of a level stay as they are. */
export function normalizeLaggingSceneLevels(levels: unknown): LaggingSceneLevel[] {
  const stored: unknown[] = Array.isArray(levels) ? levels : [];
  const result = LAGGING_LEVELS_DEFAULT.map((fallback, index): LaggingSceneLevel => {
    const level = stored[index] ?? fallback;
    const fields = isRecord(level) ? level : {};
    return { ...fields, scene: normalizeLaggingSceneId(fields.scene) ?? fallback.scene };
  });
  const scenes = new Set(result.map((level) => level.scene));
  if (scenes.size === result.length) return result;
  return LAGGING_LEVELS_DEFAULT.map(({ scene }, index) => ({ ...result[index], scene }));
}
