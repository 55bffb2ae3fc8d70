import { clamp, GAUNTLET_SEATS_MIN, type RoomCommand } from '@kelvo/protocol';
import type { ConfigSender } from '../../commands/configSender';
import { useConfigSend } from '../../commands/targetContext';
import { readMembers } from './lineup/members';
import { rules } from './rules';

/** How many are on stage. */
export interface StageSeats {
  latest: () => number;
  /** The streamer's choice; promises whether the room has taken it. */
  choose: (count: number) => Promise<boolean>;
  /** Sends what follows from another line-up right behind it, and takes it back when the room refuses the line-up. */
  follow: (count: number, sender: ConfigSender, isLineupTaken: Promise<boolean>) => Promise<void>;
}

export function useStageSeats(): StageSeats {
  const { getState, sendChecked } = useConfigSend();
  const latest = () => rules.read(getState()).playerCount;
  const seats = (playerCount: number): RoomCommand => rules.command({ playerCount });

  return {
    latest,
    choose: (count) => sendChecked(seats(count)),
    async follow(count, sender, isLineupTaken) {
      const before = latest();
      if (count === before) return;
      // The streamer hears of the line-up; a second notice would say the same.
      const { sendAwaitAck } = sender.captureUserAction();
      const { ok } = await sendAwaitAck(seats(count));
      if (!ok || (await isLineupTaken) || latest() !== count) return;
      const fitting = clamp(readMembers(getState()).length, GAUNTLET_SEATS_MIN, Math.max(before, count));
      if (fitting !== count) await sendAwaitAck(seats(fitting));
    },
  };
}
