import type { PkScore } from '@kelvo/protocol';
import { placeColor } from '../../components/kit';

/** A side without a colour of its own keeps that of its place, however the ranking changes. */
export function sideColor(scores: readonly PkScore[], side: string): string | undefined {
  const place = scores.findIndex((row) => row.side === side);
  if (place < 0) return undefined;
  return scores[place]?.color || placeColor(place);
}
