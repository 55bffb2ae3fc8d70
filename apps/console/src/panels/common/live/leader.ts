import type { PkScore, PkSide, PkState } from '@kelvo/protocol';

/** The side that alone has the most points; none while nobody has scored. */
export function leadingSide(scores: readonly PkScore[]): PkSide | null {
  const best = Math.max(0, ...scores.map(({ score }) => score));
  const leaders = scores.filter(({ score }) => score === best);
  return best > 0 && leaders.length === 1 ? leaders[0]!.side : null;
}

/** The side that stands out: the winner once the round is over, else the one that leads. */
export function outstandingSide({ phase, winner, scores }: PkState): PkSide | null {
  return phase === 'ended' ? winner : leadingSide(scores);
}
