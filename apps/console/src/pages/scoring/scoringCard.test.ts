import { emptyRoomState } from '@kelvo/protocol';
import { expect, test } from 'vitest';
import type { PresetSlot } from '../../cards/card';
import { emptyPresetsFile } from '../../cards/cardFile';
import { usePresets } from '../../cards/presets';
import { emptySongDraft } from '../../store/tools/songDraft';
import { roomConfigIssue } from './cardIssue';
import { pickGame, pickPkStyle, selectPkSides } from './gamePicks';
import { type ScoringCard, shownGame } from './useScoringCard';

const load = (game: string) => ({ cmd: 'game.load', game });
const showName = (isShown: boolean) => ({
  cmd: 'pk.setIdentityDisplay',
  identityDisplay: { showName: isShown },
});

/** What the card gets from a pick. */
function sentBy(pick: (scoring: ScoringCard) => void, cardGame: string, savedGame = '', former?: string) {
  const [empty, ...others] = emptyPresetsFile().presets;
  const card = { ...empty!, gameId: savedGame || null, savedAt: savedGame ? 1 : null };
  usePresets.setState(({ file }) => ({ file: { ...file, presets: [card, ...others] } }));
  const sent: object[] = [];
  const editor = {
    formerGame: () => former && ({ ...card, gameId: former } as PresetSlot),
    selectTarget: () => null,
    sendToLiveCard: () => false,
    sendToCard: (cmds: object[]) => sent.push(...cmds),
    save: async () => true,
  };
  pick({ card, editor, ...shownGame(cardGame, 'pk_duel_5') } as never);
  return sent;
}

test('a card brings its game; an empty one goes on with the game before it, as one does whose game is gone', () => {
  expect(shownGame('pk_duel_5', 'cheer_grid')).toEqual({ gameId: 'pk_duel_5', retiredGame: null });
  expect(shownGame(null, 'cheer_grid')).toEqual({ gameId: 'cheer_grid', retiredGame: null });
  expect(shownGame('raffle_round', 'pk_duel_5')).toEqual({
    gameId: 'pk_duel_5',
    retiredGame: 'raffle_round',
  });
});

test.each<[string, string, object[], string?, string?]>([
  [
    'cheer_grid',
    'pk_duel_3',
    [load('cheer_grid'), { cmd: 'votes.configure', join: { gridCommentEnabled: false } }],
  ],
  ['pk_duel_giftbind', 'cheer_grid', [load('pk_duel_giftbind'), showName(true)]],
  ['pk_duel_giftbind', 'cheer_grid', [load('pk_duel_8')], 'cheer_grid', 'pk_duel_8'],
  // Whatever number of players the card has, and had before.
  ['pk_duel_giftbind', 'pk_duel_4', [], 'pk_duel_4', 'pk_duel_3'],
  // The game that is shown in place of one that is gone.
  ['pk_duel_giftbind', 'co_op_goal', [load('pk_duel_5'), showName(false)]],
])('%s picked for a card with %s', (picked, cardGame, expected, savedGame, former) => {
  expect(sentBy((scoring) => pickGame(scoring, picked), cardGame, savedGame, former)).toEqual(expected);
});

test('a duel and the gauntlet hand their number of players on', () => {
  const four = (scoring: ScoringCard) => selectPkSides(scoring, 4);
  expect(sentBy(four, 'pk_duel_giftbind')).toEqual([load('pk_duel_4'), showName(false)]);
  expect(sentBy(four, 'pk_duel_3', 'pk_duel_3')).toEqual([load('pk_duel_4')]);
  expect(sentBy((scoring) => pickPkStyle(scoring, 'gauntlet'), 'pk_duel_4')).toEqual([
    load('arena_gauntlet'),
    { cmd: 'gauntlet.configure', playerCount: 4 },
  ]);
});

test('a duel that the room does not show yet can not go on air', () => {
  const room = emptyRoomState('r1');
  const official = { ...room, pk: { ...room.pk, playMode: 'official' as const } };
  const issueOf = (gameId: string) => roomConfigIssue(gameId, official, emptySongDraft());
  expect(['pk_duel_giftbind', 'pk_duel_4'].map(issueOf)).toEqual([undefined, 'pkMissingGift']);
});
