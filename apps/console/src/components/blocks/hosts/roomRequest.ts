import type { RoomCommand } from '@kelvo/protocol';
import { useEffect, useMemo, useRef, useState } from 'react';
import { useConsole } from '../../../store/console';
import type { SentAck } from '../../../store/sending/outcome';
import { toastNotConnected } from '../../../store/sending/sending';

/**
 * One request to the live room at a time. Its answer counts only while the view is open and the line is the same; what
 * is given up because of that gives nothing, and no notice either.
 */
export function useRoomRequest(): {
  isPending: boolean;
  send: (command: RoomCommand) => Promise<SentAck | undefined>;
} {
  const [isPending, setPending] = useState(false);
  const pending = useRef<object | null>(null);

  useEffect(() => {
    const giveUp = () => {
      pending.current = null;
      setPending(false);
    };
    const stopWatching = useConsole.subscribe((now, before) => {
      const isSameLine =
        now.room === before.room && now.wsUrl === before.wsUrl && now.status === before.status;
      if (!isSameLine) giveUp();
    });
    return () => {
      stopWatching();
      giveUp();
    };
  }, []);

  const send = useMemo(
    () => async (command: RoomCommand) => {
      if (pending.current) return undefined;
      const { status, sendCmdAwaitAck } = useConsole.getState();
      if (status !== 'open') {
        toastNotConnected();
        return undefined;
      }
      const own = {};
      pending.current = own;
      setPending(true);
      const ack = await sendCmdAwaitAck(command);
      if (pending.current !== own) return undefined;
      pending.current = null;
      setPending(false);
      return ack;
    },
    [],
  );
  return { isPending, send };
}
