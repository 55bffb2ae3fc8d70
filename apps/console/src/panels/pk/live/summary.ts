/*
 * Builds a one-line description of a round from its settings, without reading any state.
 * pkLiveSummary joins the head count, the way of playing and the duration; playText picks the
 * middle part.
 */
import { TEAMS_GAME, type TeamsAssignMode } from '@kelvo/protocol';
import { formatDurationMs } from '../../../components/kit';
import { STR } from '../../../locales';

interface LiveSummary {
  activeGame: string;
  sides: number;
  isOfficial: boolean;
  teamsAssignMode: TeamsAssignMode;
  durationMs: number;
}

/** How the round is played, in a few words: "2p · Stickers · 5 min". */
export function pkLiveSummary({ sides, durationMs, ...play }: LiveSummary): string {
  return [STR.scoringPage.peopleCountLabel(sides), playText(play), formatDurationMs(durationMs)].join(' · ');
}

function playText({
  activeGame,
  isOfficial,
  teamsAssignMode,
}: Pick<LiveSummary, 'activeGame' | 'isOfficial' | 'teamsAssignMode'>): string {
  const texts = STR.pkWorkbench;
  // Outside the teams game isOfficial decides and teamsAssignMode is ignored; in the teams game it
  // is the other way round.
  if (activeGame !== TEAMS_GAME) {
    return isOfficial ? texts.playModeOfficialShort : texts.playModeStickerShort;
  }
  const mode = teamsAssignMode === 'byHost' ? texts.assignModeByHost : texts.assignModeGiftBind;
  return `${texts.assignModeLabel} ${mode}`;
}
