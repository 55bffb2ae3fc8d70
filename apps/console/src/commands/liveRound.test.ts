import type { RoomState } from '@kelvo/protocol';
import { expect, test } from 'vitest';
import { useConsole } from '../store/console';
import { changeRoom, playRoom } from '../testing/playedRoom';
import { isLiveRoundLocked, selectLiveRoundLock } from './liveRound';
import { type TiktokLink, tiktokNotConnectedWarning } from './tiktokWarning';

test.each<[string, Partial<RoomState>, boolean]>([
  ['pk_duel', { solo: { phase: 'running' } }, false],
  ['arena_gauntlet', {}, false],
  ['arena_gauntlet', { gauntlet: { phase: 'revive_offer', queue: [] } }, true],
  ['cheer_grid', { grid: { phase: 'running', timerMode: 'untimed' } }, false],
  ['cheer_grid', { grid: { phase: 'running' } }, true],
  ['solo_spotlight', { solo: { phase: 'fever' } }, true],
])('%s with %o locks the room: %s', (activeGame, fields, isLocked) => {
  playRoom({ activeGame, ...fields });
  expect(isLiveRoundLocked(selectLiveRoundLock(useConsole.getState()))).toBe(isLocked);
});

test('a PK duel locks the room until it is settled, whatever its number of sides', () => {
  playRoom({ activeGame: 'pk_duel_4' });
  const { pk } = useConsole.getState().state;
  const locking = (['idle', 'running', 'paused', 'settling', 'ended'] as const).filter((phase) => {
    changeRoom({ pk: { ...pk, phase } });
    return isLiveRoundLocked(selectLiveRoundLock(useConsole.getState()));
  });
  expect(locking).toEqual(['running', 'paused', 'settling']);
});

const IDLE: TiktokLink = { wsOpen: true, source: 'disconnected', roundRunning: false, liveMode: false };

test.each<[Partial<TiktokLink>, string | undefined]>([
  [{ errorCode: 'live_ended' }, 'liveEnded'],
  [{ errorCode: 'orphan_wait' }, 'waitTimeout'],
  [{ errorCode: 'live_ended', wsOpen: false }, undefined],
  [{}, undefined],
  [{ roundRunning: true }, 'notConnected'],
  [{ source: 'error' }, undefined],
  [{ source: 'error', liveMode: true }, 'error'],
  [{ source: 'reconnecting', roundRunning: true }, undefined],
])('%o warns of %s', (link, warning) => {
  expect(tiktokNotConnectedWarning({ ...IDLE, ...link })).toBe(warning);
});
