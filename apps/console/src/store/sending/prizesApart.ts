import type { DrawToolSector, DrawToolState, RoomState } from '@kelvo/protocol';

/** An older room may lack a tool, and then knows only what was changed since. */
type KnownTool = Partial<DrawToolState> | undefined;

/**
 * The room with the texts of its prizes apart from their ids. Prizes are sent as bare lists, which the room server takes by
 * place: when two people change them at once, one that was removed comes back with another id, and a new one may get an id
 * that is free again.
 */
export function prizesApart(room: RoomState): object {
  const tools = Object.entries(room.drawTools ?? {}).map(([name, tool]: [string, KnownTool]) => [
    name,
    { ...tool, sectors: apart(tool?.sectors ?? []) },
  ]);
  return { ...room, drawTools: Object.fromEntries(tools) };
}

function apart(prizes: readonly DrawToolSector[]) {
  // A new one gets its id from the room.
  const known = prizes.filter(({ id }) => id);
  return {
    texts: numbered(prizes.map(({ label }) => label)),
    labels: Object.fromEntries(known.map(({ id, label }) => [id, label])),
    weights: Object.fromEntries(known.map(({ id, weight }) => [id, weight])),
  };
}

/** Each text once: the second "Hug" is another one than the first. */
const numbered = (texts: readonly string[]) =>
  texts.map((text, place) => `${texts.slice(0, place).filter((each) => each === text).length} ${text}`);
