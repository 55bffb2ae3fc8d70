import { Panel } from '../../components/kit';
import { STR } from '../../locales';
import { ChanceBox, ExtraRollNotice, LastChance, PenaltyBox } from './live/Events';
import { FundingBox } from './live/FundingBox';
import { MonopolyReset, RoundActions } from './live/RoundActions';
import { Seats } from './live/Seats';
import { Summary } from './live/Summary';
import { MonopolyStatus } from './live/status';

/** Runs the game, step by step. */
export function MonopolyLive() {
  return (
    <Panel
      title={STR.monopolyPanel.panelTitle}
      helpHint={STR.monopolyPanel.helpHint}
      status={<MonopolyStatus />}
    >
      <RoundActions />
      <FundingBox />
      <Summary />
      <LastChance />
      <ChanceBox />
      <PenaltyBox />
      <ExtraRollNotice />
      <Seats />
      <MonopolyReset />
    </Panel>
  );
}
