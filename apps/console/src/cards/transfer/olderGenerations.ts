import { SOLO_SKIN_IDS, WIDGET_STYLE_KEYS } from '@kelvo/protocol';
import { choice, flag, list, type Shape, shape, withFields, without } from '../../services/schema';
import {
  boardDisplay,
  CARD_COMMANDS,
  commands,
  commentVotes,
  gauntletMember,
  gridSlot,
  identityDisplay,
  laggingLevel,
  laggingScene,
  scoreDisplay,
  WIDGET_STYLE_IDS,
} from './commandRecords';

/**
 * The commands of the cards that two older generations of the console wrote, told by what sets them apart from the
 * present ones. Frozen: such files exist, and none is written any more.
 */

type Commands = Readonly<Record<string, Shape>>;

const NEW_STYLES: readonly string[] = [
  'xmas_ribbon',
  'lny_lacquer',
  'dawn_pearl',
  'gala_balloons',
  'amethyst_orb',
  'starlight_velvet',
  'jelly_candy',
  'stage_stickers',
  'stage_aurora',
  'stage_orbit',
  'stage_geometry',
  'stage_plasma',
  'stage_sunburst',
  'stage_ripples',
  'frost_glass',
  'mini_stage',
];
const STYLES_OF_THE_THIRD: readonly string[] = [
  ...WIDGET_STYLE_IDS.filter((style) => !NEW_STYLES.includes(style)),
  'copper_drum',
  'copper_card',
  'copper_gacha',
  'copper_box',
];
const STYLES_OF_THE_SECOND = [
  'neon_esports',
  'cute_pop',
  'classic',
  'violet_galaxy',
  'slate_card',
  'arena_standby',
  'night_market',
  'royal_velvet',
  'measure_flask',
  'punch_card',
  'constellation',
  'arcade_marquee',
  'coin_pop',
  'spotlight_stage',
  'trophy_podium',
  'lantern_hall',
  'gate_seal',
  'dream_candy',
  'broadcast_ticker',
  'arena_hud',
  'soft_card_stack',
  'retro_arcade',
  'velvet_award',
  'forest_moss',
  'gift_box',
  'retro_ticket',
  'casino_felt',
  'neon_terminal',
  'gilded_ledger',
  'arena_rank',
  'temple_plaque',
  'crystal_tier',
  'treasure_vault',
  'heart_bloom',
  'neon_pulse',
  'plush_toy',
  'lantern_night',
  'obsidian_gold',
  'frost_crystal',
  'arcade_cabinet',
  'washi_lacquer',
  'holo_chrome',
  'dragon_gold',
  'cyber_mecha',
  'crystal_glacier',
  'arcade_tube',
  'velvet_noir',
] as const;

/** The given commands with some of their records changed. */
function changed(records: Commands, changes: Readonly<Record<string, (record: Shape) => Shape>>): Commands {
  return {
    ...records,
    ...Object.fromEntries(Object.entries(changes).map(([cmd, change]) => [cmd, change(records[cmd]!)])),
  };
}

function withoutCommands(records: Commands, ...names: readonly string[]): Commands {
  return Object.fromEntries(Object.entries(records).filter(([cmd]) => !names.includes(cmd)));
}

const unlinked = (member: Shape) => without(member, 'handle', 'tiktokUserId');

const victoryLap = shape(
  {},
  {
    enabled: flag,
    durationSec: 'number',
    challenges: list(shape({ id: 'string', text: 'string', weight: 'number' })),
    style: choice('champion_gold', 'neon_esports', 'cute_pop', 'festival_red', 'comic_burst', 'minimal_lux'),
  },
);

export const COMMANDS_OF_THE_THIRD: Commands = {
  ...changed(withoutCommands(CARD_COMMANDS, 'pk.setMvpStyle', 'pk.setScoreSound'), {
    'pk.setDivider': (record) => without(record, 'insetTopSet'),
    'pk.setEffectsEnabled': (record) => without(record, 'mvpEffectEnabled'),
    'pk.setScoreDisplay': (record) =>
      withFields(record, {
        scoreDisplay: without(
          scoreDisplay,
          'blackBackground',
          'identityLayout',
          'pushSkin',
          'artIdentityLayout',
          'barColors',
        ),
      }),
    'widget.setStyle': (record) => withFields(record, { style: choice(...STYLES_OF_THE_THIRD) }),
    'gauntlet.setQueue': (record) => withFields(record, { members: list(unlinked(gauntletMember)) }),
    'gauntlet.configure': (record) =>
      withFields(record, {
        boardDisplay: without(
          boardDisplay,
          'showLeaderGlow',
          'barMotion',
          'showBackplate',
          'identityLayout',
          'barColors',
        ),
      }),
    'fx.configure': (record) =>
      withFields(record, {
        freezeThresholdDiamonds: 'number',
        freezeHintEnabled: flag,
        laggingScene: withFields(without(laggingScene, 'protectBy', 'minSeconds'), {
          levels: list(without(laggingLevel, 'behindPercent')),
        }),
      }),
    'grid.setSlots': (record) => withFields(record, { slots: list(unlinked(gridSlot)) }),
    'votes.configure': (record) =>
      withFields(without(record, 'join'), { comment: without(commentVotes, 'mode') }),
    'solo.config': (record) => withFields(record, { skin: choice(...SOLO_SKIN_IDS, 'stage_glow_green') }),
  }),
  ...commands({ 'pk.setVictoryLap': victoryLap }),
};

const namesAndStickers = without(identityDisplay, 'showScore');

export const COMMANDS_OF_THE_SECOND: Commands = {
  ...changed(
    withoutCommands(
      COMMANDS_OF_THE_THIRD,
      'pk.setDivider',
      'pk.setScoreDisplay',
      'pk.setTimeBonus',
      'pk.setRecordDisplay',
      'pk.configurePowerups',
    ),
    {
      'pk.setIdentityDisplay': (record) => withFields(record, { identityDisplay: namesAndStickers }),
      'widget.setStyle': (record) =>
        withFields(record, {
          widget: choice(...WIDGET_STYLE_KEYS, 'raffle'),
          style: choice(...STYLES_OF_THE_SECOND),
        }),
      'gauntlet.configure': (record) =>
        withFields(without(record, 'boardDisplay', 'tieRule'), { identityDisplay: namesAndStickers }),
      'fx.configure': (record) => without(record, 'laggingScene'),
      'grid.configure': (record) => without(record, 'slotLayout', 'highlightTop', 'cellBg'),
      'solo.config': (record) => without(record, 'countdownClock', 'celebrateStyle'),
    },
  ),
  ...commands({
    'raffle.config': shape(
      {},
      {
        thresholdDiamonds: 'number',
        winnerCount: 'number',
        weighted: flag,
        maxWinsPerUser: 'number',
        maxTicketsPerUser: 'number',
        roundDurationMs: 'number',
      },
    ),
  }),
};

/** The tools that such a card file may have pinned. */
export const OLDER_TOOLS = [
  'poll',
  'topLikers',
  'roundRank',
  'warmup',
  'luckyFans',
  'wheel',
  'dice',
  'cards',
  'omikuji',
  'garapon',
  'slotMachine',
  'profileBorder',
  'memberBoard',
  'showFx',
  'divination',
  'fishing',
  'clawMachine',
  'gacha',
  'bingo',
  'pinball',
  'blindBox',
  'giftCounter',
  'timer',
  'mergeRank',
  'fountain',
  'audienceBadge',
  'fansBubble',
] as const;
