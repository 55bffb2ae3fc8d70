import { type HostProfile, type HostRosterEntry, PK_SIDE_LETTERS } from '@kelvo/protocol';
import { fireEvent, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { GameConfigTargetProvider } from '../../../commands/targetContext';
import { showPanel } from '../../../testing/panelRoom';
import { toastTexts } from '../../../testing/playedRoom';
import { rosterSeatAssignments, seatCheckability, seatingCommand } from './rosterSeats';
import { SeatSection } from './SeatSection';

const host = (handle: string, more: Partial<HostRosterEntry> = {}): HostRosterEntry => ({
  id: handle,
  handle,
  ...more,
});
const placed = (slot: HostProfile['slot'], handle: string): HostProfile => ({
  slot,
  handle,
  nickname: `${handle} on ${slot}`,
});
const seated = (profiles: HostProfile[], entries: HostRosterEntry[]) =>
  rosterSeatAssignments(PK_SIDE_LETTERS, profiles, entries).flatMap(({ slot, profile }) =>
    profile ? [`${slot} ${profile.nickname ?? profile.handle}`] : [],
  );

test.each([
  [
    'the first eight of the roster play',
    [],
    'abcdefghij'.split('').map((name) => host(name)),
    'A a,B b,C c,D d,E e,F f,G g,H h',
  ],
  [
    'a host keeps the profile of the same side',
    [placed('A', 'ann')],
    [host('@ANN', { nickname: 'Annie' })],
    'A ann on A',
  ],
  [
    'on another side the roster names the host',
    [placed('B', 'ann')],
    [host('ann', { nickname: 'Annie' })],
    'A Annie',
  ],
  [
    'somebody from outside the roster fills a free side',
    [placed('E', 'zoe')],
    [host('ann')],
    'A ann,E zoe on E',
  ],
  [
    'a side whose host has no account falls to its profile',
    [placed('A', 'bob')],
    [host(''), host('bob')],
    'B bob',
  ],
  ['nobody', [], [], ''],
])('%s', (_name, profiles, entries, expected) => expect(seated(profiles, entries).join()).toBe(expected));

test('a game needs two, and a board that is right is left alone', () => {
  const two = rosterSeatAssignments(
    PK_SIDE_LETTERS,
    [],
    [host('ann', { nickname: '' }), host('bob', { nickname: 'Bob' })],
  );
  const names = { A: '@ann', B: 'Bob' };
  const seats = [{ side: 'A', name: '@ann' } as const, { side: 'B', name: 'Bob' } as const];
  expect(seatingCommand([], two)).toEqual({ cmd: 'monopoly.setSeats', sides: ['A', 'B'], names });
  expect(seatingCommand(seats, two)).toBeUndefined();
  expect(seatingCommand([seats[0]!, { side: 'B', name: 'Bobby' }], two)?.names).toEqual(names);
  expect(seatingCommand([], two.slice(0, 1))).toBeUndefined();
  expect(two.slice(0, 2).map(seatCheckability)).toEqual(['unresolvedAccount', 'unresolvedAccount']);
});

test('the board follows the roster while it is set up, but not during a game', async () => {
  const upsert = (handle: string) => ({ cmd: 'hostLibrary.upsert', id: handle, handle, nickname: handle });
  const keepInCard = vi.fn();
  const section = (
    <GameConfigTargetProvider onUserCommand={keepInCard}>
      <SeatSection />
    </GameConfigTargetProvider>
  );
  const room = await showPanel(section, { game: 'monopoly_board', setup: [upsert('ann')] });
  await room.settle();
  expect([room.state.monopoly?.seats, screen.queryByText('At least 2 seats must be in play')]).toEqual([
    [],
    expect.anything(),
  ]);
  room.delayMs = 300;
  const names = () => room.state.monopoly?.seats.map(({ name }) => name);
  for (const handle of ['bob', 'cid']) room.server.live.carryOut(upsert(handle));
  await room.pass(2000);
  expect([names(), keepInCard.mock.calls.length > 0]).toEqual([['ann', 'bob', 'cid'], true]);
  fireEvent.click(screen.getAllByRole('button', { name: 'Move up' })[2]!);
  await room.pass(2000);
  expect(names()).toEqual(['ann', 'cid', 'bob']);
  room.server.live.carryOut({ cmd: 'monopoly.start' });
  room.server.live.carryOut(upsert('dan'));
  await room.pass(2000);
  expect(names()).toHaveLength(3);
  expect(room.sent.filter(({ cmd }) => cmd === 'monopoly.setSeats').length).toBeLessThanOrEqual(3);
});

test('the streamer hears that the room has refused the seats', async () => {
  const room = await showPanel(<SeatSection />, { game: 'monopoly_board' });
  room.refuse('monopoly.setSeats', 'server is busy');
  for (const handle of ['ann', 'bob']) room.server.live.carryOut({ cmd: 'hostLibrary.upsert', handle });
  await room.pass(2000);
  expect(toastTexts()).toEqual(['server is busy']);
});

test('an account that was not found is looked up once more, and no more', async () => {
  const lost = { id: 'x', handle: 'lost', status: 'error' as const };
  const room = await showPanel(<SeatSection />, {
    game: 'monopoly_board',
    patch: { hostLibrary: { entries: [lost] } },
  });
  await room.pass(5000);
  expect(room.sent).toEqual([{ cmd: 'hostLibrary.upsert', id: 'x', handle: 'lost' }]);
});
