import type { RecentGift } from '@kelvo/protocol';
import { useMemo, useState } from 'react';
import { STR } from '../../../locales/first';
import { useConsole } from '../../../store/console';
import { ECHO_MS } from '../../../store/sending/edits';
import { notice } from '../../../store/toasts';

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

/** Whether the gift was moved to that side, and then on to another one. */
function isMovedOn(recordId: string, side: string): boolean {
  const { attributionReassign } = useConsole.getState().state;
  const moves = attributionReassign?.entries.find((entry) => entry.recordId === recordId)?.history ?? [];
  const move = moves.findLastIndex(({ toMemberId }) => toMemberId === side);
  return move >= 0 && move < moves.length - 1;
}

/** Moves one gift at a time to somebody else. The operations stay the same. */
export function useReassigning() {
  const [state, setState] = useState<Reassigning>({ open: null, hasFailed: false });
  const operations = useMemo(() => {
    /** Where this console has moved a gift last. */
    const chosen = new Map<string, string>();
    const tellIfOvertaken = (recordId: string, side: string) => {
      if (chosen.get(recordId) === side && isMovedOn(recordId, side)) notice(STR.feedback.overtaken);
    };
    const close = () => setState((now) => ({ ...now, open: null }));
    return {
      close,
      open: ({ id }: RecentGift, side: string) =>
        setState({ open: { id, side, isSending: false }, hasFailed: false }),
      pick: (side: string) => setState((now) => ({ ...now, open: now.open && { ...now.open, side } })),
      async send({ id, recordId }: RecentGift, side: string) {
        if (!recordId) return;
        setState({ open: { id, side, isSending: true }, hasFailed: false });
        chosen.set(recordId, side);
        const command = { cmd: 'attribution.reassign', recordId, target: side, scope: 'one' } as const;
        const { ok } = await useConsole.getState().sendCmdAwaitAck(command);
        if (ok) setTimeout(tellIfOvertaken, ECHO_MS, recordId, side);
        // The streamer may be busy with another gift by now.
        setState((now) => (now.open?.id === id ? { open: null, hasFailed: !ok } : now));
      },
    };
  }, []);
  return { ...state, operations };
}

export type ReassignOperations = ReturnType<typeof useReassigning>['operations'];
