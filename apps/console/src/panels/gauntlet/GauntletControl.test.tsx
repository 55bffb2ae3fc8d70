import { emptyRoomState, type GauntletBoardDisplay, type GauntletState } from '@kelvo/protocol';
import { cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { playRoom } from '../../testing/playedRoom';
import { GauntletControl } from './GauntletControl';
import { gauntletTitleError } from './titles';

afterEach(cleanup);

const SAME = 'Defender and challenger titles must differ';
const arena = (playerCount: number, boardDisplay: Partial<GauntletBoardDisplay> = {}) => ({
  ...emptyRoomState('r1'),
  gauntlet: { playerCount, queue: [], boardDisplay } satisfies GauntletState,
});
const boardCommand = (boardDisplay: Partial<GauntletBoardDisplay>) => ({
  cmd: 'gauntlet.configure',
  boardDisplay,
});

test.each([
  ['King', 'king', SAME],
  ['Retador', '', SAME],
  ['挑戰者', '', SAME],
  ['', '  ', undefined],
  ['Champion', 'Rival', undefined],
  ['Ten letters', '', 'Titles can be at most 9 characters'],
])('the titles "%s" and "%s"', (defenderTitle, challengerTitle, error) => {
  expect(gauntletTitleError({ defenderTitle: '', challengerTitle }, 'defenderTitle', defenderTitle)).toBe(
    error,
  );
});

const titleField = () => screen.getByRole<HTMLInputElement>('textbox', { name: 'Defender title' });
const enter = (value: string) => {
  fireEvent.change(titleField(), { target: { value } });
  fireEvent.blur(titleField());
};

test('a title can be taken back before the room shows it', () => {
  const sent = playRoom(arena(2, { defenderTitle: 'King' }));
  render(<GauntletControl mode="config" />);
  enter('Queen');
  enter('King');
  expect(sent).toEqual([boardCommand({ defenderTitle: 'Queen' }), boardCommand({ defenderTitle: 'King' })]);
});

test('a title goes out when the field is left, unless it can not be taken; a refused one gives way', async () => {
  const sent = playRoom(arena(2, { defenderTitle: 'King' }), () => ({ error: 'server is busy' }));
  render(<GauntletControl mode="config" />);
  const defender = titleField();
  enter(' King ');
  enter('Retador');
  expect([defender.value, screen.queryByText(SAME), sent]).toEqual(['King', expect.anything(), []]);
  enter('Queen');
  expect([defender.value, screen.queryByText(SAME)]).toEqual(['Queen', null]);
  await waitFor(() => expect(defender.value).toBe('King'));
  expect(sent).toEqual([boardCommand({ defenderTitle: 'Queen' })]);
});

test('with three players the board offers what it can still show', () => {
  const sent = playRoom(arena(3, { identityLayout: 'pill' }));
  render(<GauntletControl mode="config" />);
  expect(screen.queryByRole('checkbox', { name: 'Show gifter avatars' })).toBeNull();
  fireEvent.click(screen.getByTitle('Classic arena'));
  fireEvent.click(screen.getByTitle('Name tags above the bar'));
  fireEvent.click(screen.getByRole('checkbox', { name: 'Avatar' }));
  expect(sent).toEqual([
    boardCommand({ identityLayout: 'kiv' }),
    { cmd: 'gauntlet.configure', identityDisplay: { showAvatar: false } },
  ]);
});
