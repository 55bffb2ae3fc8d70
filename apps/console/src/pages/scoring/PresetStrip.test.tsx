import { cleanup, fireEvent, render, screen, waitFor, within } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { usePresets } from '../../cards/presets';
import { dismissToast, getToasts } from '../../store/toasts';
import { toastTexts } from '../../testing/playedRoom';
import { PresetStrip } from './PresetStrip';

const DUEL = {
  gameId: 'pk_duel_giftbind',
  cmds: [{ cmd: 'pk.setPlayMode', playMode: 'official' }],
  local: null,
};

beforeEach(async () => {
  localStorage.clear();
  usePresets.setState(usePresets.getInitialState(), true);
  await usePresets.getState().init();
  for (const { id } of getToasts()) dismissToast(id);
});
afterEach(cleanup);

function showStrip(options: Partial<Parameters<typeof PresetStrip>[0]> = {}) {
  const { renameSlot, togglePinnedGameSlot, deleteSlot } = usePresets.getState();
  const onPick = vi.fn();
  render(
    <PresetStrip
      activeId={1}
      onPick={onPick}
      onRename={renameSlot}
      onTogglePin={togglePinnedGameSlot}
      onDelete={deleteSlot}
      {...options}
    />,
  );
  return onPick;
}

const names = () =>
  screen.getAllByRole('article').map((card) => within(card).getAllByRole('button')[0]?.textContent);
const card = (name: string) => within(screen.getByRole('button', { name }).closest('article')!);
const press = (name: string, button: string) =>
  fireEvent.click(card(name).getByRole('button', { name: button }));
const told = (texts: string[]) => waitFor(() => expect(toastTexts()).toEqual(texts));

test('the strip shows the opened places, and every card that holds something or is being edited', async () => {
  const damagedCmds = [null as never, ...DUEL.cmds];
  await usePresets.getState().saveSlot(8, 'Late', { ...DUEL, gameId: 'pk_duel_4', cmds: damagedCmds });
  const onPick = showStrip({ activeId: 9 });
  expect(names()).toEqual([...[1, 2, 3, 4, 5, 6].map((place) => `Game ${place}`), 'Late', 'Game 9']);
  // Only a duel of two can be TikTok's own match.
  expect(card('Late').getByText('PK Duel (4-player) · Stickers')).toBeDefined();
  press('Late', 'Put on Home');
  expect(onPick).not.toHaveBeenCalled();
  for (let places = 7; places <= 10; places++) fireEvent.click(await screen.findByText('+ Add slot'));
  await waitFor(() => expect(screen.queryByText('+ Add slot')).toBeNull());
});

test('a new name is stored when the field is left; blanks and Escape keep the old one', async () => {
  showStrip();
  const rename = (from: string, to: string, key: string) => {
    press(from, 'Rename config');
    const field = screen.getByRole('textbox');
    fireEvent.change(field, { target: { value: to } });
    fireEvent.keyDown(field, { key });
  };
  rename('Game 2', '   ', 'Enter');
  rename('Game 2', 'Wrong', 'Escape');
  rename('Game 2', ' Friday ', 'Enter');
  await told(['Saved']);
  expect(names()[1]).toBe('Friday');
});

test('a card that can not start yet stays off the home page, but can always be taken off it', async () => {
  await usePresets.getState().saveSlot(1, 'New', DUEL);
  await usePresets.getState().saveSlot(2, 'Old', DUEL);
  await usePresets.getState().togglePinnedGameSlot(2);
  showStrip({ pinBlockedReason: () => 'Needs gifts' });
  expect(card('New').getByRole('button', { name: 'Needs gifts' })).toHaveProperty('disabled', true);
  press('Old', 'Remove from Home');
  await told(['Unpinned']);
});

test('"Undo" brings back the card that its notice is about', async () => {
  await usePresets.getState().saveSlot(1, 'First', DUEL);
  await usePresets.getState().saveSlot(2, 'Second', DUEL);
  showStrip();
  press('First', 'Delete config');
  await told(['Removed']);
  press('Second', 'Delete config');
  await told(['Removed']);
  const undo = getToasts().at(-1)!.action!.onClick;
  undo();
  await told(['Removed', 'Restored']);
  expect(names().slice(0, 2)).toEqual(['Game 1', 'Second']);
  undo();
  await new Promise((resolve) => setTimeout(resolve));
  expect(toastTexts()).toEqual(['Removed', 'Restored']);
});

test('nothing is called done that was not stored', async () => {
  await usePresets.getState().saveSlot(1, 'Mine', DUEL);
  const refuse = vi.fn(async () => false);
  showStrip({ onTogglePin: refuse, onDelete: refuse, onRename: refuse });
  press('Mine', 'Put on Home');
  press('Mine', 'Delete config');
  press('Mine', 'Rename config');
  fireEvent.blur(screen.getByRole('textbox'), { target: { value: 'Yours' } });
  await new Promise((resolve) => setTimeout(resolve));
  expect([refuse.mock.calls.length, toastTexts()]).toEqual([3, []]);
});
