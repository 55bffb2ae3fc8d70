import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Room } from '../../../../local-services/room/liveRoom';
import { pickState } from '../../commands/target';
import { STR } from '../../locales';
import { dismissToast, getToasts } from '../../store/toasts';
import { editorPage } from '../../testing/cards/editorPage';
import { buildPresetCmds } from '../commandList';

const DUEL = 'pk_duel_giftbind';
const duelCmds = newDuel();
const local = (durationSec: number) => ({ durationMinutes: 1, durationSec, widgets: {} });
const divider = (width: number) => ({ cmd: 'pk.setDivider', width });

beforeEach(() => {
  localStorage.clear();
  vi.useFakeTimers({ now: 1_700_000_000_000 });
  for (const { id } of getToasts()) dismissToast(id);
  vi.advanceTimersByTime(1000);
});
afterEach(() => vi.useRealTimers());

function newDuel() {
  const room = new Room({ key: 'r1', now: () => 0 });
  room.carryOut({ cmd: 'game.load', game: DUEL });
  return buildPresetCmds(room.state);
}

const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms);
const errors = () => getToasts().map(({ message }) => message);

/** Card 1 is a duel of 60 seconds. `isOnAir`: viewers see it. */
async function duelPage(isOnAir: boolean) {
  const page = await editorPage();
  await page.cards().saveSlot(1, 'Mine', { gameId: DUEL, cmds: duelCmds, local: local(60) });
  await page.server.connect();
  if (isOnAir) {
    for (const command of duelCmds) page.server.live.carryOut(command);
    page.onAir.getState().put(page.store.getState(), page.stored(1));
  }
  return page;
}

test('a sandbox that does not open is tried three times, then the streamer hears of it', async () => {
  const { server, open, editor } = await duelPage(false);
  const opened: number[] = [];
  server.refuses = ({ cmd }) => {
    if (cmd === 'sandbox.open') opened.push(Date.now());
    return 'server is busy';
  };
  const start = Date.now();
  open();
  await pass(1700);
  expect(opened.map((at) => at - start)).toEqual([150, 800, 1900].slice(0, 2));
  expect([editor().loading, errors()]).toEqual([true, []]);
  await pass(3000);
  expect(opened.map((at) => at - start)).toEqual([150, 800, 1900]);
  expect([editor().loading, errors()]).toEqual([false, ['server is busy']]);
});

test('a sandbox whose opening gets no answer is not asked for over and over', async () => {
  const { server, open, editor } = await duelPage(false);
  server.ignores = ({ cmd }) => cmd === 'sandbox.open';
  open();
  await pass(30_000);
  expect([editor().loading, errors()]).toEqual([true, []]);
  await pass(36_000);
  expect([editor().loading, errors()]).toEqual([false, [STR.feedback.cmdUncertain]]);
  await pass(30_000);
  expect(server.sent).toHaveLength(1);
});

test('a card that is opened while the line stands still can be edited once it moves', async () => {
  const { server, open, editor, edit, stored } = await duelPage(false);
  server.standStill(14_000);
  open();
  await pass(13_000);
  expect(editor().loading).toBe(true);
  await pass(2000);
  expect([editor().loading, editor().sandboxStatus]).toEqual([false, 'open']);
  void edit(divider(7));
  await pass(1000);
  expect(stored(1).cmds).toContainEqual(expect.objectContaining(divider(7)));
});

test('a setting that is changed back while the line stands still is the last one in the card', async () => {
  const { server, open, edit, stored } = await duelPage(false);
  open();
  await pass(2000);
  server.standStill(8000);
  void edit(divider(7));
  await pass(6000);
  void edit(divider(9));
  await pass(100);
  void edit(divider(7));
  await pass(30_000);
  expect(server.sandboxes[0]?.room.state.pk.divider?.width).toBe(7);
  expect(stored(1).cmds).toContainEqual(expect.objectContaining(divider(7)));
});

test('what is set while the line stands still reaches viewers and card; a save meanwhile has it too', async () => {
  const { server, open, editor, edit, stored } = await duelPage(true);
  open();
  await pass(400);
  server.standStill(9000);
  void edit(divider(7));
  await pass(7000);
  expect(await editor().save()).toBe(true);
  expect(stored(1).cmds).toContainEqual(expect.objectContaining(divider(7)));
  await pass(10_000);
  expect(stored(1).cmds).toContainEqual(expect.objectContaining(divider(7)));
  expect(server.live.state.pk.divider?.width).toBe(7);
});

