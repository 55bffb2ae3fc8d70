import { cleanup, render, screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { STR } from '../../locales';
import { type GamePanelProps, registerGamePanel } from '../registry';
import { GameWorkbench } from './GameWorkbench';

function TestPanel({ mode, configGameId, slotId, durationSec }: GamePanelProps) {
  return <p>{[mode, configGameId, slotId, durationSec].join()}</p>;
}

registerGamePanel(
  (gameId) => gameId.startsWith('test_'),
  async () => TestPanel,
);
registerGamePanel(
  (gameId) => gameId === 'other_game',
  async () => () => <p>other</p>,
);

afterEach(cleanup);

const show = (gameId: string, mode: GamePanelProps['mode']) => (
  <GameWorkbench gameId={gameId} mode={mode} slotId={4} durationSec={60} onDurationChange={vi.fn()} />
);

test.each([
  ['test_duel', 'config', 'config,test_duel,4,60'],
  ['test_duel', 'live', 'live,,4,60'],
  ['poll', 'live', STR.gameWorkbench.interactOnlyHint],
  ['leaderboard_cpos', 'live', STR.gameWorkbench.noWorkbenchHint],
] as const)('%s in %s mode shows "%s"', async (gameId, mode, expected) => {
  render(show(gameId, mode));
  expect(await screen.findByText(expected)).toBeDefined();
});

test('the panel of another game is loaded into the place of the one before', async () => {
  const { rerender } = render(show('test_duel', 'live'));
  await screen.findByText('live,,4,60');
  rerender(show('other_game', 'live'));
  expect(await screen.findByText('other')).toBeDefined();
});
