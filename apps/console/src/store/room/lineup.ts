import {
  type CommandName,
  gauntletLineup,
  isRecord,
  isSameJson,
  ownValue,
  type RoomState,
  usesPkWorkbench,
} from '@kelvo/protocol';

/** The commands that set who is on stage or on the wall, and the field that lists them. */
export const LINEUP_LISTS: Readonly<Record<string, string>> = {
  'grid.setSlots': 'slots',
  'solo.setQueue': 'members',
  'gauntlet.setQueue': 'members',
} satisfies Partial<Record<CommandName, string>>;

/**
 * At one stroke nobody is left of those who were on stage, or nothing of the wall or of a duel's gifts: another card of the
 * same game has come.
 */
export function hasOtherLineup(room: RoomState, before: RoomState): boolean {
  if (room.activeGame !== before.activeGame) return false;
  const [old, present] = [lineupOf(before), lineupOf(room)];
  // One alone may just have been replaced.
  return old.length > 1 && present.length > 0 && !present.some((each) => old.includes(each));
}

export const hasSameLineup = (room: RoomState, before: RoomState) =>
  room.activeGame === before.activeGame && isSameJson(lineupOf(room), lineupOf(before));

/** Somebody of the line-up was not there `before` an edit, and is since. */
export const hasLineupFrom = (room: RoomState, before: RoomState, after: RoomState) =>
  lineupOf(after).some((each) => !lineupOf(before).includes(each) && lineupOf(room).includes(each));

function lineupOf({ activeGame, grid, gauntlet, solo, giftBindings }: RoomState): string[] {
  // The hosts of a duel are the room's, not the card's.
  if (usesPkWorkbench(activeGame)) return boundGifts(giftBindings);
  const people = {
    cheer_grid: grid?.slots?.map(({ name, giftId, text = '' }) => [name, giftId, text].join('\n')),
    arena_gauntlet: gauntletLineup(gauntlet).map(({ memberId }) => memberId),
    solo_spotlight: [solo?.current ?? [], solo?.queue ?? []].flat().map(({ memberId }) => memberId),
  };
  return ownValue(people, activeGame) ?? [];
}

/** Each gift with the side that it is for. */
export const boundGifts = (bindings: unknown) =>
  isRecord(bindings) ? Object.entries(bindings).map(([gift, side]) => `${gift} ${side}`) : [];
