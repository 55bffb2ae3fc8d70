import { isIntegerWithin, isRecord } from '@kelvo/protocol';
import { parseJson, utf8Length } from '../../services/jsonText';
import { DROP, fix, isFitToPassOn, matches } from '../../services/schema';
import type { PresetsFile } from '../card';
import { parsePresetsFile, SLOT_COUNT } from '../cardFile';
import { stripRetiredPresetCommands } from '../retiredCommands';
import { CARD_FILE_SCHEMA } from './cardFileSchema';

/**
 * The streamer's cards on their way to another machine. Nothing here touches the cards of this one. A file is repaired
 * first, then checked exactly; whatever fails is told by an error whose message is a code.
 */
export interface PresetTransferFile {
  version: 1;
  presets: PresetsFile;
}

export const MAX_PRESET_TRANSFER_BYTES = 512_000;

/** The exact check: null for a text that is no transfer file in every detail. */
function parsePresetTransfer(raw: string): PresetTransferFile | null {
  if (utf8Length(raw) > MAX_PRESET_TRANSFER_BYTES) return null;
  const transfer = parseJson(raw);
  if (!isRecord(transfer) || transfer.version !== 1) return null;
  const hasOnlyItsParts = Object.keys(transfer).sort().join() === 'presets,version';
  return hasOnlyItsParts && isWholeCardFile(transfer.presets)
    ? (transfer as unknown as PresetTransferFile)
    : null;
}

function isWholeCardFile(value: unknown): value is PresetsFile {
  if (!matches(value, CARD_FILE_SCHEMA) || !isFitToPassOn(value)) return false;
  const { presets, visibleSlots } = value as PresetsFile;
  return (
    presets.length === SLOT_COUNT &&
    presets.every(({ id }, index) => id === index + 1) &&
    isIntegerWithin(visibleSlots, 1, SLOT_COUNT)
  );
}

/** The card file without what no console can read; nothing when too little remains. */
function sanitizePresetTransferPresets(presets: unknown): unknown {
  const current = stripRetiredPresetCommands(presets);
  if (isWholeCardFile(current)) return current;
  const fixed = fix(current, CARD_FILE_SCHEMA);
  return fixed === DROP ? undefined : fixed;
}

/** The same text with its card file repaired, where that is possible. */
function sanitizeRaw(raw: string): string {
  const transfer = parseJson(raw);
  const presets = isRecord(transfer) && sanitizePresetTransferPresets(transfer.presets);
  return presets ? JSON.stringify({ ...transfer, presets }) : raw;
}

const incompatible = () => new Error('incompatible_backup');

/** Fails with "incompatible_backup" when the cards can't be carried, such as when they are too large together. */
export function exportPresetTransfer(file: PresetsFile): string {
  const text = JSON.stringify({ version: 1, presets: sanitizePresetTransferPresets(file) });
  if (!parsePresetTransfer(text)) throw incompatible();
  return text;
}

/** The cards of a transfer text, as this console's own file would hold them. Fails with "incompatible_backup". */
export function readPresetTransfer(raw: string): PresetsFile {
  const transfer = parsePresetTransfer(sanitizeRaw(raw));
  const file = transfer && parsePresetsFile(JSON.stringify(transfer.presets));
  if (!file) throw incompatible();
  return file;
}

/**
 * What this console can't take over of a text that it reads, such as settings that only a newer one knows: the names
 * of the cards that lose something, and whether pins are lost.
 */
export function lossesOf(raw: string): { cards: string[]; pins: boolean } {
  const { presets } = parseJson(raw) as PresetTransferFile;
  const file = stripRetiredPresetCommands(presets) as PresetsFile;
  const repaired = sanitizePresetTransferPresets(presets) as PresetsFile;
  const differ = (one: unknown, other: unknown) => JSON.stringify(one) !== JSON.stringify(other);
  return {
    cards: file.presets
      .filter((slot, index) => differ(slot, repaired.presets[index]))
      .map(({ name }) => name),
    pins: differ(file.pinnedOrder, repaired.pinnedOrder),
  };
}

/** Fails as `readPresetTransfer` does, or with "round_running" while the cards may not be replaced. */
export function checkPresetTransfer(raw: string, locked: boolean | (() => boolean)) {
  readPresetTransfer(raw);
  if (typeof locked === 'function' ? locked() : locked) throw new Error('round_running');
}
