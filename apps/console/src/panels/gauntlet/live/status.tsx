/*
 * Shows the clock and the status line of the gauntlet. Both take their phase and end time from the
 * same hook, so they can't disagree; the last result is shown and announced with the same words.
 */
import type { GauntletRoundResult } from '@kelvo/protocol';
import { useConfigState } from '../../../commands/targetContext';
import { useAnnounced } from '../../../components/blocks/Announcements';
import { RoundStatus, RoundTime } from '../../../components/blocks/round/PanelStatusBar';
import { toPanelPhase } from '../../../components/blocks/round/panelPhase';
import { STR } from '../../../locales';
import { phaseOf } from '../rules';

/** The rounds run on the battle's clock, and are settled with its scores. */
function useRoundClock() {
  // The battle's settling comes before the gauntlet's own phase, except when the gauntlet has
  // already ended: then the result stands, even if the battle still says settling.
  const phase = useConfigState((room) =>
    room.pk.phase === 'settling' && phaseOf(room) !== 'ended' ? 'settling' : toPanelPhase(phaseOf(room)),
  );
  const endsAt = useConfigState(({ pk }) => pk.endsAt);
  return { phase, endsAt, holdSettlementZero: true } as const;
}

export function GauntletClock() {
  return <RoundTime {...useRoundClock()} size={48} />;
}

/** How far the round is, who waits for the next one, and how the last one ended. */
export function GauntletStatus() {
  const waiting = useConfigState(({ gauntlet }) => gauntlet?.queue?.length ?? 0);
  const result = useConfigState(({ gauntlet }) => gauntlet?.lastRound);
  useAnnounced(result && resultText(result), result);
  return (
    <>
      <RoundStatus {...useRoundClock()} />
      <span>{STR.gauntlet.queueCount(waiting)}</span>
      {result && <span>{resultText(result)}</span>}
    </>
  );
}

function resultText({ winner, revived }: GauntletRoundResult): string {
  const { lastRoundLabel, lastRoundWinner, lastRoundRevived } = STR.gauntlet;
  // Any winner other than the defender or a draw counts as a challenger, so wins from further
  // seats get a text too.
  const known = winner === 'defender' || winner === 'draw' ? winner : 'challenger';
  const text = `${lastRoundLabel}${STR.connection.labelSep}${lastRoundWinner[known]}`;
  // For a revived defender this gives "Last Round: Defender Wins (revived)".
  return revived ? `${text} ${lastRoundRevived}` : text;
}
