import type { CommandPayload, RoomStatePatch } from '@kelvo/protocol';
import { act, fireEvent, screen, within } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { resetRoundStartedThisSession } from '../../store/room/round';
import { press } from '../../testing/hands';
import { showPanel } from '../../testing/panelRoom';
import { PkWorkbench } from './PkWorkbench';

beforeEach(resetRoundStartedThisSession);

const HOSTS: CommandPayload[] = [
  { cmd: 'hostLibrary.upsert', id: 'h1', handle: 'mia', nickname: 'Mia' },
  { cmd: 'hostProfile.setHandle', slot: 'A', handle: 'mia' },
  { cmd: 'attribution.giftReplace', bindings: { 1001: 'A', 1004: 'B' } },
];

const LIVE = <PkWorkbench mode="live" slotId={null} durationSec={90} onDurationChange={vi.fn()} />;

const live = (situation: Parameters<typeof showPanel>[1] = {}) =>
  showPanel(LIVE, { setup: HOSTS, ...situation });

const config = (situation: Parameters<typeof showPanel>[1] = {}) =>
  showPanel(<PkWorkbench mode="config" slotId={1} durationSec={90} onDurationChange={vi.fn()} />, situation);

const buttons = () => screen.queryAllByRole('button').map(({ textContent }) => textContent);
const scores = (...points: number[]): RoomStatePatch => ({
  pk: { scores: points.map((score, index) => ({ side: 'ABCDEFGH'[index] as 'A', score, label: '' })) },
});

test('a round is started, paused, resumed and ended; no press falls on the button that comes next', async () => {
  const room = await live();
  press('Start (1 min 30 sec)');
  await room.settle();
  // The second press of an impatient hand.
  press('Pause');
  await room.pass(400);
  expect(room.sent).toEqual([{ cmd: 'pk.start', durationMs: 90_000 }]);
  press('Pause');
  await room.pass(1200);
  press('Resume');
  await room.pass(1200);
  press('End this round');
  press('End round? Tap again');
  await room.settle();
  expect(room.sent.map(({ cmd }) => cmd)).toEqual(['pk.start', 'pk.pause', 'pk.resume', 'pk.end']);
  await room.pass(2000);
  expect([buttons().includes('Start again'), buttons().includes('End this round')]).toEqual([true, false]);
  press('Reset');
  press('Reset? Tap again');
  await room.settle();
  expect(room.state.pk.phase).toBe('idle');
});

test('the end of a round that the room refuses is told and changes nothing', async () => {
  const room = await live({ setup: [...HOSTS, { cmd: 'pk.start', durationMs: 60_000 }] });
  room.refuse('pk.end', 'server is busy');
  press('End this round');
  press('End round? Tap again');
  await room.settle();
  expect(buttons()).toContain('Pause');
});

test.each([
  ['nobody has scored', [0, 0], 'running', null, null],
  ['a tie', [10, 10], 'running', null, null],
  ['one leads', [10, 0], 'running', 'Leading: Mia', 'Mia'],
  ['a side without a host leads', [0, 10], 'running', 'Leading: Team B', '— Empty —'],
  ['one has won', [10, 0], 'ended', 'Winner: Mia', 'Mia'],
  ['a draw', [10, 10], 'ended', 'Winner: Draw', null],
  ['three sides go by their letters', [10, 0, 5], 'running', 'Leading: Team A', 'Mia'],
] as const)('%s', async (_name, points, phase, standing, outstanding) => {
  const winner = phase === 'ended' && points[0] > points[1] ? 'A' : null;
  await live({ patch: { pk: { phase, winner, ...scores(...points).pk } } });
  expect(screen.queryByText(/^(Leading|Winner): /)?.textContent ?? null).toBe(standing);
  const marked = screen.queryAllByText(/^(Leading|Winner)$/).map((mark) => mark.closest('[role="group"]'));
  expect(marked.map((card) => card?.getAttribute('aria-label'))).toEqual(outstanding ? [outstanding] : []);
});

test('whoever takes the place of a winner has not won', async () => {
  const room = await live({
    setup: [...HOSTS, { cmd: 'pk.start', durationMs: 60_000 }],
    patch: scores(10, 0),
  });
  room.server.live.carryOut({ cmd: 'pk.end' });
  await room.pass(3000);
  room.server.live.carryOut({ cmd: 'hostLibrary.upsert', id: 'h2', handle: 'zoe', nickname: 'Zoe' });
  room.server.live.carryOut({ cmd: 'hostLibrary.swap', firstId: 'h1', secondId: 'h2' });
  await room.settle();
  expect(screen.getByText('Winner: Mia')).toBeDefined();
  expect(within(screen.getByRole('group', { name: 'Zoe' })).queryByText('Winner')).toBeNull();
});

