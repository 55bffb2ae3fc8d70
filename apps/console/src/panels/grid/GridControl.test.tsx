/*
 * Drives the grid panel as a streamer would and compares the fields on screen with the cells the
 * room ends up with. Most tests are about edits that overlap: with each other, with changes from
 * elsewhere, with refusals or with a broken line. The waits are part of each case, since they
 * decide whether an edit is still held back, on its way or answered when the next one comes. The
 * last two tests play rounds and read the donors of a cell.
 */
import type { GridSlot } from '@kelvo/protocol';
import { act, fireEvent, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { useOnAir } from '../../cards/onAir';
import { GameConfigTargetProvider } from '../../commands/targetContext';
import { showPanel } from '../../testing/panelRoom';
import { playedReads } from '../../testing/playedReads';
import { GridControl } from './GridControl';

const cell = (slotId: string, name: string, giftId = ''): GridSlot => ({
  slotId,
  page: 'A',
  type: 'member',
  name,
  giftId,
});
const WALL = [cell('a', 'Ann', '1001'), cell('b', 'Bob', '1004'), cell('c', 'Cid', '1002')];
/**
 * Only ann and bob have a gift of their own. The nicknames are in capitals, so cells filled from
 * the roster (ANN) can be told from those of the wall (Ann).
 */
const ROSTER = [
  ['ann', '1001'],
  ['bob', '1004'],
  ['cid', null],
  ['dan', null],
  ['eve', null],
].map(([handle, signatureGiftId]) => ({
  cmd: 'hostLibrary.upsert',
  handle,
  nickname: handle?.toUpperCase(),
  signatureGiftId,
}));

/**
 * The roster is set up before the slots, and the panel opens on both.
 */
async function showWall(
  slots: readonly GridSlot[],
  { mode = 'config', roster = [] }: { mode?: 'config' | 'live'; roster?: typeof ROSTER } = {},
) {
  const room = await showPanel(<GridControl mode={mode} />, {
    game: 'cheer_grid',
    setup: [...roster, { cmd: 'grid.setSlots', slots }],
  });
  // Read from the room and not from the screen, so it shows what has really arrived. Custom text
  // wins over the name.
  const names = () => room.state.grid?.slots?.map(({ name, text }) => text || name);
  return { room, names };
}

const texts = () => screen.getAllByRole<HTMLInputElement>('textbox', { name: 'Custom text' });
/**
 * Buttons with the same name are told apart by their order on screen; place 0 is the first.
 */
const press = (name: string | RegExp, place = 0) =>
  fireEvent.click(screen.getAllByRole('button', { name })[place]!);
const write = (place: number, text: string) => fireEvent.change(texts()[place]!, { target: { value: text } });

// The wall goes from Ann, Bob, Cid to one with a fourth cell, which moves up to third. Removing
// the first cell twice leaves that one and Cid, and then "New" is added. None of the steps waits
// for the one before to be settled.
test('cells are added, named, moved and removed while earlier changes are still on their way', async () => {
  const { room, names } = await showWall(WALL);
  press('Add Slot');
  write(3, 'Twelve chars and more');
  await room.pass(450);
  fireEvent.keyDown(screen.getAllByTitle(/^Drag/)[3]!, { key: 'ArrowUp' });
  press('Remove', 0);
  await room.pass(100);
  press('Remove', 0);
  press('Add Slot');
  await room.pass(250);
  write(2, 'New');
  await room.pass(2000);
  // The text is cut to ten characters, the space included.
  expect(names()).toEqual(['Twelve cha', 'Cid', 'New']);
  // Cid's field is empty because Cid is the name of the host and not custom text.
  expect(texts().map(({ value }) => value)).toEqual(['Twelve cha', '', 'New']);

  // Counts only what is sent from here on: with nothing else pending, a move goes out as a single
  // reorder and not as the whole list.
  const before = room.sent.length;
  fireEvent.keyDown(screen.getAllByTitle(/^Drag/)[0]!, { key: 'ArrowDown' });
  await room.pass(1000);
  expect([names(), room.sent.slice(before).map(({ cmd }) => cmd)]).toEqual([
    ['Cid', 'Twelve cha', 'New'],
    ['grid.reorderSlots'],
  ]);
  for (const _ of WALL) press('Remove');
  await room.pass(5000);
  expect(names()).toEqual([]);
  expect(screen.getByText(/^No slots yet/)).toBeDefined();
});

// The refused edit has to go out again on top of a wall that has changed in the meantime.
test('cells that others have changed, moved or removed meanwhile are not brought back', async () => {
  const { room, names } = await showWall(WALL);
  room.refuseOnce('grid.setSlots', 'server is busy');
  write(0, 'Queen');
  await room.pass(450);
  const elsewhere = [
    { ...cell('b', 'Bob', '1004'), text: 'King' },
    cell('a', 'Ann', '1002'),
    cell('d', 'Dan'),
  ];
  room.server.live.carryOut({ cmd: 'grid.setSlots', slots: elsewhere });
  await room.pass(3000);
  // Only the text typed for Ann is added to the new wall. King and the new order stay, Cid stays
  // removed, and Ann keeps the gift she was given elsewhere.
  expect(names()).toEqual(['King', 'Queen', 'Dan']);
  expect(room.state.grid?.slots?.[1]?.giftId).toBe('1002');
});

test('a cell that is moved while a new one is on its way stays where it was put', async () => {
  const { room, names } = await showWall(WALL);
  // Slow enough that the move and the text both happen before the new cell is confirmed.
  room.delayMs = 1000;
  press('Add Slot');
  await room.pass(250);
  fireEvent.keyDown(screen.getAllByTitle(/^Drag/)[2]!, { key: 'ArrowUp' });
  await room.pass(500);
  write(0, 'Queen');
  await room.pass(4000);
  expect(names()).toEqual(['Queen', 'Cid', 'Bob', '']);
});

// The answer comes first and the change itself 900 ms later. The text is cleared in between, when
// the room still shows the old wall; comparing with that wall alone would find nothing to take
// back.
test('a change is taken back although the room has not shown it yet', async () => {
  const { room, names } = await showWall(WALL);
  Object.assign(room.server, { answersFirst: true, changesBehindMs: 900 });
  write(0, 'Queen');
  await room.pass(800);
  write(0, '');
  await room.pass(4000);
  expect([names(), texts()[0]?.value]).toEqual([['Ann', 'Bob', 'Cid'], '']);
});

test('an empty wall is filled from the roster, each gift once, and not again after the streamer has emptied it', async () => {
  const { room, names } = await showWall([], { roster: ROSTER });
  await room.pass(1000);
  expect(names()).toEqual(['ANN', 'BOB', 'CID', 'DAN', 'EVE']);
  // Hosts without a gift of their own get an empty one, and no gift is handed out twice.
  expect(room.state.grid?.slots?.map(({ giftId }) => giftId)).toEqual(['1001', '1004', '', '', '']);
  for (const _ of ROSTER) press('Remove');
  await room.pass(5000);
  expect(names()).toEqual([]);
  // Emptying the wall stops the automatic filling only; the button still brings in all five.
  press('Import from host roster (5)');
  await room.pass(1000);
  expect(names()).toHaveLength(5);
});

test('a wall on air whose page was left at once is filled when the streamer is back', async () => {
  const { room, names } = await showWall([], { mode: 'live', roster: ROSTER });
  // Leaves before the filling has happened, which must not use up the one chance for it.
  room.show(null);
  await room.pass(1000);
  room.show(<GridControl mode="live" />);
  await room.pass(1000);
  expect(names()).toHaveLength(5);
});

// The new cell is still blank and unsent when a full wall arrives, so it is dropped: nothing goes
// out, and three fields are left.
test('what the panel has begun gives way to a wall that comes', async () => {
  const { room, names } = await showWall([]);
  press('Add Slot');
  await room.pass(100);
  await room.change({ grid: { slots: [...WALL] } });
  await room.pass(1000);
  expect([room.sent, names(), texts().length]).toEqual([[], ['Ann', 'Bob', 'Cid'], 3]);
});

test('nothing is filled in before a card on its way to viewers has arrived, and never blank cells', async () => {
  const { room, names } = await showWall([], { mode: 'live' });
  await room.pass(2000);
  // From here a card counts as on its way. The hosts that appear now would otherwise fill the
  // empty wall, and that would collide with the wall the card brings.
  act(() => useOnAir.setState({ underWay: 1 }));
  for (const host of ROSTER) room.server.live.carryOut(host);
  await room.pass(2000);
  expect(room.sent).toEqual([]);
  await room.change({ grid: { slots: [...WALL] } });
  // The card's wall is there before the wait ends, so there is nothing left to fill.
  act(() => useOnAir.setState({ underWay: null }));
  await room.pass(2000);
  expect(names()).toEqual(['Ann', 'Bob', 'Cid']);
});

test('cells that the room refuses go out again, later each time, and at once when the panel closes', async () => {
  const { room, names } = await showWall(WALL);
  // Refuses every attempt until it is lifted below, unlike refuseOnce.
  room.refuse('grid.setSlots', 'server is busy');
  write(0, 'Queen');
  await room.pass(1000);
  expect(screen.getByRole('alert').textContent).toBe('✗ server is busy');
  await room.pass(60_000);
  // Fewer than twelve attempts in about a minute: the pauses have to grow.
  expect(room.sent.length).toBeLessThan(12);
  room.refuse('grid.setSlots', undefined);
  // Closing the panel sends the text without waiting for the next attempt, or it would be lost
  // with the panel.
  room.show(null);
  await room.settle();
  expect(names()).toEqual(['Queen', 'Bob', 'Cid']);
});

test('the text of a cell arrives, though the line breaks while it is on its way to viewers', async () => {
  const { room, names } = await showWall(WALL);
  // Shown again inside a target whose onAnswers does nothing, so the panel gets no word from there
  // about what became of its command.
  room.show(
    <GameConfigTargetProvider onUserCommand={() => ({ onAnswers() {} })}>
      <GridControl mode="config" />
    </GameConfigTargetProvider>,
  );
  write(0, 'Queen');
  await room.pass(450);
  room.drop();
  await room.pass(1500);
  await room.reconnect();
  expect([names()?.[0], texts()[0]?.value]).toEqual(['Queen', 'Queen']);
});

test('a round is played, won and followed by the next, unless the wall can not be cleared', async () => {
  const { room } = await showWall(WALL, { mode: 'live' });
  const viewer = { id: 'v', handle: 'v', nickname: 'V' };
  // Given before the start, so that the wall is not empty and the start asks first.
  await room.experience({ kind: 'gift', viewer, giftId: '1001', count: 3 });
  press('Start (5 min)');
  press(/^The wall already has 3 diamonds \(0 votes\)/);
  await room.pass(1000);
  await room.experience({ kind: 'gift', viewer, giftId: '1004', count: 2 });
  expect(screen.getByText('Leading: Bob')).toBeDefined();
  press('Pause');
  await room.pass(1000);
  press('End this round');
  press('End round? Tap again');
  await room.pass(1000);
  expect(screen.getByText('Winner: Bob')).toBeDefined();

  // Starting again clears the wall first and then starts. With the clearing refused, the start
  // must not follow: the last command is the reset, and the round stays ended.
  room.refuseOnce('grid.reset', 'server is busy');
  press('Start again');
  await room.pass(1000);
  expect([room.state.grid?.phase, room.sent.at(-1)?.cmd]).toEqual(['ended', 'grid.reset']);
  press('Start again');
  await room.pass(1000);
  expect(room.state.grid).toMatchObject({ phase: 'running', roundNo: 2 });
  press('End this round');
  press('End round? Tap again');
  await room.pass(1000);
  // Nobody gave anything in the second round, so it ends without a winner.
  expect([room.state.grid?.phase, screen.queryByText(/^Winner/)]).toEqual(['ended', null]);
});

test('the donors of a cell are shown page by page, and never those of another host', async () => {
  const { room } = await showWall(WALL, { mode: 'live' });
  const reads = playedReads(room.server.live);
  room.server.live.carryOut({ cmd: 'grid.start' });
  // Each donor gives as many gifts as their number, so the order is known: Donor 12 comes first.
  for (let donor = 1; donor <= 12; donor++) {
    const viewer = { id: `v${donor}`, handle: `v${donor}`, nickname: `Donor ${donor}` };
    await room.experience({ kind: 'gift', viewer, giftId: '1001', count: donor });
  }
  press('Ann — Round donors');
  await room.pass(10);
  expect(screen.getAllByRole('listitem').map(({ textContent }) => textContent)[0]).toContain('Donor 12#112');
  press('Next');
  await room.pass(10);
  // Twelve donors at ten a page leave two for the second.
  expect(screen.getAllByRole('listitem')).toHaveLength(2);
  expect(screen.getByText('2 / 2')).toBeDefined();
  // The new round begins while the second page is open. It has a single donor, who must show up
  // nonetheless.
  for (const cmd of ['grid.reset', 'grid.start']) room.server.live.carryOut({ cmd });
  const viewer = { id: 'v1', handle: 'v1', nickname: 'First of the next' };
  await room.experience({ kind: 'gift', viewer, giftId: '1001', count: 1 });
  await room.pass(1010);
  expect(screen.getByText('First of the next')).toBeDefined();
  reads.status = 500;
  await room.pass(1000);
  expect(screen.getByText(/Retrying/)).toBeDefined();
  reads.status = undefined;
  // The same cell now belongs to Zoe, so the failed read of Ann's donors no longer matters and its
  // notice has to go.
  await room.change({ grid: { slots: [cell('a', 'Zoe', '1001')] } });
  await room.pass(10);
  expect(screen.queryByText(/Retrying/)).toBeNull();
  room.drop();
  expect(screen.getByText(/Retrying/)).toBeDefined();
});
