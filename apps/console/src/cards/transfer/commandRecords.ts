import {
  type CommandName,
  GAUNTLET_ROTATIONS,
  GAUNTLET_TIE_RULES,
  GRID_ARRANGEMENTS,
  GRID_CELL_BGS,
  GRID_COUNTDOWN_ALIGN_OPTIONS,
  GRID_COUNTDOWN_POSITIONS,
  GRID_FX_COLOR_OPTIONS,
  GRID_SLOT_LAYOUTS,
  GRID_SLOT_TYPES,
  GRID_TIMER_MODES,
  GRID_TOP1_STYLE_OPTIONS,
  LAGGING_PROTECT_BY,
  LAGGING_SCENE_IDS,
  LAGGING_SCENE_LEGACY_ALIASES,
  LANGUAGE_CODES,
  MONOPOLY_CHANCE_ACTIONS,
  MONOPOLY_DICE_STYLE_IDS,
  MONOPOLY_PLACE_SETS,
  MONOPOLY_STYLE_IDS,
  PK_ART_IDENTITY_LAYOUTS,
  PK_BAR_MOTIONS,
  PK_CLIMAX_STYLE_IDS,
  PK_DIVIDER_STYLE_IDS,
  PK_EFFECT_STYLE_IDS,
  PK_IDENTITY_LAYOUTS,
  PK_MVP_DURATION_SECS,
  PK_MVP_SIZE_IDS,
  PK_MVP_STYLE_IDS,
  PK_PLAY_MODES,
  PK_POWERUP_KINDS,
  PK_PUSH_SKINS,
  PK_RECORD_DISPLAYS,
  PK_SCORE_SOUND_STYLE_IDS,
  PK_SIDE_JOIN_MODES,
  RETIRED_PK_STYLE_IDS,
  SOLO_CELEBRATE_STYLES,
  SOLO_SKIN_IDS,
  SOLO_TARGET_MODES,
  TEAMS_ASSIGN_MODES,
  VOTE_COMMENT_MODES,
  VOTE_JOIN_MODES,
  WIDGET_STYLE_KEYS,
  WIDGET_STYLE_OPTIONS,
} from '@kelvo/protocol';
import {
  anyOf,
  choice,
  flag,
  list,
  mapOf,
  orNull,
  type SchemaNode,
  type Shape,
  shape,
} from '../../services/schema';
import { GIFT_ART_IDS } from './giftArt';

/** The commands that a card may hold, with every field that this console writes into them. */

type Fields = Readonly<Record<string, SchemaNode>>;

/** All of one kind, under several names. */
const each = (node: SchemaNode, ...names: readonly string[]): Fields =>
  Object.fromEntries(names.map((name) => [name, node]));
const some = (optional: Fields) => shape({}, optional);
const numbers = (...names: string[]) => each('number', ...names);
const texts = (...names: string[]) => each('string', ...names);
const flags = (...names: string[]) => each(flag, ...names);
const textOrNull = orNull('string');
const textMap = mapOf('string');

export const WIDGET_STYLE_IDS: readonly string[] = [
  ...new Set([...Object.values(WIDGET_STYLE_OPTIONS).flat(), ...RETIRED_PK_STYLE_IDS]),
];

// ---------------------------------------------------------------- duels

export const identityDisplay = some(flags('showName', 'showAvatar', 'showSticker', 'showScore'));

const barColors = shape({
  seats: list(textOrNull),
  ...each(textOrNull, 'track', 'score', 'name', 'backplate'),
});

export const scoreDisplay = some({
  ...flags(
    'showRound',
    'hideCountdown',
    'showLeaderGlow',
    'showTopGifters',
    'showBackplate',
    'blackBackground',
  ),
  barMotion: choice(...PK_BAR_MOTIONS),
  identityLayout: choice(...PK_IDENTITY_LAYOUTS, 'push'),
  pushSkin: choice(...PK_PUSH_SKINS),
  artIdentityLayout: choice(...PK_ART_IDENTITY_LAYOUTS),
  barColors,
});

const effectThresholds = some(
  numbers(
    'criticalGiftDiamonds',
    'significantGapPercent',
    'minimumTotalDiamonds',
    'criticalCooldownSeconds',
    'climaxWindowSeconds',
    'overtakeGiftDiamonds',
    'supernovaGiftDiamonds',
    'clutchWindowSeconds',
    'clutchGapPercent',
    'persistentGapSeconds',
    'persistentGapCooldownSeconds',
  ),
);

const powerupRule = shape({
  enabled: flag,
  giftIds: list('string'),
  ...numbers('durationMs', 'cooldownMs', 'multiplier', 'chancePercent', 'stealPercent'),
  targets: some(texts('A', 'B')),
});

// ---------------------------------------------------------------- other games

const rosterAccount = each(textOrNull, 'hostId', 'handle', 'tiktokUserId', 'avatarUrl');

