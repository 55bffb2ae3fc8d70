import { emptyRoomState } from '@kelvo/protocol';
import { expect, test } from 'vitest';
import type { PresetSlot } from '../../cards/card';
import { emptySongDraft } from '../../store/tools/songDraft';
import {
  cardIssue,
  chooseGame,
  chooseGauntlet,
  chooseSides,
  formOfRoom,
  type ScoringForm,
  targetGameOf,
  withCard,
} from './scoringForm';

const card = (id: number, gameId: string | null = null): PresetSlot =>
  ({
    ...{ id, gameId, name: '', cmds: null, local: null },
    savedAt: gameId && 1,
  }) as PresetSlot;
const load = (game: string) => ({ cmd: 'game.load', game });
const showName = (isShown: boolean) => ({
  cmd: 'pk.setIdentityDisplay',
  identityDisplay: { showName: isShown },
});
const duel = formOfRoom('pk_duel_giftbind');

test('a card brings its game; an empty one goes on with the game before it, whatever became of that card', () => {
  const arena = withCard(duel, 'pk_duel_5');
  expect([targetGameOf(arena), targetGameOf(withCard(arena, null))]).toEqual(['pk_duel_5', 'pk_duel_5']);
  const retired = withCard(arena, 'raffle_round');
  expect([retired.retiredGame, targetGameOf(retired)]).toEqual(['raffle_round', 'pk_duel_5']);
  expect(withCard(retired, null).retiredGame).toBeNull();
});

test('another game is loaded into the card, with what a new one begins with', () => {
  expect(chooseGame(duel, 'cheer_grid', card(1))?.cmds).toEqual([
    load('cheer_grid'),
    { cmd: 'votes.configure', join: { gridCommentEnabled: false } },
  ]);
  // Whatever number of players the card had before.
  expect(chooseGame(duel, 'pk_duel_giftbind', card(1), card(1, 'pk_duel_3'))).toBeNull();
  const retired = withCard(duel, 'co_op_goal');
  expect(chooseGame(retired, 'pk_duel_giftbind', card(1))?.cmds).toEqual([
    load('pk_duel_giftbind'),
    showName(true),
  ]);
});

test('a duel and the gauntlet hand their number of players on', () => {
  const four = chooseSides(duel, 4, card(1));
  expect(four.cmds).toEqual([load('pk_duel_4'), showName(false)]);
  expect(chooseSides(duel, 4, card(1, 'pk_duel_3')).cmds).toEqual([load('pk_duel_4')]);
  const gauntlet = chooseGauntlet(four.form);
  expect(gauntlet.cmds).toEqual([load('arena_gauntlet'), { cmd: 'gauntlet.configure', playerCount: 4 }]);
  expect(targetGameOf(gauntlet.form)).toBe('arena_gauntlet');
  expect(targetGameOf(chooseSides(gauntlet.form, 2, card(1)).form)).toBe('pk_duel_giftbind');
});

test('a duel that the room does not show yet can not go on air; a retired game lacks nothing of it', () => {
  const room = emptyRoomState('r1');
  const official = { ...room, pk: { ...room.pk, playMode: 'official' as const } };
  const issueOf = (form: ScoringForm) => cardIssue(form, official, emptySongDraft());
  const four = formOfRoom('pk_duel_4');
  const retired = withCard(four, 'co_op_goal');
  expect([duel, four, retired].map(issueOf)).toEqual([undefined, 'pkMissingGift', undefined]);
});
