import { cleanup, render, screen } from '@testing-library/react';
import { lazy } from 'react';
import { afterEach, expect, test, vi } from 'vitest';
import { STR } from '../../locales';
import { type GamePanelProps, registerGamePanel } from '../registry';
import { GameWorkbench } from './GameWorkbench';

function TestPanel({ mode, configGameId, slotId, durationSec }: GamePanelProps) {
  return <p>{[mode, configGameId, slotId, durationSec].join()}</p>;
}

registerGamePanel(
  (gameId) => gameId.startsWith('test_'),
  lazy(async () => ({ default: TestPanel })),
);

afterEach(cleanup);

test.each([
  ['test_duel', 'config', 'config,test_duel,4,60'],
  ['test_duel', 'live', 'live,,4,60'],
  ['poll', 'live', STR.gameWorkbench.interactOnlyHint],
  ['leaderboard_cpos', 'live', STR.gameWorkbench.noWorkbenchHint],
] as const)('%s in %s mode shows "%s"', async (gameId, mode, expected) => {
  render(
    <GameWorkbench gameId={gameId} mode={mode} slotId={4} durationSec={60} onDurationChange={vi.fn()} />,
  );
  expect(await screen.findByText(expected)).toBeDefined();
});
