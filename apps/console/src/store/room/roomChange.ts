import type { ConsoleState } from '../consoleState';
import { correctedRecentGifts, type GiftRecords, nextGiftDiamonds, sameOrNew } from './giftRows';
import { nextRoundStartTs, roundPhaseOf, roundRolledOver } from './round';

/** A snapshot or patch, as far as the console's own records depend on it. */
interface RoomMessage {
  /** The room after the message. */
  next: ConsoleState['state'];
  /** What the message's gift ledger gives; null without a newer one. */
  ledger: GiftRecords | null;
  /** Another TikTok LIVE room than the last one. */
  isNewLiveRoom: boolean;
  /** The round is not the one that was under way before the credentials were swapped. */
  isNewRound: boolean;
  /** The gifts may have been attributed anew. */
  reattributes: boolean;
  /** The room server keeps the totals and the round's start; they wait for its next ledger. */
  totalsAreServers: boolean;
  now: number;
}

type ChangedFields = 'state' | 'isRoomKnown' | 'roomMsgSeq' | 'log' | keyof GiftRecords;

/** The console's record after a message about the room. What the message leaves alone keeps its identity. */
export function afterRoomMessage(
  record: ConsoleState,
  message: RoomMessage,
): Pick<ConsoleState, ChangedFields> {
  const { next, ledger, isNewLiveRoom, now } = message;
  const nextPhase = roundPhaseOf(next);
  const previousPhase = phaseBefore(record.state, message);
  const roundStartTs = isNewLiveRoom ? null : record.roundStartTs;
  return {
    state: next,
    isRoomKnown: true,
    roomMsgSeq: record.roomMsgSeq + 1,
    log: isNewLiveRoom ? [] : record.log,
    recentGifts: isNewLiveRoom ? [] : attributed(record.recentGifts, message),
    recentVotes: isNewLiveRoom ? [] : record.recentVotes,
    ...(message.totalsAreServers
      ? { giftDiamonds: record.giftDiamonds, roundStartTs: record.roundStartTs }
      : {
          giftDiamonds: nextGiftDiamonds(record.giftDiamonds, previousPhase, nextPhase, isNewLiveRoom),
          roundStartTs: nextRoundStartTs(previousPhase, nextPhase, roundStartTs, now),
        }),
    ...(ledger && { ...ledger, giftDiamonds: sameOrNew(record.giftDiamonds, ledger.giftDiamonds) }),
  };
}

function phaseBefore(current: ConsoleState['state'], { next, isNewLiveRoom, isNewRound }: RoomMessage) {
  if (isNewLiveRoom) return 'idle';
  return isNewRound || roundRolledOver(current, next) ? 'ended' : roundPhaseOf(current);
}

function attributed(gifts: GiftRecords['recentGifts'], { next, reattributes }: RoomMessage) {
  return reattributes ? correctedRecentGifts(gifts, next.attributionReassign?.entries ?? []) : gifts;
}
