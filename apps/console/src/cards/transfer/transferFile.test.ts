import type { CommandPayload } from '@kelvo/protocol';
import fc from 'fast-check';
import { afterEach, expect, test, vi } from 'vitest';
import { histories, roomAfter } from '../../testing/cards/randomRooms';
import type { PresetSlot, PresetsFile } from '../card';
import { emptyPresetsFile, withSlot } from '../cardFile';
import { buildPresetCmds } from '../commandList';
import { migrateLegacySlots } from '../migrations';
import {
  checkPresetTransfer,
  exportPresetTransfer,
  MAX_PRESET_TRANSFER_BYTES,
  readPresetTransfer,
} from './transferFile';

afterEach(() => localStorage.clear());

const card = (id: number, cmds: readonly object[], gameId = 'monopoly_board'): PresetSlot => ({
  id,
  name: `Mine ${id}`,
  nameAuto: false,
  savedAt: 1_700_000_000_000,
  gameId,
  cmds: cmds as CommandPayload[],
  local: { durationMinutes: 5, durationSec: 290, widgets: {} },
});
const fileWith = (...cards: PresetSlot[]): PresetsFile => cards.reduce(withSlot, emptyPresetsFile());
const transferOf = (file: object) => JSON.stringify({ version: 1, presets: file });
const load = { cmd: 'game.load', game: 'monopoly_board' };

test('cards made from any room reach another machine whole', { timeout: 60_000 }, () => {
  fc.assert(
    fc.property(histories, histories, (first, second) => {
      const cards = [first, second].map((history, index) => {
        const room = roomAfter(history);
        return card(index + 3, buildPresetCmds(room), room.activeGame);
      });
      const file = {
        ...fileWith(...cards),
        pinnedOrder: [{ kind: 'game', slotId: 4 }],
        visibleSlots: 8,
      } as const;
      const read = readPresetTransfer(exportPresetTransfer(file));
      expect(read.presets.slice(2, 4)).toEqual(migrateLegacySlots(cards));
      expect([read.pinnedOrder, read.visibleSlots]).toEqual([file.pinnedOrder, 8]);
    }),
    { seed: 11, numRuns: 80 },
  );
});

test('on a machine of another language only the names that the console gave change', async () => {
  const texts = exportPresetTransfer(fileWith(card(2, [load])));
  localStorage.setItem('kelvo.lang', 'zh-TW');
  vi.resetModules();
  const there = await import('./transferFile');
  const { presets } = there.readPresetTransfer(texts);
  expect(presets.map(({ name }) => name).slice(0, 3)).toEqual(['遊戲一', 'Mine 2', '遊戲三']);
  expect(presets[1]).toEqual(card(2, [load]));
});

const raffle = { cmd: 'raffle.config', winnerCount: 3, weighted: true };
const raffleStyle = { cmd: 'widget.setStyle', widget: 'raffle', style: 'classic' };
const drum = { cmd: 'widget.setStyle', widget: 'warmup', style: 'copper_drum' };
const greenStage = { cmd: 'solo.config', skin: 'stage_glow_green', countdownClock: true };
const mvp = { cmd: 'pk.setMvpStyle', mvpStyle: 'sticker' };

test.each<[string, object[], object[]]>([
  ['the second generation', [load, raffle, raffleStyle], [load, raffle, raffleStyle]],
  ['the third generation', [load, drum, greenStage], [load, drum, greenStage]],
  ['a mixture, of which the present commands stay', [load, raffle, mvp, drum], [load, mvp]],
  [
    'commands of which a part does not fit',
    [
      load,
      { cmd: 'pk.setEffectStyle', effectStyle: 'mystery' },
      { cmd: 'grid.configure', cols: 9, counting: true, strange: 1 },
      { cmd: 'monopoly.setSeats', sides: ['A'], names: { A: 'Ann', B: 7 } },
      { cmd: 'grid.setSlotText', slotId: 's1', text: 'x' },
    ],
    [
      load,
      { cmd: 'grid.configure', counting: true },
      { cmd: 'monopoly.setSeats', sides: ['A'], names: { A: 'Ann' } },
    ],
  ],
])('a file of %s', (_name, cmds, expected) => {
  expect(readPresetTransfer(transferOf(fileWith(card(1, cmds)))).presets[0]?.cmds).toEqual(expected);
});

const empty = emptyPresetsFile();
const withWidgets = (widgets: string) =>
  transferOf(fileWith(card(1, [load]))).replace('"widgets":{}', `"widgets":${widgets}`);
const slots = (count: number) => ({
  ...empty,
  presets: Array.from({ length: count }, (_, index) => ({ ...empty.presets[0], id: index + 1 })),
});

test.each<[string, string]>([
  ['no JSON', '{"version":1,'],
  ['another version', JSON.stringify({ version: 2, presets: empty })],
  ['a part that does not belong there', JSON.stringify({ version: 1, presets: empty, interaction: {} })],
  ['no cards', '{"version":1,"presets":null}'],
  ['nine cards', transferOf(slots(9))],
  ['eleven cards', transferOf(slots(11))],
  ['cards out of order', transferOf({ ...empty, presets: empty.presets.toReversed() })],
  ['half a place', transferOf({ ...empty, visibleSlots: 6.5 })],
  ['a secret', withWidgets('{"Token":{"enabled":true}}')],
  ['a way to every object', withWidgets('{"__proto__":{"enabled":true}}')],
  ['too many commands in a card', transferOf(fileWith(card(1, Array(1001).fill(load))))],
  ['a name without end', transferOf(fileWith({ ...card(1, [load]), name: 'x'.repeat(10_001) }))],
  ['a maze', `{"version":1,"presets":${'['.repeat(5000)}${']'.repeat(5000)}}`],
])('a file with %s is refused, whether or not a round runs', (_name, raw) => {
  expect(() => readPresetTransfer(raw)).toThrow('incompatible_backup');
  expect(() => checkPresetTransfer(raw, true)).toThrow('incompatible_backup');
  expect(({} as Record<string, unknown>).enabled).toBeUndefined();
});

test('a sound file waits for the end of the round', () => {
  const raw = exportPresetTransfer(empty);
  expect(() => checkPresetTransfer(raw, () => true)).toThrow('round_running');
  expect(() => checkPresetTransfer(raw, false)).not.toThrow();
});

test('the size limit counts bytes, to the last one', () => {
  const text = (value: string) => ({ cmd: 'text.set', key: 'k', value });
  const fullTexts = Array(50).fill(text('é'.repeat(5000)));
  const sized = (rest: number) => transferOf(fileWith(card(1, [...fullTexts, text('x'.repeat(rest))])));
  const rest = MAX_PRESET_TRANSFER_BYTES - new TextEncoder().encode(sized(0)).length;
  expect(readPresetTransfer(sized(rest)).presets[0]?.name).toBe('Mine 1');
  expect(() => readPresetTransfer(sized(rest + 1))).toThrow('incompatible_backup');
  expect(() => exportPresetTransfer(JSON.parse(sized(rest + 1)).presets)).toThrow('incompatible_backup');
});
