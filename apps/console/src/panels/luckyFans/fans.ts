import {
  emptyRoomState,
  LUCKY_FANS_REVEAL_DELAY_DEFAULT_MS,
  type LuckyFansState,
  type RoomState,
} from '@kelvo/protocol';
import { roomReader } from '../../commands/editing/roomReader';
import { useConfirmedState, useLiveState } from '../../commands/targetContext';
import { type SettingsRecord, settingsRecord } from '../common/settings';

/** The draw as the room keeps it, with what a room server may leave out. */
export type Fans = Required<LuckyFansState>;

const NEW_FANS: Fans = {
  ...emptyRoomState('').luckyFans,
  entryKeys: [],
  revealDelayMs: LUCKY_FANS_REVEAL_DELAY_DEFAULT_MS,
  timed: false,
  roundDurationMs: 180_000,
  giftEntry: false,
  thresholdDiamonds: 100,
  maxWinsPerUser: 1,
  maxTicketsPerUser: 0,
  weighted: true,
  soundEnabled: true,
  roundStatus: 'idle',
  roundEndsAt: null,
  pausedRemainingMs: null,
  ticketEntries: [],
};

export const fansOf = roomReader(
  ({ luckyFans }: RoomState) => luckyFans,
  (fans): Fans => ({ ...NEW_FANS, ...fans }),
);

export function useFans<Field extends keyof Fans>(field: Field): Fans[Field] {
  return useLiveState((room) => fansOf(room)[field]);
}

/** For a text that is handed over: refused, it must not have given way to what was only foreseen. */
export function useConfirmedFans<Field extends keyof Fans>(field: Field): Fans[Field] {
  return useConfirmedState((room) => fansOf(room)[field]);
}

/** The streamer's own settings, each sent by itself. */
type FansSettings = Pick<
  Fans,
  | 'giftEntry'
  | 'thresholdDiamonds'
  | 'maxWinsPerUser'
  | 'maxTicketsPerUser'
  | 'weighted'
  | 'revealMode'
  | 'revealDelayMs'
  | 'soundEnabled'
>;

export const fansSettings: SettingsRecord<FansSettings> = settingsRecord({
  read: (room): FansSettings => fansOf(room),
  command: (change) => ({ cmd: 'luckyFans.configure', ...change }),
});

/** With a time limit, or with gifts as tickets, viewers enter in rounds; otherwise the streamer draws from a list. */
export const hasRounds = ({ timed, giftEntry }: Fans) => timed || giftEntry;

export const isRoundActive = (fans: Fans) =>
  hasRounds(fans) && ['running', 'paused', 'locked'].includes(fans.roundStatus);

/** The names that the room knows by now: such a name stays whole, whatever marks it holds. */
export const knownNamesOf = roomReader(
  fansOf,
  ({ entries, ticketEntries, excludedNames, guaranteedNames }) => [
    ...new Set([
      ...entries,
      ...ticketEntries.map(({ nickname }) => nickname),
      ...(excludedNames ?? []),
      ...guaranteedNames,
    ]),
  ],
);
