import { type AudienceBadgeState, emptyAudienceBadge } from '../audience/audienceBadge';
import { type BlindBoxState, emptyBlindBox } from '../audience/blindBox';
import { emptyFansBubble, type FansBubbleState } from '../audience/fansBubble';
import { emptyFountain, type FountainState } from '../audience/fountain';
import { DEFAULT_MEMBER_BOARD_STYLE, type MemberBoardState } from '../audience/memberBoard';
import { emptyMergeRank, type MergeRankState } from '../audience/mergeRank';
import type { RankBoardState } from '../audience/rankBoards';
import type { HostRankGap, SessionRankState } from '../audience/sessionRank';
import { emptyVipEntrance, type VipEntranceState } from '../audience/vipEntrance';
import type { WarmupState, WarmupTrackState } from '../audience/warmupGoals';
import type { ProfileBorderState } from '../borders/profileBorder';
import { PK_CARD_GAME } from '../games/games';
import type { GauntletState } from '../games/gauntlet';
import type { GridState } from '../games/grid';
import type { MonopolyState } from '../games/monopoly';
import type { SoloState } from '../games/solo';
import type { SongRequestState } from '../games/songRequest';
import type { AttributionReassignState } from '../gifts/attribution';
import { emptyGiftCounter, type GiftCounterState } from '../gifts/giftCounter';
import type { ConsoleGiftLedger } from '../gifts/giftLedger';
import type { GiftCatalogState } from '../gifts/gifts';
import type { CustomTextEntry } from '../looks/customText';
import {
  DEFAULT_OVERLAY_FONT,
  defaultSoundState,
  type OverlayFontId,
  type SoundState,
} from '../looks/overlayOutput';
import { emptyTextBanner, type TextBannerState } from '../looks/textBanner';
import { emptyWidgetStyles, type WidgetStyles } from '../looks/widgetStyles';
import { type BingoState, emptyBingo } from '../machines/bingo';
import { type ClawMachineState, emptyClawMachine } from '../machines/clawMachine';
import { emptyFishing, type FishingState } from '../machines/fishing';
import { emptyGacha, type GachaState } from '../machines/gacha';
import { DEFAULT_SLOT_MACHINE_TRIGGER_MODE } from '../machines/machineGames';
import { emptyPinball, type PinballState } from '../machines/pinball';
import { emptySlotMachine, type SlotMachineState } from '../machines/slotMachine';
import { LAGGING_SCENE_CONFIG_DEFAULT, type LaggingSceneConfig } from '../pk/laggingScenes';
import { FREEZE_TOP_PERCENT_DEFAULT } from '../pk/officialMatch';
import { emptyPkPowerups } from '../pk/pkPowerups';
import { type GiftBindings, PK_EFFECT_THRESHOLDS_DEFAULT, type PkState } from '../pk/pkState';
import type { TeamsState } from '../pk/teams';
import type { InteractionVotesState } from '../pk/votes';
import { type DrawToolsState, emptyDrawTools } from '../tools/drawTools';
import type { LuckyFansState } from '../tools/luckyFans';
import type { PollState } from '../tools/poll';
import { defaultTimers, type TimerState } from '../tools/timers';
import type { HostLibraryState, HostProfilesState } from './hosts';
import type { LanguageCode } from './languages';
import { SETTLEMENT_GRACE_DEFAULT_MS } from './settlementGrace';
import type { JsonRecord } from './values';

export type RoomSource = 'disconnected' | 'connecting' | 'connected' | 'reconnecting' | 'error';

/** The room's link to a TikTok LIVE room. */
export interface RoomConnection {
  /** The room key. */
  room: string;
  source: RoomSource;
  /** Why the source is as it is: "user_offline", "user_not_found", "live_ended", "orphan_wait" and others. */
  errorCode?: string | null;
  /** The TikTok LIVE room, and the account that shows it; null until linked. */
  roomId: string | null;
  sinceMs: number | null;
  nickname: string | null;
  avatarUrl: string | null;
}

export interface DivinationReading {
  viewer: { name: string };
  host: { name: string };
  score: number;
}

export interface DivinationState {
  /** The reading on screen. */
  current: DivinationReading | null;
  /** The lowest score drawn, 41 to 90; 40 or missing for any. */
  minScore?: number;
  nameMode?: string;
}

/** Which interactions the overlay feed shows. */
export interface InteractionFeedState {
  enabled: boolean;
  like: boolean;
  follow: boolean;
  comment: boolean;
}

export interface SoundLibraryState {
  customSounds: JsonRecord[];
}

