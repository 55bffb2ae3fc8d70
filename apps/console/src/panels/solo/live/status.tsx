import type { SoloState } from '@kelvo/protocol';
import { useConfigState } from '../../../commands/targetContext';
import { RoundStatus, RoundTime } from '../../../components/blocks/round/PanelStatusBar';
import { toPanelPhase } from '../../../components/blocks/round/panelPhase';
import { isolated } from '../../../components/kit/direction';
import { STR } from '../../../locales';
import { groupDigits } from '../../../locales/digits';
import { soloOf } from '../record';

function useStageClock() {
  const phase = useConfigState((room) => toPanelPhase(soloOf(room).phase));
  const endsAt = useConfigState((room) => soloOf(room).endsAt);
  const pausedRemainingMs = useConfigState((room) => soloOf(room).pausedRemainingMs);
  return { phase, endsAt, pausedRemainingMs, holdSettlementZero: true } as const;
}

export function StageClock() {
  return <RoundTime {...useStageClock()} size={48} />;
}

/** How far the performance is, and whose it is. */
export function SoloStatus() {
  const summary = useConfigState((room) => whoText(soloOf(room)));
  return <RoundStatus {...useStageClock()} summary={summary} />;
}

function whoText({ phase = 'idle', current, score = 0, queue = [] }: SoloState): string | undefined {
  const { currentLabel, upNextLabel } = STR.solo;
  const { labelSep } = STR.connection;
  if (current && phase === 'idle') return `${currentLabel}${labelSep}${isolated(current.name)}`;
  if (current) return `${isolated(current.name)} · ${groupDigits(score)}`;
  return queue[0] && `${upNextLabel}${labelSep}${isolated(queue[0].name)}`;
}
