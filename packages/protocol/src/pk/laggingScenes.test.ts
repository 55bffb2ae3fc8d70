/*
 * Checks how stored scene ids, thresholds and level lists are made readable. Old ids go through
 * the alias table, thresholds through the older share where no behind value is stored, and level
 * lists through both the id lookup and the default levels.
 */
import { expect, test } from 'vitest';
import {
  LAGGING_SCENE_ASSET_READY,
  LAGGING_SCENE_CONFIG_DEFAULT,
  laggingBehindOf,
  normalizeLaggingSceneId,
  normalizeLaggingSceneLevels,
} from './laggingScenes';

const defaults = LAGGING_SCENE_CONFIG_DEFAULT.levels;

test('scenes that no longer exist have successors; unknown ones have none', () => {
  // "toString" is here because plain objects inherit a member of that name, which must not pass
  // for an alias.
  const ids = ['stun_hammer', 'freeze_block3', 'comic', 'toString', '', 5];
  expect(ids.map(normalizeLaggingSceneId)).toEqual([
    'stun_hammer',
    'freeze_block1',
    'freeze_frost',
    undefined,
    undefined,
    undefined,
  ]);
});

// A share of 47 leaves the opponent 53, and 1 - 47/53 rounds to 11. A share of 0.1 would round to
// 100 but is capped at 99; 60 counts as 50 and is raised from 0 to 1, since 0 means never. A
// stored 120 skips this conversion and its limits.
test.each([
  [{ percent: 47 }, 11],
  [{ percent: 25 }, 67],
  [{ percent: 0.1 }, 99],
  [{ percent: 60 }, 1],
  [{ percent: -3 }, 0],
  [{ behindPercent: 0, percent: 47 }, 0],
  [{ behindPercent: 120 }, 120],
  [{}, 0],
  [null, 0],
])('the threshold of %j is %d percent behind', (level, behind) => {
  expect(laggingBehindOf(level)).toBe(behind);
});

test('there are always three levels', () => {
  expect(normalizeLaggingSceneLevels('none')).toEqual(defaults);
  const stored = [
    { behindPercent: 20, scene: 'comic' },
    null,
    { behindPercent: 80, scene: 'lost' },
    { scene: 'smoke' },
  ];
  expect(normalizeLaggingSceneLevels(stored)).toEqual([
    { behindPercent: 20, scene: 'freeze_frost' },
    defaults[1],
    { behindPercent: 80, scene: 'prison' },
  ]);
});

test('levels that share a scene, also under older names, take the default scenes and keep the rest', () => {
  // The first two ids both become "freeze_frost1", so one duplicate resets all three scenes,
  // "chain" included.
  const stored = [{ percent: 30, scene: 'freeze_frost2' }, { scene: 'freeze_frost3' }, { scene: 'chain' }];
  expect(normalizeLaggingSceneLevels(stored)).toEqual([
    { percent: 30, scene: 'freeze_frost1' },
    { scene: 'freeze_block1' },
    { scene: 'prison' },
  ]);
});

test('every scene has its art', () => {
  expect(Object.values(LAGGING_SCENE_ASSET_READY)).not.toContain(false);
});
