import type { GiftDrawKind, RoomState } from '@kelvo/protocol';
import { fireEvent, screen, within } from '@testing-library/react';
import { expect, test } from 'vitest';
import { GIFT_DRAW_DRAFT_EVENT, type GiftDrawDraft, onStageEvent } from '../../commands/stageEvents';
import { getToasts } from '../../store/toasts';
import { enter } from '../../testing/hands';
import { showPanel } from '../../testing/panelRoom';
import { SlotMachineControl } from './SlotMachineControl';

const prize = (id: string, label: string, weight: number, symbol: number) => ({ id, label, weight, symbol });
const THREE = [prize('p1', 'Sing', 1, 7), prize('p2', 'Wave', 5, 4), prize('p3', 'Dance', 14, 1)];

async function setUp(kind: GiftDrawKind, setup: readonly { cmd: string; [field: string]: unknown }[] = []) {
  const prizes = { cmd: `${kind}.setPrizes`, prizes: THREE, missWeight: 80 };
  const room = await showPanel(<SlotMachineControl tool={kind} mode="config" />, {
    setup: kind === 'bingo' ? setup : [prizes, ...setup],
  });
  return { room, record: () => room.state[kind] as NonNullable<RoomState['fishing']> };
}

const names = () => screen.getAllByRole<HTMLInputElement>('textbox', { name: 'Prize text' });
const weights = () => screen.getAllByRole<HTMLInputElement>('spinbutton', { name: 'Weight' });
const shares = () =>
  screen.getAllByText(/^(\d+\.\d%|—)$/, { selector: 'b' }).map(({ textContent }) => textContent);
const type = (field: HTMLElement, value: string) => fireEvent.change(field, { target: { value } });

test('prizes are typed one after another, with their chances at once, and saved in one go', async () => {
  const { room, record } = await setUp('slotMachine');
  const told: GiftDrawDraft[] = [];
  const stop = onStageEvent(GIFT_DRAW_DRAFT_EVENT, (draft) => void told.push(draft));
  expect(shares()).toEqual(['1.0%', '5.0%', '14.0%', '80.0%']);
  await room.user.click(weights()[0]!);
  await room.user.keyboard('{Control>}a{/Control}21{Enter}{Control>}a{/Control}0');
  expect(shares()).toEqual(['18.3%', '0.0%', '12.2%', '69.6%']);
  await room.user.click(screen.getByRole('button', { name: 'Add Prize' }));
  expect(document.activeElement).toBe(names()[3]);
  await room.pass(700);
  expect(room.sent).toEqual([]);
  screen.getByText(/^Some prizes have no name yet/);
  await room.user.keyboard('Hug');
  expect(told.at(-1)?.draft?.prizes.at(-1)).toMatchObject({ label: 'Hug', symbol: 0, weight: 1 });
  await room.pass(600);
  await room.settle();
  expect(room.sent.map(({ cmd }) => cmd)).toEqual(['slotMachine.setPrizes']);
  expect(record().prizes.map(({ label, weight }) => [label, weight])).toEqual([
    ['Sing', 21],
    ['Wave', 0],
    ['Dance', 14],
    ['Hug', 1],
  ]);
  expect(told.at(-1)?.draft).toBeNull();
  stop();
});

test('while a prize is still without a name, others change the list, and both keep their work', async () => {
  const { room, record } = await setUp('slotMachine');
  await room.user.click(screen.getByRole('button', { name: 'Add Prize' }));
  const [sing, ...others] = THREE;
  const changed = [{ ...sing, label: 'Hum', weight: 9 }, ...others, prize('p9', 'Joke', 2, 0)];
  room.server.live.carryOut({ cmd: 'slotMachine.setPrizes', prizes: changed, missWeight: 50 });
  await room.settle();
  type(names().find(({ value }) => value === '')!, 'Hug');
  await room.pass(700);
  await room.settle();
  expect(record()).toMatchObject({ missWeight: 50 });
  expect(record().prizes.map(({ label, weight, symbol }) => [label, weight, symbol])).toEqual([
    ['Hum', 9, 7],
    ['Wave', 5, 4],
    ['Dance', 14, 1],
    ['Hug', 1, 2],
    ['Joke', 2, 0],
  ]);
});