test.each([
  ['offers no sandboxes', 'unknown cmd sandbox.open', 'unavailable', []],
  ['can open none', 'server is busy', 'closed', ['server is busy']],
  ['goes away before one is open', undefined, 'opening', []],
])('the picked game and the round length are kept when the server %s', async (_, refusal, status, told) => {
  const { server, open, editor, show, stored } = await duelPage(false);
  server.refuses = () => refusal;
  open();
  if (refusal) await pass(4000);
  expect([editor().sandboxStatus, editor().loading, errors()]).toEqual([status, !refusal, told]);
  editor().sendToCard([{ cmd: 'game.load', game: 'cheer_grid' }]);
  show({ gameId: 'cheer_grid' });
  editor().local.setDurationSec(9000);
  if (!refusal) server.drop();
  await pass(700);
  expect(stored(1)).toMatchObject({
    gameId: 'cheer_grid',
    local: { durationSec: 7200, durationMinutes: 120 },
  });
});

test('a game that the room refuses is no edit, and the page goes back to the one before', async () => {
  const { server, open, editor, stored, cards } = await duelPage(false);
  open();
  await pass(400);
  server.refuses = () => 'pk_settling_switch_locked';
  editor().sendToCard([{ cmd: 'game.load', game: 'cheer_grid' }]);
  expect(cards().expectedCard(1)?.gameId).toBe('cheer_grid');
  await pass(2000);
  expect([errors().length, cards().expectedCard(1)?.gameId]).toEqual([1, DUEL]);
  await pass(3000);
  server.sandboxes[0]!.room.carryOut(divider(3));
  await pass(5000);
  expect(stored(1).cmds).toEqual(duelCmds);
});

test('a picked game is there for who comes back before its answer, and gone once it is refused', async () => {
  const { server, open, editor, stored, cards } = await duelPage(false);
  const close = open();
  await pass(400);
  server.refuses = ({ cmd }) => (cmd === 'game.load' ? 'pk_settling_switch_locked' : undefined);
  editor().sendToCard([{ cmd: 'game.load', game: 'cheer_grid' }]);
  close();
  expect(cards().expectedCard(1)?.gameId).toBe('cheer_grid');
  open();
  await pass(3000);
  expect([cards().expectedCard(1)?.gameId, errors().length]).toEqual([DUEL, 1]);
  expect([server.sandboxes.at(-1)!.room.state.activeGame, editor().loading]).toEqual([DUEL, false]);
  expect(stored(1).cmds).toEqual(duelCmds);
});

test.each([50, 1000])(
  '%i ms later a new game may be left: the card gets what only its room knows',
  async (ms) => {
    const { open, editor, show, stored } = await duelPage(false);
    open();
    await pass(400);
    editor().sendToCard([{ cmd: 'game.load', game: 'monopoly_board' }]);
    await pass(ms);
    show({ slotId: 2 });
    await pass(1000);
    show({ slotId: 1 });
    await pass(1000);
    expect(stored(1).cmds).toContainEqual(
      expect.objectContaining({ cmd: 'monopoly.config', moveStepMs: 400 }),
    );
  },
);

test('a picked game that gets no answer comes with another sandbox', async () => {
  const { server, open, editor, show, stored } = await duelPage(false);
  open();
  await pass(400);
  server.ignores = ({ cmd }) => cmd === 'game.load';
  editor().sendToCard([{ cmd: 'game.load', game: 'cheer_grid' }]);
  show({ gameId: 'cheer_grid' });
  await pass(7000);
  expect([editor().loading, stored(1).gameId]).toEqual([false, 'cheer_grid']);
});

test('the card on air is edited in the live room, and its record follows', async () => {
  const page = await duelPage(true);
  const { server, store, open, editor, edit, stored } = page;
  open();
  expect(editor()).toMatchObject({
    live: true,
    target: { kind: 'live' },
    sandboxStatus: 'open',
    loading: false,
  });
  server.changesBehindMs = 300;
  void edit(divider(7));
  await pass(500);
  editor().local.setDurationSec(90);
  await pass(5000);
  expect(store.getState().roundDurationSec).toBe(90);
  expect(stored(1)).toMatchObject({ cmds: buildPresetCmds(server.live.state), local: { durationSec: 90 } });
  expect(page.isBehind()).toBe(false);
});

