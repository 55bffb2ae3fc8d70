/*
 * Tests the parsing of points, the correction dialog and the records table against a simulated
 * room. showPanel draws a panel with a prepared room; the tests then press buttons, let time pass
 * and compare the sent commands, the room state and what is on screen. The small helpers at the
 * top find elements by their visible English texts, so changed wording breaks them.
 */
import type { PkRecord } from '@kelvo/protocol';
import { fireEvent, screen, within } from '@testing-library/react';
import { expect, test } from 'vitest';
import { showPanel } from '../../../testing/panelRoom';
import { toastTexts } from '../../../testing/playedRoom';
import { pointsOf } from './correction';
import { PkRecordsLiveControls } from './PkRecordsLiveControls';
import { PkScoreCorrectionControls } from './PkScoreCorrectionControls';

/**
 * Only seat A gets a host; B stays without one.
 */
const HOSTS = [
  { cmd: 'hostLibrary.upsert', id: 'h1', handle: 'mia', nickname: 'Mia' },
  { cmd: 'hostProfile.setHandle', slot: 'A', handle: 'mia' },
];
const ROUND = [...HOSTS, { cmd: 'pk.start', durationMs: 60_000 }];

const button = (name: string) => screen.getByRole<HTMLButtonElement>('button', { name });
const press = (name: string) => fireEvent.click(button(name));
const enter = (points: string) =>
  fireEvent.change(screen.getByLabelText('Points'), { target: { value: points } });
/**
 * Uses queryByRole because a closed dialog has to give null, where getByRole would throw.
 */
const dialog = () => screen.queryByRole('dialog');

async function openCorrection(setup = ROUND, title = 'Adjust scores') {
  const room = await showPanel(<PkScoreCorrectionControls />, { setup });
  // Set after the setup, and below the dialog's least pending time of 400 ms, so passing 400 ms
  // covers both.
  room.delayMs = 300;
  press(title);
  return room;
}

const pointsOfSides = ({ state }: Awaited<ReturnType<typeof showPanel>>) =>
  state.pk.scores.map(({ score }) => score);

// Spaces around the digits and leading zeros are accepted. The fourth row is one above the largest
// safe integer, where exact counting ends; zero, signs, fractions and letters give undefined.
test.each([
  ['7', 7],
  [' 007 ', 7],
  ['9007199254740991', Number.MAX_SAFE_INTEGER],
  ['9007199254740992', undefined],
  ['0', undefined],
  ['12a', undefined],
  ['1.5', undefined],
  ['-3', undefined],
  ['', undefined],
])('"%s" stands for %s points', (typed, points) => {
  expect(pointsOf(typed)).toBe(points);
});

test('a double press corrects once, and is told once the room has confirmed it', async () => {
  const room = await openCorrection();
  fireEvent.click(screen.getByRole('radio', { name: /^B · / }));
  // B is chosen but nothing is typed yet, so both directions are off.
  expect([button('Add points').disabled, button('Subtract points').disabled]).toEqual([true, true]);
  enter('50');
  // With 50 typed only adding is possible, since B still stands at 0.
  expect([button('Add points').disabled, button('Subtract points').disabled]).toEqual([false, true]);
  // Held in a variable because the button's text changes while sending, and a second lookup by
  // name could miss it.
  const add = button('Add points');
  fireEvent.click(add);
  fireEvent.click(add);
  press('Close');
  // The press on Close came while the correction was pending, so the dialog is still there, and
  // nothing is reported yet.
  expect([dialog() !== null, toastTexts()]).toEqual([true, []]);
  await room.pass(400);
  const { roundNo, roundToken } = room.state.pk;
  expect(room.sent).toEqual([
    { cmd: 'pk.correctScore', side: 'B', delta: 50, roundNo, roundToken, target: 'live' },
  ]);
  expect([dialog(), toastTexts(), pointsOfSides(room)]).toEqual([null, ['Score updated'], [0, 50]]);
});

