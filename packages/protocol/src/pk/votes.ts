import type { PkSideJoinMode } from './pkSideJoin';

/** How viewers without gifts add votes, for the games that `supportsInteractionVotes` names. */

/** A comment joins a side by naming its team or host, or by one of the side's keywords. */
export const VOTE_JOIN_MODES = ['auto', 'custom'] as const;
export type VoteJoinMode = (typeof VOTE_JOIN_MODES)[number];

/** Which comments count as votes. */
export const VOTE_COMMENT_MODES = ['any', 'keywords'] as const;
export type VoteCommentMode = (typeof VOTE_COMMENT_MODES)[number];

export interface VoteJoinRules {
  mode?: VoteJoinMode;
  /** Comma-separated keywords by side, or by slot id on the grid. */
  keywords?: Record<string, string>;
  /** Grid only: viewers may also choose a performer by comment. */
  gridCommentEnabled?: boolean;
  sideJoin?: PkSideJoinMode;
}

export interface VoteRate {
  /** Votes per comment or like; below 1 where it takes several. */
  votesPer?: number;
  cooldownSec?: number;
}

export interface VoteCommentRules extends VoteRate {
  mode?: VoteCommentMode;
  /** One text. Older room servers kept a join rule here, which reads as no keywords. */
  keywords?: string | Record<string, string>;
}

export interface InteractionVotesState {
  enabled?: boolean;
  join?: VoteJoinRules;
  comment?: VoteCommentRules;
  like?: VoteRate;
}
