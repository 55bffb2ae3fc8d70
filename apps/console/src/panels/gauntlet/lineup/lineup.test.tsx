import { type CommandPayload, gauntletLineup } from '@kelvo/protocol';
import { act, fireEvent, screen, within } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { useOnAir } from '../../../cards/onAir';
import { GameConfigTargetProvider } from '../../../commands/targetContext';
import { useConsole } from '../../../store/console';
import { showPanel } from '../../../testing/panelRoom';
import { toastTexts } from '../../../testing/playedRoom';
import { GauntletControl } from '../GauntletControl';

const host = (nickname: string, signatureGiftId?: string): CommandPayload => ({
  cmd: 'hostLibrary.upsert',
  id: `id-${nickname}`,
  handle: nickname.toLowerCase(),
  nickname,
  ...(signatureGiftId && { signatureGiftId }),
});
const HOSTS = ['Ann', 'Bob', 'Cid', 'Dan', 'Eve', 'Fay'].map((name, index) => host(name, `${1001 + index}`));
const guests = (...names: string[]): CommandPayload => ({
  cmd: 'gauntlet.setQueue',
  members: names.map((name, index) => ({ memberId: name, name, giftId: `${1001 + index}` })),
});

const setup = async (situation: Parameters<typeof showPanel>[1]) => {
  const room = await showPanel(<GauntletControl mode="config" />, { game: 'arena_gauntlet', ...situation });
  room.delayMs = 300;
  const state = () => room.state.gauntlet!;
  return {
    room,
    seats: () => state().playerCount,
    names: () =>
      [
        state().defender,
        state().challenger,
        state().challenger2,
        state().challenger3,
        ...state().queue,
      ].flatMap((fighter) => fighter?.name ?? []),
  };
};
const row = (name: string) => within(screen.getByRole('group', { name }));
const press = (name: string, button: string) =>
  fireEvent.click(row(name).getByRole('button', { name: button }));
const remove = (name: string) => {
  press(name, 'Remove');
  press(name, 'Remove?');
};
const enter = (name: string) => {
  const box = screen.getByRole('textbox', { name: 'Enter name to join queue' });
  fireEvent.change(box, { target: { value: name } });
  fireEvent.keyDown(box, { key: 'Enter' });
};

test.each([
  ['six hosts fill four seats, and two wait', HOSTS, [], 6, 4],
  [
    'one host makes the stage as small as it gets',
    HOSTS.slice(0, 1),
    [{ cmd: 'gauntlet.configure', playerCount: 3 }],
    1,
    2,
  ],
  [
    'seven seats are the choice of the streamer',
    HOSTS.slice(0, 2),
    [{ cmd: 'gauntlet.configure', playerCount: 7 }],
    2,
    7,
  ],
  ['a line-up that stands stays', HOSTS, [guests('Zoe')], 1, 2],
  ['nobody has a name', [], [], 0, 2],
])('a new gauntlet takes over the roster: %s', async (_name, hosts, before, fighters, seats) => {
  const gauntlet = await setup({ setup: [...hosts, ...before] });
  await gauntlet.room.settle();
  expect([gauntlet.names().length, gauntlet.seats()]).toEqual([fighters, seats]);
  // Who is taken out stays out.
  if (fighters !== 1) return;
  remove(gauntlet.names()[0]!);
  await gauntlet.room.settle();
  expect(gauntlet.names()).toEqual([]);
});

test('after a reset on air the roster takes the stage, and the card keeps the line-up that it has', async () => {
  const keep = vi.fn();
  const gauntlet = await setup({ setup: [...HOSTS, guests('Zoe')] });
  await gauntlet.room.settle();
  gauntlet.room.show(null);
  gauntlet.room.server.live.carryOut({ cmd: 'gauntlet.reset' });
  await gauntlet.room.settle();
  gauntlet.room.show(
    <GameConfigTargetProvider onUserCommand={keep}>
      <GauntletControl mode="config" />
    </GameConfigTargetProvider>,
  );
  await gauntlet.room.settle();
  expect([gauntlet.names().length, keep.mock.calls]).toEqual([6, []]);
});

test('hosts who have left the roster do not come back by themselves', async () => {
  const gauntlet = await setup({ setup: HOSTS.slice(0, 2), patch: { gauntlet: { rosterRemovedCount: 2 } } });
  // The panel has seeded before the patch came; another panel opens on what it left.
  await gauntlet.room.change({
    gauntlet: { defender: null, challenger: null, queue: [], rosterRemovedCount: 2 },
  });
  gauntlet.room.show(<GauntletControl key="another" mode="config" />);
  await gauntlet.room.settle();
  expect([gauntlet.names(), screen.queryByText(/Removed 2 host/)]).toEqual([[], expect.anything()]);
});

test('the roster does not take the place of a line-up that is on its way with a card', async () => {
  useOnAir.setState({ underWay: 1 });
  const gauntlet = await setup({ setup: HOSTS });
  await gauntlet.room.pass(1000);
  gauntlet.room.server.live.carryOut(guests('Zoe'));
  await gauntlet.room.settle();
  act(() => useOnAir.setState({ underWay: null }));
  await gauntlet.room.settle();
  expect(gauntlet.names()).toEqual(['Zoe']);
});

