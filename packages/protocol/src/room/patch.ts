/**
 * What a state patch means: records merge field by field, lists are replaced, and the paths of `messages.ts`
 * have rules of their own. Whatever a patch does not touch keeps its identity, so that readers of the room
 * can tell by a comparison that nothing changed.
 */

import { MERGE_BY_ID_ARRAY_PATHS, REPLACE_ON_PATCH_PATHS } from './messages';
import type { RoomState } from './roomState';
import { isRecord, type JsonRecord } from './values';

// ---------------------------------------------------------------- may this be merged at all?

const ROOT_SHAPES = {
  array: { expected: 'array', fits: Array.isArray },
  'nullable-object': {
    expected: 'object 或 null',
    fits: (value: unknown) => value === null || isRecord(value),
  },
  object: { expected: 'object', fits: isRecord },
};

/** A root that is a record or a list. */
type ContainerRoot = {
  [Root in keyof RoomState]-?: NonNullable<RoomState[Root]> extends object ? Root : never;
}[keyof RoomState];

/** The shape that a patch must give a root, in the order in which roots are tested. */
export const ROOM_STATE_CONTAINER_ROOT_SHAPES = {
  sessionRank: 'object',
  hostRankGaps: 'array',
  connection: 'object',
  pk: 'object',
  memberBoard: 'object',
  songRequest: 'object',
  teams: 'object',
  drawTools: 'object',
  luckyFans: 'object',
  divination: 'object',
  blindBox: 'object',
  giftCounter: 'object',
  timer: 'object',
  mergeRank: 'object',
  slotMachine: 'object',
  fishing: 'object',
  clawMachine: 'object',
  gacha: 'object',
  bingo: 'object',
  pinball: 'object',
  gauntlet: 'nullable-object',
  monopoly: 'nullable-object',
  grid: 'nullable-object',
  interactionVotes: 'nullable-object',
  solo: 'nullable-object',
  poll: 'nullable-object',
  roundRank: 'object',
  topLikers: 'object',
  profileBorder: 'object',
  hostProfiles: 'object',
  hostLibrary: 'object',
  warmup: 'object',
  interactionFeed: 'object',
  fountain: 'object',
  audienceBadge: 'object',
  fansBubble: 'object',
  textBanner: 'object',
  vipEntrance: 'object',
  soundLibrary: 'object',
  giftBindings: 'nullable-object',
  giftBindingsParked: 'nullable-object',
  giftCatalog: 'object',
  giftScoreWeights: 'object',
  fx: 'object',
  stageMembers: 'object',
  customText: 'array',
  hiddenBlocks: 'array',
  widgetStyles: 'object',
  sound: 'object',
  attributionReassign: 'object',
  consoleGiftLedger: 'object',
} as const satisfies Record<ContainerRoot, keyof typeof ROOT_SHAPES>;

const ROOT_SHAPE_ROWS = Object.entries(ROOM_STATE_CONTAINER_ROOT_SHAPES);
const PK_BENCH_FIELDS = ['benchScores', 'benchGifts', 'benchDonors'] as const;

export type PatchVerdict = { ok: true } | { ok: false; root: string; reason: string };

/** Whether every container that the patch names has its shape; if not, the first one that has not. */
export function explainStatePatch(patch: unknown): PatchVerdict {
  if (!isRecord(patch)) {
    return { ok: false, root: '(patch)', reason: `patch 本身不是物件(收到 ${describeValue(patch)})` };
  }
  for (const [root, shape] of ROOT_SHAPE_ROWS) {
    const { expected, fits } = ROOT_SHAPES[shape];
    if (Object.hasOwn(patch, root) && !fits(patch[root])) return misshapen(root, root, expected, patch[root]);
  }
  const { pk, connection } = patch;
  if (isRecord(pk)) {
    for (const field of PK_BENCH_FIELDS) {
      if (Object.hasOwn(pk, field) && !isRecord(pk[field])) {
        const reason = `root pk.${field} should be an object, received ${describeValue(pk[field])}`;
        return { ok: false, root: 'pk', reason };
      }
    }
    if (Object.hasOwn(pk, 'scores') && !Array.isArray(pk.scores)) {
      return misshapen('pk', 'pk.scores', 'array', pk.scores);
    }
  }
  if (isRecord(connection) && Object.hasOwn(connection, 'room') && typeof connection.room !== 'string') {
    return misshapen('connection', 'connection.room', 'string', connection.room);
  }
  return { ok: true };
}

