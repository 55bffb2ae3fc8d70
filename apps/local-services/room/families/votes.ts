import {
  FRESH_RECORDS,
  isSameJson,
  mergePatch,
  type PkScore,
  type PkSideJoin,
  pkSideJoinModeOf,
  pkSideJoinOf,
  type RoomState,
  supportsInteractionVotes,
  type VoteJoinRules,
  type VoteSource,
} from '@kelvo/protocol';
import {
  type Change,
  type CommandContext,
  type CommandFamily,
  pickFields,
  type RoomEvent,
} from '../commands';
import type { Journal } from '../journal';
import { addPoints } from '../scoring';
import { type ScoreTarget, targetsOf } from '../targets';
import type { Viewer } from '../viewers';

/** Every side has a sign as soon as it is there. */
export function signsAfter(before: RoomState, { activeGame, interactionVotes, pk }: RoomState) {
  const isSameStage = activeGame === before.activeGame && pk.scores.length === before.pk.scores.length;
  if (isSameStage && before.interactionVotes === interactionVotes) return undefined;
  const sideJoin = joinSigns(interactionVotes?.join, pk.scores);
  return isSameJson(sideJoin, pkSideJoinOf(pk.sideJoin)) ? undefined : { pk: { sideJoin } };
}

/** What the sides' join signs say: the first keyword, or a number. */
function joinSigns(rules: VoteJoinRules | undefined, scores: readonly PkScore[]): PkSideJoin {
  const mode = pkSideJoinModeOf(rules?.sideJoin);
  const numbers = scores.map(({ side }, index) => {
    const number = index + 1;
    return { side, number, label: wordsOf(rules?.keywords?.[side])[0] ?? String(number) };
  });
  return { mode, numbers: mode === 'sticker' ? [] : numbers };
}

const wordsOf = (list: unknown) =>
  String(list ?? '')
    .split(/[,，]/)
    .map((word) => word.trim())
    .filter(Boolean);

/** Votes that are not gifts: viewers join a side by a comment or its gift, and comment and like for it. */
export const votes: CommandFamily<'votes'> = {
  commands: {
    configure(room, command) {
      const change = pickFields(command, ['enabled', 'join', 'comment', 'like']);
      const before = room.interactionVotes ? {} : FRESH_RECORDS.interactionVotes();
      return { patch: { interactionVotes: mergePatch(before, change, 'interactionVotes') } };
    },
  },
  onViewerEvent(room, event, context) {
    const enabled = room.interactionVotes?.enabled;
    if (!enabled && !hasJoinSigns(room)) return undefined;
    if (!supportsInteractionVotes(room.activeGame) || !context.journal.openRound()) return undefined;
    const own = joinedTarget(room, event.viewer, context.journal);
    const chosen = chosenTarget(room, event);
    if (chosen && chosen.key !== own?.key) return join(room, event, chosen, context);
    const canVote = enabled && own && (event.kind === 'comment' || event.kind === 'like');
    return canVote ? vote(room, event, own, context) : undefined;
  },
};

const membership = ({ id }: Viewer, { key }: ScoreTarget, { roundId }: Journal) =>
  `joined:${roundId}:${id}:${key}`;

/** The latest choice of a viewer counts: it gets the highest number. */
function join(room: RoomState, event: RoomEvent, target: ScoreTarget, { journal }: CommandContext): Change {
  const numberOf = (each: ScoreTarget) => journal.countOf(membership(event.viewer, each, journal));
  const next = Math.max(...targetsOf(room).map(numberOf)) + 1;
  return {
    counts: { [membership(event.viewer, target, journal)]: next - numberOf(target) },
    votes: event.kind === 'comment' ? [rowOf(event, 'join', target, 0)] : [],
  };
}

/** Whom a viewer names, or gives to where hosts have gifts of their own. */
function chosenTarget(room: RoomState, event: RoomEvent): ScoreTarget | undefined {
  if (event.kind === 'gift') {
    return targetsOf(room).find(({ key, giftIds }) => key === event.target && giftIds.length > 0);
  }
  const isHeard = room.activeGame !== 'cheer_grid' || room.interactionVotes?.join?.gridCommentEnabled;
  if (event.kind !== 'comment' || !isHeard) return undefined;
  return targetsOf(room).find((each, at) => names(room, event.text, each, at));
}

const hasJoinSigns = ({ interactionVotes }: RoomState) =>
  pkSideJoinModeOf(interactionVotes?.join?.sideJoin) !== 'sticker';

/** Whom a viewer's gifts are for who has joined by a sign; that works without votes too. */
export function joinedBySign(room: RoomState, viewer: Viewer, journal: Journal): ScoreTarget | undefined {
  return hasJoinSigns(room) ? joinedTarget(room, viewer, journal) : undefined;
}

/** Whom a viewer has joined in this round. */
function joinedTarget(room: RoomState, viewer: Viewer, journal: Journal): ScoreTarget | undefined {
  const numberOf = (target: ScoreTarget) => journal.countOf(membership(viewer, target, journal));
  const [latest] = targetsOf(room).sort((a, b) => numberOf(b) - numberOf(a));
  return latest && numberOf(latest) > 0 ? latest : undefined;
}

/** Whether a comment names a side: by its sign, a keyword or its host. */
function names(room: RoomState, text: string, target: ScoreTarget, index: number): boolean {
  const rules = room.interactionVotes?.join;
  const said = text.trim().toLowerCase();
  const isKeyword = wordsOf(rules?.keywords?.[target.key]?.toLowerCase()).includes(said);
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
  if (event.kind === 'comment' && mode === 'keywords' && !wordsOf(keywords).includes(event.text.trim())) {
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
