/*
 * Picks the two hosts out of the room state and hands their names and pictures to the mocked score
 * bar, together with the measures of the stage. A side without an assignment keeps its place in
 * the pair, with no name and no picture.
 */
import { STR } from '../../locales/first';
import type { ConsoleState } from '../../store/consoleState';
import { rosterEntryAvatar, rosterEntryName, slotAssignments } from '../../store/hosts/hostRoster';
import { type MatchBarHost, OfficialMatchBarMock } from './OfficialMatchBarMock';
import { useRoomContent } from './useStageItem';

/** TikTok's score bar with the hosts of the room, for a card that leaves the score to TikTok. */
export function StageMatchBar(stage: { stageW: number; stageH: number; bottomPct: number }) {
  const hosts = useRoomContent(hostsOf);
  return <OfficialMatchBarMock {...stage} label={STR.scoringPage.officialMatchMockLabel} hosts={hosts} />;
}

function hostsOf({ state }: ConsoleState): [MatchBarHost, MatchBarHost] {
  const profiles = state.hostProfiles?.profiles ?? [];
  const entries = state.hostLibrary?.entries ?? [];
  const hostOn = (side: 'A' | 'B'): MatchBarHost => {
    const { profile, entry } = slotAssignments([side], profiles, entries)[0] ?? {};
    return {
      name: entry ? rosterEntryName(entry) : profile && (profile.nickname?.trim() || `@${profile.handle}`),
      avatarUrl: (entry && rosterEntryAvatar(entry)) ?? profile?.avatarUrl ?? undefined,
    };
  };
  return [hostOn('A'), hostOn('B')];
}
