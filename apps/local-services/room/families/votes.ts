import {
  type InteractionVotesState,
  mergePatch,
  type PkScore,
  type PkSideJoin,
  pkSideJoinModeOf,
  type RoomState,
  supportsInteractionVotes,
  type VoteSource,
} from '@kelvo/protocol';
import { type CommandContext, type CommandFamily, pickFields, type RoomEvent } from '../commands';
import { addPoints, type ScoreTarget, targetsOf } from '../scoring';

export function freshVotes(): InteractionVotesState {
  return {
    enabled: false,
    join: { mode: 'auto', keywords: {}, gridCommentEnabled: false, sideJoin: 'sticker' },
    comment: { mode: 'any', keywords: '', votesPer: 1, cooldownSec: 10 },
    like: { votesPer: 0.1, cooldownSec: 5 },
  };
}

/** The numbers on the sides' join signs. */
export function joinSigns(mode: unknown, scores: readonly PkScore[]): PkSideJoin {
  const sideJoin = pkSideJoinModeOf(mode);
  const numbers = scores.map(({ side }, index) => ({ side, number: index + 1, label: String(index + 1) }));
  return { mode: sideJoin, numbers: sideJoin === 'sticker' ? [] : numbers };
}

/** Votes of viewers who give nothing: they join a side by a comment, and comment and like for it. */
export const votes: CommandFamily<'votes'> = {
  commands: {
    configure(room, command) {
      const { sideJoin } = (command.join ?? {}) as { sideJoin?: unknown };
      return {
        patch: {
          interactionVotes: mergePatch(
            room.interactionVotes ? {} : freshVotes(),
            pickFields(command, ['enabled', 'join', 'comment', 'like']),
            'interactionVotes',
          ),
          ...(sideJoin !== undefined && { pk: { sideJoin: joinSigns(sideJoin, room.pk.scores) } }),
        },
      };
    },
  },
  onViewerEvent(room, event, context) {
    const round = context.journal.openRound();
    if (!round || !room.interactionVotes?.enabled || !supportsInteractionVotes(room.activeGame))
      return undefined;
    if (event.kind !== 'comment' && event.kind !== 'like') return undefined;
    const membership = (target: ScoreTarget) => `joined:${round.id}:${event.viewer.id}:${target.key}`;
    const targets = targetsOf(room);
    const own = targets.find((target) => context.journal.countOf(membership(target)) > 0);
    if (own) return vote(room, event, own, context);
    const joined =
      event.kind === 'comment' ? targets.find((each, at) => names(room, event.text, each, at)) : undefined;
    return joined && { counts: { [membership(joined)]: 1 }, votes: [rowOf(event, 'join', joined, 0)] };
  },
};

/** Whether a comment names a side: by its sign, a keyword or its host. */
function names(room: RoomState, text: string, target: ScoreTarget, index: number): boolean {
  const rules = room.interactionVotes?.join;
  const said = text.trim().toLowerCase();
  const keywords = (rules?.keywords?.[target.key] ?? '').toLowerCase().split(/[,，]/);
  const isKeyword = keywords.some((keyword) => keyword.trim() !== '' && said === keyword.trim());
  if (rules?.sideJoin !== 'sticker') return isKeyword || said === String(index + 1);
  return rules.mode === 'custom' ? isKeyword : said.includes(target.label.toLowerCase());
}

function vote(
  room: RoomState,
  event: Extract<RoomEvent, { kind: 'comment' | 'like' }>,
  target: ScoreTarget,
  { now, random, journal }: CommandContext,
) {
  const { votesPer = 1, cooldownSec = 0 } = room.interactionVotes?.[event.kind] ?? {};
  const { mode, keywords } = room.interactionVotes?.comment ?? {};
  if (
    event.kind === 'comment' &&
    mode === 'keywords' &&
    !String(keywords).split(/[,，]/).includes(event.text.trim())
  ) {
    return undefined;
  }
  const turn = cooldownSec > 0 ? Math.floor(now / (cooldownSec * 1000)) : now;
  const fact = `voted:${event.kind}:${event.viewer.id}:${turn}`;
  if (journal.countOf(fact) > 0) return undefined;
  // A few likes make one vote; chance settles the remainder, so that small batches count too.
  const count = Math.floor(votesPer * (event.kind === 'like' ? event.count : 1) + random());
  if (count === 0) return { counts: { [fact]: 1 } };
  return {
    counts: { [fact]: 1 },
    votes: [rowOf(event, event.kind, target, count)],
    patch: addPoints(room, target.key, count),
  };
}

function rowOf({ viewer }: RoomEvent, source: VoteSource, target: ScoreTarget, count: number) {
  return {
    votes: count,
    source,
    target: target.label,
    targetKey: target.key,
    nickname: viewer.nickname,
    senderId: viewer.id,
  };
}
