/*
 * Builds a table of donors by diamonds from the journal, over all hosts or for one, with a
 * breakdown per host for one chosen donor. The select command sets both choices. Each gift then
 * builds the table again with the choices read back from the room's sessionRank, so the view stays
 * as it was picked.
 */
import type { RoomState, SessionRankState } from '@kelvo/protocol';
import type { CommandFamily } from '../commands';
import { rosterNames } from '../hostNames';
import type { Journal } from '../journal';

const TOP = 50;

/** Who has given most in the whole show, to all hosts or to one. */
export const sessionRank: CommandFamily<'sessionRank'> = {
  commands: {
    select: (room, { hostKey, userId }, { journal }) => ({
      patch: {
        sessionRank: rankingOf(
          room,
          journal,
          typeof hostKey === 'string' ? hostKey : null,
          typeof userId === 'string' ? userId : null,
        ),
      },
    }),
  },
  onViewerEvent: (room, event, { journal }) =>
    event.kind === 'gift'
      ? {
          patch: {
            sessionRank: rankingOf(
              room,
              journal,
              room.sessionRank?.hostKey ?? null,
              room.sessionRank?.detail?.id ?? null,
            ),
          },
        }
      : undefined,
};

function rankingOf(
  room: RoomState,
  { donors, hosts }: Journal,
  hostKey: string | null,
  userId: string | null,
): Partial<SessionRankState> {
  // With a host chosen, only what that host received counts: who gave 500 in all but nothing to
  // this host has 0 and drops out.
  const entries = [...donors.values()]
    .map(({ id, name, diamonds, hosts: received }) => ({
      id,
      name,
      diamonds: hostKey === null ? diamonds : (received.get(hostKey) ?? 0),
    }))
    .filter((entry) => entry.diamonds > 0);
  const names = rosterNames(room);
  // The roster's name goes before the journal's; a key that neither knows gets an empty name.
  const nameOf = (key: string) => names.get(key) ?? hosts.get(key) ?? '';
  const chosen = userId === null ? undefined : donors.get(userId);
  return {
    complete: true,
    topN: TOP,
    hostKey,
    hosts: [...hosts.keys()].map((key) => ({ key, name: nameOf(key) })),
    entries: entries.sort((a, b) => b.diamonds - a.diamonds).slice(0, TOP),
    detail: chosen
      ? {
          id: chosen.id,
          hosts: [...chosen.hosts].map(([key, diamonds]) => ({ key, name: nameOf(key), diamonds })),
        }
      : null,
  };
}
