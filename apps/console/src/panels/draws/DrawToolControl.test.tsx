import { type DrawToolId, type DrawToolState, emptyRoomState, type RoomStatePatch } from '@kelvo/protocol';
import { browserPage, serverNow } from '@kelvo/ws-client';
import { act, fireEvent, screen } from '@testing-library/react';
import { expect, onTestFinished, test } from 'vitest';
import { seeded } from '../../../../local-services/room/chance';
import { drawTool } from '../../../../local-services/room/families/drawTool';
import { getToasts } from '../../store/toasts';
import { enter, press } from '../../testing/hands';
import { showPanel } from '../../testing/panelRoom';
import { toastTexts } from '../../testing/playedRoom';
import { DrawToolControl } from './DrawToolControl';

const patchOf = (tool: DrawToolId, fields: Partial<DrawToolState>) =>
  ({ drawTools: { [tool]: fields } }) as RoomStatePatch;
const listOf = (...labels: string[]) =>
  labels.map((label, place) => ({ id: `s${place + 1}`, label, weight: place + 1, color: `#00000${place}` }));

async function setUp(
  tool: DrawToolId,
  fields: Partial<DrawToolState> = {},
  mode: 'live' | 'config' = 'config',
) {
  const room = await showPanel(<DrawToolControl tool={tool} mode={mode} />, { patch: patchOf(tool, fields) });
  return { room, record: () => room.state.drawTools![tool] };
}

const button = (name: string) => screen.getByRole<HTMLButtonElement>('button', { name });
const texts = () => screen.getAllByRole<HTMLInputElement>('textbox', { name: /^(Sectors|Prizes)$/ });
const weights = () => screen.getAllByRole<HTMLInputElement>('spinbutton', { name: 'Weight' });

test('the result comes out when the overlay reveals it, also when the room knows it before', async () => {
  const { room } = await setUp('wheel', { sectors: listOf('Sing', 'Dance') }, 'live');
  fireEvent.click(button('Spin'));
  fireEvent.click(button('Spin'));
  await room.settle();
  expect([room.sent.length, toastTexts(), button('Spin').disabled]).toEqual([1, ['Sent'], true]);
  const result = { label: 'Early', at: Date.now() };
  await room.change(patchOf('wheel', { lastResult: result, history: [result] }));
  expect(screen.queryByText('Early')).toBeNull();
  screen.getByText('No results yet');
  await room.pass(5200);
  expect(screen.queryAllByText('Early').length).toBe(1);
  expect(screen.getAllByText(/^(Sing|Dance)$/).length).toBe(2);
  expect(button('Spin').disabled).toBe(false);
});

test('a draw that was refused is not called sent; without prizes there is none, but dice need none', async () => {
  const { room } = await setUp('dice', {}, 'live');
  room.refuse('drawTool.spin', 'draw_tool_spinning');
  fireEvent.click(button('Roll'));
  // Somebody else may have drawn: the room has time to tell of it.
  await room.pass(1500);
  expect(toastTexts()).toEqual([
    'Wait for the draw animation to finish before switching or managing settings.',
  ]);
  await room.change(patchOf('wheel', { sectors: [] }));
  room.show(<DrawToolControl tool="wheel" mode="live" />);
  screen.getByText('Add at least one prize');
  expect(button('Spin').disabled).toBe(true);
});

test.each(['answer', 'change'])(
  'quick edits do not undo each other when the %s comes first',
  async (first) => {
    const { room, record } = await setUp('wheel', { sectors: listOf('a', 'b', 'c') });
    room.server.answersFirst = first === 'answer';
    enter(texts()[0]!, ' Sing ');
    fireEvent.click(screen.getAllByTitle('Remove sector')[1]!);
    enter(weights()[1]!, '2.6');
    enter(weights()[1]!, '7.6');
    fireEvent.click(button('+ Add Sector'));
    await room.pass(100);
    enter(texts()[1]!, 'Dance');
    await room.settle();
    expect(record().sectors).toMatchObject([
      { id: 's1', label: 'Sing', weight: 1, color: '#000000' },
      { id: 's3', label: 'Dance', weight: 8, color: '#000002' },
      { label: 'New Option' },
    ]);
  },
);