test.each([
  ['refused', 'server is busy', 400],
  ['never answered', undefined, 5000],
  ['cut off', undefined, 400],
])('a correction that is %s is never shown as done', async (outcome, error, waitMs) => {
  const room = await openCorrection();
  enter('5');
  if (error) room.refuse('pk.correctScore', error);
  else room.ignore('pk.correctScore');
  press('Add points');
  // The connection is dropped only after the press, as the button would be disabled without one.
  if (outcome === 'cut off') room.drop();
  await room.pass(waitMs);
  expect(screen.getByRole('alert').textContent).toMatch(/^Could not confirm the change/);
  expect(toastTexts()).not.toContain('Score updated');
  // After a failure the form can be used again, except while the connection is gone.
  expect(button('Add points').disabled).toBe(outcome === 'cut off');
});

test('after the round its result is corrected, and with it the winner', async () => {
  const room = await openCorrection();
  enter('30');
  press('Add points');
  await room.pass(400);
  room.server.live.carryOut({ cmd: 'pk.end' });
  await room.pass(2000);
  expect([room.state.pk.winner, room.state.pk.records?.map(({ wins }) => wins)]).toEqual(['A', [1, 0]]);
  press('Correct last round');
  expect(screen.getByRole('radio', { checked: true }).textContent).toMatch(/^A · /);
  // A has 30 points, so taking away 40 leaves 0 and not -10. Both sides are then level, which is
  // why the winner becomes null.
  enter('40');
  press('Subtract points');
  await room.pass(400);
  expect(room.sent.at(-1)).toMatchObject({ side: 'A', delta: -40, target: 'result' });
  expect([room.state.pk.winner, room.state.pk.result?.scores[0]?.score]).toEqual([null, 0]);
});

test('without a round there is nothing to correct; another lineup or round ends the correction', async () => {
  // The setup has hosts but no started round, so the button is disabled and its title says why.
  const idle = await showPanel(<PkScoreCorrectionControls />, { setup: HOSTS });
  const { disabled, title } = button('Adjust scores');
  expect([disabled, title]).toEqual([true, 'Start a PK round to adjust scores.']);
  idle.server.live.carryOut({ cmd: 'pk.start', durationMs: 60_000 });
  await idle.settle();
  press('Adjust scores');
  enter('5');
  // Another handle on seat A changes the ticket's identity although the round is the same, and
  // that alone expires the dialog.
  idle.server.live.carryOut({ cmd: 'hostProfile.setHandle', slot: 'A', handle: 'leo' });
  await idle.settle();
  expect(screen.getByRole('alert').textContent).toMatch(/^The round or lineup changed/);
  const shown = within(dialog()!).getAllByRole('button');
  // The form with its two direction buttons is gone; only the ways out are left.
  expect(shown.map(({ textContent }) => textContent)).toEqual(['✕', 'Cancel']);
  press('Cancel');
  expect(dialog()).toBeNull();
});

const record = (side: PkRecord['side'], label: string): PkRecord => ({
  side,
  label,
  memberId: `m${side}`,
  wins: 2,
  streak: 1,
});

test('the records of those on stage stand in seat order; each number is corrected alone', async () => {
  // B comes before A on purpose: the rows follow the order of the scores, not the alphabet.
  const sides = (['B', 'A'] as const).map((side) => ({ side, score: 0 }));
  // C is not on stage and gets no row. Of the two records for B the later one counts, and its
  // empty label shows as the side's letter.
  const records = [record('A', 'Mia'), record('C', 'Ann'), record('B', 'nobody'), record('B', '')];
  const room = await showPanel(<PkRecordsLiveControls />, { patch: { pk: { scores: sides } } });
  await room.change({ pk: { records } });
  press("This show's records");
  // The first row is the table's header.
  const rows = screen.getAllByRole('row').slice(1);
  expect(rows.map(({ textContent }) => textContent)).toEqual(['B · B', 'A · Mia']);
  const [wins, streak] = within(rows[1]!).getAllByRole('spinbutton');
  for (const [field, value] of [
    [wins!, '1000'],
    [streak!, '-4'],
    [streak!, ''],
  ] as const) {
    fireEvent.change(field, { target: { value } });
    fireEvent.blur(field);
  }
  press('Reset all');
  press('Click again to reset');
  await room.settle();
  // 1000 is cut to the maximum of 999 and -4 raised to 0, while the emptied field sends nothing.
  // The reset goes out once, after its second press.
  expect(room.sent).toEqual([
    { cmd: 'pk.setRecord', memberId: 'mA', wins: 999 },
    { cmd: 'pk.setRecord', memberId: 'mA', streak: 0 },
    { cmd: 'pk.resetRecords' },
  ]);
});