function misshapen(root: string, path: string, expected: string, value: unknown): PatchVerdict {
  return { ok: false, root, reason: `root ${path} 應為 ${expected},收到 ${describeValue(value)}` };
}

/** The few fields without which a room cannot be shown. All others may be missing. */
export function isRoomStateCore(state: unknown): state is RoomState {
  if (!isRecord(state) || typeof state.activeGame !== 'string') return false;
  const { pk, connection } = state;
  return (
    isRecord(pk) &&
    isRecord(connection) &&
    typeof pk.phase === 'string' &&
    Array.isArray(pk.scores) &&
    typeof connection.room === 'string' &&
    typeof connection.source === 'string'
  );
}

export function describeValue(value: unknown): string {
  if (value === null) return 'null';
  return Array.isArray(value) ? 'array' : typeof value;
}

// ---------------------------------------------------------------- merging

/** Fields that would reach an object's prototype where somebody copies them carelessly. */
export const UNSAFE_KEYS: readonly string[] = ['__proto__', 'constructor', 'prototype'];

export const REPLACE_ON_PATCH_PATH_SET: ReadonlySet<string> = new Set(REPLACE_ON_PATCH_PATHS);
export const MERGE_BY_ID_ARRAY_PATH_SET: ReadonlySet<string> = new Set(MERGE_BY_ID_ARRAY_PATHS);

/**
 * The room (or, with a dotted `path`, a part of it) after a patch. `base` is never changed. A null sets a field
 * to null; no patch removes one, except within the values that are sent complete.
 */
export function mergePatch<T>(base: T, patch: unknown, path = ''): T {
  if (patch === null || patch === undefined) return base;
  if (!isRecord(patch)) return patch as T;
  const merged: JsonRecord = isRecord(base) ? { ...base } : {};
  for (const field of Object.keys(patch)) {
    if (UNSAFE_KEYS.includes(field)) continue;
    const value = patch[field];
    const fieldPath = path === '' ? field : `${path}.${field}`;
    if (Array.isArray(value) && MERGE_BY_ID_ARRAY_PATH_SET.has(fieldPath)) {
      merged[field] = mergeArrayById(merged[field], value);
    } else if (REPLACE_ON_PATCH_PATH_SET.has(fieldPath)) {
      merged[field] = sanitizeReplacementValue(value);
    } else {
      merged[field] = isRecord(value) ? mergePatch(merged[field], value, fieldPath) : value;
    }
  }
  return merged as T;
}

/**
 * The patch's rows in their order. A row without `name` was sent with only what changed, and is completed from
 * the row that is already here; when nothing changed, that row itself stays.
 */
export function mergeArrayById(base: unknown, patch: readonly unknown[]): unknown[] {
  const known = new Map<unknown, JsonRecord>();
  for (const row of Array.isArray(base) ? base : []) {
    if (isRecord(row)) known.set(row.id, row);
  }
  return patch.map((row) => {
    if (!isRecord(row) || Object.hasOwn(row, 'name')) return row;
    const previous = known.get(row.id);
    if (!previous) return { name: '', ...row };
    return holdsAll(previous, row) ? previous : { ...previous, ...row };
  });
}

function holdsAll(record: JsonRecord, fields: JsonRecord): boolean {
  for (const field of Object.keys(fields)) {
    if (record[field] !== fields[field]) return false;
  }
  return true;
}

/** A value that arrives complete, without the unsafe keys of its own level. */
export function sanitizeReplacementValue(value: unknown): unknown {
  if (!isRecord(value) || !UNSAFE_KEYS.some((key) => Object.hasOwn(value, key))) return value;
  return Object.fromEntries(Object.entries(value).filter(([key]) => !UNSAFE_KEYS.includes(key)));
}
