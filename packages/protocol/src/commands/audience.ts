import type { AudienceBadgeLook, AudienceBadgeMetric, AudienceBadgeState } from '../audience/audienceBadge';
import type { FansBubbleState } from '../audience/fansBubble';
import type {
  EliminationLine,
  MemberBoardLayout,
  MemberBoardSource,
  MemberBoardStyleId,
} from '../audience/memberBoard';
import type { RankBoardState } from '../audience/rankBoards';
import type { VipEntranceFan, VipEntranceState, VipEntranceVideo } from '../audience/vipEntrance';
import type { ProfileBorderSlot } from '../borders/profileBorder';
import type { InteractionFeedState } from '../room/roomState';
import type { CommandsOf, NoFields } from './command';

interface RankBoard {
  configure: Partial<
    Pick<
      RankBoardState,
      'title' | 'rangeFrom' | 'rangeTo' | 'topN' | 'showNickname' | 'showCount' | 'showAvatar'
    >
  >;
  setCounting: { counting: boolean };
  reset: NoFields;
}

/** A member as a console names it; `hostId` null switches the link to the roster off. */
export interface SentBoardMember {
  memberId: string;
  name: string;
  avatarUrl?: string | null;
  hostId?: string | null;
}

/** The boards and widgets that show the audience and the people on stage. */
export interface AudienceCommands
  extends CommandsOf<'topLikers', RankBoard>,
    CommandsOf<'roundRank', RankBoard> {
  'memberBoard.setMembers': { members: readonly SentBoardMember[] };
  'memberBoard.setCurrent': { memberId: string | null };
  /** Blank for the default title. */
  'memberBoard.setTitle': { title: string };
  'memberBoard.setSource': { source: MemberBoardSource };
  'memberBoard.setStyle': { style: MemberBoardStyleId };
  'memberBoard.setLayout': Partial<MemberBoardLayout>;
  'memberBoard.setEliminationLine': Partial<EliminationLine>;
  'memberBoard.reset': NoFields;
  'memberBoard.continueLastSession': NoFields;
  'memberBoard.dismissLastSession': NoFields;

  /** Null for all hosts, and for no viewer in detail. */
  'sessionRank.select': { hostKey: string | null; userId: string | null };
  'boardHistory.load': { id: string; stopRunning?: true };
  'boardHistory.resume': NoFields;

  'audienceBadge.configure': { metric: AudienceBadgeMetric } & Partial<AudienceBadgeLook>;
  'audienceBadge.setGrouping': Partial<Pick<AudienceBadgeState, 'grouping' | 'layout'>> & {
    shown?: Partial<AudienceBadgeState['shown']>;
  };
  'audienceBadge.setViewersMode': { mode: AudienceBadgeState['viewersMode'] };
  'audienceBadge.reset': NoFields;

  'vipEntrance.setMode': Pick<VipEntranceState, 'mode'>;
  'vipEntrance.setMuted': Pick<VipEntranceState, 'muted'>;
  'vipEntrance.add': Omit<VipEntranceFan, 'video'>;
  'vipEntrance.update': { handle: string } & Partial<Pick<VipEntranceFan, 'displayName' | 'note'>>;
  'vipEntrance.remove': { handle: string };
  /** Remembered settings name a video by its id alone. */
  'vipEntrance.setVideo': { handle: string; video: VipEntranceVideo | Pick<VipEntranceVideo, 'id'> };
  'vipEntrance.clearVideo': { handle: string };
  'vipEntrance.play': { handle: string };

  'profileBorder.addSlot': NoFields;
  /** Adds the slot where the room has none of that id. */
  'profileBorder.configureSlot': { slotId: string } & Omit<
    ProfileBorderSlot,
    'id' | 'status' | 'nickname' | 'avatarUrl'
  >;
  'profileBorder.removeSlot': { slotId: string };

  'fansBubble.configure': Partial<FansBubbleState>;
  'interactionFeed.configure': Partial<InteractionFeedState>;
}
