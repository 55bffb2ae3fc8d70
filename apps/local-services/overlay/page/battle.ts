import {
  findCatalogGift,
  formatCountdown,
  GAUNTLET_GAME,
  gauntletBoardDisplayOf,
  gauntletIdentityDisplayOf,
  identityDisplayOf,
  type PkDivider,
  pkBarColorsOf,
  pkDividerOf,
  pkRecordDisplayOf,
  pkScoreDisplayOf,
  type RoomState,
  settlementShowsZero,
  supportsPkOfficialMatch,
} from '@kelvo/protocol';
import { colourAt } from '../../room/colours';
import { leaderOf, targetsOf } from '../../room/scoring';

export interface BattleSide {
  key: string;
  name: string;
  score: string;
  /** Width of its part of the bar, 0 to 1. */
  share: number;
  colour: string;
  avatar: string | null;
  /** The picture of the gift that counts for it. */
  sticker: string | null;
  /** Wins or win streak. */
  record: string;
  isLeading: boolean;
  /** Power-ups in effect on it. */
  powerups: string[];
}

export interface Battle {
  /** TikTok's own match. */
  isOfficial: boolean;
  clock: string;
  round: string;
  sides: BattleSide[];
  winner: string | null;
  divider: PkDivider;
  /** The colour behind all of it. */
  backplate: string | undefined;
  /** The picture of its style. */
  look: string;
  /** Where the hosts stand: "below" the bar, above it, on pills, or beside a board that they push. */
  layout: string;
  /** How fast light runs over the bar; 0 for a still one. */
  paceMs: number;
}

const PACES_MS = { flow: 1600, clash: 700, burst: 1000, aura: 2600, combo: 450, none: 0 } as const;

/** The score bar of a PK, a team game or the gauntlet, with what its settings show and hide. */
export function battleOf(room: RoomState, now: number): Battle {
  const { pk } = room;
  const isArena = room.activeGame === GAUNTLET_GAME;
  const display = pkScoreDisplayOf(pk.scoreDisplay);
  const board = gauntletBoardDisplayOf(room.gauntlet?.boardDisplay);
  const shows = isArena ? gauntletIdentityDisplayOf(room.gauntlet) : identityDisplayOf(pk.identityDisplay);
  const look = isArena ? board : display;
  const colours = pkBarColorsOf(look.barColors);
  const isMarked = look.showLeaderGlow;
  const showsClock = isArena ? board.showCountdown : !display.hideCountdown;
  const targets = targetsOf(room);
  const leader = leaderOf(pk.scores);
  const total = pk.scores.reduce((sum, row) => sum + row.score, 0);
  const recordDisplay = pkRecordDisplayOf(pk.recordDisplay);
  return {
    isOfficial: supportsPkOfficialMatch(room.activeGame) && pk.playMode === 'official',
    clock: showsClock ? clockOf(room, now) : '',
    round: look.showRound && pk.roundNo ? `R${pk.roundNo}` : '',
    sides: pk.scores.map((row, index): BattleSide => {
      const target = targets.find((each) => each.key === row.side);
      const profile = room.hostProfiles?.profiles.find((each) => each.slot === row.side);
      const record = pk.records?.find((each) => each.side === row.side);
      const isHidden = pk.powerups.active.some(
        (each) => each.kind === 'mist' && each.side === row.side && each.endsAt > now,
      );
      return {
        key: row.side,
        name: shows.showName ? (target?.label ?? row.label ?? row.side) : '',
        score: !shows.showScore ? '' : isHidden ? '???' : String(row.score),
        share: total === 0 ? 1 / pk.scores.length : row.score / total,
        colour: colours.seats[index] ?? colourAt(index),
        avatar: shows.showAvatar ? (profile?.avatarUrl ?? row.avatarUrl ?? null) : null,
        sticker: shows.showSticker
          ? (findCatalogGift(room.giftCatalog?.items, target?.giftIds[0])?.icon ?? null)
          : null,
        record:
          recordDisplay === 'none' || !record
            ? ''
            : `${record[recordDisplay]} ${recordDisplay === 'wins' ? 'W' : '🔥'}`,
        isLeading: isMarked && row === leader,
        powerups: pk.powerups.active
          .filter((each) => each.targetSide === row.side && each.endsAt > now)
          .map((each) => each.kind),
      };
    }),
    winner: pk.phase === 'ended' ? (targets.find((each) => each.key === pk.winner)?.label ?? '—') : null,
    divider: pkDividerOf(pk.divider),
    backplate: look.blackBackground ? '#000' : look.showBackplate ? '#ffffff33' : undefined,
    look: isArena
      ? `gauntlet/gauntlet_${room.widgetStyles?.gauntlet ?? 'classic'}`
      : `pk/pk_${room.widgetStyles?.pk ?? 'classic'}`,
    layout: look.identityLayout,
    paceMs: PACES_MS[look.barMotion.split('_')[0] as keyof typeof PACES_MS],
  };
}

function clockOf({ pk }: RoomState, now: number): string {
  if (settlementShowsZero(pk.phase, pk.endsAt, now)) return formatCountdown(0);
  if (pk.phase === 'settling') return '…';
  const { pausedRemainingMs } = pk as { pausedRemainingMs?: number | null };
  if (pk.phase === 'paused') return `‖ ${formatCountdown(pausedRemainingMs ?? 0)}`;
  return pk.phase === 'running' && pk.endsAt !== null ? formatCountdown(pk.endsAt - now) : '';
}
