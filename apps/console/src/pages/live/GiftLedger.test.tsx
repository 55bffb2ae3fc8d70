import type { AttributionReassignState, RecentGift } from '@kelvo/protocol';
import { act, fireEvent, screen, within } from '@testing-library/react';
import { expect, test } from 'vitest';
import { useConsole } from '../../store/console';
import { press } from '../../testing/hands';
import { showPanel } from '../../testing/panelRoom';
import { GiftLedger } from './GiftLedger';

const ROSE = '1001';
const LOLLIPOP = '1004';

/** A battle of Mia against Leo, in which Ann and Bob have given something. */
async function showBattle() {
  const room = await showPanel(<GiftLedger />, {
    setup: [
      { cmd: 'hostLibrary.upsert', id: 'h1', handle: 'mia', nickname: 'Mia' },
      { cmd: 'hostLibrary.upsert', id: 'h2', handle: 'leo', nickname: 'Leo' },
      { cmd: 'hostProfile.setHandle', slot: 'A', handle: 'mia' },
      { cmd: 'hostProfile.setHandle', slot: 'B', handle: 'leo' },
    ],
    patch: { connection: { source: 'connected', roomId: '7300' } },
  });
  room.server.live.carryOut({ cmd: 'pk.start', durationMs: 600_000 });
  const give = (name: string, giftId: string, count: number, to?: string) =>
    room.experience({
      kind: 'gift',
      viewer: { id: name, handle: name.toLowerCase(), nickname: name },
      giftId,
      count,
      ...(to && { to }),
    });
  await give('Ann', ROSE, 30, 'A');
  await give('Bob', LOLLIPOP, 5, 'B');
  const scores = () => room.state.pk.scores.map(({ score }) => score);
  return { room, give, scores };
}

const rowOf = (viewer: string) => screen.getByText(viewer).parentElement!;
const viewers = () => screen.queryAllByText(/^(Ann|Bob|Cleo)$/).map(({ textContent }) => textContent);
const choose = (label: string, value: string) =>
  fireEvent.change(screen.getByRole('combobox', { name: label }), { target: { value } });

test('a gift is moved to the other host, its points go along, and the row tells where it has been', async () => {
  const { room, scores } = await showBattle();
  const [ann, bob] = scores();
  const row = within(rowOf('Ann'));
  expect(row.getByTitle('Currently counts for Mia')).toBeDefined();
  fireEvent.click(row.getByRole('button', { name: 'Reassign' }));
  const choice = row.getByRole('combobox', { name: 'Who should this gift count for?' });
  expect(
    within(choice)
      .getAllByRole('option')
      .map(({ textContent }) => textContent),
  ).toEqual(['Leo']);
  press('Only this gift');
  expect(screen.getByRole('button', { name: 'Only this gift' })).toHaveProperty('disabled', true);
  await room.settle();
  expect(screen.queryByRole('button', { name: 'Only this gift' })).toBeNull();
  expect(scores()).toEqual([0, ann! + bob!]);
  expect(row.getByTitle('Currently counts for Leo')).toBeDefined();
  expect(row.getByText(/^Reassigned · originally /)).toBeDefined();
});

test('a gift that somebody else moves meanwhile can still be moved, and not by mistake', async () => {
  const { room, scores } = await showBattle();
  const row = within(rowOf('Ann'));
  fireEvent.click(row.getByRole('button', { name: 'Reassign' }));
  const { recordId } = useConsole.getState().recentGifts.find(({ nickname }) => nickname === 'Ann')!;
  room.server.live.carryOut({ cmd: 'attribution.reassign', recordId, target: 'B', scope: 'one' });
  await room.settle();
  const total = scores()[1]!;
  press('Only this gift');
  await room.settle();
  expect(scores()).toEqual([0, total]);
  // A press on what a field shows already would change nothing.
  const choice = row.getByRole<HTMLSelectElement>('combobox');
  expect(choice.value).toBe('');
  fireEvent.change(choice, { target: { value: 'A' } });
  press('Only this gift');
  await room.settle();
  expect(scores()[0]).toBeGreaterThan(0);
  expect(row.queryByRole('combobox')).toBeNull();
});

test('a move that does not get through is told, and is forgotten with the next one', async () => {
  const { room, scores } = await showBattle();
  const before = scores();
  room.ignore('attribution.reassign');
  fireEvent.click(within(rowOf('Bob')).getByRole('button', { name: 'Reassign' }));
  press('Only this gift');
  await room.pass(5000);
  expect(screen.getByRole('alert').textContent).toMatch(/^The command was not sent/);
  expect(scores()).toEqual(before);
  fireEvent.click(within(rowOf('Ann')).getByRole('button', { name: 'Reassign' }));
  expect(screen.queryByRole('alert')).toBeNull();
});

