import {
  GAUNTLET_GAME,
  type MonopolyState,
  type OtherGame,
  ownValue,
  pkSideDisplayName,
  type RoomState,
  type SoloState,
  TEAMS_GAME,
} from '@kelvo/protocol';
import { gridLiveSlotLabel } from '../../../panels/grid/live/leader';
import { slotsOf } from '../../../panels/grid/wall';
import { readableSideLabel } from '../../../store/room/seatNames';
import { sideColor } from '../sideColor';

/** How the hosts of the room's game stand, whatever words the game's own record uses. */

export interface HostRankingRow {
  key: string;
  name: string;
  value: number;
  color?: string | undefined;
  /** Can be put out of the game. */
  memberId?: string | undefined;
  onStage?: boolean;
  eliminated?: boolean;
}

export interface HostRanking {
  /** What the hosts collect: points of a battle, support for a seat, votes, or diamonds as a score. */
  metric: 'points' | 'sponsor' | 'votes' | 'score';
  /** There is no round to show. */
  idle: boolean;
  /** Best first. */
  rows: HostRankingRow[];
}

/** These rank viewers, or nobody. */
const NO_HOST_GAMES = ['ride_song_request', TEAMS_GAME] as const;

export function isPkFamilyGame(game: string): boolean {
  return game === GAUNTLET_GAME || game.startsWith('pk_duel');
}

type RankedGame = Exclude<OtherGame, (typeof NO_HOST_GAMES)[number] | typeof GAUNTLET_GAME>;

const RANKINGS: Readonly<Record<RankedGame, (room: RoomState) => HostRanking>> = {
  monopoly_board({ monopoly }) {
    const rows = monopolyHostRanking(monopoly).map(({ side, name, color, sponsoredDiamonds }) => ({
      key: side,
      name,
      color,
      value: sponsoredDiamonds,
    }));
    return { metric: 'sponsor', idle: !monopoly?.phase || monopoly.phase === 'idle', rows };
  },
  cheer_grid(room) {
    const { grid } = room;
    const cells = slotsOf(room).map((slot, index) => ({ ...slot, name: gridLiveSlotLabel(slot, index) }));
    const members = cells.filter(({ type }) => type === 'member');
    const rows = byValueDesc(
      members.map(({ slotId, name, votes = 0 }) => ({ key: slotId, name, value: votes })),
    );
    const isWithoutRounds = !grid?.phase && !grid?.counting && rows.every(({ value }) => value === 0);
    return { metric: 'votes', idle: !grid || grid.phase === 'idle' || isWithoutRounds, rows };
  },
  solo_spotlight({ solo }) {
    const rows = soloRows(solo);
    return { metric: 'score', idle: rows.length === 0, rows };
  },
};

/** Nothing for a game that ranks no hosts. */
export function hostRankingOf(room: RoomState, roundStartTs: number | null): HostRanking | null {
  if (!isPkFamilyGame(room.activeGame)) return ownValue(RANKINGS, room.activeGame)?.(room) ?? null;
  const rows = pkRows(room);
  const hasBegun = roundStartTs !== null || rows.some(({ value }) => value !== 0);
  return { metric: 'points', idle: !hasBegun, rows };
}

/** Equal values keep their order. */
function byValueDesc(rows: readonly HostRankingRow[]): HostRankingRow[] {
  return rows.toSorted((a, b) => b.value - a.value);
}

function pkRows({ pk: { scores }, hostProfiles }: RoomState): HostRankingRow[] {
  return byValueDesc(
    scores.map(({ side, label, score }) => ({
      key: side,
      name: pkSideDisplayName(hostProfiles?.profiles ?? [], side, readableSideLabel(label) || side),
      value: score,
      color: sideColor(scores, side),
    })),
  );
}

/** Who was on stage, who is, who has got gifts meanwhile, and who waits. */
function soloRows(solo: SoloState | null | undefined): HostRankingRow[] {
  const { hallOfFame = [], current, score = 0, roundCredits = [], queue = [] } = solo ?? {};
  const row = (key: string, { memberId, name }: { memberId?: string; name: string }, value: number) => ({
    key,
    name,
    value,
    memberId,
    eliminated: memberId !== undefined && Boolean(solo?.eliminatedMemberIds?.includes(memberId)),
  });
  const rows: HostRankingRow[] = [
    ...hallOfFame.map((entry, place) =>
      row(`hof-${entry.round ?? place}-${entry.memberId ?? place}`, entry, entry.score),
    ),
    ...(current ? [{ ...row(`now-${current.memberId}`, current, score), onStage: true }] : []),
    ...roundCredits.map((credit) => row(`credit-${credit.memberId}`, credit, credit.score)),
  ];
  const listed = new Set(rows.map(({ memberId }) => memberId));
  const waiting = queue.filter(({ memberId }) => !listed.has(memberId));
  return byValueDesc([...rows, ...waiting.map((member) => row(`queue-${member.memberId}`, member, 0))]);
}

// ---------------------------------------------------------------- the board game

export interface MonopolyLiveSeat {
  side: string;
  name: string;
  color: string;
  sponsoredDiamonds: number;
  tileCount: number;
  /** What the seat has spent on its tiles. */
  dealDiamonds: number;
  laps: number;
  inJail: boolean;
}

type Monopoly = MonopolyState | null | undefined;

export function monopolyLiveSeats(monopoly: Monopoly): MonopolyLiveSeat[] {
  const { seats = [], tiles = [] } = monopoly ?? {};
  return seats.map(({ side, name, color, sponsoredDiamonds = 0, laps, inJail }) => {
    const owned = tiles.filter(({ ownerSide }) => ownerSide === side);
    const dealDiamonds = owned.reduce((sum, tile) => sum + (tile.dealDiamonds ?? 0), 0);
    return { side, name, color, sponsoredDiamonds, tileCount: owned.length, dealDiamonds, laps, inJail };
  });
}

function monopolyHostRanking(monopoly: Monopoly): MonopolyLiveSeat[] {
  return monopolyLiveSeats(monopoly).toSorted((a, b) => b.sponsoredDiamonds - a.sponsoredDiamonds);
}

export function monopolyInProgress(monopoly: Monopoly): boolean {
  return Boolean(monopoly?.phase) && monopoly?.phase !== 'idle' && monopoly?.phase !== 'finished';
}
