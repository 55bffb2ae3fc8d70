import { type CommandName, gauntletLineup, isRecord, PK_CARD_GAME, type RoomState } from '@kelvo/protocol';
import { giftBindingsAfter } from '../commands/issues/cardIssues';
import { boundGifts } from '../store/room/lineup';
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

/** The gifts that count in a room: for a side, or for somebody on the wall or in the arena. */
function giftsOfRoom({ giftBindings, grid, gauntlet }: RoomState): string[] {
  return [...boundGifts(giftBindings), ...owned(grid?.slots), ...owned(gauntlet && gauntletLineup(gauntlet))];
}

function giftsOfCard(cmds: PresetCmds): string[] {
  const last = (name: CommandName) => cmds.findLast(({ cmd }) => cmd === name);
  return [
    ...boundGifts(cmds.filter(isRecord).reduce(giftBindingsAfter, {})),
    ...owned(last('grid.setSlots')?.slots),
    ...owned(last('gauntlet.setQueue')?.members),
  ];
}

const owned = (people: unknown): string[] =>
  Array.isArray(people)
    ? people.flatMap((each) => (isRecord(each) && each.giftId ? [String(each.giftId)] : []))
    : [];
