import { beforeEach, expect, test } from 'vitest';
import { MemoryCardFile } from '../testing/cards/memoryStorage';
import type { CardData, PresetCmds } from './card';
import { appendConfigCmds, withEdits } from './cardCommands';
import { createCardStore } from './cardStore';
import { createOnAir } from './onAir';

const load = (game: string) => ({ cmd: 'game.load', game });
const playMode = (mode: string) => ({ cmd: 'pk.setPlayMode', playMode: mode });
const style = (widget: string, id: string) => ({ cmd: 'widget.setStyle', widget, style: id });
const divider = (width: number) => ({ cmd: 'pk.setDivider', width });

const DUEL = 'pk_duel_giftbind';
const WALL = 'cheer_grid';
const local = (durationSec: number) => ({ durationMinutes: 1, durationSec, widgets: {} });
const duel = { gameId: DUEL, cmds: withEdits([load(DUEL)], [divider(5)]), local: local(60) };
const wall = { gameId: WALL, cmds: [load(WALL), { cmd: 'grid.configure', cols: 4 }], local: local(60) };

beforeEach(() => localStorage.clear());

/** Card 1 holds a duel; `begin` records commands as the editor of that card does. */
async function recorder(card: CardData = duel) {
  const disk = new MemoryCardFile();
  const { getState } = createCardStore({
    now: () => 5,
    openIO: () => disk,
    onAir: createOnAir(undefined),
  });
  await getState().init();
  await getState().saveSlot(1, 'Mine', card);
  const said = (cmds: PresetCmds | null | undefined, cmd: string) =>
    cmds?.findLast((each) => each.cmd === cmd);
  const looksOf = (cmds: PresetCmds | null | undefined) => [
    said(cmds, 'pk.setDivider')?.width,
    said(cmds, 'pk.setPlayMode')?.playMode,
  ];
  return {
    disk,
    get: getState,
    begin: (...cmds: PresetCmds) =>
      getState().beginCardCommandSave(1, getState().file.presets[0]!.name, duel, cmds).onAnswers,
    card: () => getState().file.presets[0]!,
    looks: () => looksOf(getState().file.presets[0]!.cmds),
    looksToCome: () => looksOf(getState().expectedCard(1)?.cmds),
    looksOnDisk: () => looksOf(JSON.parse(disk.texts.presets!).presets[0].cmds),
  };
}

test('what is accepted is written in the order in which it was sent, and nothing that was refused', async () => {
  const { begin, looks, disk, card } = await recorder();
  const first = begin(divider(1), playMode('official'), divider(2));
  const second = begin(divider(3));
  const { writes } = disk;
  second([true]);
  expect([looks(), disk.writes]).toEqual([[5, 'sticker'], writes]);
  first([true, false, true]);
  expect([looks(), disk.writes]).toEqual([[3, 'sticker'], writes + 1]);
  expect(card().cmds).toEqual(withEdits(duel.cmds, [divider(3)]));
  begin(divider(9))([false]);
  expect(disk.writes).toBe(writes + 1);
});

test.each<[string, PresetCmds, PresetCmds, PresetCmds]>([
  ['the last of a run of whole values', [playMode('a')], [playMode('b')], [playMode('b')]],
  [
    'only of a run',
    [playMode('a'), style('pk', 'x')],
    [playMode('b')],
    [playMode('a'), style('pk', 'x'), playMode('b')],
  ],
  [
    'one look for each widget',
    [style('pk', 'x')],
    [style('pk', 'y'), style('grid', 'y')],
    [style('pk', 'y'), style('grid', 'y')],
  ],
  ['no repetition', [divider(1)], [divider(1), divider(2)], [divider(1), divider(2)]],
])('a list keeps %s', (_name, base, updates, expected) => {
  expect(appendConfigCmds(base, updates)).toEqual(expected);
});

test('a save by the editor waits for the answers, and tells when it is stored', async () => {
  const { begin, get, card } = await recorder();
  for (const isAccepted of [true, false]) {
    const answer = begin(divider(isAccepted ? 1 : 2));
    const name = `Saved ${isAccepted}`;
    const saved = get().saveEditorSlot(1, name, { ...duel, local: local(90) });
    expect(card().name).not.toBe(name);
    // What the streamer sets meanwhile is newer.
    if (isAccepted) await get().keepLocal(1, { ...duel, local: local(95) });
    answer([isAccepted]);
    expect([await saved, card().name, card().local?.durationSec]).toEqual([true, name, isAccepted ? 95 : 90]);
  }
});

test('a new game is whole with its first command, and an editor that still shows the one before takes nothing from it', async () => {
  const { begin, get, card } = await recorder();
  begin(load(WALL))([true]);
  begin({ cmd: 'grid.configure', cols: 6 })([true]);
  await get().saveEditorSlot(1, 'Mine', { ...duel, local: local(75) });
  expect(card()).toMatchObject({ gameId: WALL, local: { durationSec: 75 } });
  expect(card().cmds).toContainEqual(expect.objectContaining({ cols: 6, counting: true, fxColor: 'gold' }));
});

test('a save that comes before the answer to a game that is refused takes no edit with it', async () => {
  const { begin, get, card, looks } = await recorder();
  const [edit, pick] = [begin(divider(1)), begin(load(WALL))];
  const saved = get().saveEditorSlot(1, 'Mine', { ...wall, local: local(75) });
  pick([false]);
  edit([true]);
  await saved;
  expect(card()).toMatchObject({ gameId: DUEL, local: { durationSec: 75 } });
  expect(looks()).toEqual([1, 'sticker']);
});

test('when the window closes, the file has what is still on its way', async () => {
  const { begin, get, looks, looksToCome, looksOnDisk } = await recorder();
  const answer = begin(divider(1));
  expect(looksOnDisk()).toEqual([5, 'sticker']);
  get().close();
  expect(looksOnDisk()).toEqual([1, 'sticker']);
  // The fields of a panel write a moment later.
  begin(playMode('official'));
  expect([looksOnDisk(), looks()]).toEqual([
    [1, 'official'],
    [5, 'sticker'],
  ]);
  // It was not closed after all.
  answer([false]);
  expect(looksToCome()).toEqual([5, 'official']);
});

test('answers that come after a card was replaced concern it no more', async () => {
  const { begin, get, card } = await recorder();
  const answers = [begin(divider(1))];
  await get().saveSlot(1, 'Imported', duel);
  answers.push(begin(divider(2)));
  get().invalidateCardCommands();
  answers.push(begin(divider(3)));
  await get().deleteSlot(1);
  for (const answer of answers) answer([true]);
  expect([card().cmds, card().name]).toEqual([null, 'Game 1']);
});
