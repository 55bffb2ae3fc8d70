import type { MonopolyChanceCard } from '@kelvo/protocol';
import { fireEvent, screen, within } from '@testing-library/react';
import { expect, test } from 'vitest';
import { showPanel } from '../../../testing/panelRoom';
import { MonopolyContentGroup } from './ChancePoolEditor';
import { MonopolyWheelGroup } from './PenaltyPoolEditor';
import { sameChanceCardContent, templateApplyNeedsConfirm, templateCards } from './templates';
import { cardTextOf, penaltyTextOf, wheelSectorText } from './texts';

const card = (action: MonopolyChanceCard['action'], text = '', steps = 0): MonopolyChanceCard => ({
  id: 'x',
  action,
  text,
  steps,
  weight: 1,
});

test.each([
  ['a card that only has a text keeps one', cardTextOf(card('none', 'Sing'), '  '), undefined],
  ['the usual text is stored as none', cardTextOf(card('jail'), ' Straight to jail '), ''],
  ['its steps belong to it', cardTextOf(card('move', '', -4), 'Move back 4 spaces'), ''],
  ['a text is never cut through an emoji', cardTextOf(card('jail'), `${'a'.repeat(39)}😀`), 'a'.repeat(39)],
  [
    'a factory penalty goes back to its own text',
    penaltyTextOf({ id: 'factory-squat', text: 'x', weight: 1 }, ''),
    '',
  ],
  [
    'a penalty of the streamer has no other',
    penaltyTextOf({ id: 'penalty-1', text: 'x', weight: 1 }, ' '),
    undefined,
  ],
  [
    'a sector without a text is called by its id',
    wheelSectorText({ id: 'factory-squat', label: ' ' }),
    '15 squats',
  ],
  [
    'or by what it does',
    wheelSectorText({ id: 'x', label: '', action: 'move', steps: 2 }),
    'Move forward 2 spaces',
  ],
])('%s', (_rule, stored, expected) => expect(stored).toBe(expected));

test('only cards that the streamer has made are worth a question', () => {
  const renamed = templateCards('party').map((entry) => ({ ...entry, id: `my ${entry.id}` }));
  expect(sameChanceCardContent(renamed, templateCards('party'))).toBe(true);
  expect([[], renamed, [card('jail')]].map(templateApplyNeedsConfirm)).toEqual([false, false, true]);
  expect(templateCards('nonsense')).toBe(templateCards('factory'));
});

const press = (name: string, place = 0) => fireEvent.click(screen.getAllByRole('button', { name })[place]!);
const rows = () => screen.getAllByRole('row').filter((row) => row.dataset.row !== undefined);
const row = (place: number) => within(rows()[place]!);
const enter = (field: HTMLElement, value: string) => {
  fireEvent.focus(field);
  fireEvent.change(field, { target: { value } });
  fireEvent.blur(field);
};

async function chance() {
  const room = await showPanel(<MonopolyContentGroup />, { game: 'monopoly_board' });
  const cards = () => room.state.monopoly?.chanceCards?.map(({ text, weight }) => [text, weight]);
  return { room, cards };
}

test('quick edits of cards all count while the room answers late', async () => {
  const { room, cards } = await chance();
  room.delayMs = 300;
  enter(row(1).getByRole('textbox'), 'Off to jail');
  press('Increase weight', 1);
  press('Increase weight', 1);
  press('Increase weight', 2);
  press('Remove this chance card', 0);
  await room.settle();
  expect(cards()).toEqual([
    ['Off to jail', 47],
    ['', 46],
  ]);
  press('Add a chance card');
  press('Text only host reads it out');
  press('Add a chance card');
  press('Move token forward or back N tiles');
  await room.settle();
  expect(cards()?.slice(2)).toEqual([
    ['Sing a song', 1],
    ['', 1],
  ]);
  expect(new Set(room.state.monopoly?.chanceCards?.map(({ id }) => id)).size).toBe(4);
  fireEvent.keyDown(row(3).getByRole('button', { name: 'Drag to reorder' }), { key: 'ArrowUp' });
  await room.settle();
  expect(room.state.monopoly?.chanceCards?.map(({ action }) => action)).toEqual([
    'jail',
    'extraRoll',
    'move',
    'none',
  ]);
});

