import { type MonopolyFunding, ownValue } from '@kelvo/protocol';
import { useServerNow } from '../../../components/blocks/round/countdown';
import { RoundStatus, RoundTime } from '../../../components/blocks/round/PanelStatusBar';
import { toPanelPhase } from '../../../components/blocks/round/panelPhase';
import type { PanelPhase } from '../../../components/kit';
import { STR } from '../../../locales';
import { nameInTurn, phaseOf, useGame } from './game';

const texts = STR.monopolyPanel;

export const usePanelPhase = (): PanelPhase | null =>
  useGame((game) => toPanelPhase(phaseOf(game), { paused: game.paused === true }));

export function secondsUntil(at: number, now: number): number {
  return Math.max(0, Math.ceil((at - now) / 1000));
}

/** A window that has closed still takes the gifts that are on their way; it never says that no time is left. */
export function useSettlingSeconds(funding: MonopolyFunding | null | undefined): number | undefined {
  const settlesAt = funding?.settlesAt;
  const now = useServerNow(settlesAt != null);
  return settlesAt == null ? undefined : Math.max(1, secondsUntil(settlesAt, now));
}

const PHASE_TEXTS = {
  awaitingRoll: texts.statusAwaitingRoll,
  moving: texts.statusMoving,
  funding: texts.statusFunding,
  penalty: texts.statusPenalty,
  chance: texts.statusChance,
  awaitingAdvance: texts.statusAwaitingAdvance,
};

/** What the game waits for; nothing before and after it. */
export function useStepText(): string | undefined {
  const phase = useGame(phaseOf);
  const funding = useGame((game) => game.funding);
  const settling = useSettlingSeconds(funding);
  if (funding && !funding.started) return texts.statusFundingPending;
  if (settling !== undefined) return texts.statusFundingSettling(settling);
  return ownValue(PHASE_TEXTS, phase);
}

/** How far the game is, and whose turn it is. */
export function MonopolyStatus() {
  const step = useStepText();
  const player = useGame(nameInTurn);
  const turn = useGame(({ turnIndex = 0 }) => turnIndex);
  const parts = [
    step,
    player !== undefined && texts.currentTurn(player),
    player !== undefined && texts.turnIndex(turn),
  ];
  return <RoundStatus phase={usePanelPhase()} summary={parts.filter(Boolean).join(' · ')} />;
}

/** The time that fans have left to raise the money. */
export function FundingClock() {
  const phase = usePanelPhase();
  const endsAt = useGame(({ funding }) => funding?.endsAt ?? null);
  const pausedRemainingMs = useGame(({ funding }) => funding?.pausedRemainingMs ?? null);
  return <RoundTime phase={phase} endsAt={endsAt} pausedRemainingMs={pausedRemainingMs} />;
}
