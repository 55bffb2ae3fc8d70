import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { pickState } from '../../commands/target';
import { STR } from '../../locales';
import { dismissToast, getToasts } from '../../store/toasts';
import { editorPage } from '../../testing/cards/editorPage';
import { buildPresetCmds } from '../commandList';

beforeEach(() => {
  localStorage.clear();
  vi.useFakeTimers({ now: 1_700_000_000_000 });
  for (const { id } of getToasts()) dismissToast(id);
});
afterEach(() => vi.useRealTimers());

const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms);
const divider = (width: number) => ({ cmd: 'pk.setDivider', width });

interface Line {
  delayMs: number;
  changesBehindMs: number;
}

/** Card 1 is on air and open in its editor. */
async function cardOnAir(line?: Line) {
  const page = await editorPage();
  const { server, store, cards, stored, onAir, open } = page;
  const duel = buildPresetCmds(server.live.state);
  await cards().saveSlot(1, 'Mine', { gameId: 'pk_duel_giftbind', cmds: duel, local: null });
  await server.connect();
  for (const command of duel) server.live.carryOut(command);
  onAir.getState().put(store.getState(), stored(1));
  const close = open();
  await pass(1000);
  Object.assign(server, line);
  const widthIn = (cmds: readonly { cmd: string; width?: unknown }[] | null | undefined) =>
    cmds?.findLast(({ cmd }) => cmd === 'pk.setDivider')?.width;
  return {
    ...page,
    close,
    shown: () => pickState(store.getState(), page.editor().target).pk.divider?.width,
    inCard: () => widthIn(stored(1).cmds as never),
    onScreen: () => server.live.state.pk.divider?.width,
  };
}

