import { isRecord, isSameJson, type JsonRecord } from '@kelvo/protocol';

/**
 * What an edit has changed, and nothing else. Made again on a newer value, it leaves alone what others have changed there;
 * made twice, it changes nothing more.
 */
export type Difference =
  | { kind: 'value'; value: unknown }
  | { kind: 'record'; fields: ReadonlyMap<string, Difference> }
  | ListDifference;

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
  (entry) => (typeof entry === 'string' ? entry : undefined),
  // A number means what its place does.
  (entry, place) => (isRecord(entry) || typeof entry === 'number' ? place : undefined),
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
  return { kind: 'value', value: after };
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
    const place = { id, behind: order.slice(0, index).reverse() };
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