test('prizes are replaced faster than they are saved, and the new ones take over the pictures', async () => {
  const { room, record } = await setUp('slotMachine', [
    {
      cmd: 'slotMachine.setPrizes',
      prizes: THREE.map((each, symbol) => ({ ...each, symbol })),
      missWeight: 80,
    },
  ]);
  for (const name of ['Hug', 'Joke']) {
    await room.user.click(screen.getAllByRole('button', { name: 'Remove' })[0]!);
    await room.user.click(screen.getByRole('button', { name: 'Add Prize' }));
    await room.user.keyboard(name);
  }
  await room.pass(700);
  await room.settle();
  expect(record().prizes.map(({ label, symbol }) => [label, symbol])).toEqual([
    ['Dance', 2],
    ['Hug', 0],
    ['Joke', 1],
  ]);
});

test('what would keep a machine still is said beside the prizes, and is not saved', async () => {
  const { room } = await setUp('gacha', [{ cmd: 'gacha.setPrizes', prizes: [THREE[0]], missWeight: 0 }]);
  await room.user.click(screen.getByRole('button', { name: 'Remove' }));
  await room.pass(1000);
  screen.getByText(/^All weights are 0/);
  expect(room.sent).toEqual([]);
  // The hidden prize alone is enough.
  await room.user.click(screen.getByRole('checkbox', { name: /^Hidden capsule/ }));
  await room.pass(1000);
  expect(screen.queryByText(/^All weights are 0/)).toBeNull();
  expect(room.sent.map(({ cmd }) => cmd)).toEqual(['gacha.setHiddenPrize', 'gacha.setPrizes']);
});

test('a smaller pinball board drops the prizes that it has no hole for', async () => {
  const seven = Array.from({ length: 7 }, (_, index) => prize(`p${index}`, '', 1, index));
  const { room } = await setUp('pinball', [{ cmd: 'pinball.setPrizes', prizes: seven, missWeight: 0 }]);
  fireEvent.click(screen.getByTitle('Corner Shop'));
  type(screen.getByRole('textbox', { name: 'Prize hole 1' }), 'Sing');
  await room.settle();
  expect(screen.queryByRole('textbox', { name: 'Prize hole 6' })).toBeNull();
  screen.getByText('This board has 5 prize slots, so up to 5 prizes.');
  await room.pass(600);
  await room.settle();
  expect(room.state.pinball?.prizes.map(({ label }) => label)).toEqual(['Sing', '', '', '', '']);
});

test('quick edits of hidden prize, misses and gifts are not undone by an echo that comes late', async () => {
  const { room, record } = await setUp('fishing');
  room.server.answersFirst = true;
  room.delayMs = 1000;
  fireEvent.click(screen.getByRole('checkbox', { name: /^Hidden fish/ }));
  await room.pass(100);
  enter(weights()[3]!, '5');
  fireEvent.click(screen.getByRole('checkbox', { name: 'Old boot' }));
  await room.pass(100);
  enter(screen.getByRole('textbox', { name: 'Weeds' }), 'Only weeds');
  enter(screen.getByRole('textbox', { name: 'Empty can' }), '  ');
  await room.settle();
  const { hiddenFish, misses } = record();
  expect(hiddenFish).toEqual({ enabled: true, label: '', weight: 5 });
  expect(shares()).toEqual(['1.0%', '4.8%', '13.3%', '4.8%', '76.2%']);
  expect(misses).toHaveLength(17);
  expect(misses.filter(({ enabled, text }) => !enabled || text === 'Only weeds')).toEqual([
    { kind: 'boot', enabled: false, text: expect.any(String) },
    { kind: 'weed', enabled: true, text: 'Only weeds' },
  ]);
});

