/*
 * Decides which side a gift's points go to, and lets the console correct that afterwards. Bindings
 * are edited as a whole map, and an arriving gift with a target adds its points to that side. A
 * reassignment first passes a chain of checks, then changes the scores, the room's list of moved
 * gifts and the gift's journal entry in one change, so that the three agree.
 */
import { type GiftBindings, isRecord, type ReassignmentMark, type RoomState } from '@kelvo/protocol';
import type { Change, CommandContext, CommandFamily } from '../commands';
import { hostKeyOf } from '../hostNames';
import type { GiftRecord } from '../journal';
import { addPoints, movePoints } from '../scoring';
import { type ScoreTarget, targetsOf } from '../targets';

/** Whom gifts count for: each side's own gifts, the score of every gift, and moving a gift to another side. */
export const attribution: CommandFamily<'attribution'> = {
  commands: {
    // Binding a gift again overwrites its earlier side, so a gift has one side at most.
    giftBind: (room, { giftId, side }) =>
      bindings({ ...room.giftBindings, [String(giftId)]: String(side) } as GiftBindings),
    // A gift that is not bound leaves the map as it was.
    giftUnbind(room, { giftId }) {
      const { [String(giftId)]: _freed, ...others } = room.giftBindings ?? {};
      return bindings(others);
    },
    giftReplace: (_room, command) =>
      isRecord(command.bindings) ? bindings(command.bindings as GiftBindings) : { error: 'invalid_bindings' },
    reassign,
  },
  // A gift without a target scores nothing here.
  onViewerEvent: (room, event) =>
    event.kind === 'gift' && event.target && event.points > 0
      ? { patch: addPoints(room, event.target, event.points) }
      : undefined,
};

/** The map is always sent whole, for a patch that goes field by field cannot remove a gift. */
const bindings = (giftBindings: GiftBindings): Change => ({ patch: { giftBindings } });

/** The games in which a gift can be moved. */
const GAMES = /^(pk_duel_(giftbind|[3-8])|arena_gauntlet|cheer_grid|solo_spotlight)$/;

/** The command itself succeeds; why a gift stays where it is stands in the room. */
function reassign(room: RoomState, command: Record<string, unknown>, context: CommandContext): Change {
  const { journal } = context;
  const recordId = String(command.recordId);
  const gift = journal.gifts.find(({ row }) => row.recordId === recordId);
  // A refusal is an ordinary patch, so it reaches the room's state; the next successful move
  // resets `lastError` to null.
  const refuse = (reason: string, alreadyTarget = false) => ({
    patch: { attributionReassign: { lastError: { reason, recordId, alreadyTarget } } },
  });
  if (room.connection.source !== 'connected') return refuse('notLive');
  if (!GAMES.test(room.activeGame)) return refuse('gameUnsupported');
  if (!gift) return refuse('recordNotFound');
  // Gifts from outside a round have a null `roundId` and never count as over. With no round open,
  // a gift that has one does.
  const isOver = gift.roundId !== null && gift.roundId !== journal.openRound()?.id;
  if (isOver && !isStillRanked(room, gift)) return refuse('roundClosed');
  const to = targetsOf(room).find((each) => each.key === command.target);
  if (!to) return refuse('targetInvalid');
  // The reason is the same as for an unknown target; only `alreadyTarget` tells them apart.
  if (gift.row.attributedMemberId === to.key) return refuse('targetInvalid', true);
  return move(room, gift, to, context);
}

/** On the free stage the scores of all performances stand side by side until the end. */
function isStillRanked({ activeGame, solo }: RoomState, { game, target }: GiftRecord): boolean {
  // The performer on stage and those in the hall of fame count alike, so a gift from an ended
  // round can still move if its side is among them.
  const ranked = [solo?.current, ...(solo?.hallOfFame ?? [])];
  return game === 'solo_spotlight' && game === activeGame && ranked.some((host) => host?.memberId === target);
}

function move(room: RoomState, gift: GiftRecord, to: ScoreTarget, { now }: CommandContext): Change {
  const { row } = gift;
  const recordId = row.recordId;
  const hostKey = hostKeyOf(room, to.host);
  const mark: ReassignmentMark = {
    atMs: now,
    operator: 'console',
    fromMemberId: row.attributedMemberId ?? '',
    fromLabel: row.attributedTo ?? '',
    toMemberId: to.key,
    toLabel: to.label,
  };
  const history = [...(row.reassignmentHistory ?? []), mark];
  const entries = room.attributionReassign?.entries ?? [];
  // `fromLabel` keeps the first side through repeated moves: after A to B to C it still says A,
  // while the last mark in `history` says B.
  const moved = {
    recordId,
    toLabel: to.label,
    toKey: hostKey,
    toMemberId: to.key,
    fromLabel: row.reassignedFrom ?? row.attributedTo ?? null,
    automatic: false,
    history,
  };
  // A gift that had no target never scored, so there are no points to take away. Its label moves,
  // its target stays undefined, and the row is marked `reassignedWithoutScore`.
  const scores = gift.target === undefined ? undefined : movePoints(room, gift.target, to.key, gift.points);
  // The older entry of this record is filtered out first, so a gift moved twice is listed once.
  // The journal is not written here; the changed gift is handed back in `gifts`.
  return {
    patch: {
      ...scores,
      attributionReassign: {
        entries: [...entries.filter((entry) => entry.recordId !== recordId), moved],
        lastError: null,
        lastResult: { scope: 'one', changed: 1, skipped: [] },
      },
    },
    gifts: [
      {
        ...gift,
        target: scores && to.key,
        row: {
          ...row,
          attributedTo: to.label,
          attributedHostKey: hostKey,
          attributedMemberId: to.key,
          arenaScoreUnassigned: null,
          reassignedFrom: moved.fromLabel,
          reassignmentHistory: history,
          ...(!scores && { reassignedWithoutScore: true as const }),
        },
      },
    ],
  };
}
