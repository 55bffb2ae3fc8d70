import type { CommandPayload, RoomState } from '@kelvo/protocol';
import { fireEvent, screen, within } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { GameConfigTargetProvider } from '../../../commands/targetContext';
import { useConsole } from '../../../store/console';
import { showPanel } from '../../../testing/panelRoom';
import { toastTexts } from '../../../testing/playedRoom';
import { GiftBindGrid } from './GiftBindGrid';

const ROSTER: CommandPayload[] = [
  { cmd: 'hostLibrary.upsert', id: 'h1', handle: 'mia', nickname: 'Mia', signatureGiftId: '1001' },
  { cmd: 'hostLibrary.upsert', id: 'h2', handle: 'ray', nickname: 'Ray', signatureGiftId: '1004' },
  { cmd: 'hostLibrary.upsert', id: 'h3', handle: 'zoe', nickname: 'Zoe' },
];
/** All of them on the bench. */
const HOSTS: CommandPayload[] = [
  ...ROSTER,
  ...['A', 'B', 'C'].map((slot) => ({ cmd: 'hostProfile.setHandle', slot, handle: '' })),
];
const ON_STAGE: CommandPayload[] = [
  ...HOSTS,
  { cmd: 'hostProfile.setHandle', slot: 'A', handle: 'mia' },
  { cmd: 'hostProfile.setHandle', slot: 'B', handle: 'ray' },
  { cmd: 'attribution.giftReplace', bindings: { 1001: 'A', 1004: 'B' } },
];

const hostOf = (side: string) =>
  screen.getByRole<HTMLSelectElement>('combobox', { name: `Team ${side} Host` });
const place = (side: string, handle: string) => fireEvent.change(hostOf(side), { target: { value: handle } });
const dialog = () => within(screen.getByRole('dialog'));

const giftName = ({ state }: { state: RoomState }, id: string) =>
  state.giftCatalog?.items.find((gift) => gift.id === id)?.name ?? '';

async function grid(setup: readonly CommandPayload[]) {
  const room = await showPanel(<GiftBindGrid />, { setup });
  const bindings = () => room.state.giftBindings;
  return { room, bindings };
}

test('a battle begins with the hosts of the roster, each with their own gift, and the card keeps it', async () => {
  const keep = vi.fn();
  const room = await showPanel(null, { setup: ROSTER });
  room.show(
    <GameConfigTargetProvider onUserCommand={keep}>
      <GiftBindGrid />
    </GameConfigTargetProvider>,
  );
  await room.settle();
  expect([hostOf('A').value, hostOf('B').value]).toEqual(['mia', 'ray']);
  expect(room.state.giftBindings).toEqual({ 1001: 'A', 1004: 'B' });
  expect(keep).toHaveBeenCalledOnce();
  // Who takes one away means it.
  fireEvent.click(screen.getAllByRole('button', { name: 'Remove gift' })[0]!);
  await room.settle();
  expect(room.state.giftBindings).toEqual({ 1004: 'B' });
});

test('a host brings the gift that stands for them; quick changes of mind leave the last one', async () => {
  const { room, bindings } = await grid(HOSTS);
  expect(screen.getAllByText('Missing representative gift')).toHaveLength(2);
  place('A', 'ray');
  place('A', 'mia');
  await room.pass(2000);
  // Back to the one whom the room still shows.
  place('A', 'ray');
  place('A', 'mia');
  await room.pass(2000);
  expect([hostOf('A').value, bindings()]).toEqual(['mia', { 1001: 'A' }]);
  // Who is on one side can't be chosen for another.
  expect(Array.from(hostOf('B').options, ({ text }) => text)).toEqual(['— Empty —', 'Ray', 'Zoe']);
  place('A', '');
  await room.pass(2000);
  expect([hostOf('A').value, bindings()]).toEqual(['', {}]);
});

test('who stands on the fourth side of a larger battle can play in a smaller one', async () => {
  const { room } = await grid([...ON_STAGE, { cmd: 'hostProfile.setHandle', slot: 'D', handle: 'zoe' }]);
  place('A', 'zoe');
  await room.pass(2000);
  const seats = room.state.hostProfiles?.profiles.map(({ slot, handle }) => slot + handle);
  expect([hostOf('A').value, seats]).toEqual(['zoe', ['Azoe', 'Bray']]);
});

test('who has left the roster still plays, and can be taken off', async () => {
  const { room } = await grid([...ON_STAGE, { cmd: 'hostLibrary.remove', id: 'h1' }]);
  expect(hostOf('A').selectedOptions[0]?.text).toBe('Mia');
  place('A', '');
  await room.pass(2000);
  expect(room.state.hostProfiles?.profiles.map(({ slot }) => slot)).toEqual(['B']);
});

test('a gift that is chosen while the host is still on the way stays', async () => {
  const { room, bindings } = await grid(HOSTS);
  room.delayMs = 900;
  place('A', 'ray');
  fireEvent.click(screen.getByRole('button', { name: giftName(room, '1004') }));
  fireEvent.click(dialog().getByText(giftName(room, '1006')));
  await room.pass(3000);
  expect([hostOf('A').value, bindings()]).toEqual(['ray', { 1006: 'A' }]);
});

