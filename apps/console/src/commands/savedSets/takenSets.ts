import { type InteractionConfiguration, isSameJson } from '@kelvo/protocol';
import { STR } from '../../locales/first';
import { useConsole } from '../../store/console';
import { notice } from '../../store/toasts';
import { CHANGE_BEHIND_MS } from '../editing/doubledPress';

type Sets = readonly InteractionConfiguration[];

/** A set as the room has it now, and its place when the streamer pressed. */
interface KnownSet {
  set: InteractionConfiguration;
  place: number;
}

/**
 * The places of the sets that a deletion has taken, as they were at the press. The command names only a place: when a
 * colleague deletes a set at the same moment, another one may stand there. The streamer is told.
 */
export async function takenSets(
  readSets: () => Sets,
  meant: number,
  deletion: Promise<boolean>,
): Promise<readonly number[]> {
  const gone: number[] = [];
  let known = readSets().map((set, place): KnownSet => ({ set, place }));
  const stopWatching = useConsole.subscribe(() => {
    const left = stillThere(known, readSets());
    gone.push(...known.flatMap(({ place }) => (left.some((each) => each.place === place) ? [] : place)));
    known = left;
  });
  const isDeleted = await deletion;
  await new Promise((resolve) => setTimeout(resolve, CHANGE_BEHIND_MS));
  stopWatching();
  if (!isDeleted || gone.length < 2) return [meant];
  if (!gone.includes(meant)) {
    notice(STR.feedback.overtaken);
    return gone.slice(-1);
  }
  // Both have meant the same one, and the second press took the next.
  if (gone[0] !== meant || gone[1] !== meant + 1) return [meant];
  notice(STR.feedback.doubled);
  return [meant, meant + 1];
}

/** What a set holds may have changed, but not the order. */
function stillThere(known: readonly KnownSet[], now: Sets): KnownSet[] {
  const left: KnownSet[] = [];
  for (const [index, { set, place }] of known.entries()) {
    const next = now[left.length];
    const isOneTooMany = known.length - index > now.length - left.length;
    if (next && !(isOneTooMany && !isSameJson(set, next))) left.push({ set: next, place });
  }
  return left;
}
