import type { SongRoundEntry } from '@kelvo/protocol';
import { act, fireEvent, screen, within } from '@testing-library/react';
import { expect, test } from 'vitest';
import { useConsole } from '../../store/console';
import type { SongDraft } from '../../store/tools/songDraft';
import { showPanel } from '../../testing/panelRoom';
import { toastTexts } from '../../testing/playedRoom';
import { openRoundCommand, rulesOf, rulesText } from './draft';
import { sortEntries } from './Entries';
import { SongControl } from './SongControl';

const DRAFT = useConsole.getState().songDraft;

test.each([
  [{}, [100, 3], 'Threshold 100 diamonds / 3 slots (Top N)'],
  [{ threshold: '', winners: '-2' }, [1, 1], 'Threshold 0 diamonds / -2 slots (Top N)'],
  [{ threshold: '2.5', winners: 'many' }, [2.5, 1], 'Threshold 2.5 diamonds / 1 slots (Top N)'],
  [
    { triggerMode: 'gift', triggerGifts: [{ id: '7', name: 'Rose' }], selection: 'lottery' },
    [100, 3],
    'Send Rose to sign up / 3 winner(s) (Lottery)',
  ],
] as const)('the round that %o opens, and how it is told', (typed, amounts, text) => {
  const draft = { ...DRAFT, ...typed } as SongDraft;
  const command = openRoundCommand(draft);
  expect(command).toMatchObject({
    thresholdDiamonds: amounts[0],
    winnerCount: amounts[1],
    durationMs: 180_000,
  });
  expect(rulesText(rulesOf(draft), (_id, name) => name)).toBe(text);
});

test('the better score is first, then who signed up earlier', () => {
  const entry = (diamonds: number, reachedAt: number | null): SongRoundEntry => ({
    userId: `${diamonds} ${reachedAt}`,
    nickname: '',
    diamonds,
    reachedAt,
  });
  const entries = [entry(50, 2000), entry(50, null), entry(50, 1000), entry(80, null)];
  expect(sortEntries(entries).map(({ userId }) => userId)).toEqual([
    '80 null',
    '50 1000',
    '50 2000',
    '50 null',
  ]);
  expect(sortEntries(entries, 'gift')[0]?.userId).toBe('50 1000');
});

const button = (name: string) => screen.getByRole<HTMLButtonElement>('button', { name });
const press = (name: string) => fireEvent.click(button(name));
const field = (name: string) => screen.getByRole<HTMLInputElement>('textbox', { name });
const write = (name: string, value: string) => fireEvent.change(field(name), { target: { value } });

test('a signup is opened, closed once by a double press, and settled; a song counts when it has arrived', async () => {
  act(() => useConsole.getState().setSongDraft(DRAFT));
  const room = await showPanel(<SongControl />, { game: 'ride_song_request' });
  press('Start Signup');
  await room.pass(1000);
  const viewer = { id: 'v', handle: 'v', nickname: 'Vera' };
  await room.experience({ kind: 'gift', viewer, giftId: '1010', count: 1 });
  await room.experience({
    kind: 'gift',
    viewer: { ...viewer, id: 'w', nickname: 'Will' },
    giftId: '1001',
    count: 1,
  });
  press('Close Signup Now');
  await screen.findByRole('button', { name: 'Announce Top N' });
  press('Announce Top N');
  await room.pass(100);
  expect(room.state.songRequest?.round.status).toBe('closed');
  await room.pass(400);
  room.refuseOnce('song.round.settle', 'server is busy');
  press('Announce Top N');
  await room.pass(900);
  expect(toastTexts().filter((text) => text === 'Sent')).toHaveLength(1);
  press('Announce Top N');
  await room.pass(900);

  const winner = () => within(screen.getByRole('group', { name: 'Vera' }));
  const leaveAndComeBack = () => {
    room.show(<div />);
    room.show(<SongControl mode="live" />);
  };
  fireEvent.change(winner().getByRole('textbox'), { target: { value: ' Waltz ' } });
  leaveAndComeBack();
  room.refuseOnce('song.add', 'server is busy');
  fireEvent.click(winner().getByRole('button'));
  await room.pass(900);
  expect(winner().getByRole('button').textContent).toBe('Add to Queue');
  fireEvent.keyDown(winner().getByRole('textbox'), { key: 'Enter' });
  await room.pass(900);
  expect(winner().getByRole('button').textContent).toBe('Added ✓');
  fireEvent.change(winner().getByRole('textbox'), { target: { value: 'Tango' } });
  fireEvent.keyDown(winner().getByRole('textbox'), { key: 'Enter' });
  await room.pass(900);
  leaveAndComeBack();
  expect(screen.getByText('Added ✓')).toBeDefined();
  expect(room.state.songRequest?.queue).toMatchObject([
    { title: 'Waltz', requestedBy: 'Vera' },
    { title: 'Tango', requestedBy: 'Vera' },
  ]);

  const { winners } = room.state.songRequest!.round;
  await room.change({ songRequest: { round: { status: 'open' } } });
  await room.change({ songRequest: { round: { status: 'settled', winners } } });
  expect(screen.queryByText('Added ✓')).toBeNull();
});

test('songs are added, moved and removed while the room answers late; a lost one can be sent again', async () => {
  const room = await showPanel(<SongControl />, { game: 'ride_song_request' });
  const titles = () => room.state.songRequest?.queue.map(({ title }) => title);
  for (const title of ['One', 'Two', 'Three']) {
    write('Add manually: song title', title);
    press('Add Song');
    press('Add Song');
  }
  await room.settle();
  const arrows = () => screen.getAllByRole('button', { name: '↑' });
  // The pointer stays where it is while the song moves away.
  fireEvent.click(arrows()[2]!, { detail: 1 });
  await room.settle();
  fireEvent.click(arrows()[2]!, { detail: 2 });
  await room.settle();
  expect(titles()).toEqual(['Three', 'One', 'Two']);
  fireEvent.click(screen.getAllByRole('button', { name: 'Delete' })[0]!);
  press('Delete?');
  press('Next ▶');
  await room.settle();
  expect([titles(), screen.getByText('One')]).toEqual([['Two'], expect.anything()]);

  room.refuseOnce('song.add', 'server is busy');
  write('Requested by (optional)', ' ');
  write('Add manually: song title', 'Four');
  press('Add Song');
  expect(field('Add manually: song title').value).toBe('');
  await room.settle();
  expect(field('Add manually: song title').value).toBe('Four');
});
