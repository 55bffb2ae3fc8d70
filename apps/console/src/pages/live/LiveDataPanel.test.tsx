/*
 * Plays the live data panel against a simulated room: showPanel renders it, then the tests change
 * the room's state, have its server carry out commands or click like an operator, and compare the
 * text shown. Network reads are answered by playedReads, whose status picks the answer: undefined
 * for a normal one, a number for that HTTP status, 'lost' for none at all. Set the status before
 * the step that starts a read, and let the room settle or time pass before reading the result.
 */
import { act, fireEvent, screen, within } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { playedEvening } from '../../../../local-services/room/shows/evening';
import { useConsole } from '../../store/console';
import { getEvents } from '../../store/room/eventLog';
import { press } from '../../testing/hands';
import { showPanel } from '../../testing/panelRoom';
import { playedReads } from '../../testing/playedReads';
import { toastTexts } from '../../testing/playedRoom';
import { LiveDataPanel } from './LiveDataPanel';

const open = (tab: string) => fireEvent.click(screen.getByRole('tab', { name: tab }));
const content = () => screen.getByRole('tabpanel').textContent;
/**
 * Flattens the table to one string per row with the cells joined by '|'. The first row holds the
 * heads, which is why the tests slice it off.
 */
const table = () =>
  within(screen.getByRole('table'))
    .getAllByRole('row')
    .map((row) => [...row.children].map(({ textContent }) => textContent?.trim()).join('|'));

test('hosts are ranked by what their game counts, and solo hosts can be put out of it', async () => {
  const room = await showPanel(<LiveDataPanel />);
  expect(content()).toMatch(/^Round not started/);
  await room.change({
    pk: {
      scores: [
        { side: 'A', score: 5 },
        { side: 'B', score: 12_000 },
      ],
    },
  });
  // The gap is the distance to the host one place above: 12,000 − 5 = 11,995. The leader has
  // nobody above and shows a dash.
  expect(table().slice(1)).toEqual(['#1|B|12,000|—', '#2|A|5|11,995']);

  room.server.live.carryOut({ cmd: 'game.load', game: 'solo_spotlight' });
  await room.change({
    solo: {
      hallOfFame: [{ memberId: 'm1', name: 'Mia', score: 9, round: 1 }],
      current: { memberId: 'm2', name: 'Leo' },
      score: 30,
      queue: [
        { memberId: 'm1', name: 'Mia' },
        { memberId: 'm3', name: 'Kim' },
      ],
    },
  });
  // Leo ranks with the running score of 30, Mia with her finished 9 and Kim, still in the queue,
  // with 0. Mia is both in the hall of fame and in the queue but gets one row.
  expect(table().slice(1)).toEqual([
    '#1|Leo (on stage)|30|—|Eliminate',
    '#2|Mia|9|—|Eliminate',
    '#3|Kim|0|—|Eliminate',
  ]);
  // Index 1 is the second row, Mia, so m1 is the member expected below.
  fireEvent.click(screen.getAllByRole('button', { name: 'Eliminate' })[1]!);
  await room.settle();
  expect(room.state.solo?.eliminatedMemberIds).toEqual(['m1']);
  expect(screen.getByRole('button', { name: 'Revive' }).closest('tr')?.textContent).toContain('Mia');

  room.server.live.carryOut({ cmd: 'game.load', game: 'cheer_grid' });
  const cell = { page: 'A', type: 'member' as const, name: '', giftId: '' };
  await room.change({
    grid: {
      phase: 'running',
      slots: [
        { ...cell, slotId: 'a' },
        { ...cell, slotId: 'b', giftName: 'Doughnut', votes: 30 },
      ],
    },
  });
  // A slot without a gift name is called by its position, and missing votes count as 0, so the gap
  // is 30 − 0 = 30.
  expect(table().slice(1)).toEqual(['#1|Doughnut|30|—', '#2|Position 1|0|30']);

  room.server.live.carryOut({ cmd: 'game.load', game: 'audience_teams' });
  await room.settle();
  expect(content()).toMatch(/^This game ranks viewers/);
});

test('a donor is opened and closed, for all hosts or for one', async () => {
  const room = await showPanel(<LiveDataPanel />);
  // The nickname doubles as the viewer's id, so two gifts under one name add up to one donor. Each
  // gift here counts for 7 diamonds.
  const give = (nickname: string, to: string) =>
    room.experience({
      kind: 'gift',
      viewer: { id: nickname, handle: '', nickname },
      giftId: '1001',
      count: 7,
      to,
    });
  await give('Ann', 'A');
  await give('Bob', 'B');
  await give('Ann', 'B');
  open('Stream Donor Rankings');
  const donors = () => screen.getAllByRole('listitem').map(({ textContent }) => textContent);
  press(/Ann/);
  await room.settle();
  // Ann gave 7 to A and 7 to B, 14 in all. Her breakdown is part of the same list item, so its
  // text follows hers directly.
  expect(donors()).toEqual(['#1▾ Ann 14A 7B 7', '#2▸ Bob 7']);
  const [, hostB] = room.state.sessionRank!.hosts;
  fireEvent.change(screen.getByRole('combobox'), { target: { value: hostB!.key } });
  await room.settle();
  // Choosing a host also closes the opened donor, and only gifts to B still count, which leaves
  // Ann and Bob at 7 each.
  expect(donors()).toEqual(['#1▸ Ann 7', '#2▸ Bob 7']);
  room.refuse('sessionRank.select', 'busy');
  press(/Bob/);
  await room.settle();
  expect(screen.getByRole('alert').textContent).toMatch(/^The command was not sent/);
});

