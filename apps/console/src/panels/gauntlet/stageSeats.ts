import { clamp, type RoomCommand } from '@kelvo/protocol';
import type { ConfigSender } from '../../commands/configSender';
import { useOptimisticLists } from '../../commands/editing/optimisticLists';
import { useConfigSend } from '../../commands/targetContext';
import { useConsole } from '../../store/console';
import { readMembers } from './lineup/members';
import { rules } from './rules';

export const SEATS_MIN = 2;

const KEY = 'seats';

/** How many are on stage. Every change builds on the last one sent, whether or not the room shows it yet. */
export interface StageSeats {
  latest: () => number;
  /** The streamer's choice; promises whether the room has taken it. */
  choose: (count: number) => Promise<boolean>;
  /** Sends what follows from another line-up right behind it, and takes it back when the room refuses the line-up. */
  follow: (count: number, sender: ConfigSender, isLineupTaken: Promise<boolean>) => Promise<void>;
}

export function useStageSeats(): StageSeats {
  const { getState, sendChecked } = useConfigSend();
  const counts = useOptimisticLists();
  const stored = () => [rules.read(getState()).playerCount];
  const latest = () => counts.read(KEY, stored())[0]!;

  async function set(playerCount: number, send: (command: RoomCommand) => Promise<boolean>) {
    counts.write(KEY, stored(), [playerCount]);
    const isTaken = await send(rules.command({ playerCount }));
    if (!isTaken && latest() === playerCount) counts.discard(KEY);
    return isTaken;
  }

  return {
    latest,
    choose: (count) => set(count, sendChecked),
    async follow(count, sender, isLineupTaken) {
      const before = latest();
      // Without a line no line-up goes out; a card would keep the count all the same.
      if (count === before || useConsole.getState().status !== 'open') return;
      // The streamer hears of the line-up; a second notice would say the same.
      const { sendAwaitAck } = sender.captureUserAction();
      const send = async (command: RoomCommand) => (await sendAwaitAck(command)).ok;
      const isTaken = await set(count, send);
      if (!isTaken || (await isLineupTaken) || latest() !== count) return;
      const fitting = clamp(readMembers(getState()).length, SEATS_MIN, Math.max(before, count));
      if (fitting !== count) await set(fitting, send);
    },
  };
}
