/*
 * Checks that a command name is matched whole, never by its prefix.
 */
import { expect, test } from 'vitest';
import { isSandboxConfigCmd } from './sandboxCommands';

test('a sandbox takes exactly the listed commands, not their families', () => {
  for (const cmd of ['game.load', 'monopoly.config', 'solo.config', 'grid.configure'])
    expect(isSandboxConfigCmd({ cmd }), cmd).toBe(true);
  // 'monopoly.configure' fails though 'grid.configure' passes, because the list holds
  // 'monopoly.config'; undefined fails the string check.
  for (const cmd of [
    'pk.start',
    'grid.start',
    'monopoly.configure',
    'solo.configure',
    'luckyFans.configure',
    undefined,
  ])
    expect(isSandboxConfigCmd({ cmd }), cmd).toBe(false);
});
