import { clamp, isFiniteNumber, isIntegerWithin, isOneOf, isRecord, textOr } from '@kelvo/protocol';
import { isDefaultSlotNameAt, STR } from '../locales/first';
import { parseJson } from '../services/jsonText';
import type { PinnedRef } from '../store/consoleState';
import {
  findSlot,
  isSaved,
  type PresetCmds,
  type PresetLocal,
  type PresetSlot,
  type PresetsFile,
} from './card';
import { migrateLegacySlots } from './migrations';

/** The card file: how it begins, how a stored one is read, and the changes that it can take. */

const SLOT_NAMES = STR.presetRail.defaultSlotNames;
export const SLOT_COUNT = 10;
export const DEFAULT_VISIBLE_SLOTS = 6;

/** The interact tools that can be pinned to the home page. */
export const VALID_TOOL_IDS = [
  'wheel',
  'dice',
  'cards',
  'omikuji',
  'garapon',
  'poll',
  'luckyFans',
  'slotMachine',
  'warmup',
  'memberBoard',
  'topLikers',
  'roundRank',
  'showFx',
  'divination',
  'blindBox',
  'vipEntrance',
  'timer',
  'audienceBadge',
  'fishing',
  'pinball',
  'clawMachine',
  'gacha',
  'bingo',
] as const;

const defaultNameAt = (index: number) => SLOT_NAMES[index] ?? '';

function emptySlot(index: number): PresetSlot {
  return { id: index + 1, name: defaultNameAt(index), savedAt: null, gameId: null, cmds: null, local: null };
}

function emptySlotAt(index: number): PresetSlot {
  return { ...emptySlot(index), nameAuto: true };
}

export function emptyPresetsFile(): PresetsFile {
  return {
    version: 2,
    presets: Array.from({ length: SLOT_COUNT }, (_, index) => emptySlot(index)),
    pinnedOrder: [],
    visibleSlots: DEFAULT_VISIBLE_SLOTS,
  };
}

// ---------------------------------------------------------------- reading

/** The stored file, repaired and brought up to date; null when it is no card file that this console knows. */
export function parsePresetsFile(text: string): PresetsFile | null {
  const stored = parseJson(text);
  if (!isRecord(stored) || !Array.isArray(stored.presets)) return null;
  const { version, presets } = stored;
  if (!isIntegerWithin(presets.length, 1, SLOT_COUNT) || !isOneOf([1, 2], version)) return null;
  const read = Array.from({ length: SLOT_COUNT }, (_, index) => slotAt(index, presets[index]));
  const slots = relocalizeDefaultSlotNames(migrateLegacySlots(read));
  return {
    version: 2,
    presets: slots,
    // The first version had no pins: every saved card stood on the home page.
    pinnedOrder: version === 1 ? pinsOfSaved(slots) : sanitizePinnedOrder(stored.pinnedOrder, slots),
    visibleSlots: normalizeVisibleSlots(version === 1 ? null : stored.visibleSlots, slots),
  };
}

/** A damaged card keeps whatever can be used, so that it costs neither the others nor the pages. */
function slotAt(index: number, stored: unknown): PresetSlot {
  if (!isRecord(stored)) return emptySlotAt(index);
  const { name, savedAt, gameId, cmds, local } = stored;
  return {
    ...stored,
    id: index + 1,
    name: textOr(name, defaultNameAt(index)),
    savedAt: (savedAt as number | undefined) ?? null,
    gameId: typeof gameId === 'string' ? gameId : null,
    cmds: Array.isArray(cmds) ? (cmds as PresetCmds) : null,
    local: isRecord(local) ? (local as unknown as PresetLocal) : null,
  };
}

/** Cards that the streamer has not named speak the console's language. */
function relocalizeDefaultSlotNames(slots: readonly PresetSlot[]): PresetSlot[] {
  return slots.map((slot, index) => {
    const { nameAuto, savedAt, name } = slot;
    const isUnnamed = nameAuto ?? (savedAt === null && isDefaultSlotNameAt(name, index));
    return isUnnamed === true ? { ...slot, name: defaultNameAt(index), nameAuto: true } : slot;
  });
}