test('a gift picked for a tier and a name typed right after both stay, and the gift goes first', async () => {
  const { room, record } = await setUp('fishing', [
    { cmd: 'fishing.setTriggerMode', mode: 'gift' },
    { cmd: 'fishing.setTriggerGifts', gifts: [{ id: '1001', name: 'Rose' }] },
  ]);
  room.delayMs = 1500;
  fireEvent.click(screen.getByRole('button', { name: 'Add tier' }));
  fireEvent.click(screen.getAllByRole('button', { name: 'Pick gifts' })[1]!);
  const dialog = within(screen.getByRole('dialog'));
  fireEvent.click(dialog.getByRole('button', { name: /棒棒糖/ }));
  fireEvent.click(dialog.getAllByRole('button', { name: 'Confirm' }).at(-1)!);
  await room.pass(700);
  type(screen.getAllByRole('textbox', { name: 'Name' })[1]!, 'Gold');
  await room.pass(700);
  type(screen.getAllByRole('textbox', { name: 'Name' })[0]!, 'Basic');
  await room.pass(600);
  await room.settle();
  expect(room.sent.map(({ cmd }) => cmd.split('.')[1])).toEqual([
    ...['setTriggerGifts', 'setTiers', 'setTiers', 'setTiers'],
  ]);
  expect(record().triggerGifts.map(({ id }) => id)).toEqual(['1001', '1004']);
  expect(record().tiers.map(({ name, giftIds }) => [name, giftIds])).toEqual([
    ['Basic', []],
    ['Gold', ['1004']],
  ]);
});

test('a pause while typing changes nothing in the field, though the room keeps it tidied', async () => {
  const { room, record } = await setUp('fishing');
  fireEvent.click(screen.getByRole('button', { name: 'Add tier' }));
  type(screen.getAllByRole('textbox', { name: 'Name' })[1]!, 'Gold ');
  type(screen.getByRole('spinbutton', { name: 'Win chance' }), '1.0');
  await room.pass(600);
  await room.settle();
  expect(record().tiers[1]).toMatchObject({ name: 'Gold', multiplier: 1 });
  await room.pass(4000);
  expect(screen.getByDisplayValue('Gold ', { normalizer: (text) => text })).toBeTruthy();
  expect(screen.getByRole('spinbutton', { name: 'Win chance' })).toHaveProperty('value', '1.0');
});

test('names on the claw machine stay short, and a long one from elsewhere must be shortened first', async () => {
  const long = { enabled: true, label: '一二三四五六七八九十', weight: 1 };
  const { room, record } = await setUp('clawMachine', [
    { cmd: 'clawMachine.setHiddenPrize', hiddenPrize: long },
  ]);
  type(names()[0]!, 'Abcdefghij');
  expect(names()[0]!.value).toBe('Abcdefgh');
  const hidden = screen.getByRole('checkbox', { name: /^Hidden toy/ });
  expect(hidden).toHaveProperty('disabled', true);
  const label = screen.getByRole('textbox', { name: 'Hidden toy' });
  enter(label, '一二三四五六七八九');
  expect(hidden).toHaveProperty('disabled', true);
  room.refuseOnce('clawMachine.setHiddenPrize', 'server is busy');
  enter(label, '一二三');
  await room.settle();
  expect(label.getAttribute('aria-invalid')).toBe('true');
  fireEvent.blur(label);
  await room.settle();
  expect(room.state.clawMachine?.hiddenPrize.label).toBe('一二三');
  expect(record().prizes).toHaveLength(3);
});

test('times are taken in half seconds, and a range of numbers only grows while a round is on', async () => {
  const { room } = await setUp('bingo', [{ cmd: 'bingo.shotTest', nickname: 'Ann' }]);
  await room.pass(6000);
  expect(room.state.bingo?.drawn).toHaveLength(1);
  fireEvent.click(screen.getByRole('button', { name: /Advanced settings/ }));
  const shot = screen.getByRole('spinbutton', { name: 'Shot animation length' });
  enter(shot, '9');
  screen.getByText('Changed to 8 s (1–8 s, in 0.5 s steps)');
  await room.settle();
  room.refuseOnce('bingo.setTiming', 'server is busy');
  enter(shot, '7.3');
  await room.settle();
  expect([shot, screen.queryByText(/^Changed to/)]).toEqual([
    expect.objectContaining({ value: '7.3' }),
    null,
  ]);
  type(shot, '');
  fireEvent.blur(shot);
  const start = screen.getByRole('spinbutton', { name: 'Start' });
  const apply = () => fireEvent.keyDown(start, { key: 'Enter' });
  type(start, '1.5');
  apply();
  expect(screen.getByRole('alert').textContent).toMatch(/^Use whole numbers/);
  type(start, '10');
  apply();
  expect(screen.getByRole('alert').textContent).toMatch(/can only go up/);
  fireEvent.click(screen.getByRole('button', { name: '1–90 UK' }));
  await room.settle();
  expect(room.state.bingo).toMatchObject({ cruiseMs: 8000, minNumber: 1, maxNumber: 90 });
  expect(room.sent).toHaveLength(3);
  expect(screen.queryByRole('alert')).toBeNull();
});

