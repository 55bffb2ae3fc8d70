import {
  findCatalogGift,
  GAUNTLET_GAME,
  GAUNTLET_SEAT_POSITIONS,
  giftCatalogKeys,
  type HostRankGap,
  isSameJson,
  mergePatch,
  pkSideDisplayName,
  type RoomState,
  type RoomStatePatch,
} from '@kelvo/protocol';

/** Somebody who can receive gifts in the room's game: a side, a seat, a slot, a member. */
export interface ScoreTarget {
  key: string;
  label: string;
  score: number;
  /** The gift that counts for the target without a choice of the viewer. */
  giftIds: string[];
  /** How the session's ranking names the host behind the target. */
  hostKey: string;
  /** Not on stage: gets a gift only when the streamer moves it there. */
  isWaiting?: boolean;
}

export type RoundPhase = 'idle' | 'running' | 'ended';

const phaseOf = (phase: string | undefined): RoundPhase =>
  phase === undefined || phase === 'idle'
    ? 'idle'
    : phase === 'ended' || phase === 'finished'
      ? 'ended'
      : 'running';

/** Where the round of the room's game stands; a paused or settling one is running. */
export function roundPhaseOf(room: RoomState): RoundPhase {
  switch (room.activeGame) {
    case 'monopoly_board':
      return phaseOf(room.monopoly?.phase);
    case 'cheer_grid':
      return phaseOf(room.grid?.phase);
    case 'solo_spotlight':
      return phaseOf(room.solo?.phase);
    case 'ride_song_request': {
      const status = room.songRequest?.round.status;
      return status === 'settled' ? 'ended' : phaseOf(status);
    }
    default:
      return phaseOf(room.pk.phase);
  }
}

export function targetsOf(room: RoomState): ScoreTarget[] {
  const handleOf = (hostId: string | null | undefined) =>
    room.hostLibrary?.entries.find((entry) => entry.id === hostId)?.handle;
  const handleNamed = (name: string) =>
    room.hostLibrary?.entries.find((entry) => entry.nickname === name)?.handle;
  switch (room.activeGame) {
    case 'monopoly_board':
      return (room.monopoly?.seats ?? []).map((seat) =>
        target(seat.side, seat.name, seat.sponsoredDiamonds ?? 0, [], handleNamed(seat.name)),
      );
    case 'cheer_grid':
      return (room.grid?.slots ?? [])
        .filter((slot) => slot.type === 'member')
        .map((slot) =>
          target(
            slot.slotId,
            slot.name,
            slot.votes ?? 0,
            slot.giftId ? [slot.giftId] : [],
            slot.handle ?? handleOf(slot.hostId),
          ),
        );
    case 'solo_spotlight': {
      const { current, score = 0, queue = [], hallOfFame = [], roundCredits = [] } = room.solo ?? {};
      const others = [...queue, ...hallOfFame].flatMap(({ memberId, name }) =>
        memberId && memberId !== current?.memberId ? [{ memberId, name }] : [],
      );
      return [
        ...(current ? [target(current.memberId, current.name, score, [], handleNamed(current.name))] : []),
        ...others.map(({ memberId, name }) => {
          const credit = roundCredits.find((each) => each.memberId === memberId)?.score ?? 0;
          return { ...target(memberId, name, credit, []), isWaiting: true };
        }),
      ];
    }
    case 'ride_song_request':
      return [];
    case GAUNTLET_GAME:
      return GAUNTLET_SEAT_POSITIONS.flatMap((position) => {
        const fighter = room.gauntlet?.[position];
        if (!fighter) return [];
        const score = room.pk.scores.find((row) => row.side === position)?.score ?? 0;
        const handle = fighter.handle ?? handleOf(fighter.hostId);
        return [target(position, fighter.name, score, fighter.giftId ? [fighter.giftId] : [], handle)];
      });
    default:
      return room.pk.scores.map((row) => {
        const profiles = room.hostProfiles?.profiles ?? [];
        const bound = Object.entries(room.giftBindings ?? {}).filter(([, side]) => side === row.side);
        return target(
          row.side,
          pkSideDisplayName(profiles, row.side, row.label ?? row.side),
          row.score,
          bound.map(([giftId]) => giftId),
          profiles.find((profile) => profile.slot === row.side)?.handle,
        );
      });
  }
}

function target(
  key: string,
  label: string,
  score: number,
  giftIds: string[],
  handle?: string | null,
): ScoreTarget {
  return { key, label, score, giftIds, hostKey: handle ? `host:${handle}` : `name:${label}` };
}

/**
 * Whom a gift counts for: the one that the viewer tapped, else the one whose gift it is, else the one whom the viewer has
 * joined. As long as nobody has a gift of his own, every other gift counts for the first.
 */
export function receiverOf(
  room: RoomState,
  giftId: string,
  tapped?: string,
  joined?: ScoreTarget,
): ScoreTarget | undefined {
  const targets = targetsOf(room);
  if (room.activeGame === 'monopoly_board') {
    return targets.find((each) => each.key === room.monopoly?.funding?.side);
  }
  const gift = findCatalogGift(room.giftCatalog?.items, giftId);
  const ids = gift ? giftCatalogKeys(gift) : [giftId];
  return (
    targets.find((each) => each.key === tapped) ??
    targets.find((each) => each.giftIds.some((own) => ids.includes(own))) ??
    joined ??
    (targets.some((each) => each.giftIds.length > 0) ? undefined : targets.find((each) => !each.isWaiting))
  );
}

/** Adds points to one target of the room's game. */
export function addPoints(room: RoomState, key: string, points: number): RoomStatePatch {
  const raised = <Row>(rows: readonly Row[], keyOf: (row: Row) => string, field: keyof Row) =>
    rows.map((row) =>
      keyOf(row) === key ? { ...row, [field]: Math.max(0, Number(row[field] ?? 0) + points) } : row,
    );
  switch (room.activeGame) {
    case 'monopoly_board':
    case 'ride_song_request':
      return {};
    case 'cheer_grid':
      return {
        grid: { slots: raised(room.grid?.slots ?? [], (slot) => slot.slotId, 'votes') },
      };
    case 'solo_spotlight': {
      const { current, score = 0, roundCredits = [] } = room.solo ?? {};
      if (key === current?.memberId) return { solo: { score: Math.max(0, score + points) } };
      const receiver = targetsOf(room).find((each) => each.key === key);
      if (!receiver) return {};
      const credit = { memberId: key, name: receiver.label, score: receiver.score + points };
      return { solo: { roundCredits: [...roundCredits.filter((each) => each.memberId !== key), credit] } };
    }
    default:
      return { pk: { scores: raised(room.pk.scores, (row) => row.side, 'score') } };
  }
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
  const ranked = [...targets].sort((a, b) => b.score - a.score);
  return ranked
    .slice(1)
    .map(({ key, score }, index) => ({ key, gap: (ranked[index]?.score ?? score) - score }));
}

/** The one with the highest score; nobody when two share it or nobody has scored. */
export function leaderOf<Row extends { score: number }>(rows: readonly Row[]): Row | undefined {
  const best = Math.max(...rows.map((row) => row.score));
  const leaders = rows.filter((row) => row.score === best);
  return leaders.length === 1 ? leaders[0] : undefined;
}
