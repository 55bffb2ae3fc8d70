import { useServerNow } from '../../components/blocks/round/countdown';
import { toPanelPhase } from '../../components/blocks/round/panelPhase';
import type { PanelPhase } from '../../components/kit';
import { type Fans, hasRounds, useFans } from './fans';

/**
 * How long the overlay keeps the winners to itself, by the room server's clock: 0 once they are out, infinite while
 * that waits for the streamer. The room may know them all the time.
 */
function secondsToReveal({ drawPhase, endsAt }: Pick<Fans, 'drawPhase' | 'endsAt'>, now: number): number {
  if (drawPhase !== 'rolling') return 0;
  return endsAt == null ? Number.POSITIVE_INFINITY : Math.max(0, Math.ceil((endsAt - now) / 1000));
}

export function useSecondsToReveal(): number {
  const drawPhase = useFans('drawPhase');
  const endsAt = useFans('endsAt');
  const now = useServerNow(drawPhase === 'rolling' && endsAt != null);
  return secondsToReveal({ drawPhase, endsAt }, now);
}

export function fansPhase(fans: Fans, isPending: boolean): PanelPhase | null {
  if (hasRounds(fans)) return isPending ? 'settling' : toPanelPhase(fans.roundStatus);
  if (fans.status !== 'idle') return toPanelPhase(fans.status);
  if (isPending) return 'running';
  return fans.drawPhase === 'rolling' || fans.lastWinners?.length ? 'ended' : 'preparing';
}
