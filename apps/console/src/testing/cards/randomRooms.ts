import {
  type CommandPayload,
  GAME_IDS,
  GAUNTLET_GAME,
  GAUNTLET_ROTATIONS,
  GAUNTLET_TIE_RULES,
  type GameId,
  GRID_CELL_BGS,
  GRID_COUNTDOWN_ALIGN_OPTIONS,
  GRID_FX_COLOR_OPTIONS,
  GRID_SLOT_LAYOUTS,
  GRID_TIMER_MODES,
  GRID_TOP1_STYLE_OPTIONS,
  isRecord,
  LAGGING_SCENE_IDS,
  MONOPOLY_CHANCE_ACTIONS,
  MONOPOLY_DICE_STYLE_IDS,
  MONOPOLY_PLACE_SETS,
  MONOPOLY_STYLE_IDS,
  ownValue,
  PK_ART_IDENTITY_LAYOUTS,
  PK_BAR_MOTIONS,
  PK_CLIMAX_STYLE_IDS,
  PK_DIVIDER_STYLE_IDS,
  PK_EFFECT_STYLE_IDS,
  PK_MVP_DURATION_SECS,
  PK_MVP_SIZE_IDS,
  PK_MVP_STYLE_IDS,
  PK_PLAY_MODES,
  PK_POWERUP_KINDS,
  PK_PUSH_SKINS,
  PK_RECORD_DISPLAYS,
  PK_SCORE_SOUND_STYLE_IDS,
  PK_SIDE_JOIN_MODES,
  PK_SIDE_LETTERS,
  type RoomState,
  SOLO_CELEBRATE_STYLES,
  SOLO_SKIN_IDS,
  SOLO_TARGET_MODES,
  TEAMS_ASSIGN_MODES,
  TEAMS_GAME,
  VOTE_COMMENT_MODES,
  VOTE_JOIN_MODES,
  WIDGET_STYLE_KEYS,
  WIDGET_STYLE_OPTIONS,
} from '@kelvo/protocol';
import fc, { type Arbitrary } from 'fast-check';
import { Room } from '../../../../local-services/room/liveRoom';
import type { ViewerEvent } from '../../../../local-services/room/viewers';

/** Rooms as streamers leave them behind: any game, any settings, in the middle of a round or between two. */

const oneFrom = <Value>(values: readonly Value[]) => fc.constantFrom(...values);
const whole = (min: number, max: number) => fc.integer({ min, max });
const flag = fc.boolean();
const text = fc.string({ unit: 'grapheme', maxLength: 8 });
const giftId = oneFrom(['5655', '5269', '7934', '']);
const colour = oneFrom(['#AA00ff', '#123456', null, 'red']);
/** Some of the fields, as a panel sends only those that changed. */
const some = <Fields extends object>(fields: { [Name in keyof Fields]: Arbitrary<Fields[Name]> }) =>
  fc.record(fields, { requiredKeys: [] });

/** Of a guest only the name is known. */
const people = (keys: Record<string, Arbitrary<unknown>> = {}) =>
  fc.uniqueArray(
    fc.record(
      { memberId: oneFrom(['m1', 'm2', 'm3', 'm4', 'm5', 'm6']), name: text, ...keys },
      { requiredKeys: ['memberId', 'name'] },
    ),
    {
      selector: ({ memberId }) => memberId,
      maxLength: 6,
    },
  );
const rosterLink = {
  hostId: oneFrom(['host-1', '', null]),
  handle: oneFrom(['ann', null]),
  tiktokUserId: oneFrom(['77', '']),
  avatarUrl: oneFrom(['https://a.test/1.png', null]),
};
const barColors = fc.record({ seats: fc.array(colour, { maxLength: 9 }), track: colour, score: colour });
const identityDisplay = some({ showName: flag, showAvatar: flag, showSticker: flag, showScore: flag });
const bindings = fc.dictionary(oneFrom(['5655', '5269', '7934']), oneFrom(PK_SIDE_LETTERS));
const rate = { votesPer: whole(1, 9), cooldownSec: whole(0, 60) };

