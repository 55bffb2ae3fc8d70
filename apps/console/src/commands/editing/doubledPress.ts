import {
  type CommandName,
  type CommandPayload,
  ownValue,
  type RoomCommand,
  type RoomState,
} from '@kelvo/protocol';
import { STR } from '../../locales/first';
import { useConsole } from '../../store/console';
import { notice } from '../../store/toasts';

/**
 * Who or what goes when the show moves on to the next. The commands for that name nobody: when two people press at the same
 * moment, the one who was to come is gone as well.
 */
const GOES: Readonly<Partial<Record<CommandName, (room: RoomState, command: CommandPayload) => unknown>>> = {
  'solo.next': ({ solo }) => solo?.current?.memberId,
  'gauntlet.skipChallenger': ({ gauntlet }) => gauntlet?.challenger?.memberId,
  'song.advance': ({ songRequest }) =>
    [songRequest?.nowPlaying?.title, songRequest?.nowPlaying?.requestedBy].join(),
  'monopoly.next': ({ monopoly }) => monopoly?.currentSide,
  'warmup.nextRound': ({ warmup }, { track }) =>
    warmup?.rounds?.filter((round) => round.track === track).length ?? 0,
};

/** The room may tell of the change this long after its answer. */
export const CHANGE_BEHIND_MS = 700;

/** How often each of these commands was sent from here. */
const ownPresses = new Map<string, number>();
const pressesOf = (cmd: string) => ownPresses.get(cmd) ?? 0;

/** Tells the streamer when somebody else has made the same press before its answer. */
export async function tellIfDoubled(commands: readonly RoomCommand[], isDone: Promise<boolean>) {
  const [command, ...others] = commands;
  if (!command || others.length > 0) return;
  const goes = ownValue(GOES, command.cmd);
  if (!goes) return;
  const earlier = pressesOf(command.cmd);
  ownPresses.set(command.cmd, earlier + 1);
  let latest = goes(useConsole.getState().state, command);
  let steps = 0;
  const stopWatching = useConsole.subscribe(({ state }) => {
    const now = goes(state, command);
    if (now !== latest) steps += 1;
    latest = now;
  });
  const counts = await isDone;
  await new Promise((resolve) => setTimeout(resolve, CHANGE_BEHIND_MS));
  stopWatching();
  if (counts && steps > pressesOf(command.cmd) - earlier) notice(STR.feedback.doubled);
}