test('who adds prizes, names them, chooses another set and leaves at once gets it all', async () => {
  const savedSets = ['', 'Two'].map((name) => ({ ...emptyRoomState('r1').drawTools!.wheel, name }));
  const { room, record } = await setUp('wheel', { sectors: listOf('a'), savedSets } as object);
  room.delayMs = 1000;
  const add = button('+ Add Sector');
  for (const name of ['Sing', 'Joke ']) {
    act(() => add.focus());
    fireEvent.click(add);
    enter(document.activeElement as HTMLInputElement, name);
  }
  fireEvent.change(screen.getByRole('combobox', { name: 'My settings' }), { target: { value: '1' } });
  room.show(<p>Home</p>);
  await room.settle();
  const { activeSet, savedSets: stored } = record();
  expect([activeSet, stored?.[0]?.sectors.map(({ label }) => label)]).toEqual([1, ['a', 'Sing', 'Joke']]);
});

test.each(['the line breaks before the answer', 'the window closes'])(
  'a prize that is named before it is there comes once, with its name, though %s',
  async (what) => {
    const { room, record } = await setUp('wheel', { sectors: listOf('a') });
    room.delayMs = 1000;
    const add = button('+ Add Sector');
    act(() => add.focus());
    fireEvent.click(add);
    expect(document.activeElement).toBe(texts()[1]);
    fireEvent.change(texts()[1]!, { target: { value: 'Sing' } });
    await room.pass(700);
    if (what === 'the window closes') fireEvent(window, new Event('pagehide'));
    else {
      room.drop();
      await room.pass(100);
      await room.reconnect();
    }
    await room.pass(3000);
    fireEvent.blur(texts()[1]!);
    await room.settle();
    expect([record().sectors.map(({ label }) => label), toastTexts()]).toEqual([['a', 'Sing'], []]);
  },
);

test('a prize that gets its old name back at once keeps it', async () => {
  const { room, record } = await setUp('wheel', { sectors: listOf('Sing', 'Dance') });
  room.delayMs = 300;
  enter(texts()[0]!, 'Song');
  await room.pass(50);
  enter(texts()[0]!, 'Sing');
  await room.settle();
  expect(record().sectors[0]?.label).toBe('Sing');
});

test.each(['gone', 'dying'])(
  'what is edited over a line that is %s stands, and is saved once it is back',
  async (line) => {
    const { room, record } = await setUp('wheel', { sectors: listOf('a', 'b', 'c'), savedSets: [] });
    const status = () => screen.getByRole('status').textContent;
    if (line === 'gone') room.drop();
    else room.server.ignores = () => true;
    enter(texts()[0]!, 'Sing');
    fireEvent.click(screen.getAllByTitle('Remove sector')[1]!);
    await room.pass(6000);
    room.drop();
    enter(texts()[1]!, 'Dance');
    await room.pass(100);
    expect(texts().map(({ value }) => value)).toEqual(['Sing', 'Dance']);
    expect([status(), toastTexts()]).toEqual(['Disconnected. Changes aren’t saved yet.', []]);
    room.server.ignores = () => false;
    await room.reconnect();
    await room.settle();
    expect(record().sectors).toMatchObject([
      { id: 's1', label: 'Sing', weight: 1 },
      { id: 's3', label: 'Dance', weight: 3 },
    ]);
    expect([status(), texts().length]).toEqual(['Saved automatically', 2]);
  },
);

test('quick presses on a weight all count', async () => {
  const { room, record } = await setUp('wheel', { sectors: listOf('a', 'b') });
  room.delayMs = 1000;
  for (let press = 0; press < 5; press += 1) fireEvent.click(screen.getAllByTitle('Increase weight')[0]!);
  await room.settle();
  expect(record().sectors?.map(({ weight }) => weight)).toEqual([6, 2]);
});

test('what can not be saved when the line is back is told, and can be sent again', async () => {
  const { room, record } = await setUp('wheel', { sectors: listOf('a', 'b') });
  room.drop();
  enter(texts()[0]!, 'Sing');
  room.refuse('drawTool.setLabels', 'wheel_spinning');
  await room.reconnect();
  await room.settle();
  const reason = expect.stringMatching(/^Couldn’t save: /);
  expect([screen.getByRole('status').textContent, ...toastTexts()]).toEqual([reason, reason]);
  room.refuse('drawTool.setLabels', undefined);
  fireEvent.click(button('Retry'));
  await room.settle();
  expect([texts()[0]!.value, record().sectors[0]!.label]).toEqual(['Sing', 'Sing']);
});