export interface FxState {
  /** Read through `freezeTopPercentOf`. */
  freezeTopPercent: number | null;
  laggingScene: LaggingSceneConfig;
  /** The lagging effect on screen. */
  lagging: JsonRecord | null;
  laggingSeats: JsonRecord[];
}

/** The members of the TikTok stage. */
export interface StageMembersState {
  hostUserId: string | null;
  members: JsonRecord[];
  updatedAt: number | null;
  slotCount: number;
  overCapacity: boolean;
  overflow: JsonRecord[];
}

/**
 * Every root of a room's state, complete as a fresh room has it. Times are milliseconds since the epoch on the room
 * server's clock.
 */
export interface CompleteRoomState {
  /** Language of the overlay's texts. */
  overlayLocale: LanguageCode;
  /** The scoring game loaded; normally a `GameId`, but a room may hold one that this console does not know. */
  activeGame: string;
  connection: RoomConnection;
  pk: PkState;
  memberBoard: MemberBoardState;
  songRequest: SongRequestState;
  teams: TeamsState;
  drawTools: DrawToolsState;
  luckyFans: LuckyFansState;
  divination: DivinationState;
  blindBox: BlindBoxState;
  giftCounter: GiftCounterState;
  timer: TimerState;
  mergeRank: MergeRankState;
  slotMachine: SlotMachineState;
  fishing: FishingState;
  clawMachine: ClawMachineState;
  gacha: GachaState;
  bingo: BingoState;
  pinball: PinballState;

  // Null until the room server loads the game or setting.
  gauntlet: GauntletState | null;
  monopoly: MonopolyState | null;
  grid: GridState | null;
  interactionVotes: InteractionVotesState | null;
  solo: SoloState | null;
  poll: PollState | null;

  sessionRank: SessionRankState;
  hostRankGaps: HostRankGap[];
  roundRank: RankBoardState;
  topLikers: RankBoardState;
  profileBorder: ProfileBorderState;
  hostProfiles: HostProfilesState;
  hostLibrary: HostLibraryState;
  warmup: WarmupState;
  interactionFeed: InteractionFeedState;
  fountain: FountainState;
  audienceBadge: AudienceBadgeState;
  fansBubble: FansBubbleState;
  textBanner: TextBannerState;
  vipEntrance: VipEntranceState;
  soundLibrary: SoundLibraryState;
  giftBindings: GiftBindings | null;
  /** Bindings put aside by the room server; where both name a gift, `giftBindings` holds. */
  giftBindingsParked: GiftBindings | null;
  giftCatalog: GiftCatalogState;
  giftScoreWeights: Record<string, number>;
  fx: FxState;
  stageMembers: StageMembersState;
  customText: CustomTextEntry[];
  /** Keys of the overlay blocks that are switched off. */
  hiddenBlocks: string[];
  widgetStyles: WidgetStyles;
  overlayFont: OverlayFontId;
  sound: SoundState;
  /** Read through `settlementGraceMsOf`. */
  settlementGraceMs: number;
  attributionReassign: AttributionReassignState;
}

type CoreRoot = 'activeGame' | 'pk' | 'connection';

/**
 * The room's state as the room server sends it and the console mirrors it. Only the core roots are certain: a server
 * of another version may know fewer of the others.
 */
export interface RoomState
  extends Pick<CompleteRoomState, CoreRoot>,
    Partial<Omit<CompleteRoomState, CoreRoot>> {
  /** The gift projection of a snapshot, unchecked: `isConsoleGiftLedger` tells whether it may be used. */
  consoleGiftLedger?: ConsoleGiftLedger | null;
  /** True while a fresh room accepts remembered settings; missing from a server that takes none. */
  settingsRestorable?: boolean;
  /** A loaded board that waits to be continued. */
  boardHistoryPendingId?: string | null;
}

