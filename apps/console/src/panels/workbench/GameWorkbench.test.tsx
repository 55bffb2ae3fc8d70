import { cleanup, render, screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { STR } from '../../locales';
import { GameWorkbench } from './GameWorkbench';

vi.mock('../grid/GridControl', () => ({ GridControl: (props: object) => <p>{JSON.stringify(props)}</p> }));
vi.mock('../solo/SoloControl', () => ({ SoloControl: () => <p>other</p> }));

afterEach(cleanup);

const show = (gameId: string, mode: 'live' | 'config') => (
  <GameWorkbench gameId={gameId} mode={mode} slotId={4} durationSec={60} onDurationChange={vi.fn()} />
);

test.each([
  ['cheer_grid', 'config', '{"durationSec":60,"mode":"config","slotId":4,"configGameId":"cheer_grid"}'],
  ['cheer_grid', 'live', '{"durationSec":60,"mode":"live","slotId":4}'],
  ['poll', 'live', STR.gameWorkbench.interactOnlyHint],
  ['leaderboard_cpos', 'live', STR.gameWorkbench.noWorkbenchHint],
] as const)('%s in %s mode shows "%s"', async (gameId, mode, expected) => {
  render(show(gameId, mode));
  expect(await screen.findByText(expected)).toBeDefined();
});

test('the panel of another game is loaded into the place of the one before', async () => {
  const { rerender } = render(show('cheer_grid', 'live'));
  await screen.findByText(/"live"/);
  rerender(show('solo_spotlight', 'live'));
  expect(await screen.findByText('other')).toBeDefined();
});
