import type { GiftEffect, RecentGift, RoomState, RoomStatePatch } from '@kelvo/protocol';

const GIVERS = 50;
/** The worth of every gift of the burst. */
export const BURST_DIAMONDS = 5;
const SIDES = ['A', 'B'] as const;

/**
 * What a room server tells of some gifts of a busy show: the effect of each, then one patch with all that they changed.
 * Made from the number of the first gift alone, so that a show of hours needs neither time nor memory here.
 */
export function burstMessages(room: string, first: number, count: number, ts: number): string[] {
  const gifts = Array.from({ length: count }, (_, index) => giftRow(first + index, ts));
  const last = first + count;
  const consoleGiftLedger: RoomState['consoleGiftLedger'] = {
    sessionId: 'burst',
    revision: last,
    roundId: 'burst-1',
    roundStartedAt: 1,
    sessionDiamonds: last * BURST_DIAMONDS,
    roundDiamonds: last * BURST_DIAMONDS,
    historyComplete: true,
    upserts: gifts,
  };
  const envelope = { v: 1, room, ts };
  return [
    ...gifts.map((gift) => ({ t: 'effect', ...envelope, data: effectOf(gift) })),
    { t: 'state.patch', ...envelope, seq: last, data: { patch: patchAfter(last), consoleGiftLedger } },
  ].map((message) => JSON.stringify(message));
}

/** Both sides and all givers have given the same. */
function patchAfter(gifts: number): RoomStatePatch {
  const diamonds = gifts * BURST_DIAMONDS;
  const entries = Array.from({ length: GIVERS }, (_, index) => ({
    ...giver(index),
    diamonds: Math.floor(diamonds / GIVERS),
  }));
  return {
    pk: { scores: SIDES.map((side) => ({ side, score: diamonds / 2, label: `${side} 隊` })) },
    hostRankGaps: [{ key: 'B', gap: 0 }],
    sessionRank: { entries },
    audienceBadge: { giftsTotal: gifts },
  };
}

function giftRow(index: number, ts: number): RecentGift {
  const { id: senderId, name: nickname } = giver(index % GIVERS);
  const side = SIDES[index % 2];
  return {
    id: index + 1,
    ts,
    diamonds: BURST_DIAMONDS,
    giftName: 'Lollipop',
    giftId: '1004',
    nickname,
    recordId: `gift-${index + 1}`,
    senderId,
    attributedTo: `${side} 隊`,
    attributedMemberId: side,
  };
}

function giver(index: number) {
  return { id: String(7_000_000_000 + index), name: `觀眾 ${index}` };
}

function effectOf({ nickname, giftName, diamonds, recordId, senderId }: RecentGift): GiftEffect {
  return { kind: 'gift', giftName, diamonds, from: nickname ?? '', recordId, senderId };
}