test('what the room has refused stands on the row of the gift, and above the list while that is hidden', async () => {
  const { room } = await showBattle();
  const refuse = (lastError: AttributionReassignState['lastError']) =>
    room.change({ attributionReassign: { lastError } });
  const { recordId } = useConsole.getState().recentGifts.find(({ nickname }) => nickname === 'Ann')!;
  await refuse({ reason: 'targetInvalid', alreadyTarget: true, recordId: recordId! });
  const text = 'This 玫瑰 already counts for Mia. Pick someone else.';
  expect(within(rowOf('Ann')).getByRole('alert').textContent).toBe(text);
  fireEvent.change(screen.getByPlaceholderText('Search viewer name'), { target: { value: 'bob' } });
  expect(screen.getByRole('alert').textContent).toBe(text);
  await refuse({ reason: 'roundClosed' });
  expect(screen.getByRole('alert').textContent).toMatch(/^That gift is from an earlier round/);
  await refuse({ reason: 'somethingNew' });
  expect(screen.queryByRole('alert')).toBeNull();
});

test('gifts and votes stand in one list, which can be narrowed', async () => {
  const { room, give } = await showBattle();
  await give('Cleo', ROSE, 1, 'B');
  const vote = { id: 1, votes: 2, source: 'like', target: 'Mia', targetKey: 'A', nickname: 'Ann' } as const;
  const { ts } = useConsole.getState().recentGifts[0]!;
  room.server.live.journal.votes.push({ ...vote, ts });
  await room.reconnect();
  // The vote came at the same time as the last gift.
  expect(viewers()).toEqual(['Cleo', 'Ann', 'Bob', 'Ann']);
  expect(screen.getByText('+2 votes')).toBeDefined();
  fireEvent.change(screen.getByPlaceholderText('Search viewer name'), { target: { value: ' ANN' } });
  expect(viewers()).toEqual(['Ann', 'Ann']);
  fireEvent.change(screen.getByPlaceholderText('Search viewer name'), { target: { value: '' } });
  choose('Gift', '玫瑰');
  expect(viewers()).toEqual(['Cleo', 'Ann']);
  choose('Filter by receiving host', 'host:leo');
  expect(viewers()).toEqual(['Cleo']);
  // A filter that nothing fits any more can still be read.
  const { recentGifts } = useConsole.getState();
  act(() => useConsole.setState({ recentGifts: [] }));
  const chosen = screen.getAllByRole<HTMLSelectElement>('combobox').map(({ value }) => value);
  expect(chosen).toEqual(['玫瑰', 'host:leo']);
  // Another room has other gifts and hosts.
  act(() => useConsole.setState({ room: 'another', recentGifts }));
  expect(viewers()).toEqual(['Cleo', 'Ann', 'Bob', 'Ann']);
});

test('the next live begins with all its gifts in sight', async () => {
  const { room, give } = await showBattle();
  choose('Gift', '玫瑰');
  choose('Filter by receiving host', 'host:mia');
  await room.change({ connection: { roomId: '7301' } });
  await give('Cleo', LOLLIPOP, 1, 'B');
  expect(viewers()).toContain('Cleo');
});

test.each<[string, Partial<RecentGift>, string | null]>([
  ['for nobody', { arenaScoreUnassigned: true }, 'No host selected, so this gift didn’t add to the score'],
  ['outside the round', { outsideRound: true }, 'Outside the round, not scored'],
  [
    'by an older record',
    { attributedTo: '落水(未指定主播)' },
    'No host selected, so this gift didn’t add to the score',
  ],
  [
    'moved without its score',
    { attributedTo: 'Leo', reassignedWithoutScore: true },
    'Moved to Leo (score unchanged)',
  ],
  ['of an earlier round', { ts: 1, attributedTo: 'Leo' }, 'Before this roundCurrently counts for Leo'],
  ['without a word about it', {}, null],
])('a gift %s', async (_name, gift, expected) => {
  await showPanel(<GiftLedger />);
  const row = { id: 1, ts: 2_000_000_000_000, diamonds: 1, giftName: 'Rose', nickname: 'Ann', ...gift };
  useConsole.setState({ recentGifts: [row], roundStartTs: 1000 });
  await screen.findByText('Ann');
  expect(rowOf('Ann').querySelector('p')?.textContent ?? null).toBe(expected);
});

test('of ten thousand gifts only those in sight are drawn', async () => {
  await showPanel(<GiftLedger />);
  const gift = (id: number) => ({ id, ts: id, diamonds: 1, giftName: 'Rose', nickname: `Fan ${id}` });
  const recentGifts = Array.from({ length: 10_000 }, (_, index) => gift(10_000 - index));
  useConsole.setState({ recentGifts });
  expect(await screen.findByText('Fan 10000')).toBeDefined();
  expect(screen.getAllByText(/^Fan /).length).toBeLessThan(50);
});
