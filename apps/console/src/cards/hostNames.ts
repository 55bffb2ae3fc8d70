import {
  type CommandName,
  type CommandPayload,
  type HostRosterEntry,
  isRecord,
  ownValue,
} from '@kelvo/protocol';
import { rosterEntryName } from '../store/hosts/hostRoster';
import { type ParticipantReference, rosterEntryFor } from '../store/hosts/rosterLinks';

/** The commands that set who is on stage or on the wall, and the field that lists them. */
const LINEUP_LISTS: Readonly<Record<string, string>> = {
  'grid.setSlots': 'slots',
  'solo.setQueue': 'members',
  'gauntlet.setQueue': 'members',
} satisfies Partial<Record<CommandName, string>>;

/** A host may have got another name since the card was made: the roster's counts wherever he plays. */
export function withRosterNames(command: CommandPayload, roster: readonly HostRosterEntry[]): CommandPayload {
  const field = ownValue(LINEUP_LISTS, command.cmd) ?? '';
  const list = command[field];
  if (!Array.isArray(list)) return command;
  return { ...command, [field]: list.map((each) => (isRecord(each) ? called(each, roster) : each)) };
}

function called(participant: Record<string, unknown>, roster: readonly HostRosterEntry[]) {
  const { hostId, handle, tiktokUserId, memberId: stageId } = participant;
  // Who is known by a name alone keeps it.
  const host = rosterEntryFor(roster, { hostId, handle, tiktokUserId, stageId } as ParticipantReference);
  return host ? { ...participant, name: rosterEntryName(host) } : participant;
}