describe.each<Line>([
  { delayMs: 300, changesBehindMs: 0 },
  { delayMs: 2000, changesBehindMs: 500 },
])('over a line of $delayMs ms', (line) => {
  test('an edit that is lost with the line reaches viewers and card once the line is back', async () => {
    const { server, edit, shown, inCard, onScreen, isBehind } = await cardOnAir(line);
    void edit(divider(9));
    await pass(100);
    server.drop();
    await pass(5000);
    expect([shown(), onScreen()]).not.toEqual([9, 9]);
    expect(shown()).toBe(9);
    await server.connect();
    await pass(10_000);
    expect([shown(), onScreen(), inCard(), isBehind()]).toEqual([9, 9, 9, false]);
  });

  test('an edit made without a line is on disk at once, and reaches viewers once the line is back', async () => {
    const { server, edit, shown, inCard, onScreen, isBehind } = await cardOnAir(line);
    server.drop();
    await pass(1000);
    void edit(divider(9));
    await pass(100);
    expect([shown(), inCard()]).toEqual([9, 9]);
    // The editor says that settings are kept on this computer.
    expect(getToasts()).toEqual([]);
    await server.connect();
    await pass(10_000);
    expect([shown(), onScreen(), inCard(), isBehind()]).toEqual([9, 9, 9, false]);
  });

  test('without a line a setting stands that nobody can foresee', async () => {
    const { server, edit } = await cardOnAir(line);
    server.drop();
    void edit({ cmd: 'pk.setTimeBonus', enabled: true });
    await pass(100);
    await server.connect();
    await pass(10_000);
    expect(server.live.state.pk).toMatchObject({ timeBonus: { enabled: true } });
  });

  test('refused once the line is back, it stays in neither, and the streamer reads why', async () => {
    const { server, edit, shown, inCard, onScreen, isBehind } = await cardOnAir(line);
    const before = onScreen();
    server.drop();
    void edit(divider(9));
    await pass(100);
    server.refuses = ({ cmd }) => (cmd === 'pk.setDivider' ? 'poll_running' : undefined);
    await server.connect();
    await pass(3000);
    expect(getToasts().map(({ message }) => message)).toContain(STR.poll.setRunningHint);
    await pass(10_000);
    expect([shown(), onScreen(), inCard(), isBehind()]).toEqual([before, before, before, false]);
  });

  /** A field of the card's sandbox was left in the moment in which the card went on air. */
  async function handOver(page: Awaited<ReturnType<typeof cardOnAir>>) {
    const { store, stored, onAir, editor, edit } = page;
    onAir.getState().leave();
    await pass(1000);
    const before = editor();
    onAir.getState().put(store.getState(), stored(1));
    await pass(500);
    void edit(divider(9), before);
    await pass(30_000);
  }

  test('what a field hands over after its card went on air reaches viewers and card', async () => {
    const page = await cardOnAir(line);
    await handOver(page);
    expect([page.inCard(), page.onScreen(), page.isBehind()]).toEqual([9, 9, false]);
  });

  test('with a round running it is in the card alone, and viewers are known to lack it', async () => {
    const page = await cardOnAir(line);
    const { server, editor, edit, inCard, onScreen, isBehind } = page;
    server.live.carryOut({ cmd: 'pk.start', durationMs: 600_000 });
    await pass(5000);
    await handOver(page);
    expect([inCard(), onScreen() === 9, isBehind()]).toEqual([9, false, true]);
    void edit({ cmd: 'pk.setRecordDisplay', recordDisplay: 'wins' });
    editor().local.setDurationSec(75);
    await pass(30_000);
    expect(isBehind()).toBe(true);
  });

  test('what a field hands over after another game came on air is in the card and on its page', async () => {
    const { server, editor, edit, shown, inCard, onScreen } = await cardOnAir(line);
    const before = editor();
    server.live.carryOut({ cmd: 'game.load', game: 'cheer_grid' });
    await pass(4000);
    void edit(divider(9), before);
    await pass(10_000);
    expect([shown(), inCard(), onScreen() === 9]).toEqual([9, 9, false]);
  });

  test('meanwhile the card can be saved', async () => {
    const { server, edit, editor } = await cardOnAir(line);
    server.drop();
    void edit(divider(9));
    await pass(100);
    expect(await editor().save()).toBe(true);
  });

  test('another game on air takes no edit that was made for the one before; the card keeps it', async () => {
    const { server, edit, inCard, onScreen, isBehind } = await cardOnAir(line);
    const before = onScreen();
    server.drop();
    void edit(divider(9));
    await pass(100);
    server.live.carryOut({ cmd: 'game.load', game: 'cheer_grid' });
    await server.connect();
    await pass(10_000);
    expect([onScreen(), inCard()]).toEqual([before, 9]);
    server.live.carryOut({ cmd: 'game.load', game: 'pk_duel_giftbind' });
    await pass(3000);
    expect(isBehind()).toBe(true);
  });
});

test('a queue that a colleague has replaced on air gets an edit, and the card keeps its own with the same edit', async () => {
  const queue = (...names: string[]) => ({
    cmd: 'solo.setQueue',
    members: names.map((name) => ({ memberId: name, name })),
  });
  const gameId = 'solo_spotlight';
  const { server, store, cards, stored, onAir, open, edit } = await editorPage({ gameId });
  const cmds = [{ cmd: 'game.load', game: gameId }, queue('Ann', 'Bob')];
  await cards().saveSlot(1, 'Mine', { gameId, cmds, local: null });
  for (const command of cmds) server.live.carryOut(command);
  await server.connect();
  onAir.getState().put(store.getState(), stored(1));
  open();
  server.live.carryOut(queue('Bob', 'Cid'));
  await pass(1000);
  void edit(queue('Bob', 'Cid', 'Dee'));
  await pass(10_000);
  expect(server.live.state.solo?.queue).toMatchObject(queue('Bob', 'Cid', 'Dee').members);
  expect(stored(1).cmds?.findLast(({ cmd }) => cmd === 'solo.setQueue')).toMatchObject(
    queue('Ann', 'Bob', 'Dee'),
  );
});

test.each([40, 300, 4000])(
  'nobody hears that viewers see an old card while an edit is under way for %i ms',
  async (delayMs) => {
    const { server, edit, close, isBehind } = await cardOnAir();
    server.delayMs = delayMs;
    void edit(divider(9));
    close();
    for (let waited = 0; waited < 12_000; waited += 20) {
      expect(isBehind()).toBe(false);
      await pass(20);
    }
  },
);
