import {
  cutCodePoints,
  groupTexts,
  isRecord,
  type RoomState,
  type SetList,
  withGroupTexts,
} from '@kelvo/protocol';
import type { Change, Refusal } from './commands';

/** Named sets of a tool's settings. One is in use: the tool shows it, and every edit goes into it. */
export interface SavedSet {
  name: string;
  customText?: Record<string, string>;
  hiddenBlocks?: string[];
}

/** A tool with saved sets: the poll, or one of the draw tools. */
export interface SetKeeper<Configuration extends SavedSet> {
  /** The texts and blocks whose keys begin with it travel with the sets. */
  group: string;
  /** What the tool shows now, as a set of that name. */
  current(room: RoomState, name: string): Configuration;
  saved(room: RoomState): { savedSets?: Configuration[]; activeSet?: number };
  /** The change that gives the tool other sets, and the content of one of them where it is named. */
  changed(
    room: RoomState,
    sets: { savedSets: Configuration[]; activeSet: number },
    shown?: Configuration,
  ): Change;
  max: number;
  errors: Record<'full' | 'min' | 'index' | 'configuration', string>;
}

const NAME_MAX = 20;

/** The sets as they are, the one in use with what the tool shows now. */
export function setsOf<Configuration extends SavedSet>(keeper: SetKeeper<Configuration>, room: RoomState) {
  const { savedSets = [], activeSet = 0 } = keeper.saved(room);
  const live = {
    ...keeper.current(room, savedSets[activeSet]?.name ?? ''),
    customText: groupTexts(room.customText, keeper.group),
    hiddenBlocks: savedSets[activeSet]?.hiddenBlocks ?? [],
  };
  const sets =
    savedSets.length > 0 ? savedSets.map((set, index) => (index === activeSet ? live : set)) : [live];
  return { savedSets: sets, activeSet };
}

export function switchSet<Configuration extends SavedSet>(
  keeper: SetKeeper<Configuration>,
  room: RoomState,
  index: unknown,
): Change | Refusal {
  const { savedSets } = setsOf(keeper, room);
  return use(keeper, room, savedSets, Number(index));
}

export function addSet<Configuration extends SavedSet>(
  keeper: SetKeeper<Configuration>,
  room: RoomState,
  command: Record<string, unknown>,
  made: (name: string) => Configuration,
): Change | Refusal {
  const { savedSets, activeSet } = setsOf(keeper, room);
  if (savedSets.length >= keeper.max) return { error: keeper.errors.full };
  // A deleted set comes back.
  if (command.configuration !== undefined) {
    if (!isRecord(command.configuration)) return { error: keeper.errors.configuration };
    const at = Math.min(savedSets.length, Number(command.insertAt ?? savedSets.length));
    const sets = savedSets.toSpliced(at, 0, command.configuration as unknown as Configuration);
    if (command.activate) return use(keeper, room, sets, at);
    return keeper.changed(room, { savedSets: sets, activeSet: activeSet >= at ? activeSet + 1 : activeSet });
  }
  const name = cutCodePoints(String(command.name ?? '').trim(), NAME_MAX);
  const copied = command.copyFrom === undefined ? made(name) : savedSets[Number(command.copyFrom)];
  if (!copied) return { error: keeper.errors.index };
  return use(keeper, room, [...savedSets, { ...copied, name }], savedSets.length);
}

export function renameSet<Configuration extends SavedSet>(
  keeper: SetKeeper<Configuration>,
  room: RoomState,
  { index, name }: Record<string, unknown>,
): Change | Refusal {
  const { savedSets, activeSet } = setsOf(keeper, room);
  const set = savedSets[Number(index)];
  if (!set) return { error: keeper.errors.index };
  const renamed = { ...set, name: cutCodePoints(String(name ?? '').trim(), NAME_MAX) };
  return keeper.changed(room, { savedSets: savedSets.with(Number(index), renamed), activeSet });
}

export function deleteSet<Configuration extends SavedSet>(
  keeper: SetKeeper<Configuration>,
  room: RoomState,
  index: unknown,
): Change | Refusal {
  const { savedSets, activeSet } = setsOf(keeper, room);
  const at = Number(index);
  if (!savedSets[at]) return { error: keeper.errors.index };
  if (savedSets.length === 1) return { error: keeper.errors.min };
  const left = savedSets.toSpliced(at, 1);
  if (at === activeSet) return use(keeper, room, left, Math.min(at, left.length - 1));
  return keeper.changed(room, { savedSets: left, activeSet: activeSet > at ? activeSet - 1 : activeSet });
}

function use<Configuration extends SavedSet>(
  keeper: SetKeeper<Configuration>,
  room: RoomState,
  savedSets: Configuration[],
  activeSet: number,
): Change | Refusal {
  return savedSets[activeSet]
    ? withSets(keeper, room, { savedSets, activeSet })
    : { error: keeper.errors.index };
}

/** The tool gets other sets, and takes the whole content of the one in use, its overlay texts too. */
export function withSets<Configuration extends SavedSet>(
  keeper: SetKeeper<Configuration>,
  room: RoomState,
  { savedSets, activeSet }: SetList<Configuration>,
): Change {
  const shown = savedSets[activeSet];
  const { patch } = keeper.changed(room, { savedSets, activeSet }, shown);
  const customText = withGroupTexts(room.customText, keeper.group, shown?.customText);
  return { patch: { ...patch, ...(shown && { customText }) } };
}
