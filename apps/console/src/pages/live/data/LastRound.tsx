/*
 * Shows the result of a finished round, the latest by default or one picked from the history. The
 * reads are done by the parent, which passes in the payload and whether reading failed or the
 * session ended. The helpers in lastRound turn that payload into views, and each kind of view has
 * its own table. While a Monopoly game is in progress, its live standing takes the place of the
 * latest result, taken from the room's state instead of the payload.
 */
import type { MonopolyDeals, RoundStatsRow } from '@kelvo/protocol';
import { useState } from 'react';
import { gameLabel } from '../../../catalogue/scoringGames';
import { BareButton, Select } from '../../../components/kit';
import { groupDigits } from '../../../locales/digits';
import { STR } from '../../../locales/first';
import { fmtHoursMinutes } from '../../../services/localTime';
import { useConsole } from '../../../store/console';
import { localizeBucketLabel } from '../buckets';
import { useReading } from '../reading';
import type { LastRoundStats } from '../reads/liveReads';
import { monopolyInProgress, monopolyLiveSeats } from './hostRanking';
import styles from './LastRound.module.css';
import {
  type LastRoundView,
  listRoundHistory,
  type RoundOutcome,
  roundOutcome,
  selectLastRound,
  sidesByScore,
} from './lastRound';
import { DataTable, Diamonds, EmptyNote, SeatDot } from './parts';

/** The result of the last round, or of an earlier one. */
export function LastRound({ payload, failed, ended }: LastRoundStats) {
  const isOpen = useConsole(({ status }) => status === 'open');
  const activeGame = useConsole(({ state }) => state.activeGame);
  const isMonopolyOn = useConsole(
    ({ state }) => state.activeGame === 'monopoly_board' && monopolyInProgress(state.monopoly),
  );
  // Holds the key of a history entry; the empty string means the latest round.
  const [pick, setPick] = useState('');
  const history = listRoundHistory(payload);
  // A key that is no longer in the history finds nothing, and both the picker and the content fall
  // back to the latest round.
  const picked = history.find(({ key }) => key === pick);
  const texts = STR.liveData;
  // This return has to stay below the hooks, since React needs the same hooks called on every
  // render.
  if (!isOpen) return <EmptyNote>{texts.lastRoundNotConnected}</EmptyNote>;

  // The first match wins. A running Monopoly game needs no payload and so comes before the ended
  // and failed notes, unless a round is picked. The end of the session wins even over a pick. A
  // failure counts only without a payload, so a failed repeat does not hide rounds already loaded.
  function body() {
    if (isMonopolyOn && !picked) return <MonopolyLive />;
    if (ended) return <EmptyNote>{STR.statsReport.roomEnded}</EmptyNote>;
    if (!payload) return <EmptyNote>{failed ? texts.lastRoundLoadFailed : STR.common.loading}</EmptyNote>;
    return <RoundView view={picked?.view ?? selectLastRound(payload, activeGame)} />;
  }

  return (
    <>
      {history.length > 0 && (
        <div className={styles.picker}>
          <Select
            ariaLabel={texts.lastRoundPickerLabel}
            value={picked?.key ?? ''}
            options={[
              { value: '', label: texts.lastRoundPickerLatest },
              ...history.map(({ key, gameId, no, at }) => ({
                value: key,
                label: texts.lastRoundPickerOption(fmtHoursMinutes(at), gameLabel(gameId), no),
              })),
            ]}
            onChange={setPick}
          />
          {picked && (
            <BareButton className={styles.back} onClick={() => setPick('')}>
              {texts.lastRoundBackToLatest}
            </BareButton>
          )}
        </div>
      )}
      {body()}
    </>
  );
}

/**
 * What is left after the two result kinds is an empty view, worded by the active game.
 */
function RoundView({ view }: { view: LastRoundView }) {
  const activeGame = useConsole(({ state }) => state.activeGame);
  const { lastRoundMonopolyEmpty, lastRoundEmpty } = STR.liveData;
  if (view.kind === 'round') return <FinishedRound round={view.round} />;
  if (view.kind === 'monopoly') return <FinishedMonopoly deals={view.deals} />;
  return <EmptyNote>{activeGame === 'monopoly_board' ? lastRoundMonopolyEmpty : lastRoundEmpty}</EmptyNote>;
}

