import type { DrawToolId, DrawToolResult } from '@kelvo/protocol';
import { useRef } from 'react';
import { useDrawTool } from './tools';

interface Results {
  last: DrawToolResult | null;
  /** Oldest first. */
  history: readonly DrawToolResult[];
}

/** What has been drawn, as far as viewers know: a room server may know the result before the overlay reveals it. */
export function useRevealedResults(tool: DrawToolId, isSpinning: boolean): Results {
  const last = useDrawTool(tool, 'lastResult');
  const history = useDrawTool(tool, 'history');
  const known = useRef(last);
  if (!isSpinning) known.current = last;
  if (last === known.current) return { last, history };
  const knownAt = known.current?.at ?? Number.NEGATIVE_INFINITY;
  return { last: known.current, history: history.filter(({ at }) => at <= knownAt) };
}