test.each([0, 300, 500])(
  'its record also follows when the page is left %i ms after an edit',
  async (leftAfterMs) => {
    const page = await duelPage(true);
    const { server, open, edit, stored } = page;
    const close = open();
    server.changesBehindMs = 300;
    void edit(divider(7));
    await pass(leftAfterMs);
    close();
    for (let second = 0; second < 10; second += 1) {
      await pass(1000);
      expect(page.isBehind()).toBe(false);
    }
    expect(stored(1).cmds).toEqual(buildPresetCmds(server.live.state));
  },
);

test('what is changed while running the show gets into the card with its next edit or save', async () => {
  const { server, open, editor, edit, stored, onAir } = await duelPage(true);
  const official = { cmd: 'pk.setPlayMode', playMode: 'official' };
  server.live.carryOut(official);
  onAir.getState().change([official]);
  server.live.carryOut({ cmd: 'pk.setRecordDisplay', recordDisplay: 'wins' });
  open();
  await pass(3000);
  expect(stored(1).cmds).toEqual(duelCmds);
  void edit(divider(7));
  await pass(6000);
  expect(stored(1).cmds).toContainEqual(official);
  expect(stored(1).cmds).toContainEqual({ cmd: 'pk.setRecordDisplay', recordDisplay: 'none' });
  onAir.getState().change([{ ...official, playMode: 'sticker' }]);
  await editor().save();
  expect(stored(1).cmds).toContainEqual({ ...official, playMode: 'sticker' });
});

test('another game takes a card off the air, with the round length that it had there', async () => {
  const { server, open, editor, show, stored } = await duelPage(true);
  open();
  editor().local.setDurationSec(75);
  editor().sendToCard([{ cmd: 'game.load', game: 'solo_spotlight' }]);
  show({ gameId: 'solo_spotlight' });
  expect(editor()).toMatchObject({ live: false, loading: true, target: { kind: 'sandbox' } });
  await pass(2000);
  expect([server.live.state.activeGame, server.sandboxes.length]).toEqual([DUEL, 1]);
  expect(stored(1)).toMatchObject({
    gameId: 'solo_spotlight',
    cmds: buildPresetCmds(server.sandboxes[0]!.room.state),
    local: { durationSec: 75 },
  });
});

test('a new connection to the room does not put factory settings into the card on air', async () => {
  const { server, store, open, editor, edit, stored } = await duelPage(true);
  open();
  editor().local.setDurationSec(90);
  void edit(divider(7));
  await pass(5000);
  const before = stored(1);
  // The console forgets the room until its server has spoken.
  void store.getState().connect('r1', { token: 't', expiresAt: 1 });
  await pass(5000);
  expect(stored(1)).toEqual(before);
  await server.connect();
  await pass(5000);
  expect(stored(1)).toEqual(before);
});

test('new credentials on a healthy line leave the panel of the card as it is', async () => {
  const { server, store, open, editor, edit, stored } = await duelPage(false);
  open();
  await pass(400);
  void edit(divider(7));
  await pass(1000);
  const { sandbox } = store.getState();
  const shown = new Set<unknown>();
  const look = () =>
    shown.add([editor().loading, editor().selectTarget(store.getState())?.pk.divider?.width].join());
  await server.renewCredentials();
  expect([store.getState().sandbox.id === sandbox.id, editor().sandboxStatus]).toEqual([false, 'opening']);
  // Typed while the next sandbox is being opened.
  const typed = editor().keepWithoutRoom([{ cmd: 'pk.setPlayMode', playMode: 'official' }]);
  for (let looks = 0; looks < 100; looks += 1) {
    look();
    await pass(50);
  }
  expect([await typed, [...shown]]).toEqual([true, ['false,7']]);
  expect(stored(1).cmds).toEqual(buildPresetCmds(server.sandboxes.at(-1)!.room.state));
  expect(server.sandboxes.at(-1)!.room.state.pk.playMode).toBe('official');
});

test('credentials that expired leave the panel of the card as it is', async () => {
  const { server, store, open, editor, edit } = await duelPage(false);
  open();
  await pass(400);
  void edit(divider(7));
  await pass(1000);
  const shown = new Set<unknown>();
  server.drop(1008);
  for (let looks = 0; looks < 100; looks += 1) {
    if (looks === 20) await server.renewCredentials();
    shown.add([editor().loading, editor().selectTarget(store.getState())?.pk.divider?.width].join());
    await pass(50);
  }
  expect([...shown]).toEqual(['false,7']);
});

