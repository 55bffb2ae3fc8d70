import type { PkSideLetter } from '../games/games';

/** Gifts score for a team by the host's avatar that was tapped, or by the gift itself. */
export const TEAMS_ASSIGN_MODES = ['byHost', 'giftBind'] as const;
export type TeamsAssignMode = (typeof TEAMS_ASSIGN_MODES)[number];

export interface TeamRosterMember {
  /** Normalised; a handle is in one team at most. */
  handle: string;
  nickname?: string | null;
  avatarUrl?: string | null;
}

export interface AudienceTeam {
  side: PkSideLetter;
  name: string;
  color: string;
  roster: TeamRosterMember[];
}

export interface TeamsState {
  affectsPk: boolean;
  teams: AudienceTeam[];
  /** Missing means by host. */
  assignMode?: TeamsAssignMode;
}
