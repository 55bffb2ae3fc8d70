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

const apart = (prizes: readonly DrawToolSector[]) => ({
  texts: [...new Set(prizes.map(({ label }) => label))],
  labels: Object.fromEntries(prizes.map(({ id, label }) => [id, label])),
  weights: Object.fromEntries(prizes.map(({ id, weight }) => [id, weight])),
});
