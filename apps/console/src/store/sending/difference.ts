import { isRecord, isSameJson, type JsonRecord } from '@kelvo/protocol';

/**
 * What an edit has changed, and nothing else. Made again on a newer value, it leaves alone what others have changed there;
 * made twice, it changes nothing more.
 */
export type Difference =
  ValueDifference | { kind: 'record'; fields: ReadonlyMap<string, Difference> } | ListDifference;

interface ValueDifference {
  kind: 'value';
  value: unknown;
  /** It takes the place of a whole record. */
  endsRecord: boolean;
}

interface ListDifference {
  kind: 'list';
  by: Key;
  changed: ReadonlyMap<EntryId, Difference>;
  removed: ReadonlySet<EntryId>;
  /** Those that are new or were moved, first ones first. */
  placed: readonly Placed[];
}

interface Placed {
  id: EntryId;
  /** An entry that is new. */
  entry?: unknown;
  /** The entries before it, the nearest one first. */
  behind: readonly EntryId[];
  /** The next one. */
  ahead?: EntryId | undefined;
}

type EntryId = string | number;

/** What tells an entry from the others of its list: one of its fields, the entry itself, or only its place. */
type Key = (entry: unknown, place: number) => unknown;

const ID_FIELDS = ['id', 'slotId', 'memberId', 'giftId', 'slot', 'handle', 'side', 'key', 'at'] as const;
const fieldOf = (name: string): Key => {
  return (entry) => (isRecord(entry) ? entry[name] : undefined);
};
const KEYS: readonly Key[] = [
  ...ID_FIELDS.map(fieldOf),
  (entry) => entry,
  (entry, place) => (isRecord(entry) ? place : undefined),
];

type Entries = ReadonlyMap<EntryId, unknown>;

/** Nothing where the key does not tell the entries apart. */
function entriesOf(list: unknown, by: Key): Entries | undefined {
  if (!Array.isArray(list)) return undefined;
  const entries = new Map(list.map((entry, place) => [by(entry, place), entry]));
  return entries.size === list.length && [...entries.keys()].every(isId) ? (entries as Entries) : undefined;
}

const isId = (value: unknown): value is EntryId => typeof value === 'string' || typeof value === 'number';

// ---------------------------------------------------------------- finding it

/** Nothing when both are the same. */
export function differenceBetween(before: unknown, after: unknown): Difference | undefined {
  if (Object.is(before, after)) return undefined;
  // Others may have put fields of their own into a record that is new here.
  const fields = before ?? {};
  if (isRecord(fields) && isRecord(after)) return recordDifference(fields, after);
  // An entry that is new may still lack the id that the others have.
  const by = KEYS.find((key) => entriesOf(before, key) && entriesOf(after, key));
  if (by) return listDifference(by, entriesOf(before, by)!, entriesOf(after, by)!);
  if (isSameJson(before, after)) return undefined;
  return { kind: 'value', value: after, endsRecord: isRecord(before) };
}

function recordDifference(before: JsonRecord, after: JsonRecord): Difference | undefined {
  const fields = new Map<string, Difference>();
  for (const name of new Set([...Object.keys(before), ...Object.keys(after)])) {
    const difference = differenceBetween(before[name], after[name]);
    if (difference) fields.set(name, difference);
  }
  return fields.size > 0 ? { kind: 'record', fields } : undefined;
}

function listDifference(by: Key, before: Entries, after: Entries): Difference | undefined {
  const removed = new Set([...before.keys()].filter((id) => !after.has(id)));
  const changed = new Map<EntryId, Difference>();
  for (const [id, entry] of after) {
    const difference = before.has(id) && differenceBetween(before.get(id), entry);
    if (difference) changed.set(id, difference);
  }
  const order = [...after.keys()];
  const unmoved = longestInOrder(
    [...before.keys()].filter((id) => after.has(id)),
    order,
  );
  const placed = order.flatMap((id, index): Placed[] => {
    if (unmoved.has(id)) return [];
    const place = { id, behind: order.slice(0, index).reverse(), ahead: order[index + 1] };
    return [before.has(id) ? place : { ...place, entry: after.get(id) }];
  });
  return removed.size + changed.size + placed.length > 0
    ? { kind: 'list', by, changed, removed, placed }
    : undefined;
}

/** The most entries that stand in the same order in both lists: all others were moved. */
function longestInOrder(before: readonly EntryId[], after: readonly EntryId[]): ReadonlySet<EntryId> {
  const placeBefore = new Map(before.map((id, index) => [id, index]));
  const common = after.filter((id) => placeBefore.has(id));
  const placeOf = (id: EntryId) => placeBefore.get(id)!;
  /** By length less one: the end of that chain which is the easiest to go on with. */
  const ends: EntryId[] = [];
  const previous = new Map<EntryId, EntryId | undefined>();
  for (const id of common) {
    let [low, high] = [0, ends.length];
    while (low < high) {
      const middle = (low + high) >> 1;
      if (placeOf(ends[middle]!) < placeOf(id)) low = middle + 1;
      else high = middle;
    }
    previous.set(id, ends[low - 1]);
    ends[low] = id;
  }
  const longest = new Set<EntryId>();
  for (let id = ends.at(-1); id !== undefined; id = previous.get(id)) longest.add(id);
  return longest;
}

