import type { CommandPayload, MonopolyState } from '@kelvo/protocol';
import { screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { press } from '../../../testing/hands';
import { showPanel } from '../../../testing/panelRoom';
import { toastTexts } from '../../../testing/playedRoom';
import { MonopolyControl } from '../MonopolyControl';

const HOSTS: CommandPayload[] = ['Ann', 'Bob'].map((nickname) => ({
  cmd: 'hostLibrary.upsert',
  handle: nickname.toLowerCase(),
  nickname,
}));
const QUICK: CommandPayload = {
  cmd: 'monopoly.config',
  moveStepMs: 40,
  wheelSpinMs: 800,
  fundingDurationMs: 5000,
};

const live = (...setup: CommandPayload[]) =>
  showPanel(<MonopolyControl />, { game: 'monopoly_board', setup: [...HOSTS, QUICK, ...setup] });

const SEATED: CommandPayload[] = [
  { cmd: 'monopoly.setSeats', sides: ['A', 'B'], names: { A: 'Ann', B: 'Bob' } },
  { cmd: 'monopoly.start' },
];

const buttons = () =>
  screen
    .queryAllByRole<HTMLButtonElement>('button')
    .filter(({ disabled }) => !disabled)
    .map(({ textContent, dataset }) => [textContent, dataset.tone] as const);
const prominent = () => buttons().flatMap(([text, tone]) => (tone === 'primary' && text ? [text] : []));

test('the whole game is played by pressing the button that stands out', async () => {
  const room = await live();
  room.delayMs = 300;
  const game = () => room.state.monopoly!;
  const seen = new Set<string>();
  for (let step = 0; step < 150; step += 1) {
    const [next, ...others] = prominent();
    expect(others).toEqual([]);
    if (next) {
      seen.add(next);
      press(next);
      // An impatient hand.
      press(next);
    }
    const { funding, turnIndex = 0 } = game();
    if (funding?.started && turnIndex % 3 > 0)
      await room.experience({
        kind: 'gift',
        viewer: { id: 'v', handle: 'v', nickname: 'Vi' },
        giftId: '1019',
        count: 1,
      });
    await room.pass(1000);
  }
  expect([...seen]).toEqual(
    expect.arrayContaining([
      'Start',
      'Roll dice',
      'Start funding',
      'Pay ransom',
      'Start the wheel',
      'Next player',
      'Done',
    ]),
  );
  expect(game().turnIndex).toBeGreaterThan(10);
  press('End this round');
  press('End round? Tap again');
  await room.settle();
  expect([game().phase, screen.queryByText('Fun stats'), prominent()]).toEqual([
    'finished',
    expect.anything(),
    ['Start again'],
  ]);
});

const texts = (selector: string) =>
  [...document.querySelectorAll(selector)].map(({ textContent }) => textContent);

const window = { side: 'A', tileIndex: 2, raisedDiamonds: 0, targetDiamonds: 500, started: false } as const;
const wheel = (resultIndex: number | null, settled = false) => ({
  sectors: [{ id: 'factory-squat', label: '' }],
  resultIndex,
  settled,
});

test.each<[string, Partial<MonopolyState>, (readonly [string, string])[], string]>([
  [
    'the seat chooses how to pay',
    { phase: 'funding', funding: { ...window, propertyChoice: true, acquisitionDiamonds: 3000 } },
    [
      ['Pay ransom', 'primary'],
      ['Acquire property · 3,000 ♦', 'default'],
    ],
    'Choose ransom or acquisition before starting funding.',
  ],
  [
    'money comes by itself',
    { phase: 'funding', funding: { ...window, autoStartAt: 1 } },
    [],
    'Auto-starts in 0s',
  ],
  [
    'the last gifts are still counted',
    { phase: 'funding', funding: { ...window, started: true, endsAt: 1, settlesAt: 1 } },
    [],
    'Funding (dice on hold) (Wrapping up 1s)',
  ],
  [
    'an extra roll comes before the next player',
    {
      phase: 'awaitingAdvance',
      lastChance: { side: 'A', event: 'extraRoll' },
      seats: [
        {
          side: 'A',
          name: 'Ann',
          color: 'red',
          position: 2,
          laps: 0,
          inJail: true,
          jailRoundsRemaining: 1,
          extraRolls: 1,
        },
      ],
    },
    [
      ['Roll again', 'primary'],
      ['Next player', 'ghost'],
    ],
    'A chance card gave this seat one extra roll. Hitting “Next player” gives it up.',
  ],
  [
    'a penalty may be settled without the wheel',
    { phase: 'penalty', wheel: wheel(null) },
    [
      ['Start the wheel', 'primary'],
      ['Done', 'ghost'],
    ],
    'Press “Start the wheel” to decide the penalty.',
  ],
  [
    'the wheel has decided',
    { phase: 'penalty', wheel: wheel(0, true) },
    [['Done', 'primary']],
    'Landed on: 15 squats',
  ],
  ['a paused game offers no step', { phase: 'awaitingRoll', paused: true }, [], 'Paused'],
])('%s', async (_name, monopoly, steps, text) => {
  const room = await live(...SEATED);
  await room.change({ monopoly });
  const round = ['Pause', 'Resume', 'End this round', 'Reset', '?'];
  expect(buttons().filter(([name]) => name && !round.includes(name))).toEqual(steps);
  expect(texts('p, span').some((shown) => shown === text) || screen.queryAllByText(text).length > 0).toBe(
    true,
  );
});

test('a pause stops the money, and a refused end is no success', async () => {
  const room = await live(...SEATED);
  await room.change({
    monopoly: { phase: 'funding', funding: { ...window, started: true, endsAt: Date.now() + 42_000 } },
  });
  expect(screen.getByText('0 / 500 coins raised · 00:42 left')).toBeDefined();
  press('Pause');
  await room.pass(10_000);
  expect(screen.getByText('0 / 500 coins raised · Paused (frozen at 00:42)')).toBeDefined();
  room.drop();
  await room.reconnect();
  room.refuseOnce('monopoly.finish', 'server is busy');
  press('End this round');
  press('End round? Tap again');
  await room.settle();
  expect(toastTexts()).not.toContain('End game');
  await room.pass(500);
  press('End this round');
  press('End round? Tap again');
  await room.settle();
  expect(toastTexts()).toContain('End game');
});

test('hosts who came after the last game sit down before the next one', async () => {
  const room = await live(
    ...SEATED,
    { cmd: 'monopoly.finish' },
    { cmd: 'hostLibrary.upsert', handle: 'cid' },
  );
  await room.pass(2000);
  room.refuseOnce('monopoly.setSeats', 'server is busy');
  press('Start again');
  await room.pass(500);
  expect(room.state.monopoly?.phase).toBe('finished');
  press('Start again');
  await room.pass(1000);
  expect([room.state.monopoly?.phase, room.state.monopoly?.seats.length]).toEqual(['awaitingRoll', 3]);
});

test('one host alone does not play', async () => {
  await showPanel(<MonopolyControl />, { game: 'monopoly_board', setup: HOSTS.slice(0, 1) });
  expect([prominent(), screen.queryByText('At least two players are needed')]).toEqual([
    [],
    expect.anything(),
  ]);
});

test('who rolls a moment after another console hears nothing of it', async () => {
  const room = await live(...SEATED);
  press('Roll dice');
  room.server.live.carryOut({ cmd: 'monopoly.roll' });
  await room.settle();
  expect([room.sent.length, toastTexts()]).toEqual([1, []]);
});