test.each([
  ['the line breaks', 'drop'],
  ['new credentials come', 'renewCredentials'],
] as const)('an edit that is on its way when %s stays in sight', async (_, happens) => {
  const { server, store, open, editor, edit } = await duelPage(false);
  open();
  await pass(400);
  void edit(divider(7));
  await pass(100);
  void server[happens]();
  const shown = new Set<unknown>();
  for (let looks = 0; looks < 100; looks += 1) {
    if (looks === 20) await server.connect();
    shown.add(pickState(store.getState(), editor().target).pk.divider?.width);
    await pass(20);
  }
  expect([...shown]).toEqual([7]);
});

test('what is set after a break of the line is not hidden by what was on its way', async () => {
  const { server, store, open, editor, edit } = await duelPage(false);
  open();
  await pass(400);
  void edit(divider(7));
  await pass(100);
  server.drop();
  void edit(divider(9));
  expect(pickState(store.getState(), editor().target).pk.divider?.width).toBe(9);
});

test.each([
  ['the card goes on air', true],
  ['the room server opens none', false],
])('an edit made while the sandbox is on its way ends when %s and it gets none', async (_, goesOnAir) => {
  const { server, store, open, edit, stored, onAir } = await duelPage(false);
  open();
  await pass(400);
  server.drop();
  if (!goesOnAir) server.refuses = () => 'server is busy';
  await server.connect();
  const edited = edit(divider(9));
  await pass(0);
  expect(await Promise.race([edited, 'still waits'])).toBe('still waits');
  if (goesOnAir) onAir.getState().put(store.getState(), stored(1));
  await pass(5000);
  expect(await Promise.race([edited, 'still waits'])).toMatchObject([{ ok: true }]);
});

test('without a line an empty card shows the game that is picked, and takes all that is set for it', async () => {
  const { server, open, show, editor, edit, store, stored } = await editorPage();
  open();
  show({ gameId: 'arena_gauntlet' });
  expect(editor().loading).toBe(false);
  expect(editor().selectTarget(store.getState())?.gauntlet).toMatchObject({ queue: [], playerCount: 2 });
  const queue = { cmd: 'gauntlet.setQueue', members: [{ memberId: 'a', name: 'Ann' }] };
  const kept = edit(queue);
  await pass(100);
  // A panel sends one change of a list after the other.
  expect(await Promise.race([kept, 'still waits'])).toMatchObject([{ ok: true }]);
  expect(stored(1)).toMatchObject({ gameId: 'arena_gauntlet', cmds: expect.arrayContaining([queue]) });
  await server.connect();
  await pass(1000);
  expect(server.sandboxes[0]?.room.state.gauntlet?.defender?.name).toBe('Ann');
});

test('a card that is opened without a line shows what it holds, and takes its lists too', async () => {
  const { server, open, editor, edit, store, stored, cards } = await editorPage();
  const gifts = (bindings: object) => ({ cmd: 'attribution.giftReplace', bindings });
  const cmds = [...duelCmds, gifts({ 1001: 'A' })];
  await cards().saveSlot(1, 'Mine', { gameId: DUEL, cmds, local: local(60) });
  open();
  expect(editor().selectTarget(store.getState())?.giftBindings).toEqual({ 1001: 'A' });
  void edit(gifts({ 1001: 'B' }));
  await pass(100);
  expect(stored(1).cmds).toContainEqual(gifts({ 1001: 'B' }));
  await server.connect();
  await pass(1000);
  expect(server.sandboxes[0]?.room.state.giftBindings).toEqual({ 1001: 'B' });
});

test.each(['server is busy', 'unknown cmd sandbox.open'])(
  'a card that gets no room ("%s") is shown and edited all the same',
  async (refusal) => {
    const { server, store, open, editor, edit, stored } = await duelPage(false);
    server.refuses = () => refusal;
    open();
    await pass(5000);
    const gifts = { cmd: 'attribution.giftReplace', bindings: { 1001: 'A' } };
    expect(await edit(gifts)).toMatchObject([{ ok: true }]);
    expect(editor().selectTarget(store.getState())?.giftBindings).toEqual({ 1001: 'A' });
    expect(stored(1).cmds).toContainEqual(gifts);
  },
);