test('rounds of the evening can be looked up; a failed read keeps them, and the end of the live does not', async () => {
  const room = await showPanel(<LiveDataPanel />);
  const evening = playedEvening({ now: () => Date.now() });
  const reads = playedReads(evening);
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  // Opening the tab starts the first read, so the failure has to be set up before the click.
  reads.status = 502;
  open('Last Round');
  await room.pass(0);
  expect(content()).toBe("Couldn't load the last round. Retrying shortly.");
  reads.status = undefined;
  await room.pass(10_000);
  // The latest view follows the room's active game, so the expected round is the last one of that
  // game and not simply the last of the evening.
  const last = evening.journal.rounds.findLast(({ game }) => game === 'pk_duel_giftbind')!;
  expect(content()).toContain(`Winner: ${last.winner?.label}`);
  const picker = screen.getByRole('combobox', { name: 'Browse past rounds' });
  const game = within(picker).getByRole('option', { name: /Monopoly/ });
  fireEvent.change(picker, { target: { value: game.getAttribute('value') } });
  expect(content()).toContain('Wrap-up #1');
  // A failed read must leave the loaded rounds alone, so the picked one stays on screen.
  reads.status = 502;
  await room.pass(10_000);
  expect(content()).toContain('Wrap-up #1');
  reads.status = 410;
  await room.pass(10_000);
  expect(content()).toMatch(/^This session has ended/);
  reads.status = 'lost';
  // With reads unanswered, any text other than the loading note would have been carried over from
  // the former room.
  act(() => useConsole.setState({ room: 'another' }));
  expect(content()).toBe('Loading...');
  // The seconds at the end depend on timing and are cut off. Two pairs are expected: the 410
  // closes the second failure, because the end of the session is an answer and not another failed
  // read.
  const noted = getEvents().map(({ detail }) => detail.replace(/\d+s$/, ''));
  expect(noted.filter((detail) => detail.startsWith('live_last_round'))).toEqual([
    'live_last_round_fetch_failed HTTP_502',
    'live_last_round_fetch_recovered after=',
    'live_last_round_fetch_failed HTTP_502',
    'live_last_round_fetch_recovered after=',
  ]);
});

test('a read that is never answered is given up after a minute', async () => {
  const room = await showPanel(<LiveDataPanel />);
  const reads = playedReads(room.server.live);
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  reads.status = 'lost';
  open('Last Round');
  await room.pass(59_000);
  // One request after 59 seconds shows that no second read is started while the first is still
  // open. The next second completes the minute.
  expect([content(), reads.urls.length]).toEqual(['Loading...', 1]);
  reads.status = undefined;
  await room.pass(1000);
  expect(content()).toMatch(/^Couldn't load/);
  await room.pass(10_000);
  expect(content()).toMatch(/^No finished round/);
});

test('a board of an earlier round is loaded, after the running one was given up, and played on', async () => {
  const room = await showPanel(<LiveDataPanel />);
  playedReads(room.server.live);
  const run = (command: { cmd: string; durationMs?: number }) => room.server.live.carryOut(command);
  run({ cmd: 'pk.start', durationMs: 60_000 });
  await room.pass(10_000);
  run({ cmd: 'pk.end' });
  await room.pass(5000);
  // With a second round running, loading the first one's board has to ask before it stops
  // anything.
  run({ cmd: 'pk.start', durationMs: 60_000 });
  await room.settle();
  open('Board history');
  await room.pass(0);
  expect(screen.getByRole('button', { name: 'Load' })).toHaveProperty('disabled', true);
  // getByRole throws on more than one match, so this also proves that the running round is not
  // listed yet.
  fireEvent.click(screen.getByRole('radio'));
  press('Load');
  press('Cancel');
  await room.settle();
  // The question is asked in the console alone; until it is confirmed, no command leaves.
  expect(room.sent).toEqual([]);
  press('Load');
  press('Stop and load');
  await room.settle();
  expect(room.state.pk.phase).toBe('paused');
  expect(toastTexts()).toEqual(['Lineup, scores, settings and progress restored.']);
  expect(screen.getByRole('status').textContent).toContain('Restored gameplay is paused');
  press('Continue');
  await room.settle();
  expect([room.state.pk.phase, screen.queryByRole('button', { name: 'Continue' })]).toEqual([
    'running',
    null,
  ]);
  // The round that was stopped for the load now stands in the list itself, marked as voided.
  expect(content()).toContain('Voided (reset)');
  useConsole.setState({ status: 'closed' });
  expect(await screen.findByText('Connect to the live room to see board history.')).toBeDefined();
});
