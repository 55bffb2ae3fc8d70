import {
  type BaseGame,
  forGame,
  GAUNTLET_GAME,
  type HostRankGap,
  isSameJson,
  mergePatch,
  PK_CARD_GAME,
  type RoomState,
  type RoomStatePatch,
  TEAMS_GAME,
} from '@kelvo/protocol';
import { type ScoreTarget, targetsOf } from './targets';

export type RoundPhase = 'idle' | 'running' | 'ended';

const battlePhase = ({ pk }: RoomState) => pk.phase;

const PHASES: Readonly<Record<BaseGame, (room: RoomState) => string | undefined>> = {
  [PK_CARD_GAME]: battlePhase,
  [TEAMS_GAME]: battlePhase,
  [GAUNTLET_GAME]: battlePhase,
  monopoly_board: ({ monopoly }) => monopoly?.phase,
  cheer_grid: ({ grid }) => grid?.phase,
  solo_spotlight: ({ solo }) => solo?.phase,
  ride_song_request: ({ songRequest }) => songRequest?.round.status,
};

/** Where the round of the room's game stands; a paused or settling one is running. */
export function roundPhaseOf(room: RoomState): RoundPhase {
  const readPhase = forGame(PHASES, room.activeGame) ?? battlePhase;
  const phase = readPhase(room) ?? 'idle';
  if (phase === 'idle') return 'idle';
  return ['ended', 'finished', 'settled'].includes(phase) ? 'ended' : 'running';
}

/** Whether a round was played to its end, not given up. On the free stage the next host may be up at once. */
export function hasFinished(before: RoomState, after: RoomState): boolean {
  const performances = ({ solo }: RoomState) => solo?.hallOfFame?.length ?? 0;
  return roundPhaseOf(after) === 'ended' || performances(after) > performances(before);
}

/** Adds points to one target of the room's game. */
export function addPoints(room: RoomState, key: string, points: number): RoomStatePatch {
  const add = forGame(ADD_POINTS, room.activeGame) ?? addToBattle;
  return add(room, key, points);
}

type AddPoints = (room: RoomState, key: string, points: number) => RoomStatePatch;

const addToBattle: AddPoints = ({ pk }, key, points) => ({
  pk: { scores: raised(pk.scores, ({ side }) => side === key, 'score', points) },
});

const ADD_POINTS: Readonly<Record<BaseGame, AddPoints>> = {
  [PK_CARD_GAME]: addToBattle,
  [TEAMS_GAME]: addToBattle,
  [GAUNTLET_GAME]: addToBattle,
  monopoly_board: () => ({}),
  ride_song_request: () => ({}),
  cheer_grid: ({ grid }, key, points) => ({
    grid: { slots: raised(grid?.slots ?? [], ({ slotId }) => slotId === key, 'votes', points) },
  }),
  solo_spotlight({ solo }, key, points) {
    const { current, score = 0, queue = [], hallOfFame = [], roundCredits = [] } = solo ?? {};
    if (key === current?.memberId) return { solo: { score: Math.max(0, score + points) } };
    const waiting = [...roundCredits, ...queue.map((member) => ({ ...member, score: 0 }))];
    const host = waiting.find(({ memberId }) => memberId === key);
    if (!host) {
      const entries = raised(hallOfFame, ({ memberId }) => memberId === key, 'score', points);
      return { solo: { hallOfFame: ranked(entries) } };
    }
    const credit = { memberId: key, name: host.name, score: Math.max(0, host.score + points) };
    return { solo: { roundCredits: [...roundCredits.filter((each) => each !== host), credit] } };
  },
};

/** The first row that is meant gets the points. */
function raised<Row>(
  rows: readonly Row[],
  isMeant: (row: Row) => boolean,
  field: keyof Row,
  points: number,
): Row[] {
  const meant = rows.find(isMeant);
  return rows.map((row) =>
    row === meant ? { ...row, [field]: Math.max(0, Number(row[field] ?? 0) + points) } : row,
  );
}

export function movePoints(room: RoomState, from: string, to: string, points: number): RoomStatePatch {
  const taken = addPoints(room, from, -points);
  return mergePatch(taken, addPoints(mergePatch(room, taken), to, points));
}

/** How far each host is behind the one above, when that has changed. */
export function rankGapsAfter(before: RoomState, after: RoomState): RoomStatePatch | undefined {
  const { activeGame, pk, grid, monopoly, hostRankGaps } = after;
  const isSame =
    activeGame === before.activeGame &&
    pk.scores === before.pk.scores &&
    grid?.slots === before.grid?.slots &&
    monopoly?.seats === before.monopoly?.seats;
  if (isSame) return undefined;
  const gaps = gapsOf(targetsOf(after));
  return isSameJson(gaps, hostRankGaps) ? undefined : { hostRankGaps: gaps };
}

function gapsOf(targets: readonly ScoreTarget[]): HostRankGap[] {
  const inOrder = ranked(targets);
  return inOrder
    .slice(1)
    .map(({ key, score }, index) => ({ key, gap: (inOrder[index]?.score ?? score) - score }));
}

/** The best first. */
export function ranked<Row extends { score: number }>(rows: readonly Row[]): Row[] {
  return rows.toSorted((a, b) => b.score - a.score);
}

/** The one with the highest score; nobody when two share it or nobody has scored. */
export function leaderOf<Row extends { score: number }>(rows: readonly Row[]): Row | undefined {
  const best = Math.max(...rows.map((row) => row.score));
  const leaders = rows.filter((row) => row.score === best);
  return leaders.length === 1 ? leaders[0] : undefined;
}