test('what was typed without a line and has arrived gives way to what a colleague changes later', async () => {
  const { room } = await setUp('wheel', { sectors: listOf('a', 'b') });
  room.drop();
  enter(texts()[0]!, 'Sing');
  await room.reconnect();
  await room.settle();
  room.server.live.carryOut({ cmd: 'drawTool.setLabels', tool: 'wheel', labels: ['Dance', 'b'] });
  await room.settle();
  expect(texts().map(({ value }) => value)).toEqual(['Dance', 'b']);
});

test('another set is refused in words while the wheel spins, though the panel does not know yet', async () => {
  const sets = emptyRoomState('r1').drawTools!.wheel;
  const savedSets = ['', 'Two'].map((name) => ({ ...sets, name, customText: {}, hiddenBlocks: [] }));
  const { room, record } = await setUp('wheel', { savedSets });
  room.server.live.carryOut({ cmd: 'drawTool.spin', tool: 'wheel' });
  fireEvent.change(screen.getByRole('combobox', { name: 'My settings' }), { target: { value: '1' } });
  await room.settle();
  const reason = 'Wait for the draw animation to finish before switching or managing settings.';
  expect([record().activeSet, toastTexts()]).toEqual([0, [reason]]);
  screen.getByText(reason);
});

test('a prize that is added before the room shows the set just chosen joins those of that set', async () => {
  const { room, record } = await setUp('wheel', { sectors: listOf('a', 'b') });
  room.server.live.carryOut({ cmd: 'drawTool.addSet', tool: 'wheel', name: 'Two', blank: true });
  await room.settle();
  fireEvent.change(screen.getByRole('combobox', { name: 'My settings' }), { target: { value: '0' } });
  await room.pass(50);
  fireEvent.click(button('+ Add Sector'));
  await room.settle();
  expect(record().sectors.map(({ label }) => label)).toEqual(['a', 'b', 'New Option']);
});

test('what is half typed when a colleague chooses another set gets into neither', async () => {
  const { room, record } = await setUp('wheel', { sectors: listOf('a', 'b') });
  room.server.live.carryOut({ cmd: 'drawTool.addSet', tool: 'wheel', name: 'Two', copyFrom: 0 });
  await room.settle();
  texts()[0]!.focus();
  fireEvent.change(texts()[0]!, { target: { value: 'Si' } });
  room.server.live.carryOut({ cmd: 'drawTool.switchSet', tool: 'wheel', index: 0 });
  await room.settle();
  expect([record().activeSet, texts()[0]!.value, room.sent]).toEqual([0, 'a', []]);

  room.drop();
  enter(texts()[0]!, 'Sing');
  await room.pass(50);
  room.server.live.carryOut({ cmd: 'drawTool.switchSet', tool: 'wheel', index: 1 });
  await room.reconnect();
  await room.settle();
  const firsts = record().savedSets.map(({ sectors }) => sectors[0]?.label);
  expect([firsts, toastTexts()]).toEqual([['a', 'a'], [expect.stringMatching(/^Couldn’t save: /)]]);
});

test('what is typed and pressed right after Undo goes into the set that comes back', async () => {
  const { room, record } = await setUp('wheel', { sectors: listOf('a', 'b') });
  room.server.live.carryOut({ cmd: 'drawTool.addSet', tool: 'wheel', name: 'Two', blank: true });
  await room.settle();
  press('More setting actions');
  fireEvent.click(screen.getByRole('menuitem', { name: 'Manage settings' }));
  await room.settle();
  fireEvent.click(screen.getAllByRole('button', { name: 'Delete' })[1]!);
  await room.settle();
  press('Done');
  room.delayMs = 1000;
  act(() =>
    getToasts()
      .find(({ action }) => action)
      ?.action?.onClick(),
  );
  await room.pass(100);
  fireEvent.click(screen.getByTitle('Sweet Imp'));
  const title = screen.getByRole<HTMLInputElement>('textbox', { name: 'Screen title' });
  title.focus();
  fireEvent.change(title, { target: { value: 'Tonight' } });
  await room.pass(2000);
  expect([title.isConnected, screen.getByTitle('Sweet Imp').getAttribute('aria-pressed')]).toEqual([
    true,
    'true',
  ]);
  fireEvent.blur(title);
  await room.settle();
  expect(record().savedSets).toMatchObject([
    { titleCustom: false, rimStyle: 'flat' },
    { name: 'Two', title: 'Tonight', rimStyle: 'sweet_imp' },
  ]);
});

