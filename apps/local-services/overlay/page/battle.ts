import {
  findCatalogGift,
  formatCountdown,
  freezeTopPercentOf,
  GAUNTLET_GAME,
  gauntletBoardDisplayOf,
  gauntletIdentityDisplayOf,
  gauntletLineup,
  identityDisplayOf,
  isOneOf,
  type LaggingSceneId,
  laggingBehindOf,
  PK_ART_IDENTITY_LAYOUT_STYLES,
  type PkDivider,
  type PkScore,
  pkArtIdentityLayoutOf,
  pkBarColorsOf,
  pkDividerOf,
  pkPushSkinOf,
  pkRecordDisplayOf,
  pkScoreDisplayOf,
  pkSideJoinOf,
  type RoomState,
  settlementShowsZero,
  supportsPkOfficialMatch,
  supportsSideJoin,
} from '@kelvo/protocol';
import { colourAt } from '../../room/colours';
import { leaderOf } from '../../room/scoring';
import { targetsOf } from '../../room/targets';
import { sideName } from './drawing';
import { type Look, lookOf } from './looks';

export interface BattleSide {
  /** Above the name: what the seat is called in the gauntlet. */
  title: string;
  name: string;
  score: string;
  /** Width of its part of the bar, 0 to 1. */
  share: number;
  colour: string;
  avatar: string | null;
  /** On the avatar: what viewers write to join it. */
  sign: string;
  /** The picture of the gift that counts for it. */
  sticker: string | null;
  /** Wins or win streak. */
  record: string;
  /** Who has given most for it. */
  giver: string;
  isLeading: boolean;
  /** Power-ups in effect on it. */
  powerups: string[];
  /** What covers it because it has fallen far behind. */
  scene: LaggingSceneId | undefined;
}

export interface Battle {
  /** TikTok's own match. */
  isOfficial: boolean;
  clock: string;
  round: string;
  sides: BattleSide[];
  winner: string | null;
  divider: PkDivider;
  /** Where the scenes begin, in percent of the height. */
  scenesTop: number;
  /** The colour behind all of it. */
  backplate: string | undefined;
  look: Look;
  /** The picture of the board that the hosts push. */
  pushBoard: string | undefined;
  /** Where the hosts stand: "below" the bar, above it, on pills, at its ends, or beside a board that they push. */
  layout: string;
  /** How fast light runs over the bar; 0 for a still one. */
  paceMs: number;
}

const PACES_MS = { flow: 1600, clash: 700, burst: 1000, aura: 2600, combo: 450, none: 0 } as const;
const SCENES_TOP = 22;

/** What viewers have given in this round: for each side the diamonds of every giver. */
export type Given = ReadonlyMap<string, ReadonlyMap<string, number>>;

/** What the room's gift ledger knows of this round: the page may have missed some of it. */
export function givenIn({ consoleGiftLedger }: RoomState): Map<string, Map<string, number>> {
  const { entries = [], roundStartedAt } = consoleGiftLedger ?? {};
  const given = new Map<string, Map<string, number>>();
  for (const { ts, attributedMemberId, nickname, diamonds } of entries) {
    if (roundStartedAt && ts >= roundStartedAt) credit(given, attributedMemberId, nickname, diamonds);
  }
  return given;
}

export function credit(
  given: Map<string, Map<string, number>>,
  side: string | null | undefined,
  giver: string | null | undefined,
  diamonds: number,
) {
  const givers = given.get(side ?? '') ?? new Map<string, number>();
  given.set(side ?? '', givers.set(giver ?? '', (givers.get(giver ?? '') ?? 0) + diamonds));
}

/** The score bar of a PK, a team game or the gauntlet, with what its settings show and hide. */
export function battleOf(room: RoomState, now: number, given: Given = new Map()): Battle {
  const { pk, fx } = room;
  const display = displayOf(room);
  const { look } = display;
  const isOfficial = supportsPkOfficialMatch(room.activeGame) && pk.playMode === 'official';
  return {
    isOfficial,
    clock: display.showsClock ? clockOf(room, now) : '',
    round: look.showRound && pk.roundNo ? `R${pk.roundNo}` : '',
    sides: pk.scores.map((row, index) => sideOf(room, row, index, display, now, given)),
    winner: winnerOf(room),
    divider: pkDividerOf(pk.divider),
    scenesTop: isOfficial ? freezeTopPercentOf(fx?.freezeTopPercent) : SCENES_TOP,
    backplate: look.blackBackground ? '#000' : look.showBackplate ? '#ffffff33' : undefined,
    look: lookOf(room, display.widget),
    pushBoard: display.layout === 'push' ? `pk/pk_push_${display.pushSkin}` : undefined,
    layout: display.layout,
    paceMs: PACES_MS[look.barMotion.split('_')[0] as keyof typeof PACES_MS],
  };
}

/** Nobody before the round is decided. */
function winnerOf(room: RoomState): string | null {
  const { pk, gauntlet, activeGame } = room;
  if (pk.phase !== 'ended') return null;
  if (activeGame !== GAUNTLET_GAME) {
    const asPlayed = { ...room, hostProfiles: { profiles: lastPlayers(room) } };
    return sideName(targetsOf(asPlayed).find(({ key }) => key === pk.winner)?.label ?? '—');
  }
  // A defender who has lost may still be revived.
  if (gauntlet?.phase !== 'ended') return null;
  // By then the line-up is the next round's, and only the winner has a streak.
  const isDraw = gauntlet.lastRound?.winner === 'draw';
  return gauntletLineup(gauntlet).find(({ winStreak }) => winStreak && !isDraw)?.name ?? '—';
}

/** Who has played the round whose result stands, or plays this one. */
const lastPlayers = ({ pk, hostProfiles }: RoomState) =>
  (pk.phase === 'ended' ? pk.result?.profiles : undefined) ?? hostProfiles?.profiles ?? [];

