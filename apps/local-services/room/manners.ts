import { isRecord, REPLACE_ON_PATCH_PATH_SET, type RoomState, type RoomStatePatch } from '@kelvo/protocol';
import { seeded } from './chance';

/** How a room server tells of its changes. Room servers differ in it, and a console has to do with each. */
export interface Manners {
  /** The answer to a command goes out before the changes that it has made. */
  answersFirst: boolean;
  /** How much later than an answer a change goes out. */
  changesBehindMs: number;
  /** How much longer than that it may take, by chance. */
  jitterMs: number;
  /** A patch comes in pieces: one for each field that has changed. */
  splitsPatches: boolean;
  /** A record that has changed in one field is told whole. */
  tellsWholeRecords: boolean;
  /** The whole room is told in place of a patch. */
  sendsSnapshots: boolean;
  /** Texts lose the blanks that nobody needs. */
  tidiesTexts: boolean;
}

/** Each change goes out at once, in one piece, before the answer. For tests in which every moment counts. */
export const PLAIN_MANNERS: Manners = {
  answersFirst: false,
  changesBehindMs: 0,
  jitterMs: 0,
  splitsPatches: false,
  tellsWholeRecords: false,
  sendsSnapshots: false,
  tidiesTexts: false,
};

/** What KELVO_ROOM_MANNERS may name. */
const BY_NAME: Readonly<Record<string, Partial<Manners>>> = {
  late: { changesBehindMs: 100, jitterMs: 200 },
  answersFirst: { answersFirst: true },
  split: { splitsPatches: true },
  whole: { tellsWholeRecords: true },
  snapshots: { sendsSnapshots: true },
  tidy: { tidiesTexts: true },
};

/** The manners of every room server of this process, such as "late,whole". */
export function chosenManners(): Manners {
  const names = (process.env.KELVO_ROOM_MANNERS ?? '').split(',').filter(Boolean);
  const unknown = names.find((name) => !Object.hasOwn(BY_NAME, name));
  if (unknown) throw new Error(`KELVO_ROOM_MANNERS takes ${Object.keys(BY_NAME)}, but not ${unknown}`);
  return Object.assign({ ...PLAIN_MANNERS }, ...names.map((name) => BY_NAME[name]));
}

/** Gives for one change after another how long it has to wait. None overtakes the one before. */
export function createDelays(manners: Manners): () => number {
  const random = seeded(1);
  let last = 0;
  return () => {
    const now = Date.now();
    last = Math.max(last, now + manners.changesBehindMs + Math.round(manners.jitterMs * random()));
    return last - now;
  };
}

/** One or more patches, which together tell the room's change. */
export function patchesOf(manners: Manners, change: RoomStatePatch, room: RoomState): RoomStatePatch[] {
  const patch = manners.tellsWholeRecords ? withWholeRecords(change, room) : change;
  if (!manners.splitsPatches) return [patch];
  const pieces = Object.entries(patch).flatMap(([root, value]): object[] =>
    isRecord(value) && !REPLACE_ON_PATCH_PATH_SET.has(root) && Object.keys(value).length > 0
      ? Object.entries(value).map(([field, part]) => ({ [root]: { [field]: part } }))
      : [{ [root]: value }],
  );
  return pieces.length > 0 ? pieces : [patch];
}

function withWholeRecords(change: RoomStatePatch, room: RoomState): RoomStatePatch {
  const roots = Object.keys(change) as (keyof RoomState)[];
  return Object.fromEntries(roots.map((root) => [root, room[root]]));
}

export function tidied<Value>(value: Value): Value {
  if (typeof value === 'string') return value.trim().replace(/ +/g, ' ') as Value;
  if (Array.isArray(value)) return value.map(tidied) as Value;
  if (!isRecord(value)) return value;
  return Object.fromEntries(Object.entries(value).map(([key, part]) => [key, tidied(part)])) as Value;
}