// ---------------------------------------------------------------- making it again

/** An entry that is gone meanwhile stays away. */
export function withDifference<Value>(value: Value, difference: Difference): Value;
export function withDifference(value: unknown, difference: Difference): unknown {
  if (difference.kind === 'value') return difference.value;
  if (difference.kind === 'record') {
    const fields = isRecord(value) ? value : {};
    const changes = [...difference.fields].map(([name, part]) => [name, withDifference(fields[name], part)]);
    return { ...fields, ...Object.fromEntries(changes) };
  }
  // An entry that still lacks its id stays as it is.
  const entries = entriesOf(value ?? [], (entry, place) => difference.by(entry, place) ?? place);
  return entries ? withListDifference(entries, difference) : value;
}

function withListDifference(entries: Entries, { changed, removed, placed }: ListDifference): unknown[] {
  const next = new Map(entries);
  for (const { id, entry } of placed) if (entry !== undefined && !next.has(id)) next.set(id, entry);
  for (const [id, part] of changed) if (next.has(id)) next.set(id, withDifference(next.get(id), part));
  const isPlaced = new Set(placed.map(({ id }) => id));
  const order = [...entries.keys()].filter((id) => !removed.has(id) && !isPlaced.has(id));
  for (const { id, behind } of placed) {
    if (!next.has(id)) continue;
    const neighbour = behind.find((each) => order.includes(each));
    order.splice(neighbour === undefined ? 0 : order.indexOf(neighbour) + 1, 0, id);
  }
  return order.map((id) => next.get(id));
}

// ---------------------------------------------------------------- looking for it

/** Whether all of the difference is in the value. */
export function isIn(value: unknown, difference: Difference): boolean {
  if (difference.kind === 'value') return isSameJson(value, difference.value);
  if (difference.kind === 'record') {
    const fields = isRecord(value) ? value : {};
    return [...difference.fields].every(([name, part]) => isIn(fields[name], part));
  }
  const entries = entriesOf(value, difference.by);
  if (!entries) return false;
  const order = [...entries.keys()];
  return (
    [...difference.changed].every(([id, part]) => isIn(entries.get(id), part)) &&
    [...difference.removed].every((id) => !entries.has(id)) &&
    difference.placed.every((place) => isInPlace(order, place) || hasHostOf(entries, place))
  );
}

/** Somebody else has added the same host, whose entry has another id. */
function hasHostOf(entries: Entries, { entry }: Placed): boolean {
  const host = isRecord(entry) && entry.hostId;
  return Boolean(host) && [...entries.values()].some((each) => isRecord(each) && each.hostId === host);
}

/**
 * A new entry may stand anywhere: the room has an order of its own for some lists. One that was moved and is gone has no
 * place that it could have lost.
 */
function isInPlace(order: readonly EntryId[], { id, entry, behind: [previous], ahead }: Placed): boolean {
  const place = order.indexOf(id);
  if (entry !== undefined) return place >= 0;
  if (place < 0) return true;
  const next = ahead === undefined ? -1 : order.indexOf(ahead);
  return (previous === undefined || order.indexOf(previous) < place) && (next < 0 || place < next);
}

/** Each thing that has changed by itself, without the values that do not count. A record that is gone does. */
export function smallestParts(
  difference: Difference | undefined,
  counts: (value: unknown) => boolean,
): Difference[] {
  if (!difference) return [];
  if (difference.kind === 'value') {
    return difference.endsRecord || counts(difference.value) ? [difference] : [];
  }
  const eachSmallest = <Name>(
    parts: ReadonlyMap<Name, Difference>,
    around: (part: ReadonlyMap<Name, Difference>) => Difference,
  ) =>
    [...parts].flatMap(([name, part]) =>
      smallestParts(part, counts).map((smallest) => around(new Map([[name, smallest]]))),
    );
  if (difference.kind === 'record') {
    return eachSmallest(difference.fields, (fields) => ({ kind: 'record', fields }));
  }
  const nothing: ListDifference = { ...difference, changed: new Map(), removed: new Set(), placed: [] };
  // Of an entry that gives way to a new one, the new one tells enough: somebody may add the old one again.
  const removed = difference.placed.some(({ entry }) => entry !== undefined) ? [] : [...difference.removed];
  return [
    ...eachSmallest(difference.changed, (changed) => ({ ...nothing, changed })),
    ...removed.map((id) => ({ ...nothing, removed: new Set([id]) })),
    ...difference.placed.map((place) => ({ ...nothing, placed: [place] })),
    // Somebody else may put one with the same id in its place.
    ...eachSmallest(contentsOf(difference.placed), (changed) => ({ ...nothing, changed })),
  ];
}

/** What new entries are made of. All that counts of a host is who it is. */
function contentsOf(placed: readonly Placed[]): ReadonlyMap<EntryId, Difference> {
  const contents = placed.flatMap(({ id, entry }): [EntryId, Difference][] => {
    const content = isRecord(entry) && !entry.hostId && differenceBetween({}, entry);
    return content ? [[id, content]] : [];
  });
  return new Map(contents);
}