/** The gauntlet has display settings of its own. */
function displayOf({ activeGame, gauntlet, pk, widgetStyles }: RoomState) {
  if (activeGame === GAUNTLET_GAME) {
    const look = gauntletBoardDisplayOf(gauntlet?.boardDisplay);
    return {
      widget: 'gauntlet',
      look,
      shows: gauntletIdentityDisplayOf(gauntlet),
      showsClock: look.showCountdown,
      showsGivers: look.showGifterAvatar,
      streak: look.showWinStreak ? gauntlet?.defender?.winStreak : undefined,
      titles: [look.defenderTitle, look.challengerTitle],
      layout: look.identityLayout,
    };
  }
  const look = pkScoreDisplayOf(pk.scoreDisplay);
  const isArt = isOneOf(PK_ART_IDENTITY_LAYOUT_STYLES, widgetStyles?.pk);
  const artLayout = pkArtIdentityLayoutOf(look.artIdentityLayout);
  // The bar has two ends.
  const isCrowded = artLayout === 'sides' && pk.scores.length > 2;
  return {
    widget: 'pk',
    look,
    shows: identityDisplayOf(pk.identityDisplay),
    showsClock: !look.hideCountdown,
    showsGivers: look.showTopGifters,
    titles: [],
    layout: isArt && look.identityLayout !== 'push' ? (isCrowded ? 'below' : artLayout) : look.identityLayout,
    pushSkin: pkPushSkinOf(look.pushSkin),
  };
}

function sideOf(
  room: RoomState,
  row: PkScore,
  index: number,
  { look, shows, showsGivers, titles, streak }: ReturnType<typeof displayOf>,
  now: number,
  given: Given,
): BattleSide {
  const { pk } = room;
  const target = targetsOf(room).find(({ key }) => key === row.side);
  const profile = room.hostProfiles?.profiles.find(({ slot }) => slot === row.side);
  const player = lastPlayers(room).find(({ slot }) => slot === row.side);
  const total = totalOf(room);
  const isLeader = row === leaderOf(pk.scores);
  const active = pk.powerups.active.filter(({ endsAt }) => endsAt > now);
  const isMisty = active.some(({ kind, side }) => kind === 'mist' && side === row.side);
  const name = target?.label ?? row.label ?? row.side;
  const { mode, numbers } = pkSideJoinOf(supportsSideJoin(room.activeGame) ? pk.sideJoin : undefined);
  return {
    title: titles[Math.min(index, 1)] ?? '',
    name: shows.showName ? sideName(name) : '',
    score: !shows.showScore ? '' : isMisty ? '???' : String(row.score),
    share: total === 0 ? 1 / pk.scores.length : row.score / total,
    colour: pkBarColorsOf(look.barColors).seats[index] ?? colourAt(index),
    avatar: shows.showAvatar ? (profile?.avatarUrl ?? row.avatarUrl ?? null) : null,
    sign: numbers.find(({ side }) => side === row.side)?.label ?? '',
    sticker:
      shows.showSticker && mode !== 'number'
        ? (findCatalogGift(room.giftCatalog?.items, target?.giftIds[0])?.icon ?? null)
        : null,
    record: index === 0 && streak ? `${streak} 🔥` : recordOf(room, row),
    // Without a score the board is another one than the gifts were for.
    giver: showsGivers && row.score > 0 ? (best(given.get(row.side)) ?? '') : '',
    isLeading: look.showLeaderGlow && isLeader,
    powerups: active.filter(({ targetSide }) => targetSide === row.side).map(({ kind }) => kind),
    scene: isLeader ? undefined : sceneOver(room),
    // Whoever has taken the place for the next round has not earned this result.
    ...(player?.handle !== profile?.handle && { score: '', giver: '', isLeading: false }),
  };
}

function recordOf({ pk }: RoomState, { side }: PkScore): string {
  const shown = pkRecordDisplayOf(pk.recordDisplay);
  const record = pk.records?.find((each) => each.side === side);
  return shown === 'none' || !record ? '' : `${record[shown]} ${shown === 'wins' ? 'W' : '🔥'}`;
}

const best = (givers: ReadonlyMap<string, number> = new Map()) =>
  [...givers].toSorted(([, one], [, other]) => other - one)[0]?.[0];

const totalOf = ({ pk }: RoomState) => pk.scores.reduce((sum, { score }) => sum + score, 0);

/** The room does not tell how long a round has run: only points protect its beginning here. */
function sceneOver(room: RoomState): LaggingSceneId | undefined {
  const { fx, pk } = room;
  const config = fx?.laggingScene;
  if (!config?.enabled || pk.phase !== 'running' || pk.scores.length !== 2) return undefined;
  if (config.protectBy === 'points' && totalOf(room) < config.minTotalPoints) return undefined;
  const [least = 0, most = 0] = pk.scores.map(({ score }) => score).toSorted((a, b) => a - b);
  const behind = most === 0 ? 0 : 100 * (1 - least / most);
  const reached = config.levels.filter(
    (level) => laggingBehindOf(level) > 0 && behind >= laggingBehindOf(level),
  );
  return reached.at(-1)?.scene;
}

function clockOf({ pk }: RoomState, now: number): string {
  if (settlementShowsZero(pk.phase, pk.endsAt, now)) return formatCountdown(0);
  if (pk.phase === 'settling') return '…';
  const { pausedRemainingMs } = pk as { pausedRemainingMs?: number | null };
  if (pk.phase === 'paused') return `‖ ${formatCountdown(pausedRemainingMs ?? 0)}`;
  return pk.phase === 'running' && pk.endsAt !== null ? formatCountdown(pk.endsAt - now) : '';
}
