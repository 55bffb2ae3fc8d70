import type { CommandName, RoomStatePatch } from '@kelvo/protocol';
import { fireEvent, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { panelsIn } from '../testing/everyPanel';
import { showPanel } from '../testing/panelRoom';

const onStage = { activeGame: 'solo_spotlight', memberBoard: { currentMemberId: 'ann' } };
const person = { name: 'Ann' };
const reading = { divination: { current: { viewer: person, host: person, score: 80, readAt: 1 } } };

// Buttons of the show that the stories of their panels don't press.
test.each<[panel: string, button: string, CommandName, room?: RoomStatePatch]>([
  ['cheer_grid', 'Reset', 'grid.reset'],
  ['cheer_grid', 'Reset Votes', 'grid.resetVotes', { grid: { phase: 'running' } }],
  ['divination', 'Read again', 'divination.again', reading],
  ['luckyFans', 'Pause', 'luckyFans.pause'],
  ['luckyFans', 'Resume', 'luckyFans.resume', { luckyFans: { status: 'paused' } }],
  ['memberBoard', 'Clear current', 'memberBoard.setCurrent', onStage],
  ['memberBoard', 'Reset Scores', 'memberBoard.reset'],
  ['pinball', 'Test launch', 'pinball.launchTest', { pinball: { enabled: true } }],
  ['poll', 'Start Poll', 'poll.open', { poll: { status: 'closed' } }],
])('%s: "%s" sends %s', async (name, button, cmd, patch) => {
  const { panel, game, load } = panelsIn('live').find((each) => each.name === `${name} (live)`)!;
  await load();
  const room = await showPanel(panel, { ...(game && { game }), ...(patch && { patch }) });
  const element = screen.getByRole('button', { name: button });
  fireEvent.click(element);
  // Some ask first.
  if (element.textContent !== button) fireEvent.click(element);
  await room.settle();
  expect(room.sent.map((sent) => sent.cmd)).toContain(cmd);
});