test('an edit that says nothing new is not sent, and the last prize stays', async () => {
  const { room } = await setUp('cards', { sectors: listOf('a') });
  for (const typed of ['  ', ' a ']) enter(texts()[0]!, typed);
  for (const typed of ['', 'x', '1']) enter(weights()[0]!, typed);
  fireEvent.click(screen.getByTitle('Remove sector'));
  await room.settle();
  expect([room.sent, texts()[0]!.value]).toEqual([[], 'a']);
  expect(toastTexts()).toEqual(["Keep at least 1 item; you can't delete them all."]);
  enter(weights()[0]!, '5000000');
  await room.settle();
  expect(room.sent).toEqual([{ cmd: 'drawTool.setWeights', tool: 'cards', weights: [1_000_000] }]);
});

test.each<[DrawToolId, number, string | undefined]>([
  ['wheel', 20, 'Each set supports up to 20 sectors.'],
  ['wheel', 23, 'This set has more than 20 sectors.'],
  ['cards', 10, 'Limit reached (10 cards)'],
  ['omikuji', 40, undefined],
])('%s with %i prizes', async (tool, count, notice) => {
  await setUp(tool, { sectors: listOf(...Array<string>(count).fill('x')) });
  expect(button(tool === 'wheel' ? '+ Add Sector' : '+ Add Prize').disabled).toBe(notice !== undefined);
  if (notice) screen.getByText(notice, { exact: false });
});

test('nothing of a tool can be changed while it draws, by the clock of the room', async () => {
  const { room } = await setUp('omikuji');
  const { serverClock } = browserPage;
  onTestFinished(() => {
    serverClock.resetServerClockSamples();
    serverClock.recordServerSample(0, 0);
  });
  serverClock.recordServerSample(Date.now() - 5000, Date.now());
  await room.change(patchOf('omikuji', { spinEndsAt: serverNow() + 1000 }));
  const areLocked = () => screen.getAllByRole('textbox').map((field) => field.closest(':disabled') !== null);
  expect(areLocked()).not.toContain(false);
  await room.pass(1100);
  expect(areLocked()).not.toContain(true);
});

test('a look, the pointer and the title are each set at once, and the default title comes back', async () => {
  const { room, record } = await setUp('wheel', { rimStyle: 'jelly', pointerAngleDeg: 45 });
  expect(screen.getByTitle('Jelly').getAttribute('aria-pressed')).toBe('true');
  expect(screen.queryByRole('radio', { checked: true })).toBeNull();
  fireEvent.click(screen.getByTitle('Sweet Imp'));
  fireEvent.click(screen.getByRole('radio', { name: /Up/ }));
  enter(screen.getByRole('textbox', { name: 'Screen title' }), ' Friday ');
  await room.settle();
  expect(record()).toMatchObject({ rimStyle: 'sweet_imp', pointerAngleDeg: 0, title: 'Friday' });
  expect(screen.queryByTitle('Jelly')).toBeNull();
  fireEvent.click(button('Clear title'));
  await room.settle();
  screen.getByPlaceholderText('(Cleared — no title shown)');
  room.refuseOnce('drawTool.setTitle', 'internal error');
  fireEvent.click(button('Reset'));
  await room.settle();
  expect(toastTexts()).toEqual(['Couldn’t save. Try again.']);
  fireEvent.click(button('Retry'));
  await room.settle();
  expect([record().titleCustom, screen.queryByRole('button', { name: 'Reset' })]).toEqual([false, null]);
});

test('the chances shown are those of the draws', async () => {
  const sectors = [3, 0, 1, 12].map((weight, place) => ({ id: `s${place}`, label: `p${place}`, weight }));
  await setUp('garapon', { sectors });
  const shown = screen.getAllByText(/^\d+\.\d%$/).map(({ textContent }) => Number.parseFloat(textContent));
  const room = emptyRoomState('r1');
  room.drawTools!.garapon = { ...room.drawTools!.garapon, sectors };
  const context = { now: 0, random: seeded(3) } as never;
  const draws = 50_000;
  const counts = new Map<string, number>();
  for (let draw = 0; draw < draws; draw++) {
    const change = drawTool.steps?.stopped?.(room, { cmd: 'drawTool.stopped', tool: 'garapon' }, context);
    const { label } = (change as { patch: typeof room }).patch.drawTools!.garapon.lastResult!;
    counts.set(label, (counts.get(label) ?? 0) + 1);
  }
  expect(counts.has('p1')).toBe(false);
  for (const [place, { label }] of sectors.entries()) {
    expect(Math.abs((100 * (counts.get(label) ?? 0)) / draws - shown[place]!), label).toBeLessThan(0.6);
  }
});

