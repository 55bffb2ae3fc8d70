/*
 * Shows one of four tabs about the running show under a title that names the active game while the
 * room is connected. The chosen tab is local state, and a tab's content is mounted only while it
 * is chosen, so its own state is lost on leaving it.
 */
import { useState } from 'react';
import { gameLabel } from '../../catalogue/scoringGames';
import { Panel, TabBar } from '../../components/kit';
import { STR } from '../../locales/first';
import { useConsole } from '../../store/console';
import { BoardHistoryTab } from './data/BoardHistoryTab';
import { HostRankings } from './data/HostRankings';
import { LastRound } from './data/LastRound';
import { SessionAudience } from './data/SessionAudience';
import styles from './LiveDataPanel.module.css';
import { useLastRoundStats } from './reads/liveReads';

const texts = STR.liveData;

const TABS = [
  { id: 'members', label: texts.tabMembers },
  { id: 'audience', label: texts.tabAudience },
  { id: 'lastRound', label: texts.tabLastRound },
  { id: 'boardHistory', label: texts.tabBoardHistory },
] as const;

/** How the show stands: its hosts, its donors, its last rounds. */
export function LiveDataPanel() {
  const [tab, setTab] = useState<(typeof TABS)[number]['id']>('members');
  const isOpen = useConsole(({ status }) => status === 'open');
  const room = useConsole((console) => console.room);
  const activeGame = useConsole(({ state }) => state.activeGame);
  // The hook sits here, above the keyed LastRound, so a change of key resets the picked round
  // without unmounting the read. The flag limits reading to the time when the tab is shown and the
  // room is connected.
  const lastRound = useLastRoundStats(isOpen && tab === 'lastRound');
  return (
    <Panel title={isOpen ? texts.titleWithGame(gameLabel(activeGame)) : texts.titleSuffix}>
      <div className={styles.tabs}>
        <TabBar flat label={texts.titleSuffix} tabs={TABS} active={tab} onChange={setTab} />
      </div>
      <div role="tabpanel" className={styles.content}>
        {tab === 'members' && <HostRankings />}
        {tab === 'audience' && <SessionAudience />}
        {/* Another room or game begins with its own latest round. */}
        {tab === 'lastRound' && <LastRound key={`${room} ${activeGame}`} {...lastRound} />}
        {tab === 'boardHistory' && <BoardHistoryTab />}
      </div>
    </Panel>
  );
}
