import {
  type CommandPayload,
  defaultPkPowerupsConfig,
  GAME_IDS,
  PK_BAR_COLORS_DEFAULT,
} from '@kelvo/protocol';
import fc from 'fast-check';
import { expect, test } from 'vitest';
import type { PresetSlot } from './card';
import { migrateLegacySlots } from './migrations';

const card = (gameId: string, cmds: unknown[]): PresetSlot => ({
  id: 1,
  name: 'Mine',
  savedAt: 5,
  gameId,
  cmds: cmds as CommandPayload[],
  local: null,
});
const migrated = (gameId: string, cmds: unknown[]) => migrateLegacySlots([card(gameId, cmds)])[0]!;
const load = (game: string) => ({ cmd: 'game.load', game });
const powerups = { cmd: 'pk.configurePowerups', config: defaultPkPowerupsConfig() };

test('a removed game leaves an empty card with its name', () => {
  expect(migrated('leaderboard_cpos', [load('leaderboard_cpos')])).toEqual({
    id: 1,
    name: 'Mine',
    savedAt: null,
    gameId: null,
    cmds: null,
    local: null,
  });
});

test('what an old card left unsaid is written into it', () => {
  expect(migrated('pk_duel', [load('pk_duel')])).toMatchObject({
    gameId: 'pk_duel_giftbind',
    cmds: [
      load('pk_duel_giftbind'),
      powerups,
      {
        cmd: 'pk.setScoreDisplay',
        scoreDisplay: {
          showBackplate: false,
          blackBackground: false,
          barMotion: 'none',
          identityLayout: 'below',
          barColors: PK_BAR_COLORS_DEFAULT,
        },
      },
      { cmd: 'pk.setDivider', style: 'none', insetTop: 18, insetBottom: 0, width: 4, insetTopSet: false },
    ],
  });
  expect(migrated('arena_gauntlet', [load('arena_gauntlet')]).cmds).toEqual([
    load('arena_gauntlet'),
    {
      cmd: 'gauntlet.configure',
      boardDisplay: {
        showLeaderGlow: false,
        barMotion: 'none',
        identityLayout: 'below',
        showBackplate: false,
        barColors: PK_BAR_COLORS_DEFAULT,
      },
      streakBonus: { enabled: false },
    },
    { cmd: 'gauntlet.configure', playerCount: 2, streakBonus: { enabled: false } },
    { cmd: 'widget.setStyle', widget: 'gauntlet', style: 'classic' },
    powerups,
    { cmd: 'pk.setDivider', style: 'none', insetTop: 18, insetBottom: 0, width: 4, insetTopSet: false },
  ]);
  expect(migrated('cheer_grid', []).cmds).toEqual([
    {
      cmd: 'grid.configure',
      arrangement: 'row1',
      pageSize: null,
      slotLayout: 'sticker',
      highlightTop: true,
      cellBg: 'solid',
      countdownPosition: 'top',
    },
    { cmd: 'votes.configure', join: { gridCommentEnabled: false } },
  ]);
});

const rule = { giftIds: ['1', '2'], targets: { A: 'B' } };
const level = (scene: string) => ({ percent: 1, scene });

test.each<[string, string, CommandPayload, object[]]>([
  [
    'one gift is left to a power-up, and no target',
    'pk_duel_3',
    { cmd: 'pk.configurePowerups', config: { items: { boost: rule, mist: null } } },
    [
      {
        cmd: 'pk.configurePowerups',
        config: { items: { boost: { giftIds: ['1'], targets: {} }, mist: null } },
      },
    ],
  ],
  [
    'scenes of old names become the present ones, each only once',
    'solo_spotlight',
    { cmd: 'fx.configure', laggingScene: { levels: ['comic', 'jelly_heart', 'prison'].map(level) } },
    [
      {
        cmd: 'fx.configure',
        laggingScene: { levels: ['freeze_frost1', 'freeze_block1', 'prison'].map(level) },
      },
    ],
  ],
  [
    'scenes that nobody knows stay',
    'solo_spotlight',
    { cmd: 'fx.configure', laggingScene: { levels: ['comic', 'mystery', 'prison'].map(level) } },
    [{ cmd: 'fx.configure', laggingScene: { levels: ['comic', 'mystery', 'prison'].map(level) } }],
  ],
  [
    'a mood show is not judged',
    'solo_spotlight',
    { cmd: 'solo.config', style: 'mood' },
    [expect.objectContaining({ cmd: 'solo.config', style: 'mood', judge: false, countdownClock: false })],
  ],
  [
    'a solo card that names its clock is complete',
    'solo_spotlight',
    { cmd: 'solo.config', countdownClock: false },
    [{ cmd: 'solo.config', countdownClock: false }],
  ],
  ['texts belong to the room', 'monopoly_board', { cmd: 'text.set', key: 'poll.header', value: 'Hi' }, []],
  [
    'a retired look becomes the plain one',
    'poll',
    { cmd: 'widget.setStyle', widget: 'pk', style: 'velvet_noir' },
    [{ cmd: 'widget.setStyle', widget: 'pk', style: 'classic' }],
  ],
])('%s', (_name, gameId, command, expected) => {
  const { cmds } = migrated(gameId, [load(gameId), command]);
  expect(cmds!.filter(({ cmd }) => cmd === command.cmd)).toEqual(expected);
});

test('whatever a stored list holds, it can be read, and a second reading changes nothing', () => {
  const commands = [
    'game.load',
    'gauntlet.configure',
    'pk.configurePowerups',
    'pk.setScoreDisplay',
    'pk.setEffectThresholds',
    'fx.configure',
    'solo.config',
    'grid.configure',
    'votes.configure',
    'widget.setStyle',
  ];
  const fields = [
    'boardDisplay',
    'streakBonus',
    'config',
    'items',
    'scoreDisplay',
    'thresholds',
    'laggingScene',
  ];
  const value = fc.jsonValue({ maxDepth: 3 });
  const command = fc
    .tuple(
      fc.constantFrom(...commands),
      fc.dictionary(fc.constantFrom(...fields, 'levels', 'join', 'game'), value),
    )
    .map(([cmd, own]) => ({ cmd, ...own }));
  fc.assert(
    fc.property(fc.constantFrom(...GAME_IDS), fc.array(fc.oneof(command, value)), (gameId, cmds) => {
      const once = migrateLegacySlots([card(gameId, cmds)]);
      expect(JSON.stringify(migrateLegacySlots(once))).toBe(JSON.stringify(once));
    }),
    { seed: 7, numRuns: 500 },
  );
});