function FinishedRound({ round }: { round: RoundStatsRow }) {
  const { lastRoundHeader, rankHeader, nameHeader, scoreHeader, diamondsHeader } = STR.liveData;
  // React would write a false data attribute out as the text "false", which a selector on the bare
  // attribute still matches. Turning false into undefined leaves the attribute out.
  const outcome = roundOutcome(round);
  return (
    <>
      <p className={styles.header}>
        <span>{lastRoundHeader(round.roundNo, fmtHoursMinutes(round.endedAt))}</span>
        <strong data-winner={outcome.kind === 'winner' || undefined}>{outcomeText(outcome)}</strong>
      </p>
      <DataTable
        heads={[rankHeader, nameHeader, scoreHeader, diamondsHeader]}
        rows={sidesByScore(round).map(({ key, label, score, diamonds }, place) => ({
          key,
          cells: [
            `#${place + 1}`,
            <bdi key="name">{localizeBucketLabel(label, key) || key}</bdi>,
            groupDigits(score),
            <Diamonds key="diamonds" amount={diamonds} />,
          ],
        }))}
      />
    </>
  );
}

/**
 * The winner is handled first because its text needs the label. That also narrows the kind to the
 * four keys of the table below, so a newly added kind fails type checking until it has a text.
 */
function outcomeText(outcome: RoundOutcome): string {
  const texts = STR.liveData;
  if (outcome.kind === 'winner') return texts.lastRoundWinner(outcome.label);
  return {
    outside: texts.lastRoundOutside,
    voided: texts.lastRoundVoided,
    draw: texts.lastRoundDraw,
    none: texts.lastRoundNoWinner,
  }[outcome.kind];
}

/**
 * Seats keep the order in which they were recorded and get no place number, unlike the sides of a
 * finished round, which are sorted by score.
 */
function FinishedMonopoly({ deals: { index, endedAt, totalDealDiamonds, seats } }: { deals: MonopolyDeals }) {
  const texts = STR.statsReport;
  return (
    <>
      <p className={styles.header}>
        <span>{texts.monopolyRoundLabel(index, fmtHoursMinutes(endedAt))}</span>
        <strong>{texts.monopolyTotalLabel(groupDigits(totalDealDiamonds))}</strong>
      </p>
      <DataTable
        heads={['', texts.monopolySeatHeader, texts.monopolyDealHeader]}
        rows={seats.map(({ side, name, color, dealDiamonds }) => ({
          key: side,
          cells: [
            <SeatDot key="color" color={color} />,
            <bdi key="name">{name}</bdi>,
            <Diamonds key="deals" amount={dealDiamonds} />,
          ],
        }))}
      />
    </>
  );
}

function MonopolyLive() {
  // Read from the room's state, so the table works before any round has finished and while the
  // reads of the last round fail.
  const seats = useReading(({ state }) => monopolyLiveSeats(state.monopoly));
  const { monopolyLiveHeader, monopolyTilesHeader, monopolyLapsHeader, monopolyInJail } = STR.liveData;
  const { monopolySeatHeader, monopolyDealHeader } = STR.statsReport;
  return (
    <>
      <p className={styles.header}>{monopolyLiveHeader}</p>
      <DataTable
        heads={['', monopolySeatHeader, monopolyTilesHeader, monopolyLapsHeader, monopolyDealHeader]}
        rows={seats.map(({ side, name, color, inJail, tileCount, laps, dealDiamonds }) => ({
          key: side,
          cells: [
            <SeatDot key="color" color={color} />,
            <span key="name">
              <bdi>{name}</bdi>
              {inJail && STR.common.parenSuffix(monopolyInJail)}
            </span>,
            groupDigits(tileCount),
            groupDigits(laps),
            <Diamonds key="deals" amount={dealDiamonds} />,
          ],
        }))}
      />
    </>
  );
}