test('a side without a host shows what somebody has called it, but no name that the room gave', async () => {
  const labelled = (label: string) => ({ side: 'B' as const, score: 1234, label });
  const room = await live({ patch: { pk: { scores: [labelled('B 隊')] } } });
  expect(screen.getByRole('group', { name: '— Empty —' }).textContent).toContain('Team B');
  await room.change({ pk: { scores: [labelled(' Red ')] } });
  expect(within(screen.getByRole('group', { name: 'Red' })).getByText('1,234')).toBeDefined();
});

test('a round that an earlier session left behind is called so until this one runs', async () => {
  const room = await live({
    setup: [...HOSTS, { cmd: 'pk.start', durationMs: 60_000 }, { cmd: 'pk.pause' }],
  });
  expect([screen.queryByText('Left over from last round'), buttons().at(-1)]).toEqual([
    expect.anything(),
    'Clear leftover',
  ]);
  press('Resume');
  await room.pass(800);
  press('Pause');
  await room.pass(800);
  expect([screen.queryByText('Left over from last round'), buttons().at(-1)]).toEqual([null, 'Reset']);
  // The streamer connects another live room.
  act(resetRoundStartedThisSession);
  expect(buttons().at(-1)).toBe('Clear leftover');
  // A colleague runs the next one while another page is open here.
  room.show(<p>Poll</p>);
  for (const cmd of ['pk.resume', 'pk.pause']) {
    room.server.live.carryOut({ cmd });
    await room.settle();
  }
  room.show(LIVE);
  expect(buttons().at(-1)).toBe('Reset');
});

test('a missing gift keeps a duel from starting, but no match of TikTok', async () => {
  const room = await live({ setup: [] });
  const start = () => [
    screen.getByRole<HTMLButtonElement>('button', { name: /^Start/ }).disabled,
    screen.queryByText('Each team needs one representative gift') !== null,
  ];
  expect(start()).toEqual([true, true]);
  await room.change({ pk: { playMode: 'official' } });
  expect(start()).toEqual([false, false]);
});

test('two teams of the audience play without records, power-ups and corrections', async () => {
  await live({ game: 'audience_teams', setup: [{ cmd: 'pk.start', durationMs: 60_000 }] });
  expect(screen.getByText("2p · How viewers pick a side Tap a host's avatar · 1 min 30 sec")).toBeDefined();
  expect(screen.getByText(/^No lineup slot assigned yet/)).toBeDefined();
  expect(buttons().slice(-3)).toEqual(['Pause', 'End this round', 'Reset']);
});

test('who goes back to what the room still shows gets it', async () => {
  const room = await config();
  room.delayMs = 300;
  for (const name of [/Play with the official Match/, /Play with stickers/]) {
    fireEvent.click(screen.getByRole('button', { name }));
  }
  for (const title of ['Soft ribbon', 'None']) fireEvent.click(screen.getByTitle(title));
  await room.settle();
  expect([room.sent.length, room.state.pk.playMode]).toEqual([4, 'sticker']);
  expect(room.state.pk.scoreDisplay).toMatchObject({ barMotion: 'none' });
});

test('the settings follow the number of sides, and who keeps the score', async () => {
  const tabs = () => screen.queryAllByRole('tab').map(({ textContent }) => textContent);
  const hasGroup = (name: string) => screen.queryByRole('heading', { level: 3, name }) !== null;
  const room = await config({ target: 'sandbox' });
  expect(tabs()).toEqual(['Round', 'Screen effects', 'Power-ups']);
  fireEvent.click(screen.getByRole('button', { name: /Play with the official Match/ }));
  await room.settle();
  expect([room.sent, hasGroup('Appearance'), hasGroup("Who's on this round")]).toEqual([
    [{ cmd: 'pk.setPlayMode', playMode: 'official' }],
    false,
    true,
  ]);
  fireEvent.click(screen.getByRole('tab', { name: 'Screen effects' }));
  const shown = () => screen.getByRole('tab', { selected: true }).textContent;
  expect([shown(), hasGroup('Round & rules')]).toEqual(['Screen effects', false]);
  await room.change({ activeGame: 'pk_duel_3', ...scores(0, 0, 0) });
  expect([shown(), tabs(), hasGroup('Appearance')]).toEqual(['Round', ['Round', 'Power-ups'], true]);
});
