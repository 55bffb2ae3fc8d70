import type { AttributionReassignEntry, ReassignmentMark, RecentGift } from '@kelvo/protocol';
import { isUnspecifiedBucket } from '../buckets';
import { type Attribution, canReassign, currentReassignSide, type Receivers } from './receivers';
import type { ReassignTarget } from './targets';

/** What a gift's row says about whom the gift counts for. */
export interface GiftFacts {
  receiver: Attribution;
  /** Who had it first, when it was moved by hand. */
  firstReceiver: string | undefined;
  history: readonly ReassignmentMark[];
  /** "unassigned": nobody was chosen, so it added to no score. "moved": it was moved, but no score with it. */
  scoring: 'scored' | 'unassigned' | 'moved' | 'outsideRound';
  isBeforeRound: boolean;
  /** The colour of the receiver's side. */
  color: string | undefined;
  /** Whom it can be moved to. */
  choices: readonly ReassignTarget[];
}

export function giftFacts(
  gift: RecentGift,
  mark: AttributionReassignEntry | undefined,
  receivers: Receivers,
  roundStartTs: number | null,
): GiftFacts {
  const history = mark?.history ?? gift.reassignmentHistory ?? [];
  const byHand = mark && !mark.automatic;
  const receiver = {
    label: (mark?.toLabel || gift.attributedTo || '').trim(),
    key: mark ? mark.toKey : gift.attributedHostKey,
    memberId: mark?.toMemberId ?? history.at(-1)?.toMemberId ?? gift.attributedMemberId,
  };
  const side = currentReassignSide(receivers, receiver);
  return {
    receiver,
    firstReceiver: (byHand ? mark.fromLabel : (gift.reassignedFrom ?? history[0]?.fromLabel)) || undefined,
    history,
    scoring: scoringOf(gift, mark, receiver),
    isBeforeRound: roundStartTs !== null && gift.ts < roundStartTs,
    color: receivers.targets.find((target) => target.side === side)?.color,
    choices: canReassign(receivers, gift, roundStartTs)
      ? receivers.targets.filter((target) => target.side !== side)
      : [],
  };
}

function scoringOf(
  gift: RecentGift,
  mark: AttributionReassignEntry | undefined,
  { label, key }: Attribution,
): GiftFacts['scoring'] {
  const hadNoScore = gift.arenaScoreUnassigned || gift.outsideRound;
  const isMovedWithoutScore = gift.reassignedWithoutScore || (mark && hadNoScore);
  if (gift.arenaScoreUnassigned && !mark) return 'unassigned';
  if (isMovedWithoutScore) return 'moved';
  if (isUnspecifiedBucket(label, key)) return 'unassigned';
  return gift.outsideRound ? 'outsideRound' : 'scored';
}