test('quick edits lose nobody while the room answers late, and the stage follows', async () => {
  const gauntlet = await setup({ setup: [host('Ann', '1005'), guests('Zoe', 'Yan')] });
  enter(' @ANN ');
  enter('Guest');
  enter('Guest');
  remove('Zoe');
  remove('Yan');
  await gauntlet.room.settle();
  expect([gauntlet.names(), gauntlet.seats()]).toEqual([['Ann', 'Guest'], 2]);
  enter('Xia');
  await gauntlet.room.settle();
  expect(gauntlet.seats()).toBe(3);
  press('Guest', 'Move down');
  press('Ann', 'Move down');
  await gauntlet.room.settle();
  expect(gauntlet.names()).toEqual(['Xia', 'Ann', 'Guest']);
  expect(gauntlet.room.state.gauntlet?.challenger).toMatchObject({
    hostId: 'id-Ann',
    handle: 'ann',
    giftId: '1005',
  });
});

test('a guest takes over a seat, not the account of who sat there, however quickly the rows move', async () => {
  const gauntlet = await setup({ setup: HOSTS.slice(0, 2) });
  enter('Zoe');
  await gauntlet.room.settle();
  press('Zoe', 'Move up');
  press('Zoe', 'Move up');
  await gauntlet.room.settle();
  expect(gauntlet.room.state.gauntlet?.defender).toMatchObject({ name: 'Zoe', hostId: null, handle: null });
});

test('the stage keeps what the streamer has chosen, and has no seat for somebody whom the room refuses', async () => {
  const gauntlet = await setup({ setup: [guests('Zoe', 'Yan', 'Wes')] });
  const { room } = gauntlet;
  expect(gauntlet.seats()).toBe(2);
  enter('Vic');
  await room.settle();
  expect([gauntlet.names().length, gauntlet.seats()]).toEqual([4, 2]);
  remove('Wes');
  remove('Vic');
  await room.settle();
  room.refuseOnce('gauntlet.setQueue', 'server is busy');
  enter('Xia');
  await room.settle();
  expect([gauntlet.names(), gauntlet.seats()]).toEqual([['Zoe', 'Yan'], 2]);
  fireEvent.change(screen.getByRole('combobox', { name: 'Players on stage' }), { target: { value: '6' } });
  enter('Xia');
  await room.settle();
  expect([gauntlet.names().length, gauntlet.seats()]).toEqual([3, 6]);
  await room.pass(10_000);
  room.drop();
  // One press, one notice, although the stage would have followed.
  remove('Zoe');
  await room.pass(100);
  expect(toastTexts()).toEqual(['Not connected — command was not sent']);
});

test('a sticker belongs to one fighter', async () => {
  const gauntlet = await setup({ setup: [guests('Zoe', 'Yan')] });
  fireEvent.click(row('Yan').getByRole('button', { name: /棒棒糖|小旗子/ }));
  fireEvent.click(within(screen.getByRole('dialog')).getByText('玫瑰'));
  await gauntlet.room.settle();
  const { defender, challenger } = gauntlet.room.state.gauntlet!;
  expect([defender?.giftId, challenger?.giftId]).toEqual([null, '1001']);
  expect(row('Zoe').getByText('Missing representative gift')).toBeDefined();
});

test('a host who comes back brings no gift that stands for somebody else by now', async () => {
  const { room, names } = await setup({ setup: [...HOSTS.slice(0, 2), guests('Zoe')] });
  enter('Ann');
  enter('Bob');
  await room.settle();
  expect(names()).toEqual(['Zoe', 'Ann', 'Bob']);
  const gifts = gauntletLineup(room.state.gauntlet).map(({ giftId }) => giftId ?? null);
  expect(gifts).toEqual(['1001', null, '1002']);
});

test('the choice of a sticker ends with a round, and with its fighter', async () => {
  const { room } = await setup({ setup: [guests('Zoe', 'Yan')] });
  const choose = () => fireEvent.click(row('Yan').getByRole('button', { name: '小旗子' }));
  const isOpen = () => screen.queryByRole('dialog') !== null;
  choose();
  expect(isOpen()).toBe(true);
  await room.change({ gauntlet: { phase: 'running' } });
  await room.change({ gauntlet: { phase: 'ended' } });
  expect(isOpen()).toBe(false);
  choose();
  await room.change({ gauntlet: { challenger: null } });
  expect(isOpen()).toBe(false);
});

test('in a round only those who wait can be moved, and one of them can take a seat over', async () => {
  const gauntlet = await setup({
    setup: [guests('Zoe', 'Yan', 'Xia', 'Wei')],
  });
  const buttons = (name: string) =>
    row(name)
      .getAllByRole<HTMLButtonElement>('button')
      .filter(({ disabled }) => !disabled)
      .map(({ textContent }) => textContent);
  act(() => void useConsole.getState().sendCmdAwaitAck({ cmd: 'gauntlet.start', durationMs: 60_000 }));
  await gauntlet.room.settle();
  expect(['Zoe', 'Xia', 'Wei'].map(buttons)).toEqual([[], ['↓', 'Remove'], ['↑', 'Remove']]);
  // The second press comes before the room shows the first.
  press('Wei', 'Move up');
  press('Wei', 'Move up');
  await gauntlet.room.settle();
  expect([gauntlet.names(), toastTexts()]).toEqual([['Zoe', 'Yan', 'Wei', 'Xia'], []]);
  fireEvent.change(screen.getByRole('combobox', { name: 'Replace host: Yan' }), { target: { value: 'Wei' } });
  press('Yan', 'Replace host');
  press('Yan', lineupQuestion);
  await gauntlet.room.settle();
  expect(gauntlet.names()).toEqual(['Zoe', 'Wei', 'Xia', 'Yan']);
});

const lineupQuestion =
  'This seat keeps its current round score. The incoming host continues from that score. Confirm replacement?';
