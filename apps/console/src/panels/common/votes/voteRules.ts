import {
  GAUNTLET_GAME,
  isRecord,
  pkSideDisplayName,
  pkSideJoinModeOf,
  pkSideJoinOf,
  type RoomState,
  type VoteCommentRules,
  type VoteJoinRules,
  type VoteRate,
} from '@kelvo/protocol';
import { roomReader } from '../../../commands/editing/roomReader';
import { sideLabel } from '../pkSides';
import { type SettingsRecord, settingsRecord } from '../settings';

/** How viewers who give nothing join a side and vote for it. */

export const voteSwitch: SettingsRecord<{ enabled: boolean }> = settingsRecord({
  read: ({ interactionVotes }) => ({ enabled: interactionVotes?.enabled === true }),
  command: (change) => ({ cmd: 'votes.configure', ...change }),
});

/** Words by side, or by slot on the grid; each text is a list with commas. */
export type JoinKeywords = Readonly<Record<string, string>>;

export const joinRules: SettingsRecord<Required<VoteJoinRules>> = settingsRecord({
  read: roomReader(
    ({ interactionVotes }) => interactionVotes?.join,
    (stored) => ({
      mode: stored?.mode === 'custom' ? 'custom' : 'auto',
      keywords: isRecord(stored?.keywords) ? stored.keywords : {},
      gridCommentEnabled: stored?.gridCommentEnabled === true,
      sideJoin: pkSideJoinModeOf(stored?.sideJoin),
    }),
  ),
  command: (join) => ({ cmd: 'votes.configure', join }),
});

interface CommentRules extends Required<VoteCommentRules> {
  keywords: string;
}

/** What older room servers kept in place of keywords. */
const RETIRED_KEYWORDS = 'auto_member_names';

export const commentRules: SettingsRecord<CommentRules> = settingsRecord({
  read: roomReader(
    ({ interactionVotes }) => interactionVotes?.comment,
    (stored) => ({
      ...rateOf(stored, COMMENT_RATE),
      mode: stored?.mode === 'keywords' ? 'keywords' : 'any',
      keywords:
        typeof stored?.keywords === 'string' && stored.keywords !== RETIRED_KEYWORDS ? stored.keywords : '',
    }),
  ),
  command: (comment) => ({ cmd: 'votes.configure', comment }),
});

/** A vote takes many likes, so the streamer sets how many. */
interface LikeRules {
  likesPerVote: number;
  cooldownSec: number;
}

export const likeRules: SettingsRecord<LikeRules> = settingsRecord({
  read: roomReader(
    ({ interactionVotes }) => interactionVotes?.like,
    (stored) => {
      const { votesPer, cooldownSec } = rateOf(stored, LIKE_RATE);
      return { likesPerVote: likesPerVoteFromVotesPer(votesPer), cooldownSec };
    },
  ),
  command: ({ likesPerVote, ...change }) => ({
    cmd: 'votes.configure',
    like: {
      ...change,
      ...(likesPerVote !== undefined && { votesPer: votesPerFromLikesPerVote(likesPerVote) }),
    },
  }),
});

/** What the room server begins with; shorter cooldowns invite spam. */
export const COMMENT_RATE: Readonly<Required<VoteRate>> = { votesPer: 1, cooldownSec: 10 };
export const LIKE_RATE: Readonly<Required<VoteRate>> = { votesPer: 0.1, cooldownSec: 5 };

function rateOf(stored: VoteRate | undefined, fallback: Required<VoteRate>): Required<VoteRate> {
  const { votesPer = fallback.votesPer, cooldownSec = fallback.cooldownSec } = stored ?? {};
  return { votesPer, cooldownSec };
}

/** Whole likes; 0 where likes bring no votes at all. */
export function likesPerVoteFromVotesPer(votesPer: number): number {
  return Number.isFinite(votesPer) && votesPer > 0 ? Math.max(1, Math.round(1 / votesPer)) : 0;
}

export function votesPerFromLikesPerVote(likes: number): number {
  return 1 / Math.max(1, Math.round(likes) || 1);
}

// ---------------------------------------------------------------- whom viewers can join

interface VoteTarget {
  key: string;
  name: string;
}

export function voteTargets({ activeGame, grid, pk }: RoomState): VoteTarget[] {
  if (activeGame !== 'cheer_grid')
    return pk.scores.map(({ side, label }) => ({ key: side, name: sideLabel(side, label) }));
  const members = (grid?.slots ?? []).filter(({ type }) => type === 'member');
  return members.map(({ slotId, name }) => ({ key: slotId, name: name || slotId }));
}

/** A side that viewers join by commenting its number or one of its keywords. */
interface JoinableSide {
  side: string;
  number: number;
  name: string;
}

export function joinableSides({ activeGame, pk, hostProfiles }: RoomState): JoinableSide[] {
  return pkSideJoinOf(pk.sideJoin).numbers.map(({ side, number }) => {
    const label = sideLabel(side, pk.scores.find((score) => score.side === side)?.label);
    // The seats of the gauntlet are no slots of profiles.
    const profiles = activeGame === GAUNTLET_GAME ? [] : (hostProfiles?.profiles ?? []);
    return { side, number, name: pkSideDisplayName(profiles, side, label) };
  });
}