/** What the panels send, by command. */
const COMMANDS: Record<string, Arbitrary<object>> = {
  'game.load': fc.record({ game: oneFrom(GAME_IDS) }),
  'attribution.giftReplace': fc.record({ bindings }),
  'pk.setPlayMode': fc.record({ playMode: oneFrom(PK_PLAY_MODES) }),
  'pk.setDivider': fc.record({
    style: oneFrom(PK_DIVIDER_STYLE_IDS),
    insetTop: whole(0, 98),
    insetBottom: whole(0, 98),
    width: whole(1, 20),
    insetTopSet: flag,
  }),
  'pk.setEffectStyle': fc.record({ effectStyle: oneFrom(PK_EFFECT_STYLE_IDS) }),
  'pk.setClimaxStyle': fc.record({ climaxStyle: oneFrom(PK_CLIMAX_STYLE_IDS) }),
  'pk.setEffectsEnabled': some({
    criticalEffectEnabled: flag,
    climaxEffectEnabled: flag,
    mvpEffectEnabled: flag,
  }),
  'pk.setMvpStyle': some({
    mvpStyle: oneFrom(PK_MVP_STYLE_IDS),
    mvpSize: oneFrom(PK_MVP_SIZE_IDS),
    mvpDurationSec: oneFrom(PK_MVP_DURATION_SECS),
    celebrateMinScore: whole(0, 900),
  }),
  'pk.setEffectThresholds': fc.record({ thresholds: some({ criticalGiftDiamonds: whole(1, 99) }) }),
  'pk.setScoreSound': some({
    enabled: flag,
    volume: whole(0, 100),
    style: oneFrom(PK_SCORE_SOUND_STYLE_IDS),
  }),
  'pk.setIdentityDisplay': fc.record({ identityDisplay }),
  'pk.setRecordDisplay': fc.record({ recordDisplay: oneFrom(PK_RECORD_DISPLAYS) }),
  'pk.setScoreDisplay': fc.record({
    scoreDisplay: some({
      showRound: flag,
      showBackplate: flag,
      barMotion: oneFrom(PK_BAR_MOTIONS),
      identityLayout: oneFrom(['below', 'kiv', 'pill', 'push']),
      pushSkin: oneFrom(PK_PUSH_SKINS),
      artIdentityLayout: oneFrom(PK_ART_IDENTITY_LAYOUTS),
      barColors,
    }),
  }),
  'pk.configurePowerups': fc.record({
    config: fc.record({
      stunHammerStyle: whole(0, 4),
      items: fc.dictionary(
        oneFrom(PK_POWERUP_KINDS),
        some({ enabled: flag, giftIds: fc.array(giftId, { maxLength: 3 }), durationMs: whole(0, 9000) }),
      ),
    }),
  }),
  'fx.configure': some({
    freezeTopPercent: whole(0, 60),
    laggingScene: some({
      enabled: flag,
      minSeconds: whole(0, 600),
      levels: fc.array(fc.record({ percent: whole(0, 50), scene: oneFrom(LAGGING_SCENE_IDS) }), {
        minLength: 3,
        maxLength: 3,
      }),
    }),
  }),
  'gauntlet.configure': some({
    playerCount: whole(2, 8),
    rotation: oneFrom(GAUNTLET_ROTATIONS),
    tieRule: oneFrom(GAUNTLET_TIE_RULES),
    durationMs: whole(1000, 9000),
    revive: some({
      enabled: flag,
      streakThreshold: whole(1, 9),
      extensions: fc.array(fc.record({ reachPct: whole(1, 99), addSec: whole(1, 30) }), { maxLength: 2 }),
    }),
    identityDisplay,
    streakBonus: some({ enabled: flag, everyWins: whole(1, 9) }),
    boardDisplay: some({
      showRound: flag,
      defenderTitle: text,
      barMotion: oneFrom(PK_BAR_MOTIONS),
      barColors,
    }),
  }),
  'gauntlet.setQueue': fc.record({ members: people({ ...rosterLink, giftId }) }),
  'grid.configure': some({
    timerMode: oneFrom(GRID_TIMER_MODES),
    counting: flag,
    cols: whole(3, 8),
    arrangement: oneFrom(['row1', 'row2', 'row3', 'column']),
    pageSize: oneFrom([null, 2, 4]),
    decay: some({ mode: oneFrom(['off', 'clear', 'fade']), idleSec: whole(1, 60) }),
    countdownPosition: oneFrom(['top', 'bottom']),
    countdownAlign: oneFrom(GRID_COUNTDOWN_ALIGN_OPTIONS),
    showScore: flag,
    slotLayout: oneFrom(GRID_SLOT_LAYOUTS),
    highlightTop: flag,
    cellBg: oneFrom(GRID_CELL_BGS),
    fxColor: oneFrom(GRID_FX_COLOR_OPTIONS),
    top1Style: oneFrom(GRID_TOP1_STYLE_OPTIONS),
    carouselSec: whole(3, 30),
  }),
  'grid.setSlots': fc.record({
    slots: fc.uniqueArray(
      fc.record(
        {
          slotId: oneFrom(['s1', 's2', 's3', 's4', 's5', 's6', 's7']),
          page: fc.constant('A'),
          type: oneFrom(['member', 'stunt']),
          name: text,
          giftId,
          ...rosterLink,
          text,
          flipped: flag,
        },
        { requiredKeys: ['slotId', 'page', 'type', 'name', 'giftId'] },
      ),
      { selector: ({ slotId }) => slotId, maxLength: 7 },
    ),
  }),
  'grid.reorderSlots': fc.record({
    slotIds: fc.shuffledSubarray(['s1', 's2', 's3', 's4', 's5', 's6', 's7']),
  }),
  'solo.config': some({
    passThreshold: whole(0, 900),
    durationMs: whole(1000, 9000),
    style: oneFrom(['stage', 'mood']),
    levels: fc.array(fc.record({ at: whole(0, 99), label: text }), { minLength: 1, maxLength: 3 }),
    freeTiers: fc.array(whole(1, 99), { maxLength: 3 }),
    fever: some({ enabled: flag, minDurationMs: whole(1, 99) }),
    targetMode: oneFrom(SOLO_TARGET_MODES),
    skin: oneFrom(SOLO_SKIN_IDS),
    judge: flag,
    goalText: text,
    countdownClock: flag,
    celebrateStyle: oneFrom(SOLO_CELEBRATE_STYLES),
    identityDisplay: some({ showName: flag, showAvatar: flag }),
  }),
  'solo.setQueue': fc.record({ members: people() }),
  'monopoly.setSeats': fc.record({
    sides: fc.subarray([...PK_SIDE_LETTERS]),
    names: fc.dictionary(oneFrom(PK_SIDE_LETTERS), text),
  }),
  'monopoly.config': some({
    basePriceDiamonds: whole(1, 99),
    acquisitionPriceMultiplier: whole(1, 9),
    zoneMultipliers: fc.array(whole(1, 9), { maxLength: 4 }),
    ransomBaseDiamonds: whole(1, 99),
    chanceCards: fc.array(
      fc.record({
        id: text,
        text,
        action: oneFrom(MONOPOLY_CHANCE_ACTIONS),
        steps: whole(-3, 3),
        weight: whole(1, 9),
      }),
      { maxLength: 3 },
    ),
  }),
  'monopoly.setStyle': fc.record({ style: oneFrom(MONOPOLY_STYLE_IDS) }),
  'monopoly.setPlaceSet': fc.record({ placeSet: oneFrom(MONOPOLY_PLACE_SETS) }),
  'monopoly.setDiceStyle': fc.record({ diceStyle: oneFrom(MONOPOLY_DICE_STYLE_IDS) }),
  'teams.setAssignMode': fc.record({ mode: oneFrom(TEAMS_ASSIGN_MODES) }),
  'teams.setMembers': fc.record({
    side: oneFrom(['A', 'B', 'C']),
    members: fc.array(
      fc.record({ handle: oneFrom(['@Ann', 'bo', 'cy']), nickname: oneFrom(['Ann', null]) }),
      {
        maxLength: 2,
      },
    ),
  }),
  'votes.configure': some({
    enabled: flag,
    join: some({
      mode: oneFrom(VOTE_JOIN_MODES),
      keywords: fc.dictionary(oneFrom(PK_SIDE_LETTERS), text),
      gridCommentEnabled: flag,
      sideJoin: oneFrom(PK_SIDE_JOIN_MODES),
    }),
    comment: some({ mode: oneFrom(VOTE_COMMENT_MODES), keywords: text, ...rate }),
    like: some(rate),
  }),
  'widget.setStyle': oneFrom(WIDGET_STYLE_KEYS).chain((widget) =>
    fc.record({ widget: fc.constant(widget), style: oneFrom<string>(WIDGET_STYLE_OPTIONS[widget]) }),
  ),
  // The show goes on meanwhile.
  'pk.start': fc.record({ durationMs: whole(1000, 9000) }),
  'gauntlet.start': fc.record({ durationMs: whole(1000, 9000) }),
  'gauntlet.skipChallenger': fc.constant({}),
  'solo.start': fc.record({ durationMs: whole(1000, 9000) }),
  'grid.start': fc.constant({}),
  'monopoly.start': fc.constant({}),
};

