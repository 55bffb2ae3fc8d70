import { beforeEach, expect, test, vi } from 'vitest';
import { DISK_FULL } from '../../common/records';
import { STR } from '../locales';
import { getToasts } from '../store/toasts';
import { MemoryCardFile } from '../testing/cards/memoryStorage';
import type { PresetsFile } from './card';
import { gamePin } from './cardFile';
import { createCardStore } from './cardStore';
import { createOnAir, type OnAirState } from './onAir';

const GAME = 'monopoly_board';
const load = { cmd: 'game.load', game: GAME };
const data = { gameId: GAME, cmds: [load], local: null };
const NOW = 1_700_000_000_000;

beforeEach(() => {
  localStorage.clear();
  vi.spyOn(console, 'error').mockReturnValue();
});

function cards(disk = new MemoryCardFile()) {
  const onAir = createOnAir(localStorage);
  const store = createCardStore({ now: () => NOW, openIO: () => disk, onAir });
  return {
    disk,
    get: store.getState,
    onAir: onAir.getState,
    /** As after a press on the home page. */
    air: (slotId: OnAirState['slotId']) => onAir.setState({ slotId, removed: null }),
    store,
    card: (id: number) => store.getState().file.presets[id - 1]!,
    stored: () => JSON.parse(disk.texts.presets!) as PresetsFile,
    lastToast: () => getToasts().at(-1)?.message,
  };
}

async function openCards(disk?: MemoryCardFile) {
  const opened = cards(disk);
  await opened.get().init();
  return opened;
}

test('the first start begins a card file; a damaged one is kept aside', async () => {
  const first = await openCards();
  expect(first.stored()).toEqual(first.get().file);
  const disk = new MemoryCardFile();
  disk.texts.presets = '{"version":2,"pres';
  const { get, stored } = await openCards(disk);
  expect([get().corrupted, disk.texts['presets.bak']]).toEqual([true, '{"version":2,"pres']);
  expect(stored().presets).toHaveLength(10);
});

test('while the card file cannot be read nothing is written, and every change tries again', async () => {
  const before = await openCards();
  await before.get().saveSlot(3, 'Precious', data);
  const { disk } = before;
  disk.canRead = false;
  const { get, card, lastToast } = await openCards(disk);
  const { writes } = disk;
  expect(lastToast()).toBe(STR.settingsTransfer.errorPresetsUnreadable);
  expect(await get().renameSlot(3, 'Lost')).toBe(false);
  expect(await get().saveEditorSlot(3, 'Mine', data)).toBe(false);
  get().beginCardCommandSave(3, 'Mine', data, [load]).onAnswers([true]);
  expect(disk.writes).toBe(writes);
  disk.canRead = true;
  expect(await get().togglePinnedGameSlot(3)).toBe(true);
  expect([card(3).name, get().file.pinnedOrder.length]).toEqual(['Precious', 1]);
  const again = cards(disk);
  expect(await again.get().pinToHome(gamePin(3))).toBe(true);
  expect(again.get().file.pinnedOrder).toEqual([gamePin(3)]);
});

test('a change that cannot be stored is told, and stays on screen', async () => {
  const { disk, get, card, stored, lastToast } = await openCards();
  disk.canWrite = false;
  for (const [reason, told] of [
    ['read-only', STR.savedSets.failed],
    [DISK_FULL, STR.storedHere.diskFull],
  ] as const) {
    disk.reason = reason;
    expect(await get().saveSlot(1, 'Unsafe', data)).toBe(false);
    expect(lastToast()).toBe(told);
  }
  expect([card(1).name, stored().presets[0]?.name]).toEqual(['Unsafe', 'Game 1']);
  disk.canWrite = true;
  expect(await get().togglePinnedGameSlot(1)).toBe(true);
  expect(stored().presets[0]?.name).toBe('Unsafe');

  disk.canWrite = false;
  await get().renameSlot(1, 'Last');
  disk.canWrite = true;
  get().close();
  expect(stored().presets[0]?.name).toBe('Last');
});

test('a deleted card can be brought back once, beside the one that has filled its place', async () => {
  const { get, card, onAir, air } = await openCards();
  await get().saveSlot(2, 'Mine', data);
  await get().togglePinnedInteractTool('wheel');
  await get().togglePinnedGameSlot(2);
  air(2);
  const before = get().file;
  await get().deleteSlot(2);
  expect([card(2).cmds, onAir().slotId, get().file.pinnedOrder.length]).toEqual([null, null, 1]);
  expect(await get().undoDelete()).toBe(true);
  expect([get().file, onAir().slotId]).toEqual([before, 2]);
  expect(await get().undoDelete()).toBe(false);
  await get().deleteSlot(2);
  await get().saveSlot(2, 'New', data);
  await get().undoDelete();
  expect([card(2).name, card(1).name]).toEqual(['New', 'Mine']);
  expect(get().file.pinnedOrder).toContainEqual(gamePin(1));
});

test('a card that comes back does not take the air from the one that followed it', async () => {
  const { get, onAir, air } = await openCards();
  await get().saveSlot(2, 'First', data);
  air(2);
  await get().deleteSlot(2);
  air(3);
  await get().undoDelete();
  expect(onAir().slotId).toBe(3);
});

test('the card on the scoring page is remembered', async () => {
  const { disk, get } = await openCards();
  get().setSelectedSlotId(7);
  get().setSelectedSlotId(11);
  expect((await openCards(disk)).get().selectedSlotId).toBe(7);
  for (const odd of ['7.5', '11', 'seven']) {
    localStorage.setItem('moonrail.selectedEditSlot', odd);
    expect((await openCards(disk)).get().selectedSlotId, odd).toBeNull();
  }
});
