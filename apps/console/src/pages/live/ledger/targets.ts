import {
  GAUNTLET_GAME,
  type GauntletFighter,
  type GauntletSeatPosition,
  gauntletSeats,
  type HostProfile,
  type HostRosterEntry,
  isOneOf,
  type OtherGame,
  ownValue,
  type RoomState,
  TEAMS_GAME,
} from '@kelvo/protocol';
import { handleKey } from '../../../store/hosts/hostRoster';

/** Whom a gift can be moved to: a side, a seat, a slot or a member, whatever the room's game has. */

export interface ReassignTarget {
  side: string;
  label: string;
}

/** By what the record of a gift may name a target. */
export interface TargetIdentity {
  /** "host:" and a handle, or "name:" and a name; in small letters. */
  keys: string[];
  names: string[];
}

interface Hosts {
  profiles: readonly HostProfile[];
  entries: readonly HostRosterEntry[];
}

/** The duels whose gifts can be moved. */
const REASSIGN_SUPPORTED_GAMES = [
  'pk_duel_giftbind',
  'pk_duel_3',
  'pk_duel_4',
  'pk_duel_5',
  'pk_duel_6',
  'pk_duel_7',
  'pk_duel_8',
] as const;
export const SOLO_GAME = 'solo_spotlight';

/** Null for games in which no gift can be moved. */
const TARGETS: Readonly<Record<OtherGame, ((room: RoomState) => ReassignTarget[]) | null>> = {
  [TEAMS_GAME]: null,
  [GAUNTLET_GAME]: ({ gauntlet }) =>
    gauntletSeats(gauntlet).flatMap((side) => {
      const fighter = gauntlet?.[side];
      return fighter ? [{ side, label: fighter.name || side }] : [];
    }),
  cheer_grid: ({ grid }) =>
    (grid?.slots ?? [])
      .filter(({ type }) => type === 'member')
      .map(({ slotId, name }) => ({ side: slotId, label: name.trim() || slotId })),
  [SOLO_GAME]({ solo }) {
    const { members = [], queue = [], current, hallOfFame = [] } = solo ?? {};
    const appearances = [...members, ...queue, ...(current ? [current] : []), ...hallOfFame];
    // The last name counts, at the place of the first one.
    const names = new Map(
      appearances.flatMap(({ memberId, name }) => (memberId ? [[memberId, name] as const] : [])),
    );
    return [...names].map(([side, label]) => ({ side, label }));
  },
  monopoly_board: null,
  ride_song_request: null,
};

export function reassignTargets(room: RoomState): ReassignTarget[] {
  const { activeGame, pk, hostProfiles } = room;
  if (!isOneOf(REASSIGN_SUPPORTED_GAMES, activeGame)) return ownValue(TARGETS, activeGame)?.(room) ?? [];
  return pk.scores
    .filter(({ side }) => side)
    .map(({ side, label }) => {
      const profile = hostProfiles?.profiles.find(({ slot, status }) => slot === side && status === 'ok');
      return { side, label: profile?.nickname?.trim() || label?.trim() || side };
    });
}

export function targetIdentity(room: RoomState, side: string, { profiles, entries }: Hosts): TargetIdentity {
  const own = namesAndHandle();
  const names = own.names.map((name) => name?.trim() ?? '').filter(Boolean);
  // A name that only one host has stands for that host's account.
  const handlesByName = names.map((name) => {
    const bearers = profiles.filter(({ nickname, handle }) => nickname?.trim() === name && handle);
    return bearers.length === 1 ? bearers[0]?.handle : undefined;
  });
  const handles = [own.handle, ...handlesByName].map(handleKey).filter(Boolean);
  const keys = [...handles.map((handle) => `host:${handle}`), ...names.map((name) => `name:${name}`)];
  return { keys: keys.map((key) => key.toLowerCase()), names };

  function namesAndHandle(): { names: (string | null | undefined)[]; handle?: string | null | undefined } {
    // Somebody may be on stage without a link to the roster.
    const handleOf = (member?: Pick<GauntletFighter, 'hostId' | 'handle'> | null) =>
      entries.find(({ id }) => id && id === member?.hostId)?.handle ?? member?.handle;
    if (room.activeGame === GAUNTLET_GAME) {
      const fighter = room.gauntlet?.[side as GauntletSeatPosition];
      return { names: [fighter?.name], handle: handleOf(fighter) };
    }
    if (room.activeGame === 'cheer_grid') {
      const slot = room.grid?.slots?.find(({ slotId }) => slotId === side);
      return { names: [slot?.name], handle: handleOf(slot) };
    }
    const profile = profiles.find(({ slot }) => slot === side);
    const label = room.pk.scores.find((row) => row.side === side)?.label;
    return { names: [label, profile?.nickname], handle: profile?.handle };
  }
}