test('what is typed into the set just chosen stays when the room comes to show that set', async () => {
  const labels = (cmd: string[]) => ({ cmd: 'drawTool.setLabels', tool: 'wheel', labels: cmd }) as const;
  const room = await showPanel(<DrawToolControl tool="wheel" mode="config" />, {
    setup: [
      labels(['a', 'b']),
      { cmd: 'drawTool.addSet', tool: 'wheel', name: 'Two', blank: true },
      labels(['c', 'd']),
    ] as never,
  });
  await room.settle();
  room.delayMs = 600;
  fireEvent.change(screen.getByRole('combobox', { name: 'My settings' }), { target: { value: '0' } });
  await room.pass(100);
  const field = () => screen.getAllByRole<HTMLInputElement>('textbox', { name: 'Sectors' })[0]!;
  expect(field().value).toBe('a');
  field().focus();
  fireEvent.change(field(), { target: { value: 'Sing' } });
  await room.pass(1500);
  expect([field().value, document.activeElement === field()]).toEqual(['Sing', true]);
  fireEvent.blur(field());
  await room.settle();
  const { savedSets } = room.state.drawTools!.wheel;
  expect(savedSets.map(({ sectors }) => sectors.map(({ label }) => label))).toEqual([
    ['Sing', 'b'],
    ['c', 'd'],
  ]);
});

test('a prize that is added right after a blank set was made does not bring along those of the set before', async () => {
  const room = await showPanel(<DrawToolControl tool="wheel" mode="config" />, {
    setup: [{ cmd: 'drawTool.setLabels', tool: 'wheel', labels: ['a', 'b'] }],
  });
  await room.settle();
  Object.assign(room.server, { answersFirst: true, changesBehindMs: 400 });
  press('＋ Add');
  await room.settle();
  fireEvent.change(screen.getByRole('textbox', { name: 'Setting name' }), { target: { value: 'Friday' } });
  press('Create');
  for (let waited = 0; screen.queryByRole('dialog') && waited < 3000; waited += 20) await room.pass(20);
  press('+ Add Sector');
  await room.settle();
  await room.pass(2000);
  const { savedSets } = room.state.drawTools!.wheel;
  expect(savedSets.map(({ sectors }) => sectors.map(({ label }) => label))).toEqual([
    ['a', 'b'],
    ['New Option'],
  ]);
});

test.each([
  ['answers slowly', {}],
  ['tells of the changes later', { answersFirst: true, changesBehindMs: 500 }],
  ['loses the line', { ignores: () => true }],
])('each of two sets gets what was changed while it was in use, though the room %s', async (_how, server) => {
  const room = await showPanel(<DrawToolControl tool="wheel" mode="config" />, {
    setup: [
      { cmd: 'drawTool.setLabels', tool: 'wheel', labels: ['a', 'b'] },
      { cmd: 'drawTool.addSet', tool: 'wheel', name: 'Two', blank: true },
    ],
  });
  await room.settle();
  room.delayMs = 1000;
  Object.assign(room.server, server);
  const title = () => screen.getByRole<HTMLInputElement>('textbox', { name: 'Screen title' });
  const choose = (set: string) =>
    fireEvent.change(screen.getByRole('combobox', { name: 'My settings' }), { target: { value: set } });
  title().focus();
  fireEvent.change(title(), { target: { value: 'Second' } });
  choose('0');
  await room.pass(20);
  fireEvent.click(screen.getByTitle('Sweet Imp'));
  enter(title(), 'First');
  enter(texts()[0]!, 'Sing');
  await room.pass(20);
  choose('1');
  await room.pass(20);
  expect(title().value).toBe('Second');
  fireEvent.click(screen.getByTitle('Coral glow'));
  if ('ignores' in server) {
    room.drop();
    await room.pass(50);
    room.server.ignores = () => false;
    await room.reconnect();
  }
  for (let waited = 0; waited < 5000; waited += 100) {
    await room.pass(100);
    expect([title().value, screen.getByTitle('Coral glow').getAttribute('aria-pressed')]).toEqual([
      'Second',
      'true',
    ]);
  }
  const { savedSets, activeSet } = room.state.drawTools!.wheel;
  expect([activeSet, ...savedSets]).toMatchObject([
    1,
    { title: 'First', rimStyle: 'sweet_imp', sectors: [{ label: 'Sing' }, { label: 'b' }] },
    { title: 'Second', rimStyle: 'coral', sectors: [] },
  ]);
  expect(toastTexts()).toEqual([]);
});
