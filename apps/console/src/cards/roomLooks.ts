import {
  type CommandName,
  emptyRoomState,
  gauntletLineup,
  isRecord,
  PK_CARD_GAME,
  type RoomState,
  roomAfter,
} from '@kelvo/protocol';
import { giftBindingsAfter } from '../commands/issues/cardIssues';
import { boundGifts, hasOtherLineup } from '../store/room/lineup';
import type { PresetCmds, PresetSlot } from './card';

/** Somebody else's card of the same game has other gifts or people, and a room that nobody has set up has none. */
export function looksLike(card: PresetSlot, state: RoomState): boolean {
  const present = giftsOfRoom(state);
  const hasGifts = giftsOfCard(card.cmds ?? []).every((gift) => present.includes(gift));
  return !isFactoryRoom(state) && hasGifts && !showsOthers(card, state);
}

/** Nobody is in the room whom the card brings along. */
const showsOthers = ({ gameId, cmds }: PresetSlot, state: RoomState) =>
  cmds !== null && hasOtherLineup(state, { ...roomOf(cmds), activeGame: gameId ?? '' });

const roomsOfCards = new WeakMap<PresetCmds, RoomState>();

/** As far as it can be foreseen. Pages ask with every change of the live room. */
function roomOf(cmds: PresetCmds): RoomState {
  const room = roomsOfCards.get(cmds) ?? cmds.reduce(roomAfter, emptyRoomState(''));
  roomsOfCards.set(cmds, room);
  return room;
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
