import type { GameId } from '@kelvo/protocol';
import { expect, onTestFinished, test } from 'vitest';
import { useOnAir } from '../../cards/onAir';
import { usePresets } from '../../cards/presets';
import { isBehindCard } from '../../cards/seenCard';
import { STR } from '../../locales';
import { useConsole } from '../../store/console';
import { openCardDesk, roomOf } from '../../testing/cards/cardDesk';

const { pkStyleOptions, pkStyleHints } = STR.scoringPage;

async function openDesk(setup?: Parameters<typeof openCardDesk>[0]) {
  const desk = await openCardDesk(setup);
  onTestFinished(() => desk.room.end());
  const use = (role: string, name: string, value = '') =>
    expect(desk.use({ role, name, place: 0, dialog: '' }, value), name).toBe(true);
  const card = (id: number) => {
    const { gameId, cmds, local } = usePresets.getState().file.presets[id - 1]!;
    return { gameId, local, room: roomOf(cmds ?? []) };
  };
  const style = (name: keyof typeof pkStyleOptions) =>
    use('button', `○ ${pkStyleOptions[name]}${pkStyleHints[name]}`);
  return { desk, use, card, style, pass: (ms: number) => desk.room.pass(ms) };
}

const liveGame = () => useConsole.getState().state.activeGame;

/** Home would say that viewers see the card as it was. */
const isBehind = () =>
  isBehindCard(useOnAir.getState(), usePresets.getState().settledCard(1), useConsole.getState());

test('a duel on air takes over the seats that were chosen for the rotating stage', async () => {
  const { desk, use, card, style, pass } = await openDesk();
  desk.goTo('home');
  desk.putOnAir(1);
  await pass(3000);
  desk.goTo('scoring');
  desk.turnTo(1);
  await pass(3000);
  use('radio', '5p');
  await pass(9000);
  for (const [seats, game] of [
    ['2', 'pk_duel_giftbind'],
    ['3', 'pk_duel_3'],
  ] as const) {
    style('gauntlet');
    await pass(6000);
    use('select', 'Players on stage', seats);
    await pass(3000);
    style('normal');
    await pass(9000);
    expect([card(1).gameId, liveGame(), isBehind()]).toEqual([game, game, false]);
  }
  use('radio', '2p');
  await pass(9000);
  expect([liveGame(), isBehind()]).toEqual(['pk_duel_giftbind', false]);
});

test.each<[string, number, GameId, (desk: Awaited<ReturnType<typeof openDesk>>) => void, GameId, object]>([
  [
    'a duel without names',
    1,
    'pk_duel_giftbind',
    ({ use }) => use('checkbox', 'Host name'),
    'cheer_grid',
    { room: { pk: { identityDisplay: { showName: false } } } },
  ],
  [
    'a duel of eight',
    1,
    'pk_duel_giftbind',
    ({ use }) => use('radio', '8p'),
    'solo_spotlight',
    { gameId: 'pk_duel_8' },
  ],
  [
    'a rotating stage of three',
    3,
    'pk_duel_giftbind',
    () => {},
    'cheer_grid',
    { gameId: 'arena_gauntlet', room: { gauntlet: { playerCount: 3 } } },
  ],
  [
    'a wall that viewers join by comment',
    2,
    'cheer_grid',
    ({ use }) => {
      use('switch', 'Enable interaction votes');
      use('switch', 'Also allow viewers to choose by comment');
    },
    'pk_duel_giftbind',
    { room: { interactionVotes: { join: { gridCommentEnabled: true } } } },
  ],
  [
    'a song request with rules of its own',
    5,
    'ride_song_request',
    () => {},
    'cheer_grid',
    { local: { songRound: { winners: '7' } } },
  ],
])(
  '%s is that again after the wrong game, though another card was visited in between',
  async (_, id, game, change, wrongGame, expected) => {
    const desk = await openDesk();
    const { card, pass } = desk;
    const local = { durationMinutes: 5, durationSec: 300, widgets: {}, songRound: { winners: '7' } };
    const cmds = [{ cmd: 'game.load', game: 'ride_song_request' }];
    await usePresets.getState().saveSlot(5, 'Songs', { gameId: 'ride_song_request', cmds, local } as never);
    desk.desk.turnTo(id);
    await pass(4000);
    change(desk);
    await pass(4000);
    expect(card(id)).toMatchObject(expected);
    desk.desk.pickGame(wrongGame);
    await pass(4000);
    desk.desk.turnTo(4);
    await pass(4000);
    desk.desk.turnTo(id);
    await pass(4000);
    desk.desk.pickGame(game);
    await pass(4000);
    expect(card(id)).toMatchObject(expected);
  },
);
