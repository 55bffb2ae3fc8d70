import { baseGameOf, GAME_IDS, isRecord, type JsonRecord } from '@kelvo/protocol';
import { expect, test } from 'vitest';
import { Room } from '../../../local-services/room/liveRoom';
import type { PresetCmds } from './card';
import { buildPresetCmds } from './commandList';
import { migrateLegacyCmds } from './migrations';
import olderCards from './olderCards.json';

/**
 * Cards go on air one after another. A setting that an older one leaves unsaid would stay that of the card before it, so
 * `migrations.ts` has to write each new one into the cards of "olderCards.json". They stay as they are: they lie on the
 * streamers' machines. A new game enters its first card there.
 */
const OLDER_CARDS: Readonly<Partial<Record<string, PresetCmds>>> = olderCards;

function newCard(game: string): PresetCmds {
  const room = new Room({ key: 'r1', now: () => 0, random: () => 0.5 });
  room.carryOut({ cmd: 'game.load', game });
  return buildPresetCmds(room.state);
}

/** Each setting with the way to it, such as "pk.setScoreDisplay scoreDisplay showRound". */
function settingsOf(cmds: PresetCmds): string[] {
  const below = (record: JsonRecord, way: string): string[] =>
    Object.entries(record).flatMap(([name, value]) => {
      const place = `${way} ${name}`;
      return isRecord(value) ? [place, ...below(value, place)] : [place];
    });
  return cmds.flatMap(({ cmd, ...fields }) => below(fields, cmd));
}

test.each(GAME_IDS)('an older card of "%s" says each setting that a new one says', (game) => {
  const said = settingsOf(migrateLegacyCmds(game, OLDER_CARDS[baseGameOf(game)] ?? []));
  expect(settingsOf(newCard(game)).filter((setting) => !said.includes(setting))).toEqual([]);
});