export const gauntletMember = shape(texts('memberId', 'name'), { ...rosterAccount, giftId: textOrNull });

export const boardDisplay = some({
  ...flags(
    'showCountdown',
    'showRound',
    'blackBackground',
    'showWinStreak',
    'showGifterAvatar',
    'showLeaderGlow',
  ),
  ...texts('defenderTitle', 'challengerTitle'),
  barMotion: choice(...PK_BAR_MOTIONS),
  showBackplate: flag,
  identityLayout: choice(...PK_IDENTITY_LAYOUTS),
  barColors,
});

export const laggingLevel = some({
  ...numbers('behindPercent', 'percent'),
  scene: choice(...LAGGING_SCENE_IDS, ...Object.keys(LAGGING_SCENE_LEGACY_ALIASES)),
});

export const laggingScene = some({
  enabled: flag,
  protectBy: choice(...LAGGING_PROTECT_BY),
  ...numbers('minTotalPoints', 'minSeconds'),
  levels: list(laggingLevel),
});

export const gridSlot = shape(
  { ...texts('slotId', 'page', 'name', 'giftId'), type: choice(...GRID_SLOT_TYPES) },
  { ...rosterAccount, giftArtId: choice(...GIFT_ART_IDS), text: 'string', flipped: flag },
);

const voteRate = numbers('votesPer', 'cooldownSec');

export const commentVotes = some({
  ...voteRate,
  mode: choice(...VOTE_COMMENT_MODES),
  keywords: anyOf('string', textMap),
});

// ---------------------------------------------------------------- the commands

export function commands(records: Readonly<Record<string, Shape>>): Readonly<Record<string, Shape>> {
  return Object.fromEntries(
    Object.entries(records).map(([cmd, { properties }]) => [
      cmd,
      { properties: { cmd: { optional: false, value: { literal: cmd } }, ...properties } },
    ]),
  );
}

