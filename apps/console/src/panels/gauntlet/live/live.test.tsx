/*
 * Plays gauntlet rounds through the panel against a simulated room, and checks both what is on
 * screen and what the room holds. Each test starts from the same line-up of three, then lets time
 * pass and gifts arrive. Waiting matters: commands take a while to reach the room, and its answer
 * to reach the panel.
 */
import type { CommandPayload } from '@kelvo/protocol';
import { fireEvent, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { press } from '../../../testing/hands';
import { showPanel } from '../../../testing/panelRoom';
import { GauntletControl } from '../GauntletControl';

/**
 * The name serves as the id as well. Gifts are numbered in order, so Zoe gets 1001, Yan 1002 and
 * Xia 1003, and a gift scores for whoever has its number.
 */
const lineup = (...names: string[]): CommandPayload => ({
  cmd: 'gauntlet.setQueue',
  members: names.map((name, index) => ({ memberId: name, name, giftId: `${1001 + index}` })),
});
/**
 * The line-up goes first, so that further setup such as a start finds fighters: Zoe defends, Yan
 * challenges, Xia waits.
 */
const live = (...setup: CommandPayload[]) =>
  showPanel(<GauntletControl />, { game: 'arena_gauntlet', setup: [lineup('Zoe', 'Yan', 'Xia'), ...setup] });

/**
 * Leaves out disabled buttons, so a label missing here is either not shown or can't be pressed.
 */
const buttons = () =>
  screen
    .queryAllByRole<HTMLButtonElement>('button')
    .filter(({ disabled }) => !disabled)
    .map(({ textContent }) => textContent);
const gift = (giftId: string, count = 1) => ({
  kind: 'gift' as const,
  viewer: { id: 'v', handle: 'v', nickname: 'Vi' },
  giftId,
  count,
});
const SKIP = 'This challenger goes to the back of the queue and the next one starts from 0. Skip?';
const END = 'Settle this round now by the current scores?';

test('a round is started once, its challenger skipped, and its winner stays', async () => {
  const room = await live({ cmd: 'gauntlet.configure', durationMs: 90_000 });
  press('Start (1 min 30 sec)');
  press('Start (1 min 30 sec)');
  await room.pass(800);
  // Two presses in a row must start one round only.
  expect(room.sent).toEqual([{ cmd: 'gauntlet.start', durationMs: 90_000 }]);
  expect([screen.getByRole('timer').textContent, buttons().includes('End this round')]).toEqual([
    '01:30',
    true,
  ]);
  await room.experience(gift('1002', 5));
  expect(screen.getAllByRole('group', { name: 'Yan' })[0]?.textContent).toContain('Leading');
  press('Skip Challenger');
  // Another console is faster.
  room.server.live.carryOut({ cmd: 'gauntlet.skipChallenger' });
  // The other console's skip has made Xia the challenger. The open question was about Yan, so it
  // has to be gone.
  await room.pass(1200);
  expect(buttons()).not.toContain(SKIP);
  // Two more skips: Xia goes back and Yan returns, then Yan goes back and Xia returns. Gift 1003
  // therefore scores for the challenger, who wins.
  press('Skip Challenger');
  press(SKIP);
  await room.pass(1200);
  press('Skip Challenger');
  press(SKIP);
  await room.pass(1200);
  await room.experience(gift('1003', 2));
  // Also after a break of the line.
  room.drop();
  await room.reconnect();
  press('End this round');
  press(END);
  await room.pass(2500);
  expect(screen.getByText('Last Round: Challenger Wins')).toBeDefined();
  // The winner takes the defender's seat with a streak of 1, and Yan, at the head of the queue,
  // moves up.
  expect(room.state.gauntlet).toMatchObject({
    defender: { name: 'Xia', winStreak: 1 },
    challenger: { name: 'Yan' },
  });
  press('Reset');
  press('Reset Gauntlet PK? Queue, scores, and win streaks will be cleared. Proceed?');
  await room.settle();
  expect([room.state.gauntlet?.phase, screen.queryByText('Every on-stage seat needs a host')]).toEqual([
    'idle',
    expect.anything(),
  ]);
});

test('a defender who has lost a long streak can be bought back', async () => {
  // With a threshold of 0 even Zoe, who has no wins yet, gets the offer after losing.
  const revive = { enabled: true, streakThreshold: 0, targetDiamonds: 20 };
  const room = await live({ cmd: 'gauntlet.configure', revive }, { cmd: 'gauntlet.start', durationMs: 1000 });
  await room.experience(gift('1002'));
  await room.pass(12_000);
  expect([screen.queryByText(/^Zoe lost this round/), buttons().includes('End this round')]).toEqual([
    expect.anything(),
    false,
  ]);
  const target = screen.getByRole<HTMLInputElement>('spinbutton', { name: 'Revive target diamonds' });
  expect(target.value).toBe('20');
  // A target of 0 must not be sent, so the button is disabled until a number above 0 is typed.
  fireEvent.change(target, { target: { value: '0' } });
  expect(buttons()).not.toContain('Revive');
  fireEvent.change(target, { target: { value: '1500' } });
  press('Revive');
  await room.pass(400);
  // Gift 1004 belongs to none of the three, yet counts for the revive: 100 of them make 500, and
  // 200 more reach exactly 1,500.
  await room.experience(gift('1004', 100));
  expect(screen.getByText('Revive progress 500 / 1,500')).toBeDefined();
  await room.experience(gift('1004', 200));
  expect(screen.getByText('Last Round: Defender Wins (revived)')).toBeDefined();
});

test('a missing sticker keeps the round from starting; the multiplier shows above 1', async () => {
  const room = await live();
  // Wei waits without a gift, and that alone blocks the start.
  await room.change({ gauntlet: { bonusMultiplier: 1.2, queue: [{ memberId: 'w', name: 'Wei' }] } });
  expect(buttons().some((text) => text?.startsWith('Start'))).toBe(false);
  expect(screen.getByText('Every member needs a representative gift')).toBeDefined();
  expect(screen.getByText('Multiplier x1.2')).toBeDefined();
  await room.change({ gauntlet: { bonusMultiplier: 1 } });
  expect(screen.queryByText(/Multiplier/)).toBeNull();
});
