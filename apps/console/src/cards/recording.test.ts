import type { CommandPayload } from '@kelvo/protocol';
import { beforeEach, expect, test } from 'vitest';
import { MemoryCardFile } from '../testing/cards/memoryStorage';
import type { PresetCmds } from './card';
import { appendConfigCmds } from './cardCommands';
import { createCardStore } from './cardStore';
import { createOnAir } from './onAir';

const load = (game: string) => ({ cmd: 'game.load', game });
const playMode = (mode: string) => ({ cmd: 'pk.setPlayMode', playMode: mode });
const style = (widget: string, id: string) => ({ cmd: 'widget.setStyle', widget, style: id });
const divider = (width: number) => ({ cmd: 'pk.setDivider', width });

const DUEL = 'pk_duel_giftbind';
const ARENA = 'arena_gauntlet';
const local = (durationSec: number) => ({ durationMinutes: 1, durationSec, widgets: {} });
const duel = { gameId: DUEL, cmds: [load(DUEL)], local: local(60) };

beforeEach(() => localStorage.clear());

/** Card 1 holds a duel; `begin` records commands as the editor of that card does. */
async function recorder() {
  const disk = new MemoryCardFile();
  const { getState } = createCardStore({
    now: () => 5,
    openIO: () => disk,
    onAir: createOnAir(undefined),
  });
  await getState().init();
  await getState().saveSlot(1, 'Mine', duel);
  return {
    disk,
    get: getState,
    begin: (cmds: PresetCmds, data = duel, name = 'Mine') =>
      getState().beginCardCommandSave(1, name, data, cmds).onAnswers,
    card: () => getState().file.presets[0]!,
    cmds: () => getState().file.presets[0]!.cmds,
  };
}

test('what is accepted is written in the order in which it was sent, and nothing that was refused', async () => {
  const { begin, cmds, disk } = await recorder();
  const first = begin([divider(1), playMode('official'), divider(2)]);
  const second = begin([style('pk', 'copper_soft')]);
  const { writes } = disk;
  second([true]);
  expect([cmds(), disk.writes]).toEqual([duel.cmds, writes]);
  first([true, false, true]);
  expect(cmds()).toEqual([load(DUEL), divider(1), divider(2), style('pk', 'copper_soft')]);
  expect(disk.writes).toBe(writes + 1);
  begin([divider(9)])([false]);
  expect(disk.writes).toBe(writes + 1);
});

