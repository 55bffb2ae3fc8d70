import type { HostRosterEntry } from '@kelvo/protocol';
import type { Desk } from './desk';

/** A viewer with this name, whose handle and id follow from it. */
export const viewer = (name: string) => ({ id: name, handle: name.toLowerCase(), nickname: name });

export function give({ room }: Desk, name: string, giftId: string, count: number) {
  room.experience({ kind: 'gift', viewer: viewer(name), giftId, count });
}

type Host = Pick<HostRosterEntry, 'handle'> & Partial<Pick<HostRosterEntry, 'nickname' | 'signatureGiftId'>>;

/** The hosts stand in the roster, as from an earlier evening. */
export function fillRoster({ room }: Desk, hosts: readonly Host[]) {
  for (const host of hosts) room.carryOut({ cmd: 'hostLibrary.upsert', ...host });
}
