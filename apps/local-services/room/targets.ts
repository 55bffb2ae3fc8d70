import {
  type BaseGame,
  findCatalogGift,
  forGame,
  GAUNTLET_GAME,
  GAUNTLET_SEAT_POSITIONS,
  giftCatalogKeys,
  PK_CARD_GAME,
  pkSideDisplayName,
  type RoomState,
  TEAMS_GAME,
} from '@kelvo/protocol';
import type { ParticipantReference } from '../../console/src/store/hosts/rosterLinks';

/** Somebody who can receive gifts in the room's game: a side, a seat, a slot, a member. */
export interface ScoreTarget {
  key: string;
  label: string;
  score: number;
  /** The gift that counts for the target without a choice of the viewer. */
  giftIds: string[];
  /** What is known of the host behind it. */
  host: ParticipantReference;
  /** Not on stage: gets a gift only when the streamer moves it there. */
  isWaiting?: boolean;
}

const TARGETS: Readonly<Record<BaseGame, (room: RoomState) => ScoreTarget[]>> = {
  [PK_CARD_GAME]: sidesOf,
  [TEAMS_GAME]: sidesOf,
  monopoly_board: seatsOf,
  cheer_grid: cellsOf,
  solo_spotlight: performersOf,
  ride_song_request: () => [],
  [GAUNTLET_GAME]: fightersOf,
};

export function targetsOf(room: RoomState): ScoreTarget[] {
  return forGame(TARGETS, room.activeGame)?.(room) ?? sidesOf(room);
}

function sidesOf(room: RoomState): ScoreTarget[] {
  const { pk, hostProfiles, giftBindings } = room;
  const profiles = hostProfiles?.profiles ?? [];
  return pk.scores.map(({ side, label = side, score }) => {
    const name = pkSideDisplayName(profiles, side, label);
    const bound = Object.entries(giftBindings ?? {}).filter(([, owner]) => owner === side);
    return target(
      side,
      name,
      score,
      bound.map(([giftId]) => giftId),
      { name, handle: profiles.find((profile) => profile.slot === side)?.handle },
    );
  });
}

function seatsOf(room: RoomState): ScoreTarget[] {
  return (room.monopoly?.seats ?? []).map((seat) =>
    target(seat.side, seat.name, seat.sponsoredDiamonds ?? 0, [], seat),
  );
}

function cellsOf(room: RoomState): ScoreTarget[] {
  return (room.grid?.slots ?? [])
    .filter((slot) => slot.type === 'member')
    .map((slot) => {
      const { slotId, name, votes = 0, giftId } = slot;
      return target(slotId, name, votes, giftId ? [giftId] : [], slot);
    });
}

/** Whoever is on stage, and those before and after: what they get meanwhile counts for performances of their own. */
function performersOf(room: RoomState): ScoreTarget[] {
  const { current, score = 0, queue = [], hallOfFame = [] } = room.solo ?? {};
  const performer = (stageId: string, name: string, points: number) =>
    target(stageId, name, points, [], { stageId, name });
  // Who has performed may be queued again.
  const names = new Map([...hallOfFame, ...queue].map(({ memberId = '', name }) => [memberId, name]));
  for (const present of ['', current?.memberId ?? '']) names.delete(present);
  const others = [...names].map(([memberId, name]) => ({ ...performer(memberId, name, 0), isWaiting: true }));
  return [...(current ? [performer(current.memberId, current.name, score)] : []), ...others];
}

function fightersOf(room: RoomState): ScoreTarget[] {
  return GAUNTLET_SEAT_POSITIONS.flatMap((position) => {
    const fighter = room.gauntlet?.[position];
    if (!fighter) return [];
    const score = room.pk.scores.find((row) => row.side === position)?.score ?? 0;
    const { name, giftId } = fighter;
    return [target(position, name, score, giftId ? [giftId] : [], fighter)];
  });
}

function target(
  key: string,
  label: string,
  score: number,
  giftIds: string[],
  host: ParticipantReference,
): ScoreTarget {
  return { key, label, score, giftIds, host };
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
