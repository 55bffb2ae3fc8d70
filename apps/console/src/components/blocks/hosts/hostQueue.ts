import type { HostRosterEntry, RoomCommand } from '@kelvo/protocol';
import type { ConfigSender } from '../../../commands/configSender';
import { moved, useListEditing, without } from '../../../commands/editing/listEditing';
import type { RoomReader } from '../../../commands/editing/roomReader';
import { useConfigSend } from '../../../commands/targetContext';
import { rosterEntryName } from '../../../store/hosts/hostRoster';
import {
  isQueuedEntry,
  isTypedNameQueued,
  rosterEntryForTypedName,
  rosterMemberIdForEntry,
  rosterMemberIdForName,
} from '../../../store/hosts/stageMembers';
import type { SavedHost } from './hostSaving';
import { useRoster } from './roster';

/** Someone who waits for a game. */
export interface QueueMember {
  /** Derived from the handle or the name. */
  memberId: string;
  name: string;
  /** The roster entry, where the game keeps it. */
  hostId?: string | null;
  handle?: string | null;
  avatarUrl?: string | null;
}

interface HostQueueRules<Member extends QueueMember> {
  /** The room's queue, its members as they are sent. Gives the same list as long as the room has the same. */
  list: RoomReader<readonly Member[]>;
  /** Sets the whole queue. */
  command: (members: readonly Member[]) => RoomCommand;
  memberOf: (host: HostRosterEntry, others: readonly Member[]) => Member;
  /** Runs once a changed queue is on its way, for a command that must follow it. */
  onSent?: (
    next: readonly Member[],
    before: readonly Member[],
    sender: ConfigSender,
    isTaken: Promise<boolean>,
  ) => void;
}

/** The hosts who wait for a game: from the roster, or guests who are known by a name only. */
export interface HostQueue<Member extends QueueMember = QueueMember> {
  rows: readonly Member[];
  isQueued: (host: HostRosterEntry) => boolean;
  isNameQueued: (typed: string) => boolean;
  /** Promises whether the name was taken; gives nothing for one that can't be added. */
  addByName: (typed: string) => Promise<boolean> | undefined;
  /** Does nothing when the host is queued already. */
  addHost: (host: HostRosterEntry | SavedHost, sender?: ConfigSender) => void;
  /** The hosts of the roster who are not queued, each account once. */
  importable: readonly HostRosterEntry[];
  importHosts: (sender?: ConfigSender) => void;
  remove: (memberId: string) => void;
  /** By -1 one place up. */
  move: (memberId: string, by: number) => void;
  edit: (
    change: (members: readonly Member[]) => readonly Member[],
    sender?: ConfigSender,
  ) => Promise<boolean>;
}

export function useHostQueue<Member extends QueueMember>(rules: HostQueueRules<Member>): HostQueue<Member> {
  const { list, command, memberOf, onSent } = rules;
  const editing = useListEditing({ list, command, idOf: ({ memberId }: Member) => memberId });
  const rows = editing.items;
  const ownSender = useConfigSend();
  const roster = useRoster().filter((host) => rosterEntryName(host) !== '');

  const edit: HostQueue<Member>['edit'] = (change, sender = ownSender) => {
    let before = rows;
    let next = rows;
    const outcome = editing.edit((members) => {
      before = members;
      next = change(members);
      return next;
    }, sender);
    if (next !== before) onSent?.(next, before, sender, outcome);
    return outcome;
  };

  const append = (hosts: readonly HostRosterEntry[], sender?: ConfigSender) =>
    edit((members) => {
      const added = hosts.filter((host) => !isQueuedEntry(host, idsOf(members)));
      return added.reduce((others, host) => others.concat(memberOf(host, others)), members);
    }, sender);

  const queuedIds = idsOf(rows);
  const importable = eachAccountOnce(roster.filter((host) => !isQueuedEntry(host, queuedIds)));

  return {
    rows,
    edit,
    importable,
    isQueued: (host) => isQueuedEntry(host, queuedIds),
    isNameQueued: (typed) => isTypedNameQueued(typed, roster, queuedIds),
    addByName(typed) {
      const name = typed.trim();
      if (!name || isTypedNameQueued(name, roster, queuedIds)) return undefined;
      const host = rosterEntryForTypedName(name, roster);
      return host ? append([host]) : edit((members) => withGuest(members, name));
    },
    addHost: (host, sender) => void append([entryOf(host)], sender),
    importHosts: (sender) => void append(importable, sender),
    remove: (memberId) => void edit((members) => without(members, isMember(memberId))),
    move: (memberId, by) => void edit((members) => moved(members, members.findIndex(isMember(memberId)), by)),
  };
}

const isMember = (id: string) => (member: QueueMember) => member.memberId === id;

function withGuest<Member extends QueueMember>(members: readonly Member[], name: string): readonly Member[] {
  const memberId = rosterMemberIdForName(name);
  if (members.some(isMember(memberId))) return members;
  // Whatever else a member has is known of hosts only.
  return [...members, { memberId, name } as Member];
}

function idsOf(members: readonly QueueMember[]): Set<string> {
  return new Set(members.flatMap(({ memberId, hostId }) => (hostId ? [memberId, hostId] : [memberId])));
}

function eachAccountOnce(hosts: readonly HostRosterEntry[]): HostRosterEntry[] {
  const byId = new Map<string, HostRosterEntry>();
  for (const host of hosts) {
    const id = rosterMemberIdForEntry(host);
    if (!byId.has(id)) byId.set(id, host);
  }
  return [...byId.values()];
}

/** A host who was just saved, as the roster will have it. */
function entryOf(host: HostRosterEntry | SavedHost): HostRosterEntry {
  if (!('name' in host)) return host;
  const { name, ...entry } = host;
  return { ...entry, nickname: name, resolvedNickname: name };
}
