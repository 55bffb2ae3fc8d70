import {
  type BlindBoxSlot,
  type DrawToolId,
  GAUNTLET_GAME,
  type GauntletSeatPosition,
  type GiftBindings,
  gauntletSeats,
  isPkDuelGame,
  type OtherGame,
  ownValue,
  type PkScore,
  type PkSide,
  type RoomState,
  supportsPkOfficialMatch,
  TEAMS_GAME,
} from '@kelvo/protocol';
import type { InteractToolId } from '../../catalogue/interactTools';
import type { MessageCatalogue } from '../../locales';
import { configIssueCopy } from '../texts';
import { pkDefaultNameSides } from './pkDefaultNames';

/** What keeps a game or tool from starting, and one thing that only deserves a warning: `pkDefaultHostNames`. */
export type ConfigIssue = Exclude<
  keyof MessageCatalogue['configIssues'],
  'banner' | 'notReadyHome' | 'goToConfig' | 'duplicateGift' | 'pkDefaultHostNamesBanner' | 'labelSep'
>;

export function configIssueText(issue: ConfigIssue): string {
  return configIssueCopy()[issue];
}

/** What starts a play or signs viewers up. */
export interface Trigger {
  triggerMode?: string;
  triggerGifts?: readonly unknown[];
}

export function triggerIssue(trigger: Trigger | null | undefined): ConfigIssue | undefined {
  const isMissing = trigger?.triggerMode === 'gift' && !trigger.triggerGifts?.length;
  return isMissing ? 'triggerGiftMissing' : undefined;
}

// ---------------------------------------------------------------- scoring games

interface Fighter {
  name: string;
  giftId?: unknown;
}

interface GauntletSetup extends Partial<Record<GauntletSeatPosition, Fighter | null>> {
  playerCount?: number | undefined;
  queue: readonly Fighter[];
}

/** What of a room decides whether its scoring game can start. */
export interface ScoringSetup {
  pk: { playMode: string; scores: readonly Pick<PkScore, 'side' | 'label'>[] };
  /** The side that each gift scores for. */
  giftBindings?: Readonly<Record<string, unknown>> | null | undefined;
  gauntlet?: GauntletSetup | null;
  solo?: { current?: unknown; queue?: readonly unknown[] } | null;
  monopoly?: { seats: readonly unknown[] } | null;
  hostLibrary?: { entries?: readonly { handle?: unknown }[] } | null;
  grid?: { slots?: readonly { type: unknown; giftId: unknown }[] } | null;
}

/** What keeps a scoring game from starting. Only the song requests look at `songRound`, the streamer's draft. */
export function scoringConfigIssue(
  gameId: string,
  setup: ScoringSetup,
  songRound?: Trigger,
): ConfigIssue | undefined {
  if (isPkDuelGame(gameId)) return pkIssue(gameId, setup);
  return ownValue(GAME_ISSUES, gameId)?.(setup, songRound);
}

const GAME_ISSUES: Readonly<
  Record<OtherGame, (setup: ScoringSetup, songRound?: Trigger) => ConfigIssue | undefined>
> = {
  [TEAMS_GAME]: () => undefined,
  [GAUNTLET_GAME]: ({ gauntlet }) => gauntletIssue(gauntlet),
  cheer_grid({ grid }) {
    const members = grid?.slots?.filter(({ type }) => type === 'member') ?? [];
    if (members.length === 0) return 'gridNoMembers';
    return members.every(({ giftId }) => giftId) ? undefined : 'gridMissingGift';
  },
  solo_spotlight: ({ solo }) => (solo?.current || solo?.queue?.length ? undefined : 'soloQueueEmpty'),
  monopoly_board: (setup) => (hasMonopolyPlayers(setup) ? undefined : 'monopolySeats'),
  ride_song_request: (_setup, songRound) => triggerIssue(songRound),
};

/** The hosts of the roster sit down by themselves, a moment after the game has come. */
function hasMonopolyPlayers({ monopoly, hostLibrary }: ScoringSetup): boolean {
  const hosts = hostLibrary?.entries?.filter(({ handle }) => handle) ?? [];
  return Math.max(monopoly?.seats?.length ?? 0, hosts.length) >= 2;
}

/** TikTok's own match needs neither gifts nor names from the streamer. */
function isOfficialMatch(gameId: string, { pk }: ScoringSetup): boolean {
  return supportsPkOfficialMatch(gameId) && pk.playMode === 'official';
}

function pkIssue(gameId: string, setup: ScoringSetup): ConfigIssue | undefined {
  if (isOfficialMatch(gameId, setup)) return undefined;
  const boundSides = Object.values(setup.giftBindings ?? {});
  const isReady = setup.pk.scores.every(
    ({ side }) => boundSides.filter((bound) => bound === side).length === 1,
  );
  return isReady ? undefined : 'pkMissingGift';
}

