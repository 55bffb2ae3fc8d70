import {
  DRAW_TOOL_IDS,
  emptyRoomState,
  GAUNTLET_SEAT_POSITIONS,
  oneOf,
  type RoomState,
  TIMER_TYPES,
} from '@kelvo/protocol';
import { entries, key, listOf, type Mend, optional, orNull, record, text } from './readableParts';

declare const told: unique symbol;

/** A room by its server's own word, without what is only foreseen. */
export type ToldRoom = RoomState & { readonly [told]: true };

/** Lists, records and names that the window's parts take for granted, root by root. */

const { pk, songRequest } = emptyRoomState('');

const person = { name: text };
const optionalEntries = optional(entries());
const values = listOf((value) => value);

/** A server of another version may know no such root. */
const root = (fields: Parameters<typeof record>[0]) => optional(record(fields));

const machine = root({
  prizes: optional(entries({ label: text })),
  hiddenPrize: optional(record({ label: text })),
  misses: optionalEntries,
  tiers: optional(entries({ ...person, giftIds: values })),
  triggerGifts: optionalEntries,
  drawn: optional(values),
  history: optional(entries({ prizeLabel: optional() })),
});

const drawTool = record({ sectors: optionalEntries, savedSets: optional(entries(person)) });

const each = (names: readonly string[], mend: Mend) => Object.fromEntries(names.map((name) => [name, mend]));

const ROOTS: { readonly [Root in keyof RoomState]?: Mend } = {
  hostLibrary: root({ entries: entries({ handle: key }), candidates: entries({ handle: key }) }),
  hostProfiles: root({ profiles: entries({ slot: key }) }),
  vipEntrance: root({ fans: entries({ handle: key }), entries: entries({ handle: key }) }),
  attributionReassign: root({ entries: entries({ recordId: key }) }),
  giftCatalog: root({ items: entries() }),
  sessionRank: root({ hosts: entries(), entries: entries() }),
  pk: root({
    scores: entries({ side: key }),
    powerups: record({ active: entries(), cooldowns: entries() }, () => pk.powerups),
    result: orNull(record({ scores: entries({ side: key }), profiles: entries({ slot: key }) })),
  }),
  songRequest: root({
    queue: entries(),
    round: record(
      { triggerGifts: optionalEntries, entries: entries({ nickname: text }), winners: entries() },
      () => songRequest.round,
    ),
  }),
  memberBoard: root({ members: entries() }),
  poll: orNull(record({ options: optionalEntries, savedSets: optional(entries(person)) })),
  profileBorder: root({ slots: entries() }),
  timer: root({ items: entries({ type: (type) => oneOf(TIMER_TYPES, type, 'countdown') }) }),
  warmup: root({ rounds: optionalEntries }),
  blindBox: root({
    boxes: listOf(
      record({}, () => ({ giftId: null, giftName: null, giftIcon: null })),
      () => emptyRoomState('').blindBox.boxes,
    ),
  }),
  monopoly: orNull(
    record({
      seats: entries({ side: key, name: text, jailPendingSides: optional(values) }),
      tiles: entries(),
      lastChance: orNull(record({ text: optional() })),
      summary: orNull(record({ seats: entries(person) })),
    }),
  ),
  gauntlet: orNull(
    record({ ...each(GAUNTLET_SEAT_POSITIONS, orNull(record(person))), queue: entries(person) }),
  ),
  grid: orNull(record({ slots: optional(entries(person)) })),
  solo: orNull(
    record({
      levels: optionalEntries,
      freeTiers: optional(),
      effectiveThreshold: optional(),
      queue: optional(entries(person)),
      hallOfFame: optionalEntries,
    }),
  ),
  luckyFans: root({
    entries: values,
    ticketEntries: optional(entries({ nickname: text })),
    history: entries({ winners: values }),
  }),
  drawTools: root(each(DRAW_TOOL_IDS, optional(drawTool))),
  ...each(['slotMachine', 'fishing', 'clawMachine', 'gacha', 'bingo', 'pinball'], machine),
};

const MENDS: ReadonlyMap<string, Mend> = new Map(Object.entries(ROOTS));

/** Remembers what was reported, because some servers repeat the same damage with every message. */
const toldOf = new Set<string>();

/**
 * The room as every part of the window can read it. What is damaged comes back with every reload, so that a single
 * entry would keep the streamer out of the console for good. A room without damage is given back itself. `patch` tells
 * what has changed since it was last looked at.
 */
export function readableRoom(room: RoomState, patch: object = room): ToldRoom {
  let readable = room;
  for (const name of Object.keys(patch)) {
    const mend = MENDS.get(name);
    const value = room[name as keyof RoomState];
    if (!mend || value === undefined) continue;
    const mended = mend(value);
    if (mended === value) continue;
    if (!toldOf.has(name)) console.warn(`The room server sent an incomplete ${name}`);
    toldOf.add(name);
    readable = { ...readable, [name]: mended };
  }
  return readable as ToldRoom;
}
