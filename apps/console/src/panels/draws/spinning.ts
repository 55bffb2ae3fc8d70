import type { DrawToolId } from '@kelvo/protocol';
import { serverNow } from '@kelvo/ws-client';
import { useEffect, useReducer } from 'react';
import { useDrawTool } from './tools';

const REFRESH_MS = 100;

/** Whether the overlay is playing a draw of the tool, by the room server's clock. */
export function useIsSpinning(tool: DrawToolId): boolean {
  const endsAt = useDrawTool(tool, 'spinEndsAt') ?? 0;
  const [, redraw] = useReducer((drawings: number) => drawings + 1, 0);
  const isSpinning = endsAt > serverNow();

  useEffect(() => {
    if (!isSpinning) return;
    const timer = setInterval(() => {
      // What is known of the server's clock may change meanwhile.
      if (endsAt <= serverNow()) redraw();
    }, REFRESH_MS);
    return () => clearInterval(timer);
  }, [isSpinning, endsAt]);

  return isSpinning;
}