test('a new card is ready for its text, also after one that the streamer thought better of', async () => {
  const { room } = await chance();
  press('Add a chance card');
  press('Cancel');
  await room.settle();
  press('Add a chance card');
  press('Text only host reads it out');
  await room.settle();
  expect(document.activeElement).toBe(row(3).getByRole('textbox'));
});

test('a refused pool is taken back', async () => {
  const { room, cards } = await chance();
  const before = cards();
  room.refuseOnce('monopoly.config', 'server is busy');
  press('Remove this chance card', 0);
  await room.settle();
  expect([cards(), rows().length]).toEqual([before, 3]);
});

test('the chances follow a weight while it is typed', async () => {
  const { room } = await chance();
  const weight = row(0).getByRole('spinbutton');
  fireEvent.change(weight, { target: { value: '90' } });
  expect(rows().map((each) => /[\d.]+%/.exec(each.textContent ?? '')?.[0])).toEqual([
    '50.0%',
    '25.0%',
    '25.0%',
  ]);
  expect(room.sent).toEqual([]);
  fireEvent.keyDown(weight, { key: 'Escape' });
  expect(row(0).getByText('10.0%')).toBeDefined();
});

test('what a card does decides its steps, and its text unless the streamer wrote one', async () => {
  const { room } = await chance();
  const action = () => row(0).getByRole('combobox', { name: 'What happens when drawn' });
  const first = () => room.state.monopoly?.chanceCards?.[0];
  fireEvent.change(action(), { target: { value: 'move' } });
  await room.settle();
  expect(first()).toMatchObject({ action: 'move', steps: 3, text: '' });
  const steps = screen.getByRole('spinbutton', { name: 'Spaces' });
  room.delayMs = 300;
  enter(steps, '20');
  fireEvent.change(screen.getByRole('combobox', { name: 'Direction' }), { target: { value: '-1' } });
  await room.settle();
  expect(first()?.steps).toBe(-12);
  const choose = async (value: string) => {
    fireEvent.change(action(), { target: { value } });
    await room.settle();
  };
  await choose('none');
  expect(first()).toMatchObject({ action: 'none', steps: 0, text: 'Sing a song' });
  await choose('jail');
  expect(first()?.text).toBe('');
  enter(row(0).getByRole('textbox'), 'Off to jail');
  await choose('none');
  await choose('move');
  expect(first()?.text).toBe('Off to jail');
});

test('a template asks before it replaces cards of the streamer', async () => {
  const { room } = await chance();
  const choose = (template: string) =>
    fireEvent.change(screen.getByRole('combobox', { name: 'Templates' }), { target: { value: template } });
  const count = () => room.state.monopoly?.chanceCards?.length;
  choose('party');
  await room.settle();
  expect(count()).toBe(5);
  press('Increase weight', 0);
  await room.settle();
  choose('punish');
  await room.settle();
  expect(count()).toBe(5);
  press('Punishment');
  press('This replaces your current 5 cards. Sure?');
  await room.settle();
  expect(count()).toBe(3);
});

test('penalties are added up to the limit, and the four of the factory come back', async () => {
  const room = await showPanel(<MonopolyWheelGroup />, { game: 'monopoly_board' });
  room.delayMs = 300;
  for (let time = 0; time < 20; time += 1) press('Add a penalty');
  await room.settle();
  const items = () => room.state.monopoly?.penaltyItems ?? [];
  expect([items().length, new Set(items().map(({ id }) => id)).size]).toEqual([12, 12]);
  press('Restore the original four');
  press('Restore the original four?');
  await room.settle();
  expect(items()).toHaveLength(4);
});