test('a card is saved a moment after the last change, later if it is on air, and at once when the page leaves it', async () => {
  const { open, editor, show, stored, cards } = await duelPage(false);
  open();
  await pass(400);
  const beganAt = Date.now();
  const set = (seconds: number) => editor().local.setDurationSec(seconds);
  const savedAfter = () => cards().file.presets[0]!.savedAt! - beganAt;
  set(61);
  await pass(300);
  set(62);
  await pass(599);
  expect([savedAfter() < 0, stored(1).local?.durationSec]).toEqual([true, 62]);
  await pass(1);
  expect(savedAfter()).toBe(900);
  editor().autosave.beginSlotSwitch(1, { quiet: true });
  set(63);
  await pass(1499);
  expect(savedAfter()).toBe(900);
  await pass(1);
  expect(savedAfter()).toBe(2400);
  set(64);
  await pass(100);
  show({ slotId: 2 });
  expect(savedAfter()).toBe(2500);
});

test('a card that is saved untouched holds what its panel has filled in', async () => {
  const { server, open, editor, stored } = await editorPage();
  await server.connect();
  open();
  await pass(400);
  const bind = { cmd: 'attribution.giftBind', giftId: '1001', side: 'A' };
  editor().onUserCommand([bind], true);
  expect(await editor().save()).toBe(true);
  expect(stored(1).cmds).toContainEqual({ cmd: 'attribution.giftReplace', bindings: { 1001: 'A' } });
});

test('a page hears of each card that it has not picked itself', async () => {
  const { open, editor, show } = await duelPage(false);
  const onApplySlot = vi.fn();
  show({ onApplySlot });
  open();
  editor().autosave.beginSlotSwitch(2);
  show({ slotId: 2 });
  show({ slotId: 3 });
  expect(onApplySlot.mock.calls.map(([{ id }]) => id)).toEqual([1, 3]);
});

test('a duel on air changes its sides in the live room, unless a round runs', async () => {
  const { server, open, editor, show } = await duelPage(true);
  open();
  const toThree = [{ cmd: 'game.load', game: 'pk_duel_3' }];
  expect(editor().sendToLiveCard(toThree)).toBe(true);
  show({ gameId: 'pk_duel_3' });
  await pass(400);
  expect([server.live.state.activeGame, editor().live]).toEqual(['pk_duel_3', true]);
  server.live.carryOut({ cmd: 'pk.start', durationMs: 60_000 });
  await server.connect();
  expect(editor().sendToLiveCard(toThree)).toBe(false);
});

test('other sides that are refused after a break of the line are not in the card, and the streamer reads why', async () => {
  const { server, open, editor, stored, cards } = await duelPage(true);
  open();
  editor().sendToLiveCard([{ cmd: 'game.load', game: 'pk_duel_3' }]);
  server.drop();
  await pass(500);
  server.refuses = ({ cmd }) => (cmd === 'game.load' ? 'pk_settling_switch_locked' : undefined);
  await server.connect();
  await pass(3000);
  expect(errors()).toEqual([STR.home.pkSettlingSwitchToast]);
  expect([cards().expectedCard(1)?.gameId, stored(1).gameId]).toEqual([DUEL, DUEL]);
});

test.each(['before', 'after'])(
  'sides picked just %s the line breaks end no round that begins meanwhile: the card alone has them',
  async (moment) => {
    const { server, open, editor, show, stored } = await duelPage(true);
    open();
    if (moment === 'after') server.drop();
    editor().sendToLiveCard([{ cmd: 'game.load', game: 'pk_duel_3' }]);
    show({ gameId: 'pk_duel_3' });
    server.drop();
    await pass(500);
    server.live.carryOut({ cmd: 'pk.start', durationMs: 60_000 });
    await server.connect();
    await pass(5000);
    const { activeGame, pk } = server.live.state;
    expect([activeGame, pk.phase, stored(1).gameId]).toEqual([DUEL, 'running', 'pk_duel_3']);
  },
);

test('a card on air is saved also after another game was picked by mistake', async () => {
  const { open, editor, show, stored } = await duelPage(true);
  open();
  for (const game of ['cheer_grid', DUEL]) {
    editor().sendToCard([{ cmd: 'game.load', game }]);
    show({ gameId: game });
    await pass(50);
  }
  editor().local.setDurationSec(75);
  await pass(5000);
  expect(stored(1)).toMatchObject({ gameId: DUEL, local: { durationSec: 75 } });
  expect(stored(1).cmds?.filter(({ cmd }) => cmd === 'game.load')).toHaveLength(1);
});

