/*
 * Turns the room's state into a table of hosts, best first, or into a note when there is nothing
 * to rank. hostRankingOf picks the rows and the metric for the active game; the gaps come ready
 * from the room and are matched by key. In games whose rows carry a member id, each such row also
 * gets a button to take the host out or bring him back.
 */
import { useLiveActions } from '../../../commands/editing/liveActions';
import { Button } from '../../../components/kit';
import { groupDigits } from '../../../locales/digits';
import { STR } from '../../../locales/first';
import { useConsole } from '../../../store/console';
import { useReading } from '../reading';
import { type HostRankingRow, hostRankingOf } from './hostRanking';
import { DataTable, Diamonds, EmptyNote, SeatDot } from './parts';

/** How the hosts stand in the running round. */
export function HostRankings() {
  const ranking = useReading(({ state, roundStartTs }) => hostRankingOf(state, roundStartTs));
  const gaps = useConsole(({ state }) => state.hostRankGaps);
  const isRoomKnown = useConsole((console) => console.isRoomKnown);
  const texts = STR.liveData;
  // The order matters: until the room is known, a missing ranking says nothing about the game, so
  // loading is reported first.
  if (!isRoomKnown) return <EmptyNote>{STR.common.loading}</EmptyNote>;
  if (!ranking) return <EmptyNote>{texts.membersNoHosts}</EmptyNote>;
  const { metric, idle, rows } = ranking;
  if (idle) return <EmptyNote>{texts.emptyNoRound}</EmptyNote>;
  if (rows.length === 0) return <EmptyNote>{texts.emptyNoEntries}</EmptyNote>;
  const valueHeader = {
    points: texts.scoreHeader,
    sponsor: STR.statsReport.monopolySponsorHeader,
    votes: texts.votesHeader,
    score: texts.scoreHeader,
  }[metric];
  const isInDiamonds = metric === 'sponsor' || metric === 'score';
  // One row with a member id is enough for the extra column. Rows without one then get an empty
  // cell, so that the cells still match the heads.
  const hasButtons = rows.some(({ memberId }) => memberId);
  return (
    <DataTable
      heads={[texts.rankHeader, texts.nameHeader, valueHeader, texts.gapHeader, ...(hasButtons ? [''] : [])]}
      rows={rows.map((row, place) => {
        // A dash stands for a gap the room did not send, as for the leader; a gap of 0 is shown as
        // 0.
        const gap = gaps?.find(({ key }) => key === row.key)?.gap;
        return {
          key: row.key,
          isFaded: row.eliminated,
          cells: [
            `#${place + 1}`,
            <HostName key="name" row={row} />,
            isInDiamonds ? <Diamonds key="value" amount={row.value} /> : groupDigits(row.value),
            gap === undefined ? '—' : groupDigits(gap),
            ...(hasButtons ? [row.memberId && <EliminateButton key="button" row={row} />] : []),
          ],
        };
      })}
    />
  );
}

function HostName({ row: { color, name, onStage } }: { row: HostRankingRow }) {
  return (
    <>
      {color && <SeatDot color={color} />}
      <bdi>{name}</bdi>
      {onStage && STR.common.parenSuffix(STR.liveData.onStage)}
    </>
  );
}

function EliminateButton({ row: { memberId = '', eliminated = false } }: { row: HostRankingRow }) {
  const { soloRevive, soloEliminate } = STR.liveData;
  // Both buttons take turns in one place.
  const { isBusy, run } = useLiveActions(String(eliminated));
  // Sends the opposite of what the row shows and changes nothing locally. The label turns once the
  // room's state comes back with the new value.
  const toggle = () => run({ cmd: 'solo.setEliminated', memberId, eliminated: !eliminated });
  return (
    <Button tone="ghost" pending={isBusy} onClick={toggle}>
      {eliminated ? soloRevive : soloEliminate}
    </Button>
  );
}