function pinsOfSaved(slots: readonly PresetSlot[]): PinnedRef[] {
  return slots
    .filter((slot) => isSaved(slot) && slot.cmds?.length)
    .map(({ id }) => ({ kind: 'game', slotId: id }));
}

function sanitizePinnedOrder(raw: unknown, slots: readonly PresetSlot[]): PinnedRef[] {
  const refs = (Array.isArray(raw) ? raw : []).flatMap((entry) => pinOf(entry, slots));
  return refs.filter((ref, index) => refs.findIndex((other) => refKey(other) === refKey(ref)) === index);
}

function pinOf(entry: unknown, slots: readonly PresetSlot[]): PinnedRef[] {
  if (!isRecord(entry)) return [];
  const { kind, slotId, toolId } = entry;
  if (kind === 'game' && typeof slotId === 'number' && findSlot(slots, slotId)) return [{ kind, slotId }];
  return kind === 'interact' && isOneOf(VALID_TOOL_IDS, toolId) ? [{ kind, toolId }] : [];
}

/** Every saved card is in sight. */
function normalizeVisibleSlots(raw: unknown, slots: readonly PresetSlot[]): number {
  const lastSaved = slots.findLastIndex(isSaved) + 1;
  const stored = isFiniteNumber(raw) ? Math.floor(raw) : 0;
  return clamp(stored, Math.max(DEFAULT_VISIBLE_SLOTS, lastSaved), SLOT_COUNT);
}

// ---------------------------------------------------------------- pins

export function refKey(ref: PinnedRef): string {
  return ref.kind === 'game' ? `game:${ref.slotId}` : `interact:${ref.toolId}`;
}

export const gamePin = (slotId: number): PinnedRef => ({ kind: 'game', slotId });

export function pinIndex(pins: readonly PinnedRef[], ref: PinnedRef): number {
  return pins.findIndex((pin) => refKey(pin) === refKey(ref));
}

export function togglePin(pins: readonly PinnedRef[], ref: PinnedRef): readonly PinnedRef[] {
  return pinIndex(pins, ref) === -1 ? [...pins, ref] : pins.filter((pin) => refKey(pin) !== refKey(ref));
}

export function reorderPin(pins: readonly PinnedRef[], from: number, to: number): readonly PinnedRef[] {
  const pin = pins[from];
  if (from === to || !pin) return pins;
  const others = pins.toSpliced(from, 1);
  return others.toSpliced(clamp(to, 0, others.length), 0, pin);
}

// ---------------------------------------------------------------- changes

export function revealNextSlot(file: PresetsFile): PresetsFile {
  return file.visibleSlots < SLOT_COUNT ? { ...file, visibleSlots: file.visibleSlots + 1 } : file;
}

/** The file with this card in the place of the one that has its id. */
export function withSlot(file: PresetsFile, slot: PresetSlot): PresetsFile {
  return { ...file, presets: file.presets.map((other) => (other.id === slot.id ? slot : other)) };
}

/** An emptied place stays in sight: the streamer opened it. */
export function clearSlot(file: PresetsFile, id: number): PresetsFile {
  const pin = refKey(gamePin(id));
  return {
    ...withSlot(file, emptySlotAt(id - 1)),
    pinnedOrder: file.pinnedOrder.filter((ref) => refKey(ref) !== pin),
  };
}

/** Puts a deleted card back, and its pin where it was; `pinnedAt` is -1 for a card that had none. */
export function restoreSlot(file: PresetsFile, slot: PresetSlot, pinnedAt: number): PresetsFile {
  const restored = withSlot(file, slot);
  const pin = gamePin(slot.id);
  const isPinned = pinnedAt === -1 || pinIndex(file.pinnedOrder, pin) !== -1;
  return {
    ...restored,
    pinnedOrder: isPinned ? file.pinnedOrder : file.pinnedOrder.toSpliced(pinnedAt, 0, pin),
    visibleSlots: normalizeVisibleSlots(file.visibleSlots, restored.presets),
  };
}
