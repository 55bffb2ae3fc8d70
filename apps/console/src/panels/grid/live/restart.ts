import { Generation } from '@kelvo/ws-client';
import { useEffect, useState } from 'react';
import { sendCmdChecked } from '../../../commands/checkedSend';
import { useConsole } from '../../../store/console';
import { roomKeyOf } from '../../../store/context';

export interface Restart {
  isPending: boolean;
  run: () => void;
}

/** Clears the wall after a round and starts the next. Once the line or the room is another one, nothing is started. */
export function useRestart(): Restart {
  const [isPending, setPending] = useState(false);
  const [line] = useState(() => new Generation());
  const lineKey = useConsole((console) => `${roomKeyOf(console)} ${console.status}`);

  // biome-ignore lint/correctness/useExhaustiveDependencies: ends what was begun on another line
  useEffect(
    () => () => {
      line.advance();
      setPending(false);
    },
    [line, lineKey],
  );

  async function run() {
    if (isPending) return;
    const isSameLine = line.ticket();
    setPending(true);
    const isCleared = await sendCmdChecked({ cmd: 'grid.reset' });
    if (isCleared && isSameLine()) await sendCmdChecked({ cmd: 'grid.start' });
    if (isSameLine()) setPending(false);
  }

  return { isPending, run: () => void run() };
}
