import {
  cutCodePoints,
  type InteractionConfiguration,
  isRecord,
  presentSets,
  type RoomState,
  type SetKeeper,
  withSets,
} from '@kelvo/protocol';
import type { Change, Refusal } from './commands';

/** A tool with saved sets: the poll, or one of the draw tools. */
export interface LimitedSets<Configuration extends InteractionConfiguration>
  extends SetKeeper<Configuration> {
  max: number;
  errors: Record<'full' | 'min' | 'index' | 'configuration', string>;
}

const NAME_MAX = 20;

export function switchSet<Configuration extends InteractionConfiguration>(
  keeper: LimitedSets<Configuration>,
  room: RoomState,
  index: unknown,
): Change | Refusal | undefined {
  const { savedSets, activeSet } = presentSets(keeper, room);
  return index === activeSet ? undefined : use(keeper, room, savedSets, Number(index));
}

export function addSet<Configuration extends InteractionConfiguration>(
  keeper: LimitedSets<Configuration>,
  room: RoomState,
  command: Record<string, unknown>,
  made: (name: string) => Configuration,
): Change | Refusal {
  const { savedSets, activeSet } = presentSets(keeper, room);
  if (savedSets.length >= keeper.max) return { error: keeper.errors.full };
  // A deleted set comes back.
  if (command.configuration !== undefined) {
    if (!isRecord(command.configuration)) return { error: keeper.errors.configuration };
    const at = Math.min(savedSets.length, Number(command.insertAt ?? savedSets.length));
    const sets = savedSets.toSpliced(at, 0, command.configuration as unknown as Configuration);
    if (command.activate) return use(keeper, room, sets, at);
    const next = activeSet >= at ? activeSet + 1 : activeSet;
    return { patch: keeper.changed(room, { savedSets: sets, activeSet: next }) };
  }
  const name = cutCodePoints(String(command.name ?? '').trim(), NAME_MAX);
  const copied = command.copyFrom === undefined ? made(name) : savedSets[Number(command.copyFrom)];
  if (!copied) return { error: keeper.errors.index };
  return use(keeper, room, [...savedSets, { ...copied, name }], savedSets.length);
}

export function renameSet<Configuration extends InteractionConfiguration>(
  keeper: LimitedSets<Configuration>,
  room: RoomState,
  { index, name }: Record<string, unknown>,
): Change | Refusal {
  const { savedSets, activeSet } = presentSets(keeper, room);
  const set = savedSets[Number(index)];
  if (!set) return { error: keeper.errors.index };
  const renamed = { ...set, name: cutCodePoints(String(name ?? '').trim(), NAME_MAX) };
  return { patch: keeper.changed(room, { savedSets: savedSets.with(Number(index), renamed), activeSet }) };
}

export function deleteSet<Configuration extends InteractionConfiguration>(
  keeper: LimitedSets<Configuration>,
  room: RoomState,
  index: unknown,
): Change | Refusal {
  const { savedSets, activeSet } = presentSets(keeper, room);
  const at = Number(index);
  if (!savedSets[at]) return { error: keeper.errors.index };
  if (savedSets.length === 1) return { error: keeper.errors.min };
  const left = savedSets.toSpliced(at, 1);
  if (at === activeSet) return use(keeper, room, left, Math.min(at, left.length - 1));
  return {
    patch: keeper.changed(room, { savedSets: left, activeSet: activeSet > at ? activeSet - 1 : activeSet }),
  };
}

function use<Configuration extends InteractionConfiguration>(
  keeper: LimitedSets<Configuration>,
  room: RoomState,
  savedSets: Configuration[],
  activeSet: number,
): Change | Refusal {
  return savedSets[activeSet]
    ? { patch: withSets(keeper, room, { savedSets, activeSet }) }
    : { error: keeper.errors.index };
}
