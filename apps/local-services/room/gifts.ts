/*
 * Makes the journal's record of a gift, and from such a record the effect that announces it.
 * recordGift only reads the journal, so the caller has to add each record before the next gift is
 * recorded; otherwise two would get the same id.
 */
import { findCatalogGift, GAUNTLET_GAME, type GiftEffect, type RoomState } from '@kelvo/protocol';
import type { CommandContext } from './commands';
import { joinedBySign } from './families/votes';
import { hostKeyOf } from './hostNames';
import type { GiftRecord } from './journal';
import { pointsOf } from './powerups';
import { receiverOf } from './targets';
import type { ViewerEvent } from './viewers';

/** What a gift is worth, whom it is for and whether it scores, as the journal keeps it. */
export function recordGift(
  room: RoomState,
  { viewer, giftId, count, to }: Extract<ViewerEvent, { kind: 'gift' }>,
  context: CommandContext,
): GiftRecord {
  const gift = findCatalogGift(room.giftCatalog?.items, giftId);
  // Three gifts of 5 diamonds are worth 15. A gift that the catalogue does not know counts as 1
  // diamond each and shows its id as its name.
  const diamonds = (gift?.diamond ?? 1) * count;
  const round = context.journal.openRound();
  const receiver = receiverOf(room, giftId, to, joinedBySign(room, viewer, context.journal));
  const id = context.journal.gifts.length + 1;
  // Outside a round the row still names the receiver, but target stays empty and points are 0, so
  // the gift is credited to a host without scoring.
  return {
    row: {
      id,
      ts: context.now,
      diamonds,
      giftName: gift?.name ?? giftId,
      giftId,
      nickname: viewer.nickname,
      recordId: `gift-${id}`,
      senderId: viewer.id,
      attributedTo: receiver?.label ?? null,
      attributedHostKey: receiver ? hostKeyOf(room, receiver.host) : null,
      attributedMemberId: receiver?.key ?? null,
      ...(!receiver && room.activeGame === GAUNTLET_GAME && { arenaScoreUnassigned: true as const }),
      ...(!round && { outsideRound: true as const }),
    },
    viewer,
    count,
    game: room.activeGame,
    target: round && receiver?.key,
    points: round && receiver ? pointsOf(room, receiver.key, diamonds, context) : 0,
    roundId: round?.id ?? null,
  };
}

export function giftEffect({ row }: GiftRecord): GiftEffect {
  const { giftName, diamonds, nickname, recordId, senderId } = row;
  return {
    kind: 'gift',
    giftName,
    diamonds,
    from: nickname ?? '',
    recordId,
    senderId,
    attributedTo: row.attributedTo,
    attributedHostKey: row.attributedHostKey,
    attributedMemberId: row.attributedMemberId,
    arenaScoreUnassigned: row.arenaScoreUnassigned,
    outsideRound: row.outsideRound,
  };
}