test('a refused range is told beside it, or in a notice to who has left', async () => {
  const { room } = await setUp('bingo');
  room.refuse('bingo.setMaxNumber', 'server is busy');
  const choose = () => fireEvent.click(screen.getByRole('button', { name: '1–90 UK' }));
  choose();
  await room.settle();
  expect([screen.getByRole('alert').textContent, getToasts()]).toEqual(['server is busy', []]);
  choose();
  room.show(null);
  await room.settle();
  expect(getToasts().map(({ message }) => message)).toEqual(['server is busy']);
});

test('a ball that falls at the same moment explains why the range stays', async () => {
  const { room } = await setUp('bingo');
  room.server.tellAtOnce();
  type(screen.getByRole('spinbutton', { name: 'End' }), '60');
  room.server.live.apply({ patch: { bingo: { drawn: [70] } } });
  fireEvent.click(screen.getByRole('button', { name: 'Apply range' }));
  await room.settle();
  expect(screen.getByRole('alert').textContent).toMatch(/can only go up/);
});

test('a range that got lost with the line counts once that is back', async () => {
  const { room } = await setUp('bingo');
  const end = screen.getByRole<HTMLInputElement>('spinbutton', { name: 'End' });
  type(end, '60');
  fireEvent.click(screen.getByRole('button', { name: 'Apply range' }));
  await room.pass(50);
  room.drop();
  await room.pass(500);
  expect(end.value).toBe('60');
  await room.reconnect();
  expect([room.state.bingo?.maxNumber, screen.queryByRole('alert')]).toEqual([60, null]);
});

test('a new round is there once a ball is on its way, and asks before it clears the numbers', async () => {
  const { room } = await setUp('bingo');
  room.show(<SlotMachineControl tool="bingo" mode="live" />);
  const newRound = () => screen.getByRole('button', { name: 'New round' });
  expect(newRound()).toHaveProperty('disabled', true);
  room.server.live.carryOut({ cmd: 'bingo.shotTest', nickname: 'Ann' });
  await room.settle();
  expect(newRound()).toHaveProperty('disabled', false);
  await room.pass(6000);
  screen.getByText('Round 1 · 1 drawn · 0 queued');
  await room.user.click(newRound());
  expect(room.sent).toEqual([]);
  await room.user.click(screen.getByRole('button', { name: /^Start over/ }));
  await room.settle();
  screen.getByText('Round 2 · 0 drawn · 0 queued');
});

test('the history names what was won by what is shown for it now', async () => {
  const { room } = await setUp('fishing', [
    { cmd: 'fishing.setSkin', skin: 'shrimp_pond' },
    { cmd: 'fishing.setPrizes', prizes: [prize('p1', '', 1, 7)], missWeight: 0 },
  ]);
  room.show(<SlotMachineControl tool="fishing" mode="live" />);
  const play = { at: 1_700_000_000_000, nickname: 'Ann', diamonds: 20 };
  await room.change({
    fishing: {
      history: [
        { ...play, prizeId: 'p1', giftName: 'Rose', count: 3 },
        { ...play, prizeId: 'hidden', count: 1.5 },
        { ...play, prizeId: 'gone' },
      ],
    },
  });
  const rows = screen.getAllByRole('row').slice(1);
  expect(rows.map((row) => [...row.children].slice(2).map(({ textContent }) => textContent))).toEqual([
    ['—', '(Unnamed prize)'],
    ['—', 'Secret catch'],
    ['Rose・20', 'Golden prawn ×3'],
  ]);
});