export const CARD_COMMANDS = commands({
  'game.load': shape({ game: 'string' }, { lang: choice(...LANGUAGE_CODES) }),
  'pk.setPlayMode': shape({ playMode: choice(...PK_PLAY_MODES) }),
  'pk.setEffectStyle': shape({ effectStyle: choice(...PK_EFFECT_STYLE_IDS) }),
  'pk.setDivider': some({
    style: choice(...PK_DIVIDER_STYLE_IDS),
    ...numbers('insetTop', 'insetBottom', 'width'),
    insetTopSet: flag,
  }),
  'pk.setClimaxStyle': shape({ climaxStyle: choice(...PK_CLIMAX_STYLE_IDS) }),
  'pk.setEffectsEnabled': some(flags('criticalEffectEnabled', 'climaxEffectEnabled', 'mvpEffectEnabled')),
  'pk.setMvpStyle': some({
    mvpStyle: choice(...PK_MVP_STYLE_IDS),
    mvpSize: choice(...PK_MVP_SIZE_IDS),
    mvpDurationSec: choice(...PK_MVP_DURATION_SECS),
    celebrateMinScore: 'number',
  }),
  'pk.setScoreSound': some({ enabled: flag, volume: 'number', style: choice(...PK_SCORE_SOUND_STYLE_IDS) }),
  'pk.setIdentityDisplay': shape({ identityDisplay }),
  'pk.setScoreDisplay': shape({ scoreDisplay }),
  'pk.setEffectThresholds': shape({ thresholds: effectThresholds }),
  'pk.setTimeBonus': some({
    enabled: flag,
    stages: list(shape(numbers('thresholdPoints', 'extendSeconds'))),
  }),
  'pk.setRecordDisplay': shape({ recordDisplay: choice(...PK_RECORD_DISPLAYS) }),
  'pk.configurePowerups': shape({
    config: shape(
      { enabled: flag, items: shape(each(powerupRule, ...PK_POWERUP_KINDS)) },
      { stunHammerStyle: choice(1, 2, 3) },
    ),
  }),
  'teams.setMembers': shape({
    side: 'string',
    members: list(shape({ handle: 'string' }, each(textOrNull, 'nickname', 'avatarUrl'))),
  }),
  'teams.setAssignMode': shape({ mode: choice(...TEAMS_ASSIGN_MODES) }),
  'monopoly.setSeats': shape({ sides: list('string') }, { names: textMap }),
  'monopoly.config': some({
    ...numbers(
      'basePriceDiamonds',
      'fundingDurationMs',
      'acquisitionDurationMs',
      'acquisitionPriceMultiplier',
    ),
    ...numbers('jailBailDiamonds', 'ransomBaseDiamonds', 'diceRollMs', 'moveStepMs', 'wheelSpinMs'),
    ...numbers('fundingAutoStartDelayMs', 'wheelAutoSpinDelayMs'),
    ...each(list('number'), 'zoneMultipliers', 'upgradeMultipliers', 'ransomMultipliers', 'chanceWeights'),
    ...flags('chanceWheel', 'penaltyWheel', 'fundingAutoStart', 'acquisitionAutoStart', 'wheelAutoSpin'),
    chanceCards: list(
      shape({
        ...texts('id', 'text'),
        action: choice(...MONOPOLY_CHANCE_ACTIONS),
        ...numbers('steps', 'weight'),
      }),
    ),
    penaltyItems: list(shape({ ...texts('id', 'text'), weight: 'number' })),
  }),
  'monopoly.setStyle': shape({ style: choice(...MONOPOLY_STYLE_IDS) }),
  'monopoly.setPlaceSet': shape({ placeSet: choice(...MONOPOLY_PLACE_SETS) }),
  'monopoly.setDiceStyle': shape({ diceStyle: choice(...MONOPOLY_DICE_STYLE_IDS) }),
  'widget.setStyle': shape({ widget: choice(...WIDGET_STYLE_KEYS), style: choice(...WIDGET_STYLE_IDS) }),
  'gauntlet.setQueue': shape({ members: list(gauntletMember) }),
  'gauntlet.configure': some({
    revive: some({
      enabled: flag,
      ...numbers('streakThreshold', 'durationMs', 'targetDiamonds'),
      extensions: list(shape(numbers('reachPct', 'addSec'))),
    }),
    streakBonus: some({ enabled: flag, ...numbers('everyWins', 'multiplierStep', 'capPct') }),
    identityDisplay,
    displayMode: choice('gift', 'host'),
    boardDisplay,
    ...numbers('playerCount', 'durationMs'),
    rotation: choice(...GAUNTLET_ROTATIONS),
    tieRule: choice(...GAUNTLET_TIE_RULES),
  }),
  'attribution.giftReplace': shape({ bindings: textMap }),
  'fx.configure': some({ freezeTopPercent: orNull('number'), laggingScene }),
  'grid.setSlots': shape({ slots: list(gridSlot) }),
  'grid.configure': some({
    timerMode: choice(...GRID_TIMER_MODES),
    ...numbers('durationMs', 'topCount', 'carouselSec'),
    ...flags('counting', 'showScore', 'highlightTop', 'flashEnabled'),
    cols: choice(3, 4, 5, 6, 7, 8),
    arrangement: choice(...GRID_ARRANGEMENTS),
    pageSize: orNull('number'),
    decay: some({ mode: choice('off', 'clear', 'fade'), ...numbers('idleSec', 'fadeRatePct') }),
    pages: list(shape({ name: 'string', carouselSec: 'number' })),
    countdownPosition: choice(...GRID_COUNTDOWN_POSITIONS),
    countdownAlign: choice(...GRID_COUNTDOWN_ALIGN_OPTIONS),
    slotLayout: choice(...GRID_SLOT_LAYOUTS),
    cellBg: choice(...GRID_CELL_BGS),
    fxColor: choice(...GRID_FX_COLOR_OPTIONS),
    top1Style: choice(...GRID_TOP1_STYLE_OPTIONS),
    slotArt: shape({ slotId: 'string', artId: choice(...GIFT_ART_IDS) }),
  }),
  'votes.configure': some({
    ...flags('enabled', 'showToast', 'relationshipBubble'),
    join: some({
      mode: choice(...VOTE_JOIN_MODES),
      keywords: textMap,
      gridCommentEnabled: flag,
      sideJoin: choice(...PK_SIDE_JOIN_MODES),
    }),
    comment: commentVotes,
    ...each(some(voteRate), 'like', 'share', 'follow'),
  }),
  'solo.setQueue': shape({ members: list(shape(texts('memberId', 'name'), { avatarUrl: textOrNull })) }),
  'solo.config': some({
    ...numbers('passThreshold', 'durationMs'),
    targetMode: choice(...SOLO_TARGET_MODES),
    chaseFallback: choice('fixedTarget', 'noTarget'),
    style: choice('free', 'stage', 'mood'),
    cast: choice('single', 'group'),
    ...texts('groupLabel', 'goalText'),
    levels: list(shape({ at: 'number', label: 'string' })),
    freeTiers: list('number'),
    fever: some({ ...flags('enabled', 'carryBaseTime'), minDurationMs: 'number' }),
    encore: some({ enabled: flag, ...numbers('thresholdPct', 'extraMs') }),
    skin: choice(...SOLO_SKIN_IDS),
    ...flags('bigFinalCountdown', 'hideScore', 'timeProgress', 'judge', 'countdownClock'),
    celebrateStyle: choice(...SOLO_CELEBRATE_STYLES),
    identityDisplay: some(flags('showName', 'showAvatar')),
  }),
  'text.set': shape({ key: 'string', value: textOrNull }),
  'text.reset': some({ group: 'string' }),
  'block.setVisible': shape({ key: 'string', visible: flag }),
} satisfies Partial<Record<CommandName, Shape>>);
