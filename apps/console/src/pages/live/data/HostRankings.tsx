import { Button } from '../../../components/kit';
import { groupDigits } from '../../../locales/digits';
import { STR } from '../../../locales/first';
import { useConsole } from '../../../store/console';
import { useReading } from '../reading';
import { type HostRankingRow, hostRankingOf } from './hostRanking';
import { DataTable, Diamonds, Hint, SeatDot } from './parts';

/** How the hosts stand in the running round. */
export function HostRankings() {
  const ranking = useReading(({ state, roundStartTs }) => hostRankingOf(state, roundStartTs));
  const gaps = useConsole(({ state }) => state.hostRankGaps);
  const t = STR.liveData;
  if (!ranking) return <Hint>{t.membersNoHosts}</Hint>;
  const { metric, idle, rows } = ranking;
  if (idle) return <Hint>{t.emptyNoRound}</Hint>;
  if (rows.length === 0) return <Hint>{t.emptyNoEntries}</Hint>;
  const valueHeader = {
    points: t.scoreHeader,
    sponsor: STR.statsReport.monopolySponsorHeader,
    votes: t.votesHeader,
    score: t.scoreHeader,
  }[metric];
  const isInDiamonds = metric === 'sponsor' || metric === 'score';
  const hasButtons = rows.some(({ memberId }) => memberId);
  return (
    <DataTable
      heads={[t.rankHeader, t.nameHeader, valueHeader, t.gapHeader, ...(hasButtons ? [''] : [])]}
      rows={rows.map((row, place) => {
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
  const toggle = () =>
    useConsole.getState().sendCmd({ cmd: 'solo.setEliminated', memberId, eliminated: !eliminated });
  return (
    <Button tone="ghost" onClick={toggle}>
      {eliminated ? soloRevive : soloEliminate}
    </Button>
  );
}