test('who sits down on an empty seat takes over the gift that the card has for it, unless they bring one', async () => {
  const { bindings, room } = await grid([
    ...HOSTS,
    { cmd: 'attribution.giftReplace', bindings: { 1006: 'A', 1008: 'B' } },
  ]);
  place('A', 'zoe');
  place('B', 'ray');
  await room.pass(2000);
  expect(bindings()).toEqual({ 1006: 'A', 1004: 'B' });
});

test('another card leaves the hosts alone who are playing', async () => {
  const room = await showPanel(null, { target: 'sandbox' });
  const { live } = room.server;
  for (const command of ON_STAGE) live.carryOut(command);
  await room.settle();
  room.show(<GiftBindGrid />);
  place('B', 'zoe');
  expect(hostOf('B').value).toBe('zoe');
  await room.settle();
  expect(live.state.hostProfiles?.profiles.map(({ handle }) => handle)).toEqual(['mia', 'zoe']);

  const isFixed = () => [hostOf('B').disabled, screen.queryByText(/^These hosts are playing live/) !== null];
  live.carryOut({ cmd: 'pk.start', durationMs: 10_000 });
  await room.settle();
  expect(isFixed()).toEqual([true, true]);
  await room.pass(25_000);
  expect(isFixed()).toEqual([false, false]);
});

test('a host whom the room refuses leaves the gifts as they are', async () => {
  const { room, bindings } = await grid(ON_STAGE);
  room.refuse('hostProfile.setHandle', 'server is busy');
  place('A', 'zoe');
  await room.pass(2000);
  expect([hostOf('A').value, bindings()]).toEqual(['mia', { 1001: 'A', 1004: 'B' }]);
});

test('a gift of the other side moves only when the streamer agrees, and then stands for its new host', async () => {
  const { room, bindings } = await grid(ON_STAGE);
  const pickForA = (gift: string) => {
    fireEvent.click(within(screen.getByRole('group', { name: 'Mia' })).getByRole('button', { name: mine }));
    fireEvent.click(dialog().getByText(gift));
  };
  const [mine, theirs] = [giftName(room, '1001'), giftName(room, '1004')];
  pickForA(mine);
  pickForA(theirs);
  expect(dialog().getByText(/is currently Team B Ray's sticker\. Move it to Team A Mia\?/)).toBeDefined();
  fireEvent.click(dialog().getByRole('button', { name: 'Cancel' }));
  await room.settle();
  expect(room.sent).toEqual([]);
  pickForA(theirs);
  fireEvent.click(dialog().getByRole('button', { name: 'Move gift' }));
  await room.pass(2000);
  expect(bindings()).toEqual({ 1004: 'A' });
  const own = room.state.hostLibrary?.entries.map(({ signatureGiftId }) => signatureGiftId);
  expect(own).toEqual(['1004', null, undefined]);
});

const TWO_FOR_A: CommandPayload = {
  cmd: 'attribution.giftReplace',
  bindings: { 1001: 'A', 1004: 'A', 1006: 'B' },
};

test('a side never keeps more than one gift', async () => {
  const { room, bindings } = await grid([TWO_FOR_A]);
  await room.settle();
  expect(bindings()).toEqual({ 1001: 'A', 1006: 'B' });
});

test('of two people who choose a gift for one side the later counts', async () => {
  const keep = vi.fn();
  const room = await showPanel(
    <GameConfigTargetProvider onUserCommand={keep}>
      <GiftBindGrid />
    </GameConfigTargetProvider>,
    { setup: ON_STAGE },
  );
  fireEvent.click(screen.getByRole('button', { name: giftName(room, '1001') }));
  fireEvent.click(dialog().getByText(giftName(room, '1006')));
  await room.pass(200);
  room.server.live.carryOut({ cmd: 'attribution.giftBind', giftId: '1008', side: 'A' });
  await room.pass(4000);
  expect(room.state.giftBindings).toEqual({ 1004: 'B', 1008: 'A' });
  // The card keeps what was chosen for it.
  expect(keep).toHaveBeenCalledOnce();
});

test('an older card with two gifts for a side is put right once its room is open, and keeps that', async () => {
  const room = await showPanel(null, { target: 'sandbox' });
  room.delayMs = 300;
  void useConsole.getState().openSandbox('pk_duel_giftbind', [TWO_FOR_A]);
  const id = useConsole.getState().sandbox.id ?? '';
  const keep = vi.fn();
  room.show(
    <GameConfigTargetProvider target={{ kind: 'sandbox', id }} onUserCommand={keep}>
      <GiftBindGrid />
    </GameConfigTargetProvider>,
  );
  await room.settle();
  expect([room.state.giftBindings, toastTexts()]).toEqual([{ 1001: 'A', 1006: 'B' }, []]);
  expect(keep.mock.calls).toEqual([[[{ cmd: 'attribution.giftUnbind', giftId: '1004' }], true]]);
});
