import {
  clamp,
  type FxState,
  LAGGING_BEHIND_MAX,
  LAGGING_SCENE_CONFIG_DEFAULT,
  type LaggingSceneConfig,
  type LaggingSceneLevel,
  laggingBehindOf,
  normalizeLaggingSceneLevels,
  type RoomCommand,
} from '@kelvo/protocol';
import { roomReader } from '../../../commands/editing/roomReader';

/** The levels of what covers a side that falls behind. All three are always there; those in use come first. */

type LevelChange = Pick<Partial<LaggingSceneLevel>, 'behindPercent' | 'scene'>;
export type LaggingChange = Partial<Omit<LaggingSceneConfig, 'levels'>> & { levels?: LevelChange[] };

const LEVELS = LAGGING_SCENE_CONFIG_DEFAULT.levels;

/** What the room has, or all defaults where it has less than a whole configuration. */
export const readLaggingConfig = roomReader(({ fx }) => fx?.laggingScene, laggingConfigOf);

function laggingConfigOf(stored: FxState['laggingScene'] | undefined): LaggingSceneConfig {
  if (!stored || !hasAllLevels(stored.levels)) return LAGGING_SCENE_CONFIG_DEFAULT;
  return { ...LAGGING_SCENE_CONFIG_DEFAULT, ...stored, levels: normalizeLaggingSceneLevels(stored.levels) };
}

const hasAllLevels = (levels: unknown) => Array.isArray(levels) && levels.length >= LEVELS.length;

export function laggingLevelCountOf({ levels }: LaggingSceneConfig): number {
  return Math.max(1, levels.filter((level) => laggingBehindOf(level) > 0).length);
}

/** Switches levels on or off; one that comes on begins beyond the one before it. */
export function laggingLevelsForCount({ levels }: LaggingSceneConfig, count: number): LevelChange[] {
  let before = 0;
  return levels.map((level, index) => {
    const current = laggingBehindOf(level);
    if (index >= count) return { behindPercent: 0 };
    const isOn = index === 0 || current > 0;
    before = isOn ? current : clamp(laggingBehindOf(LEVELS[index]), before + 1, LAGGING_BEHIND_MAX);
    return { behindPercent: before };
  });
}

/** Changes one level; the others stay as they are, also when they are being changed at the same time. */
export function levelPatch(index: number, change: LevelChange): LevelChange[] {
  return [...Array.from({ length: index }, () => ({})), change];
}

/** Where the room holds scenes that are no more, or one twice, every change puts all three right. */
export function laggingCommand(stored: unknown, { levels, ...change }: LaggingChange): RoomCommand {
  const raw: readonly Partial<LaggingSceneLevel>[] = Array.isArray(stored) ? stored : [];
  const sound = normalizeLaggingSceneLevels(stored);
  const isSound =
    raw.length === sound.length && sound.every(({ scene }, index) => scene === raw[index]?.scene);
  const sent = isSound ? levels : sound.map(({ scene }, index) => ({ scene, ...levels?.[index] }));
  return { cmd: 'fx.configure', laggingScene: { ...change, ...(sent && { levels: sent }) } };
}
