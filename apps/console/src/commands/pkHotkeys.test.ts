import { emptyRoomState, type PkPhase } from '@kelvo/protocol';
import { expect, test } from 'vitest';
import { createPkHotkeyHandler } from './pkHotkeys';

/** Presses a hotkey and tells, in order, what the streamer sees and what the room gets. */
function press(action: string, activeGame: string, phase: PkPhase, blocked?: string) {
  const happened: unknown[] = [];
  const room = emptyRoomState('demo');
  createPkHotkeyHandler({
    getState: () => ({ ...room, activeGame, pk: { ...room.pk, phase } }),
    getRoundDurationSec: () => 90.4,
    startBlockedMessage: () => blocked,
    sendLive: (command) => happened.push(command),
    markRoundStarted: () => happened.push('started'),
    notify: (message, { tone }) => happened.push(`${tone}: ${message}`),
    messages: () => ({ notPkGame: 'no PK', pkInProgress: 'not over' }),
  })(action);
  return happened;
}

test.each([
  ['pk.start', 'pk_duel_3', 'ended', [{ cmd: 'pk.start', durationMs: 90_000 }, 'started']],
  ['pk.start', 'audience_teams', 'idle', [{ cmd: 'pk.start', durationMs: 90_000 }, 'started']],
  ['pk.start', 'pk_duel_giftbind', 'settling', ['error: not over']],
  ['pk.pause', 'pk_duel_giftbind', 'settling', [{ cmd: 'pk.pause' }]],
  ['pk.resume', 'pk_duel_giftbind', 'idle', [{ cmd: 'pk.resume' }]],
  ['pk.pause', 'arena_gauntlet', 'running', ['error: no PK']],
  ['pk.reset', 'pk_duel_giftbind', 'running', []],
] as const)('%s while %s is %s', (action, game, phase, happened) => {
  expect(press(action, game, phase)).toEqual(happened);
});

test('a round that still lacks something is not started, but one under way can be paused', () => {
  expect(press('pk.start', 'pk_duel_giftbind', 'idle', 'a gift is missing')).toEqual([
    'error: a gift is missing',
  ]);
  expect(press('pk.pause', 'pk_duel_giftbind', 'running', 'a gift is missing')).toEqual([
    { cmd: 'pk.pause' },
  ]);
});
