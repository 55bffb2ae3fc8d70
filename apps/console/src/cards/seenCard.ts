import { type RoomState, roomAfter } from '@kelvo/protocol';
import type { ConsoleState } from '../store/consoleState';
import type { CardData, PresetSlot } from './card';
import { lastLoadedGame } from './cardCommands';
import { configSigOf } from './commandList';
import { migrateLegacyCmds } from './migrations';

/** Is a card what viewers see? */

export interface OnAirRecord {
  /** Server address and room, in a form of its own. */
  room: string;
  slotId: number;
  sig: string;
}

type RoomAddress = Pick<ConsoleState, 'wsUrl' | 'room'>;
type CardContent = Pick<CardData, 'cmds' | 'local'>;

/** Whether the card that was put on air in this room last has been changed since, so that viewers see it as it was. */
export function isBehindCard(
  { record, underWay }: { record: OnAirRecord | null; underWay: number | null },
  card: PresetSlot | undefined,
  console: RoomAddress & Pick<ConsoleState, 'state'>,
): boolean {
  return (
    record !== null &&
    record.room === recordKeyOf(console) &&
    record.slotId === card?.id &&
    underWay !== card.id &&
    Boolean(card.cmds?.length) &&
    card.gameId === console.state.activeGame &&
    !isAsOnAir(card, record) &&
    // It may have been changed back, or the room after it.
    !showsCard(console.state, card)
  );
}

/** Whether the card would change nothing in the room, as far as that can be foreseen. */
export const showsCard = (state: RoomState, { cmds }: Pick<CardData, 'cmds'>): boolean =>
  withoutBlanks(configSigOf((cmds ?? []).reduce(roomAfter, state))) === withoutBlanks(configSigOf(state));

/** A room completes what it was sent: who has no picture gets `null` for one. */
const withoutBlanks = (config: string) => config.replace(/"\w+":null,?/g, '');

/** The card is what it was when it went on air, or viewers have seen all that was changed since. */
export const isAsOnAir = (card: PresetSlot, record: OnAirRecord | null) =>
  record?.slotId === card.id && record.sig === sigOnAir(card);

/** A card is brought up to date when it is next read; that is no change that viewers could miss. */
export function sigOnAir({ cmds, local }: CardContent): string {
  return cardContentSig({ cmds: cmds && migrateLegacyCmds(lastLoadedGame(cmds), cmds), local });
}

/** Length and 32-bit FNV-1a hash of the card's content, both over UTF-16 code units. */
export function cardContentSig({ cmds, local }: CardContent): string {
  const text = JSON.stringify([cmds ?? null, local ?? null]);
  let hash = 0x811c9dc5;
  for (let index = 0; index < text.length; index += 1) {
    hash = Math.imul(hash ^ text.charCodeAt(index), 0x01000193);
  }
  return `${text.length}:${(hash >>> 0).toString(16)}`;
}

/** Server address and room, as they are stored with a card. */
export function recordKeyOf({ wsUrl, room }: RoomAddress): string {
  return `${wsUrl}|${room}`;
}
