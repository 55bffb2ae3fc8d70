import {
  type BaseGame,
  forGame,
  GAUNTLET_GAME,
  isPkDuelGame,
  PK_CARD_GAME,
  PK_SIDE_LETTERS,
  type PkScore,
  type RoomState,
  type RoomStatePatch,
  sidesOf,
  supportsInteractionVotes,
  TEAMS_GAME,
  usesPkWorkbench,
} from '@kelvo/protocol';
import { colourAt, sideColourAt } from '../colours';
import type { CommandFamily } from '../commands';
import { arenaScores, freshGauntlet } from '../gauntletRounds';
import { freshMonopoly } from '../monopolyBoard';
import { noPowerups } from '../powerups';
import { isLive } from './gauntlet';
import { freshGrid } from './grid';
import { freshSolo } from './solo';
import { freshVotes } from './votes';

/** Loads a scoring game: the record that the game needs begins to exist. */
export const game: CommandFamily<'game'> = {
  commands: {
    load: (room, command) => load(room, String(command.game ?? '')),
    enable: (room, command) => load(room, String(command.game ?? '')),
  },
};

function load(room: RoomState, gameId: string) {
  if (!gameId) return { error: 'invalid_game' };
  const isOther = room.activeGame !== gameId;
  if (isOther && room.pk.phase === 'settling') return { error: 'pk_settling_switch_locked' };
  const patch: RoomStatePatch = { activeGame: gameId };
  if (supportsInteractionVotes(gameId) && !room.interactionVotes) patch.interactionVotes = freshVotes();
  Object.assign(patch, forGame(FRESH, gameId)?.(room));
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

/** The record of its own that a game begins with, once. */
const FRESH: Readonly<Record<BaseGame, (room: RoomState) => RoomStatePatch>> = {
  [PK_CARD_GAME]: () => ({}),
  [TEAMS_GAME]: () => ({}),
  [GAUNTLET_GAME]: ({ gauntlet }) => (gauntlet ? {} : { gauntlet: freshGauntlet() }),
  cheer_grid: ({ grid }) => (grid ? {} : { grid: freshGrid() }),
  solo_spotlight: ({ solo }) => (solo ? {} : { solo: freshSolo() }),
  monopoly_board: ({ monopoly }) => (monopoly ? {} : { monopoly: freshMonopoly() }),
  ride_song_request: () => ({}),
};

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