test.each<[string, CommandPayload[], CommandPayload[], CommandPayload[]]>([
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

test('the room’s own list takes the place of single commands once all are answered', async () => {
  const { begin, get, cmds } = await recorder();
  const whole = [load(DUEL), divider(7)];
  const [first, second] = [begin([divider(1)]), begin([divider(7)])];
  first([true]);
  get().tidyCard(1, { gameId: DUEL, cmds: whole }, true);
  expect(cmds()).toEqual([load(DUEL), divider(1)]);
  second([true]);
  get().tidyCard(1, { gameId: DUEL, cmds: whole }, true);
  expect(cmds()).toEqual(whole);
  for (const room of [null, { gameId: ARENA, cmds: [load(ARENA)] }]) {
    begin([divider(9)])([true]);
    get().tidyCard(1, room, true);
    expect(cmds()).toEqual([...whole, divider(9)]);
  }
});

test('a save by the editor waits for the answers, and tells when it is stored', async () => {
  const { begin, get, card } = await recorder();
  for (const isAccepted of [true, false]) {
    const answer = begin([divider(isAccepted ? 1 : 2)], duel, card().name);
    const name = `Saved ${isAccepted}`;
    let isStored: boolean | undefined;
    const saved = get()
      .saveEditorSlot(1, name, { ...duel, local: local(90) })
      .then((stored) => {
        isStored = stored;
      });
    await Promise.resolve();
    expect([card().name, isStored]).not.toContain(name);
    expect(isStored).toBeUndefined();
    answer([isAccepted]);
    await saved;
    expect([card().name, card().local?.durationSec, isStored]).toEqual([name, 90, true]);
  }
});

test('an accepted edit that the room does not show yet survives a save', async () => {
  const { begin, get, cmds } = await recorder();
  begin([divider(1)])([true]);
  await get().saveEditorSlot(1, 'Mine', { ...duel, cmds: [load(DUEL), playMode('sticker')] });
  expect(cmds()).toEqual([load(DUEL), playMode('sticker'), divider(1)]);
});

test('without its room a card does not grow with every save', async () => {
  const { begin, get, cmds } = await recorder();
  begin([style('pk', 'classic')])([true]);
  const stored = cmds();
  expect(stored).toEqual([load(DUEL), style('pk', 'classic')]);
  for (const seconds of [61, 62, 63]) {
    await get().saveEditorSlot(1, 'Mine', { gameId: DUEL, cmds: cmds(), local: local(seconds) });
  }
  expect(cmds()).toEqual(stored);
});

test('settings that follow a new game closely belong to that game', async () => {
  const { begin, get, card } = await recorder();
  const [picked, seats] = [begin([load(ARENA)]), begin([{ cmd: 'gauntlet.configure', playerCount: 4 }])];
  picked([true]);
  seats([true]);
  expect(card()).toMatchObject({
    gameId: ARENA,
    cmds: [load(DUEL), load(ARENA), { cmd: 'gauntlet.configure', playerCount: 4 }],
  });
  // The editor still sees the room as it was, and saves.
  await get().saveEditorSlot(1, 'Mine', duel);
  expect(card().gameId).toBe(ARENA);
});

test('a refused game takes no earlier edit with it', async () => {
  const { begin, get, card } = await recorder();
  const [edit, pick] = [begin([divider(1)]), begin([load(ARENA)])];
  const saved = get().saveEditorSlot(1, 'Mine', { gameId: ARENA, cmds: [load(ARENA)], local: local(75) });
  pick([false]);
  edit([true]);
  await saved;
  expect(card()).toMatchObject({ gameId: DUEL, cmds: [load(DUEL), divider(1)], local: { durationSec: 75 } });
});

test('a game that was picked over a broken line is kept', async () => {
  const { begin, get, card } = await recorder();
  const pick = begin([load(ARENA)]);
  const saved = get().saveEditorSlot(1, 'Mine', { ...duel, gameId: ARENA, cmds: [load(ARENA)] });
  await get().renameSlot(1, 'Friday');
  pick(null);
  expect(await saved).toBe(true);
  expect(card()).toMatchObject({ name: 'Friday', gameId: ARENA, cmds: [load(ARENA)] });
});

test('a game picked without a room is kept', async () => {
  const { begin, get, card } = await recorder();
  begin([divider(1)])([true]);
  await get().saveEditorSlot(1, 'Mine', { gameId: ARENA, cmds: [load(ARENA)], local: local(60) });
  expect(card()).toMatchObject({ gameId: ARENA, cmds: [load(ARENA)] });
});

test('when the window closes, the file has what is still on its way', async () => {
  const { begin, get, cmds, disk } = await recorder();
  const stored = () => JSON.parse(disk.texts.presets!).presets[0];
  const answer = begin([divider(1)]);
  void get().saveEditorSlot(1, 'Mine', { ...duel, local: local(90) });
  expect(stored()).toMatchObject({ cmds: duel.cmds, local: { durationSec: 60 } });
  get().close();
  expect(stored()).toMatchObject({ cmds: [load(DUEL), divider(1)], local: { durationSec: 90 } });
  // The fields of a panel write a moment later.
  begin([playMode('official')]);
  expect([stored().cmds.at(-1), cmds()]).toEqual([playMode('official'), duel.cmds]);
  // It was not closed after all.
  answer([false]);
  expect(get().expectedCard(1)?.cmds).toEqual([load(DUEL), playMode('official')]);
});

test('answers that come after a card was replaced concern it no more', async () => {
  const { begin, get, card } = await recorder();
  const answers = [begin([divider(1)])];
  const waiting = get().saveEditorSlot(1, 'Mine', duel);
  await get().saveSlot(1, 'Imported', duel);
  expect(await waiting).toBe(false);
  answers.push(begin([divider(2)]));
  get().invalidateCardCommands();
  answers.push(begin([divider(3)]));
  await get().deleteSlot(1);
  for (const answer of answers) answer([true]);
  expect([card().cmds, card().name]).toEqual([null, 'Game 1']);
});
