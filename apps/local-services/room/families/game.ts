import {
  freshGauntlet,
  freshRecordsFor,
  GAUNTLET_GAME,
  isPkDuelGame,
  type LanguageCode,
  PK_SIDE_LETTERS,
  type PkScore,
  type RoomState,
  type RoomStatePatch,
  sidesOf,
  TEAMS_GAME,
  usesPkWorkbench,
} from '@kelvo/protocol';
import { colourAt, sideColourAt } from '../colours';
import type { CommandFamily } from '../commands';
import { arenaScores } from '../gauntletRounds';
import { newMonopoly } from '../monopolyBoard';
import { noPowerups } from '../powerups';
import { isLive } from './gauntlet';

/** Loads a scoring game: the record that the game needs begins to exist. */
export const game: CommandFamily<'game'> = {
  commands: {
    load: (room, { game }, { lang }) => load(room, String(game ?? ''), lang),
    enable: (room, { game }, { lang }) => load(room, String(game ?? ''), lang),
  },
};

function load(room: RoomState, gameId: string, lang: LanguageCode) {
  if (!gameId) return { error: 'invalid_game' };
  const isOther = room.activeGame !== gameId;
  if (isOther && room.pk.phase === 'settling') return { error: 'pk_settling_switch_locked' };
  const patch: RoomStatePatch = { ...freshRecordsFor(gameId, room, lang), activeGame: gameId };
  if (patch.monopoly) patch.monopoly = newMonopoly();
  // The gifts of a duel wait until there is one.
  if (isPkDuelGame(gameId) && room.giftBindingsParked) {
    patch.giftBindings = { ...room.giftBindingsParked, ...room.giftBindings };
    patch.giftBindingsParked = null;
  }
  if (isOther) {
    patch.pk = { ...idlePk, scores: scoresFor(room, gameId) };
    if (room.gauntlet && isLive(room.gauntlet)) patch.gauntlet = { phase: 'idle', revive: null };
  }
  if (gameId === TEAMS_GAME && room.teams?.teams.length === 0) patch.teams = { teams: twoTeams() };
  return { patch };
}

const idlePk = {
  phase: 'idle' as const,
  endsAt: null,
  settlesAt: null,
  winner: null,
  roundNo: 0,
  powerups: noPowerups,
};

function scoresFor(room: RoomState, gameId: string): PkScore[] {
  if (gameId === GAUNTLET_GAME) return arenaScores(room.gauntlet ?? freshGauntlet());
  if (!usesPkWorkbench(gameId)) return room.pk.scores;
  const sides = PK_SIDE_LETTERS.slice(0, sidesOf(gameId));
  return sides.map((side, index) => ({
    side,
    score: 0,
    label: `${side} 隊`,
    color: sideColourAt(index, sides.length),
  }));
}

function twoTeams() {
  return (['A', 'B'] as const).map((side, index) => ({
    side,
    name: `${side} 隊`,
    color: colourAt(index),
    roster: [],
  }));
}
