import {
  type CommandName,
  gauntletLineup,
  isRecord,
  ownValue,
  PK_CARD_GAME,
  type RoomState,
  usesPkWorkbench,
} from '@kelvo/protocol';
import { giftBindingsAfter } from '../commands/issues/cardIssues';
import type { PresetCmds, PresetSlot } from './card';

/** Somebody else's card of the same game has other gifts, and a room that nobody has set up has none. */
export function looksLike({ cmds }: PresetSlot, state: RoomState): boolean {
  const present = giftsOfRoom(state);
  return !isFactoryRoom(state) && giftsOfCard(cmds ?? []).every((gift) => present.includes(gift));
}

/** The room is as its server hands it out. */
export function isFactoryRoom({ activeGame, pk, giftBindings }: RoomState): boolean {
  return (
    activeGame === PK_CARD_GAME &&
    (pk?.phase ?? 'idle') === 'idle' &&
    (pk?.playMode ?? 'sticker') === 'sticker' &&
    Object.keys(giftBindings ?? {}).length === 0
  );
}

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

function lineupOf({ activeGame, grid, gauntlet, solo, giftBindings }: RoomState): string[] {
  // The hosts of a duel are the room's, not the card's.
  if (usesPkWorkbench(activeGame)) return bound(giftBindings);
  const people = {
    cheer_grid: grid?.slots?.map(({ name, giftId, text = '' }) => [name, giftId, text].join('\n')),
    arena_gauntlet: gauntletLineup(gauntlet).map(({ memberId }) => memberId),
    solo_spotlight: [solo?.current ?? [], solo?.queue ?? []].flat().map(({ memberId }) => memberId),
  };
  return ownValue(people, activeGame) ?? [];
}

/** The gifts that count in a room: for a side, or for somebody on the wall or in the arena. */
function giftsOfRoom({ giftBindings, grid, gauntlet }: RoomState): string[] {
  return [...bound(giftBindings), ...owned(grid?.slots), ...owned(gauntlet && gauntletLineup(gauntlet))];
}

function giftsOfCard(cmds: PresetCmds): string[] {
  const last = (name: CommandName) => cmds.findLast(({ cmd }) => cmd === name);
  return [
    ...bound(cmds.filter(isRecord).reduce(giftBindingsAfter, {})),
    ...owned(last('grid.setSlots')?.slots),
    ...owned(last('gauntlet.setQueue')?.members),
  ];
}

const bound = (bindings: unknown) =>
  isRecord(bindings) ? Object.entries(bindings).map(([gift, side]) => `${gift} ${side}`) : [];

const owned = (people: unknown): string[] =>
  Array.isArray(people)
    ? people.flatMap((each) => (isRecord(each) && each.giftId ? [String(each.giftId)] : []))
    : [];
