import type { RoomCommand } from '../commands';
import { PK_SIDE_LETTERS } from '../games/games';
import { LAGGING_SCENE_CONFIG_DEFAULT, normalizeLaggingSceneLevels } from '../pk/laggingScenes';
import { pkPowerupsConfigOf } from '../pk/pkPowerups';
import { accountKey } from '../room/hosts';
import type { RoomState } from '../room/roomState';
import { type Changes, renamedIn, storedIn, withEntry } from './change';

export const pkChanges = {
  'pk.setPlayMode': storedIn('pk'),
  'pk.setScoreDisplay': storedIn('pk'),
  'pk.setIdentityDisplay': storedIn('pk'),
  'pk.setDivider': storedIn('pk', 'divider'),
  'pk.setEffectsEnabled': storedIn('pk'),
  'pk.setEffectThresholds': renamedIn('pk', { thresholds: 'effectThresholds' }),
  'pk.setEffectStyle': storedIn('pk'),
  'pk.setClimaxStyle': storedIn('pk'),
  'pk.setMvpStyle': storedIn('pk'),
  'pk.setScoreSound': renamedIn('pk', {
    enabled: 'scoreSoundEnabled',
    volume: 'scoreSoundVolume',
    style: 'scoreSoundStyle',
  }),
  'pk.configurePowerups': (_room, { config }) => ({
    pk: { powerups: { config: pkPowerupsConfigOf(config) } },
  }),
  'pk.setRecordDisplay': storedIn('pk'),
  'pk.setRecord': ({ pk }, { memberId, wins, streak }) => ({
    pk: {
      records: withEntry(pk.records, (record) => record.memberId === memberId, {
        ...(wins !== undefined && { wins }),
        ...(streak !== undefined && { streak }),
      }),
    },
  }),

  'fx.configure': (room, { freezeTopPercent, laggingScene }) => ({
    fx: {
      ...(freezeTopPercent !== undefined && { freezeTopPercent }),
      ...(laggingScene && { laggingScene: sceneWith(room, laggingScene) }),
    },
  }),
  'scoring.setSettlementGrace': (_room, { settlementGraceMs }) => ({ settlementGraceMs }),

  'attribution.giftBind': ({ giftBindings }, { giftId, side }) => ({
    giftBindings: { ...giftBindings, [giftId]: side },
  }),
  'attribution.giftUnbind'({ giftBindings }, { giftId }) {
    const { [giftId]: _freed, ...others } = giftBindings ?? {};
    return { giftBindings: others };
  },
  'attribution.giftReplace': (_room, { bindings }) => ({ giftBindings: bindings }),

  'teams.setAssignMode': renamedIn('teams', { mode: 'assignMode' }),
  // A viewer is in one team at most.
  'teams.setMembers'({ teams }, { side, members }) {
    if (!teams) return undefined;
    const roster = members.map((member) => ({ ...member, handle: accountKey(member.handle) }));
    const isHere = ({ handle }: { handle: string }) => roster.some((member) => member.handle === handle);
    const isKnown = teams.teams.some((team) => team.side === side);
    const all = isKnown ? teams.teams : [...teams.teams, { side, name: side, color: '', roster: [] }];
    return {
      teams: {
        teams: all.map((team) => ({
          ...team,
          roster: team.side === side ? roster : team.roster.filter((member) => !isHere(member)),
        })),
      },
    };
  },
  'votes.configure': storedIn('interactionVotes'),

  'hostProfile.setHandle'({ hostProfiles, hostLibrary }, { slot, handle }) {
    const profiles = hostProfiles?.profiles ?? [];
    const others = profiles.filter((profile) => profile.slot !== slot);
    if (handle === '') return { hostProfiles: { profiles: others } };
    const isMeant = (account: { handle: string }) => accountKey(account.handle) === accountKey(handle);
    const host = hostLibrary?.entries.find(isMeant);
    const profile = profiles.find((known) => known.slot === slot && isMeant(known)) ?? {
      slot,
      handle: accountKey(handle),
      nickname: host?.nickname || host?.resolvedNickname || null,
      avatarUrl: host?.avatarUrl ?? null,
      status: host?.status ?? ('loading' as const),
    };
    const placeOf = (side: (typeof others)[number]['slot']) => PK_SIDE_LETTERS.indexOf(side);
    return {
      hostProfiles: { profiles: [...others, profile].sort((a, b) => placeOf(a.slot) - placeOf(b.slot)) },
    };
  },
} satisfies Changes;

/** Levels go by their place: an empty one stays as it is. */
function sceneWith(
  { fx }: RoomState,
  { levels, ...scene }: NonNullable<RoomCommand<'fx.configure'>['laggingScene']>,
) {
  const stored = normalizeLaggingSceneLevels(fx?.laggingScene?.levels ?? LAGGING_SCENE_CONFIG_DEFAULT.levels);
  return {
    ...scene,
    ...(levels && {
      levels: normalizeLaggingSceneLevels(stored.map((level, index) => ({ ...level, ...levels[index] }))),
    }),
  };
}