test('games picked back and forth before the room has answered do not make the card longer and longer', async () => {
  const { open, editor, show, edit, stored, cards } = await duelPage(false);
  open();
  await pass(400);
  void edit(divider(9));
  for (const game of Array.from({ length: 6 }, () => ['cheer_grid', DUEL]).flat()) {
    editor().sendToCard([{ cmd: 'game.load', game }]);
    show({ gameId: game });
  }
  expect(cards().expectedCard(1)?.cmds?.length).toBeLessThan(40);
  await pass(5000);
  expect(stored(1).cmds).toContainEqual(expect.objectContaining(divider(9)));
});

test('nothing of a deleted card comes back with the next edit, and all of it with "Undo"', async () => {
  const { server, open, editor, show, edit, stored, cards } = await duelPage(false);
  const official = { cmd: 'pk.setPlayMode', playMode: 'official' };
  open();
  await pass(400);
  void edit(official);
  await pass(5000);
  const before = stored(1);
  expect(before.cmds).toContainEqual(official);

  await cards().deleteSlot(1);
  show({});
  expect(editor()).toMatchObject({ loading: true, local: { durationSec: 300 } });
  await pass(400);
  editor().sendToCard([{ cmd: 'game.load', game: 'cheer_grid' }]);
  show({ gameId: 'cheer_grid' });
  await cards().undoDelete();
  show({ gameId: DUEL });
  await pass(2000);
  expect(stored(1)).toEqual(before);
  expect(buildPresetCmds(server.sandboxes.at(-1)!.room.state)).toEqual(before.cmds);

  await cards().deleteSlot(1);
  show({});
  await pass(400);
  // A panel that fills in the hosts would else take the place of what can be undone.
  expect(editor().onUserCommand([divider(7)], true)).toBeUndefined();
  void edit(divider(7));
  await pass(1000);
  expect(stored(1)).toMatchObject({ name: 'Game 1', local: { durationSec: 300 } });
  expect(stored(1).cmds).toContainEqual(expect.objectContaining(divider(7)));
  expect(stored(1).cmds).not.toContainEqual(official);
});

test.each([
  ['before its answer', 500, undefined, true],
  ['after its answer', 3000, undefined, true],
  ['not one that the room refuses', 500, 'busy', false],
])(
  '"Undo" brings back an edit that was under way with its card: %s',
  async (_, undoneAfterMs, refusal, isBack) => {
    const { server, open, editor, show, edit, stored, cards } = await duelPage(false);
    server.delayMs = 2000;
    open();
    await pass(3000);
    server.refuses = ({ cmd }) => (cmd === 'pk.setDivider' ? refusal : undefined);
    void edit(divider(7));
    editor().local.setDurationSec(75);
    await pass(100);
    await cards().deleteSlot(1);
    show({});
    await pass(undoneAfterMs);
    expect(stored(1).cmds).toBeNull();
    await cards().undoDelete();
    show({});
    await pass(10_000);
    expect(stored(1).local?.durationSec).toBe(75);
    for (const cmds of [stored(1).cmds, buildPresetCmds(server.sandboxes.at(-1)!.room.state)]) {
      expect(cmds?.some(({ cmd, width }) => cmd === 'pk.setDivider' && width === 7)).toBe(isBack);
    }
  },
);

test('an editor that is not enabled, or whose game is gone, leaves everything alone', async () => {
  const { server, open, editor, show, cards } = await duelPage(false);
  await cards().saveSlot(2, 'Gone', { gameId: 'raffle_round', cmds: duelCmds, local: null });
  open();
  show({ slotId: 2, retiredGame: 'raffle_round' });
  await pass(400);
  expect([editor().loading, editor().onUserCommand([divider(1)])]).toEqual([false, undefined]);
  show({ slotId: 1, enabled: false, retiredGame: null });
  await pass(400);
  expect([editor().pendingSave, server.sandboxes.length]).toEqual([null, 1]);
  expect(editor().selectTarget({ state: null!, sandbox: null! })).toBeNull();
  expect(errors()).not.toContain(STR.feedback.actionFailed);
});