/** The state of a room before its server has said anything. No two results share a list or record. */
export function emptyRoomState(room: string): CompleteRoomState {
  return {
    overlayLocale: 'zh-TW',
    activeGame: PK_CARD_GAME,
    connection: {
      room,
      source: 'disconnected',
      roomId: null,
      sinceMs: null,
      nickname: null,
      avatarUrl: null,
    },
    pk: emptyPk(),
    memberBoard: {
      title: '團員榜單',
      members: [],
      currentMemberId: null,
      roundActive: false,
      style: DEFAULT_MEMBER_BOARD_STYLE,
    },
    songRequest: emptySongRequest(),
    teams: { affectsPk: false, teams: [] },
    drawTools: emptyDrawTools(),
    luckyFans: emptyLuckyFans(),
    divination: { current: null },
    blindBox: emptyBlindBox(),
    giftCounter: emptyGiftCounter(),
    timer: defaultTimers(),
    mergeRank: emptyMergeRank(),
    slotMachine: emptySlotMachine(),
    fishing: emptyFishing(),
    clawMachine: emptyClawMachine(),
    gacha: emptyGacha(),
    bingo: emptyBingo(),
    pinball: emptyPinball(),
    gauntlet: null,
    monopoly: null,
    grid: null,
    interactionVotes: null,
    solo: null,
    poll: null,
    sessionRank: { complete: true, topN: 50, hostKey: null, hosts: [], entries: [], detail: null },
    hostRankGaps: [],
    roundRank: { ...emptyRankBoard(), roundActive: false },
    topLikers: emptyRankBoard(),
    profileBorder: { slots: [] },
    hostProfiles: { profiles: [] },
    hostLibrary: { entries: [], preview: null, candidates: [] },
    warmup: { comment: idleWarmupTrack(), like: idleWarmupTrack() },
    interactionFeed: { enabled: false, like: false, follow: false, comment: false },
    fountain: emptyFountain(),
    audienceBadge: emptyAudienceBadge(),
    fansBubble: emptyFansBubble(),
    textBanner: emptyTextBanner(),
    vipEntrance: emptyVipEntrance(),
    soundLibrary: { customSounds: [] },
    giftBindings: null,
    giftBindingsParked: null,
    giftCatalog: { items: [], loaded: false, lastFetchedAt: null },
    giftScoreWeights: {},
    fx: {
      freezeTopPercent: null,
      laggingScene: defaultLaggingScene(),
      lagging: null,
      laggingSeats: [],
    },
    stageMembers: {
      hostUserId: null,
      members: [],
      updatedAt: null,
      slotCount: 0,
      overCapacity: false,
      overflow: [],
    },
    customText: [],
    hiddenBlocks: [],
    widgetStyles: emptyWidgetStyles(),
    overlayFont: DEFAULT_OVERLAY_FONT,
    sound: defaultSoundState(),
    settlementGraceMs: SETTLEMENT_GRACE_DEFAULT_MS,
    attributionReassign: { entries: [], lastError: null },
  };
}

function emptyPk(): PkState {
  return {
    phase: 'idle',
    endsAt: null,
    settlesAt: null,
    scores: [
      { side: 'A', score: 0, label: 'A 隊' },
      { side: 'B', score: 0, label: 'B 隊' },
    ],
    winner: null,
    clutch: false,
    playMode: 'sticker',
    powerups: emptyPkPowerups(),
  };
}

function emptySongRequest(): SongRequestState {
  return {
    nowPlaying: null,
    queue: [],
    round: {
      status: 'idle',
      thresholdDiamonds: 100,
      winnerCount: 3,
      selection: 'rank',
      triggerMode: DEFAULT_SLOT_MACHINE_TRIGGER_MODE,
      triggerGifts: [],
      endsAt: null,
      entries: [],
      winners: [],
    },
  };
}

function emptyLuckyFans(): LuckyFansState {
  return {
    revealMode: 'auto',
    excludedNames: null,
    guaranteedNames: [],
    drawPhase: 'idle',
    endsAt: null,
    entries: [],
    winnerCount: 1,
    lastWinners: null,
    lastDrawnAt: null,
    status: 'idle',
    reverse: false,
    history: [],
  };
}

function emptyRankBoard(): RankBoardState {
  return { entries: [], topN: 5, title: null, showNickname: true, showCount: true, showAvatar: true };
}

function idleWarmupTrack(): WarmupTrackState {
  return { count: 0, phase: 'idle', endsAt: null, target: null };
}

function defaultLaggingScene(): LaggingSceneConfig {
  const { levels, ...scene } = LAGGING_SCENE_CONFIG_DEFAULT;
  return { ...scene, levels: levels.map((level) => ({ ...level })) };
}

/**
 * A room that has a value for every setting that a panel shows. A card says nothing of what its room lacks, and would show that
 * of the card before it.
 */
export function fullRoomState(key: string): CompleteRoomState {
  const room = emptyRoomState(key);
  return {
    ...room,
    pk: { ...room.pk, effectThresholds: PK_EFFECT_THRESHOLDS_DEFAULT },
    fx: { ...room.fx, freezeTopPercent: FREEZE_TOP_PERCENT_DEFAULT },
  };
}
