import type { GauntletBoardDisplay } from '@kelvo/protocol';
import { fireEvent, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { showPanel } from '../../testing/panelRoom';
import { GauntletControl } from './GauntletControl';
import { gauntletTitleError } from './titles';

const SAME = 'Defender and challenger titles must differ';
const boardCommand = (boardDisplay: Partial<GauntletBoardDisplay>) => ({
  cmd: 'gauntlet.configure',
  boardDisplay,
});
const showSetup = (playerCount: number, boardDisplay: Partial<GauntletBoardDisplay>) =>
  showPanel(<GauntletControl mode="config" />, {
    game: 'arena_gauntlet',
    setup: [{ cmd: 'gauntlet.configure', playerCount, boardDisplay }],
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

const titleField = (name = 'Defender title') => screen.getByRole<HTMLInputElement>('textbox', { name });
const enter = (value: string, name?: string) => {
  fireEvent.change(titleField(name), { target: { value } });
  fireEvent.blur(titleField(name));
};

test('a title counts at once: it can be taken back, and the other one may not be the same', async () => {
  const room = await showSetup(2, { defenderTitle: 'King' });
  enter('Queen');
  enter('queen', 'Challenger title');
  expect(screen.getByText(SAME)).toBeDefined();
  enter('King');
  await room.user.clear(titleField('Challenger title'));
  await room.user.type(titleField('Challenger title'), `${'👑'.repeat(10)}{Enter}`);
  await room.settle();
  expect(room.sent).toEqual([
    boardCommand({ defenderTitle: 'Queen' }),
    boardCommand({ defenderTitle: 'King' }),
    boardCommand({ challengerTitle: '👑'.repeat(9) }),
  ]);
  expect(room.state.gauntlet?.boardDisplay).toMatchObject({ defenderTitle: 'King' });
});

test('a title goes out when the field is left, unless it can not be taken; a refused one stays in its field', async () => {
  const room = await showSetup(2, { defenderTitle: 'King' });
  room.refuse('gauntlet.configure', 'server is busy');
  const defender = titleField();
  enter(' King ');
  enter('Retador');
  await room.settle();
  expect([defender.value, screen.queryByText(SAME), room.sent]).toEqual(['Retador', expect.anything(), []]);
  enter('Queen');
  expect([defender.value, screen.queryByText(SAME)]).toEqual(['Queen', null]);
  await room.settle();
  expect([defender.value, room.sent]).toEqual(['Queen', [boardCommand({ defenderTitle: 'Queen' })]]);
});

test('with three players the board offers what it can still show', async () => {
  const room = await showSetup(3, { identityLayout: 'pill' });
  expect(screen.queryByRole('checkbox', { name: 'Show gifter avatars' })).toBeNull();
  fireEvent.click(screen.getByTitle('Classic arena'));
  fireEvent.click(screen.getByTitle('Name tags above the bar'));
  fireEvent.click(screen.getByRole('checkbox', { name: 'Avatar' }));
  await room.settle();
  expect(room.sent).toEqual([
    boardCommand({ identityLayout: 'kiv' }),
    { cmd: 'gauntlet.configure', identityDisplay: { showAvatar: false } },
  ]);
});
