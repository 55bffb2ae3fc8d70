/*
 * Shows the round's clock and a status bar that names the leader, the winner or a draw. Both
 * components spread the result of usePkClock, so they agree on phase and end time. The summary
 * goes from outstandingSide through useSideName, which turns a side into a host name or a seat
 * label.
 */
import { isTwoHostPk } from '@kelvo/protocol';
import { useConfigState } from '../../../commands/targetContext';
import { RoundStatus, RoundTime } from '../../../components/blocks/round/PanelStatusBar';
import { toPanelPhase } from '../../../components/blocks/round/panelPhase';
import { STR } from '../../../locales';
import { pkSideHostName } from '../../../store/hosts/pkSideNames';
import { outstandingSide } from '../../common/live/leader';
import { seatTeamLabel } from '../../common/pkSides';
import { useLastPlayers, useLiveHosts, usePkSides } from '../hosts';

function usePkClock() {
  const phase = useConfigState(({ pk }) => toPanelPhase(pk.phase));
  const endsAt = useConfigState(({ pk }) => pk.endsAt);
  return { phase, endsAt, holdSettlementZero: true } as const;
}

/** The time left in the round. */
export function PkLiveClock() {
  return <RoundTime {...usePkClock()} size={48} />;
}

/** How far the round is, and who leads or has won. */
export function PkLiveStatusBar() {
  return <RoundStatus {...usePkClock()} summary={useStanding()} />;
}

function useStanding(): string | undefined {
  const hasEnded = useConfigState(({ pk }) => pk.phase === 'ended');
  const side = useConfigState(({ pk }) => outstandingSide(pk));
  const name = useSideName(side);
  const { winnerLabel, drawLabel } = STR.pkWorkbench;
  // Once the round has ended, a missing name reads as a draw; before that it leaves the summary
  // empty.
  if (hasEnded) return `${winnerLabel}${STR.connection.labelSep}${name ?? drawLabel}`;
  return name && STR.components.controlPanel.leading(name);
}

/** In a battle of two, a side is known by its host. */
function useSideName(side: string | null): string | undefined {
  const sides = usePkSides();
  const isDuel = useConfigState(({ activeGame, pk }) => isTwoHostPk(activeGame, pk.scores));
  const { profiles, entries } = useLiveHosts();
  // The last lineup goes before the live one, so a result keeps naming those who played after the
  // seats have changed.
  const players = useLastPlayers() ?? profiles;
  // This return must stay below the hooks: React needs the same hooks in the same order on each
  // render, and the side can come and go.
  if (!side) return undefined;
  return (isDuel && pkSideHostName(side, players, entries)) || seatTeamLabel(side, sides);
}
