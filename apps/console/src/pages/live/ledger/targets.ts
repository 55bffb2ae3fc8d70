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

/** Somebody who may be on stage without a link to the roster. */
type Seated = Partial<Pick<GauntletFighter, 'name' | 'hostId' | 'handle'>>;

interface MovableGifts {
  targets: (room: RoomState) => ReassignTarget[];
  /** Who is behind a target; null where the battle's scores and profiles tell that. */
  seated: ((room: RoomState, side: string) => Seated | null | undefined) | null;
}

/** Null for games in which no gift can be moved. */
const GAMES: Readonly<Record<OtherGame, MovableGifts | null>> = {
  [TEAMS_GAME]: null,
  [GAUNTLET_GAME]: {
    targets: ({ gauntlet }) =>
      gauntletSeats(gauntlet).flatMap((side) => {
        const fighter = gauntlet?.[side];
        return fighter ? [{ side, label: fighter.name || side }] : [];
      }),
    seated: ({ gauntlet }, side) => gauntlet?.[side as GauntletSeatPosition],
  },
  cheer_grid: {
    targets: ({ grid }) =>
      (grid?.slots ?? [])
        .filter(({ type }) => type === 'member')
        .map(({ slotId, name }) => ({ side: slotId, label: name.trim() || slotId })),
    seated: ({ grid }, side) => grid?.slots?.find(({ slotId }) => slotId === side),
  },
  [SOLO_GAME]: {
    targets({ solo }) {
      const { members = [], queue = [], current, hallOfFame = [] } = solo ?? {};
      const appearances = [...members, ...queue, ...(current ? [current] : []), ...hallOfFame];
      // The last name counts, at the place of the first one.
      const names = new Map(
        appearances.flatMap(({ memberId, name }) => (memberId ? [[memberId, name] as const] : [])),
      );
      return [...names].map(([side, label]) => ({ side, label }));
    },
    seated: null,
  },
  monopoly_board: null,
  ride_song_request: null,
};

export function reassignTargets(room: RoomState): ReassignTarget[] {
  const { activeGame, pk, hostProfiles } = room;
  if (!isOneOf(REASSIGN_SUPPORTED_GAMES, activeGame)) return ownValue(GAMES, activeGame)?.targets(room) ?? [];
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
    const seated = ownValue(GAMES, room.activeGame)?.seated;
    if (seated) {
      const host = seated(room, side);
      const entry = entries.find(({ id }) => id && id === host?.hostId);
      return { names: [host?.name], handle: entry?.handle ?? host?.handle };
    }
    const profile = profiles.find(({ slot }) => slot === side);
    const label = room.pk.scores.find((row) => row.side === side)?.label;
    return { names: [label, profile?.nickname], handle: profile?.handle };
  }
}
