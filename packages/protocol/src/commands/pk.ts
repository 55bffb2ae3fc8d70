import type { PkSide, PkSideLetter } from '../games/games';
import type { LaggingSceneConfig, LaggingSceneLevel } from '../pk/laggingScenes';
import type { PkIdentityDisplay, PkScoreDisplay } from '../pk/pkDisplay';
import type { PkDivider, PkScoreSoundStyle } from '../pk/pkEffects';
import type { PkPowerupKind, PkPowerupsConfig } from '../pk/pkPowerups';
import type { GiftBindings, PkEffectThresholds, PkState } from '../pk/pkState';
import type { TeamRosterMember, TeamsAssignMode } from '../pk/teams';
import type { InteractionVotesState } from '../pk/votes';
import type { NoFields } from './command';

type Settings<Field extends keyof PkState> = Required<Pick<PkState, Field>>;

/** The battle, its effects, and whom gifts and votes count for. Only changed fields need to be sent. */
export interface PkCommands {
  'pk.start': { durationMs: number };
  'pk.pause': NoFields;
  'pk.resume': NoFields;
  'pk.end': NoFields;
  'pk.reset': NoFields;
  /** "result" corrects the last settled round. */
  'pk.correctScore': {
    side: PkSide;
    delta: number;
    roundNo: number;
    roundToken: string;
    target: 'live' | 'result';
  };

  'pk.setPlayMode': Settings<'playMode'>;
  /** `barColors` is always whole. */
  'pk.setScoreDisplay': { scoreDisplay: Partial<PkScoreDisplay> };
  'pk.setIdentityDisplay': { identityDisplay: Partial<PkIdentityDisplay> };
  'pk.setDivider': Partial<PkDivider>;
  'pk.setEffectsEnabled': Partial<
    Settings<'criticalEffectEnabled' | 'climaxEffectEnabled' | 'mvpEffectEnabled'>
  >;
  'pk.setEffectThresholds': { thresholds: Partial<PkEffectThresholds> };
  'pk.setEffectStyle': Settings<'effectStyle'>;
  'pk.setClimaxStyle': Settings<'climaxStyle'>;
  'pk.setMvpStyle': Partial<Settings<'mvpStyle' | 'mvpSize' | 'mvpDurationSec' | 'celebrateMinScore'>>;
  /** `volume` is 0 to 100. */
  'pk.setScoreSound': { enabled?: boolean; volume?: number; style?: PkScoreSoundStyle };
  'pk.setTimeBonus': { enabled?: boolean; stages?: { thresholdPoints: number; extendSeconds: number }[] };

  /** Always whole. */
  'pk.configurePowerups': { config: PkPowerupsConfig };
  'pk.usePowerup': { kind: PkPowerupKind; side: PkSide };
  'pk.clearPowerups': NoFields;

  'pk.setRecordDisplay': Settings<'recordDisplay'>;
  'pk.setRecord': { memberId: string; wins?: number; streak?: number };
  'pk.resetRecords': NoFields;

  /** Levels go by their place: an empty one stays as it is. */
  'fx.configure': {
    freezeTopPercent?: number | null;
    laggingScene?: Partial<Omit<LaggingSceneConfig, 'levels'>> & { levels?: Partial<LaggingSceneLevel>[] };
  };
  /** How long after a round late gifts still count: whole seconds, in milliseconds. */
  'scoring.setSettlementGrace': { settlementGraceMs: number };

  'attribution.giftBind': { giftId: string; side: PkSide };
  'attribution.giftUnbind': { giftId: string };
  'attribution.giftReplace': { bindings: GiftBindings };
  /** `target` is a side, seat, slot or member. */
  'attribution.reassign': { recordId: string; target: string; scope: 'one' };

  'teams.setAssignMode': { mode: TeamsAssignMode };
  'teams.setMembers': { side: PkSideLetter; members: readonly TeamRosterMember[] };

  /** `keywords` are always whole. */
  'votes.configure': InteractionVotesState;
}