function gauntletIssue(gauntlet: ScoringSetup['gauntlet']): ConfigIssue | undefined {
  if (!gauntlet || seatsInPlay(gauntlet).some((fighter) => !fighter)) return 'gauntletEmptySeat';
  return fightersWithoutGift(gauntlet).length > 0 ? 'gauntletMissingGift' : undefined;
}

function seatsInPlay(gauntlet: GauntletSetup): (Fighter | null | undefined)[] {
  return gauntletSeats(gauntlet).map((position) => gauntlet[position]);
}

function fightersWithoutGift(gauntlet: GauntletSetup): Fighter[] {
  const fighters = [...seatsInPlay(gauntlet), ...(gauntlet.queue ?? [])];
  return fighters.filter((fighter) => fighter != null).filter(({ giftId }) => !giftId);
}

/** The sides of a PK duel whose names say nothing to viewers. */
export function pkNamelessSides(gameId: string, state: RoomState): PkSide[] {
  if (!isPkDuelGame(gameId) || isOfficialMatch(gameId, state)) return [];
  return pkDefaultNameSides(state.pk.scores, state.hostProfiles?.profiles ?? []);
}

/** What deserves a word before the start without keeping a scoring game from it. */
export function scoringConfigWarning(gameId: string, state: RoomState): ConfigIssue | undefined {
  return pkNamelessSides(gameId, state).length > 0 ? 'pkDefaultHostNames' : undefined;
}

/** The gifts that a PK card starts with: those in force, and those that the room put aside. */
export function pkCardBindings({ giftBindings, giftBindingsParked }: RoomState): GiftBindings | undefined {
  return giftBindings || giftBindingsParked ? { ...giftBindingsParked, ...giftBindings } : undefined;
}

// ---------------------------------------------------------------- interact tools

/** What keeps an interact tool from starting; nothing for one that this console does not know. */
export function interactConfigIssue(tool: string, state: RoomState): ConfigIssue | undefined {
  return ownValue(TOOL_ISSUES, tool)?.(state);
}

type ToolIssue = (state: RoomState) => ConfigIssue | undefined;

const lacksPrizes =
  (tool: DrawToolId): ToolIssue =>
  ({ drawTools }) =>
    drawTools?.[tool]?.sectors?.length ? undefined : 'noPrizes';

const lacksTrigger =
  (tool: 'slotMachine' | 'fishing' | 'pinball' | 'clawMachine' | 'gacha' | 'bingo'): ToolIssue =>
  (state) =>
    triggerIssue(state[tool]);

/** Null for a tool that can always start. */
const TOOL_ISSUES: Readonly<Record<InteractToolId, ToolIssue | null>> = {
  wheel: lacksPrizes('wheel'),
  dice: null,
  cards: lacksPrizes('cards'),
  omikuji: lacksPrizes('omikuji'),
  garapon: lacksPrizes('garapon'),
  poll: null,
  luckyFans: null,
  slotMachine: lacksTrigger('slotMachine'),
  fishing: lacksTrigger('fishing'),
  pinball: lacksTrigger('pinball'),
  clawMachine: lacksTrigger('clawMachine'),
  gacha: lacksTrigger('gacha'),
  bingo: lacksTrigger('bingo'),
  divination: null,
  blindBox({ blindBox }) {
    const boxes = blindBox?.boxes ?? [];
    if (missingBoxes(boxes).length > 0) return 'blindBoxMissingGift';
    return duplicateBoxes(boxes).length > 0 ? 'blindBoxDuplicateGift' : undefined;
  },
  giftCounter: ({ giftCounter }) =>
    !giftCounter || giftCounter.items?.length ? undefined : 'giftCounterNoItems',
  timer: ({ timer }) => (timer?.items?.length ? undefined : 'noTimer'),
  fountain: null,
  audienceBadge: null,
  fansBubble: null,
  vipEntrance: null,
  textBanner: null,
  soundLibrary: null,
  profileBorder: null,
  warmup: null,
  topLikers: null,
  roundRank: null,
  memberBoard: null,
  mergeRank: null,
  showFx: null,
};

type BoxGift = Pick<BlindBoxSlot, 'giftId'>;

/** The numbers, from 1, of the boxes without a gift. */
export function missingBoxes(boxes: readonly BoxGift[]): number[] {
  return numbersOf(boxes, ({ giftId }) => !giftId);
}

/** The numbers, from 1, of the boxes whose gift is in another box too. */
export function duplicateBoxes(boxes: readonly BoxGift[]): number[] {
  return numbersOf(
    boxes,
    (box) => Boolean(box.giftId) && boxes.some((other) => other !== box && other.giftId === box.giftId),
  );
}

function numbersOf(boxes: readonly BoxGift[], isMeant: (box: BoxGift) => boolean): number[] {
  return boxes.flatMap((box, index) => (isMeant(box) ? [index + 1] : []));
}