export const panelCommands: Arbitrary<CommandPayload> = fc.oneof(
  ...Object.entries(COMMANDS).map(([cmd, fields]) => fields.map((own) => ({ cmd, ...own }))),
);

const gift: Arbitrary<ViewerEvent> = fc.record({
  kind: fc.constant('gift'),
  viewer: fc.constant({ id: 'v1', handle: 'vi', nickname: 'Vi' }),
  giftId: oneFrom(['5655', '5269']),
  count: whole(1, 9),
});

const event = fc.oneof(
  { weight: 12, arbitrary: panelCommands },
  { weight: 1, arbitrary: gift },
  { weight: 1, arbitrary: fc.record({ passMs: whole(0, 12_000) }) },
);

/** A game's own panel is there only while the game is loaded. */
const PANEL_GAMES: Readonly<Record<string, GameId>> = {
  gauntlet: GAUNTLET_GAME,
  grid: 'cheer_grid',
  solo: 'solo_spotlight',
  monopoly: 'monopoly_board',
  teams: TEAMS_GAME,
};

export function isOffered({ cmd, join }: CommandPayload, activeGame: string): boolean {
  const isGridSwitch = isRecord(join) && Object.hasOwn(join, 'gridCommentEnabled');
  const game = ownValue(PANEL_GAMES, isGridSwitch ? 'grid' : cmd.split('.')[0]);
  return game === undefined || game === activeGame;
}

export interface History {
  game: string;
  events: readonly (CommandPayload | ViewerEvent | { passMs: number })[];
}

export const histories: Arbitrary<History> = fc.record({
  game: oneFrom(GAME_IDS),
  events: fc.array(event, { minLength: 5, maxLength: 60, size: 'max' }),
});

export function roomAfter({ game, events }: History): RoomState {
  let now = 1_700_000_000_000;
  const room = new Room({ key: 'r1', now: () => now, random: () => 0.5 });
  room.carryOut({ cmd: 'game.load', game });
  for (const each of events) {
    if ('cmd' in each) {
      if (isOffered(each, room.state.activeGame)) room.carryOut(each);
    } else if ('kind' in each) room.experience(each);
    else {
      now += each.passMs;
      room.advance();
    }
  }
  return room.state;
}
