import type { RecentGift } from '@kelvo/protocol';
import { useMemo, useState } from 'react';
import { useConsole } from '../../../store/console';

/** The gift whose receiver is being chosen. */
export interface OpenGift {
  id: RecentGift['id'];
  side: string;
  isSending: boolean;
}

interface Reassigning {
  open: OpenGift | null;
  /** The last command did not get through. Why the room server moves a gift or not, stands in the room. */
  hasFailed: boolean;
}

/** Moves one gift at a time to somebody else. The operations stay the same. */
export function useReassigning() {
  const [state, setState] = useState<Reassigning>({ open: null, hasFailed: false });
  const operations = useMemo(() => {
    const close = () => setState((now) => ({ ...now, open: null }));
    return {
      close,
      open: ({ id }: RecentGift, side: string) =>
        setState({ open: { id, side, isSending: false }, hasFailed: false }),
      pick: (side: string) => setState((now) => ({ ...now, open: now.open && { ...now.open, side } })),
      async send({ id, recordId }: RecentGift, side: string) {
        if (!recordId) return;
        setState({ open: { id, side, isSending: true }, hasFailed: false });
        const command = { cmd: 'attribution.reassign', recordId, target: side, scope: 'one' } as const;
        const { ok } = await useConsole.getState().sendCmdAwaitAck(command);
        // The streamer may be busy with another gift by now.
        setState((now) => (now.open?.id === id ? { open: null, hasFailed: !ok } : now));
      },
    };
  }, []);
  return { ...state, operations };
}

export type ReassignOperations = ReturnType<typeof useReassigning>['operations'];
