import type { SessionRankState } from '@kelvo/protocol';
import type { CommandFamily } from '../commands';
import type { Journal } from '../journal';

const TOP = 50;

/** Who has given most in the whole show, to all hosts or to one. */
export const sessionRank: CommandFamily<'sessionRank'> = {
  commands: {
    select: (_room, { hostKey, userId }, { journal }) => ({
      patch: {
        sessionRank: rankingOf(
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
              journal,
              room.sessionRank?.hostKey ?? null,
              room.sessionRank?.detail?.id ?? null,
            ),
          },
        }
      : undefined,
};

function rankingOf(
  { donors, hosts }: Journal,
  hostKey: string | null,
  userId: string | null,
): Partial<SessionRankState> {
  const entries = [...donors.values()]
    .map(({ id, name, diamonds, hosts: received }) => ({
      id,
      name,
      diamonds: hostKey === null ? diamonds : (received.get(hostKey)?.diamonds ?? 0),
    }))
    .filter((entry) => entry.diamonds > 0);
  const chosen = userId === null ? undefined : donors.get(userId);
  return {
    complete: true,
    topN: TOP,
    hostKey,
    hosts: [...hosts].map(([key, name]) => ({ key, name })),
    entries: entries.sort((a, b) => b.diamonds - a.diamonds).slice(0, TOP),
    detail: chosen ? { id: chosen.id, hosts: [...chosen.hosts.values()] } : null,
  };
}
