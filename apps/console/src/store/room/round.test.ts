import { emptyRoomState, type RoomState } from '@kelvo/protocol';
import { describe, expect, test } from 'vitest';
import {
  formatCountdown,
  isLeftoverRound,
  isSameRound,
  liveRoundTiming,
  nextRoundStartTs,
  roundIdentityOf,
  roundPhaseOf,
  roundRolledOver,
} from './round';

/** A room on which only the fields that a case names differ from a fresh one. */
function room(activeGame: string, fields: object = {}): RoomState {
  const { pk, songRequest, ...fresh } = emptyRoomState('r');
  const { pk: pkFields, round, ...others } = fields as { pk?: object; round?: object };
  return {
    ...fresh,
    activeGame,
    pk: { ...pk, ...pkFields },
    songRequest: { ...songRequest, round: { ...songRequest.round, ...round } },
    ...others,
  };
}

const status = (name: string) => ({ kind: 'status', status: name });
const countdown = { kind: 'countdown', endsAt: 9 };

describe('the phase and the clock of the round', () => {
  test.each<[string, object, ReturnType<typeof roundPhaseOf>, unknown]>([
    ['pk_duel_3', { pk: { phase: 'idle' } }, 'idle', null],
    ['pk_duel_3', { pk: { phase: 'running', endsAt: 9 } }, 'running', countdown],
    ['pk_duel_3', { pk: { phase: 'running' } }, 'running', status('running')],
    ['pk_duel_3', { pk: { phase: 'paused', endsAt: 9 } }, 'running', status('paused')],
    ['pk_duel_3', { pk: { phase: 'settling' } }, 'running', null],
    ['audience_teams', { pk: { phase: 'ended' } }, 'ended', null],
    ['constructor', { pk: { phase: 'running', endsAt: 9 } }, 'running', null],
    ['arena_gauntlet', { pk: { endsAt: 9 }, gauntlet: { phase: 'running' } }, 'idle', countdown],
    ['arena_gauntlet', { gauntlet: { phase: 'reviving' } }, 'idle', status('running')],
    ['monopoly_board', { monopoly: null }, 'idle', null],
    ['monopoly_board', { monopoly: { phase: 'finished' } }, 'ended', null],
    ['monopoly_board', { monopoly: { phase: 'funding', endsAt: 9 } }, 'running', null],
    ['cheer_grid', { grid: null }, 'idle', null],
    ['cheer_grid', { grid: { counting: true } }, 'running', null],
    ['cheer_grid', { grid: { counting: false } }, 'ended', null],
    ['cheer_grid', { grid: { phase: 'running', endsAt: 9 } }, 'running', countdown],
    [
      'cheer_grid',
      { grid: { phase: 'paused', pausedRemainingMs: 5 } },
      'running',
      { kind: 'frozen', remainingMs: 5 },
    ],
    ['ride_song_request', { songRequest: undefined }, 'idle', null],
    ['ride_song_request', { round: { status: 'open', endsAt: 9 } }, 'running', countdown],
    ['ride_song_request', { round: { status: 'closed' } }, 'running', status('closed')],
    ['ride_song_request', { round: { status: 'settled' } }, 'ended', null],
    ['solo_spotlight', { solo: null }, 'idle', null],
    ['solo_spotlight', { solo: { phase: 'fever', endsAt: 9 } }, 'running', countdown],
    ['solo_spotlight', { solo: { phase: 'paused' } }, 'running', status('paused')],
    ['solo_spotlight', { solo: { phase: 'ended' } }, 'ended', null],
  ])('%s with %o', (game, fields, phase, timing) => {
    expect(roundPhaseOf(room(game, fields))).toBe(phase);
    expect(liveRoundTiming(room(game, fields))).toEqual(timing);
  });

  test.each([
    [61_001, '01:02'],
    [-5, '00:00'],
    [6_000_000, '100:00'],
  ])('%i ms left read %s', (left, text) => expect(formatCountdown(1000 + left, 1000)).toBe(text));
});

describe('whether it is still the same round', () => {
  const pk = (phase: string, endsAt: number | null) => room('pk_duel_3', { pk: { phase, endsAt } });
  const grid = (roundNo?: number, phase = 'running') => room('cheer_grid', { grid: { phase, roundNo } });

  test.each([
    ['another deadline', pk('running', 1000), pk('running', 2000), false],
    ['a pause, which moves the deadline', pk('running', 1000), pk('paused', 2000), true],
    ['no deadline yet', pk('running', null), pk('running', 2000), true],
    ['another phase', pk('running', 1000), pk('ended', 1000), false],
    ['another game', pk('idle', null), grid(1, 'idle'), false],
    [
      'a funding window of the board',
      room('monopoly_board', { monopoly: { phase: 'funding', endsAt: 1 } }),
      room('monopoly_board', { monopoly: { phase: 'rolling', endsAt: 2 } }),
      true,
    ],
  ])('%s', (_case, before, after, isSame) => {
    expect(isSameRound(roundIdentityOf(before), roundIdentityOf(after))).toBe(isSame);
  });

  test('only a running grid rolls over, by its round number', () => {
    expect(roundRolledOver(grid(3), grid(4))).toBe(true);
    expect(roundRolledOver(grid(3), grid(3))).toBe(false);
    expect(roundRolledOver(grid(3), grid())).toBe(false);
    expect(roundRolledOver(grid(3, 'ended'), grid(4))).toBe(false);
    expect(roundRolledOver(pk('running', 1), grid(4))).toBe(false);
  });

  test('the start is noted once per round', () => {
    expect(nextRoundStartTs('running', 'running', 5, 9)).toBe(5);
    expect(nextRoundStartTs('running', 'ended', 5, 9)).toBe(5);
    expect(nextRoundStartTs('ended', 'running', 5, 9)).toBe(9);
    expect(nextRoundStartTs('running', 'idle', 5, 9)).toBeNull();
  });

  test('a paused or finished round that this session did not start is a leftover', () => {
    const leftovers = ['idle', 'running', 'settling', 'paused', 'ended'].filter((phase) =>
      isLeftoverRound(phase, false),
    );
    expect(leftovers).toEqual(['paused', 'ended']);
    expect(isLeftoverRound('ended', true)).toBe(false);
  });
});
