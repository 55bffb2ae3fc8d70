import { expect, onTestFinished, test } from 'vitest';
import { usePresets } from '../../cards/presets';
import { STR } from '../../locales';
import { openCardDesk, roomOf } from '../../testing/cards/cardDesk';
import { compareWithCalm, type Deed, type Line, type Step } from '../../testing/cards/cardEvening';
import { toastTexts } from '../../testing/playedRoom';

type Use = Extract<Deed, ['use', ...unknown[]]>;
const use = (role: string, name: string): Use => ['use', { role, name, place: 0, dialog: '' }, ''];
const sides = (n: number) => use('radio', `${n}p`);
const STYLE = use('button', 'Balloon Gala');
const ROUND = use('button', '3 min');
const CELLS = use('button', 'Neon Pulse');
const { pkStyleOptions, pkStyleHints } = STR.scoringPage;
const ROTATING = use('button', `○ ${pkStyleOptions.gauntlet}${pkStyleHints.gauntlet}`);
const [ONE_AND_DONE, PRESSED_ONE_AND_DONE] = ['○', '●'].map((mark) =>
  use('button', `${mark} ${pkStyleOptions.normal}${pkStyleHints.normal}`),
) as [Use, Use];
const { playModeOfficialTitle, playModeOfficialDesc } = STR.pkWorkbench;
const OFFICIAL_MATCH = use('button', `○ ${playModeOfficialTitle}${playModeOfficialDesc}`);
const then = (deed: Deed, restMs = 0): Step => ({ deed, restMs });

const GAME_PICKED: [title: string, Line, Step[]][] = [
  [
    'without a line, another number of players',
    { delayMs: 300 },
    [then(['breakLine', 8000], 500), then(sides(3), 9000)],
  ],
  [
    'just before the line breaks, another number of players',
    { delayMs: 300 },
    [then(sides(3), 100), then(['breakLine', 2500])],
  ],
  [
    'without a line, the wrong game and the right one again',
    { delayMs: 300 },
    [
      then(['turnTo', 2], 1500),
      then(['breakLine', 8000], 500),
      then(['pickGame', 'solo_spotlight'], 1500),
      then(['pickGame', 'cheer_grid'], 9000),
    ],
  ],
  [
    'the wrong game, the right one again, and another card at once',
    { delayMs: 300 },
    [
      then(['turnTo', 2], 1500),
      then(['pickGame', 'solo_spotlight'], 2000),
      then(['pickGame', 'cheer_grid'], 100),
      then(['turnTo', 1]),
    ],
  ],
  [
    'an official match, the wrong number of players and the right one again, and another card at once',
    { delayMs: 1000 },
    [then(OFFICIAL_MATCH, 4000), then(sides(3), 4000), then(sides(2), 300), then(['turnTo', 2])],
  ],
  [
    'a sticker on the gift wall of an empty card, and another card at once',
    { delayMs: 2500, changesBehindMs: 500 },
    [
      then(['turnTo', 2], 900),
      then(['turnTo', 6], 5000),
      then(use('button', STR.grid.flipSticker), 300),
      then(['turnTo', 1]),
    ],
  ],
  [
    'a game, another card, and back for another game',
    { delayMs: 1000 },
    [
      then(['pickGame', 'monopoly_board'], 300),
      then(['turnTo', 2], 300),
      then(['turnTo', 1], 300),
      then(['pickGame', 'solo_spotlight'], 300),
      then(['turnTo', 2]),
    ],
  ],
  [
    'a game and another card, just before the line breaks',
    { delayMs: 1000 },
    [then(['pickGame', 'monopoly_board'], 300), then(['turnTo', 2], 100), then(['breakLine', 300])],
  ],
  [
    'seven players for the gauntlet, just before the line breaks',
    { delayMs: 300 },
    [then(sides(7), 300), then(ROTATING), then(['breakLine', 2500])],
  ],
  [
    'a duel for a gauntlet of three that is still being loaded',
    { delayMs: 1000 },
    [then(['turnTo', 3], 100), then(ONE_AND_DONE)],
  ],
  [
    'a gauntlet with one seat more than fighters, just before the line breaks, and one fighter less',
    { delayMs: 40 },
    [
      then(['turnTo', 3], 900),
      then(['use', { role: 'select', name: 'Players on stage', place: 0, dialog: '' }, '4']),
      then(['breakLine', 300]),
      then(use('button', 'Remove')),
    ],
  ],
  [
    'a gauntlet just before the line breaks, the duel again with a second press, and another card at once',
    { delayMs: 2500 },
    [
      then(ROTATING),
      then(['breakLine', 300], 2500),
      then(ONE_AND_DONE, 2500),
      then(PRESSED_ONE_AND_DONE),
      then(['turnTo', 2]),
    ],
  ],
];

const pressOnHome = (id: number) => [then(['goTo', 'home'], 3000), then(['putOnAir', id], 20)];
const openAtOnce = (id: number, restMs = 0) => [then(['goTo', 'scoring'], 20), then(['turnTo', id], restMs)];

const PUT_ON_AIR: typeof GAME_PICKED = [
  ['a free stage', { delayMs: 300, changesBehindMs: 100 }, pressOnHome(4)],
  [
    'a gift wall whose settings are opened at once',
    { delayMs: 300, changesBehindMs: 500 },
    [...pressOnHome(2), ...openAtOnce(2)],
  ],
  [
    'a gauntlet whose settings are opened at once',
    { delayMs: 300, changesBehindMs: 50 },
    [...pressOnHome(3), ...openAtOnce(3)],
  ],
  [
    'a duel that is edited on its way',
    { delayMs: 1000 },
    [...pressOnHome(1), ...openAtOnce(1, 1500), then(STYLE), then(ROUND)],
  ],
  [
    'a duel that gets more players on its way',
    { delayMs: 1000 },
    [...pressOnHome(1), ...openAtOnce(1, 1500), then(sides(5))],
  ],
  [
    'a duel that gets more players on air, just before the line breaks',
    { delayMs: 40 },
    [...pressOnHome(1), ...openAtOnce(1, 1500), then(sides(3)), then(['breakLine', 300])],
  ],
  [
    'a duel that gets more players on air without a line',
    { delayMs: 40 },
    [...pressOnHome(1), ...openAtOnce(1, 1500), then(['breakLine', 300]), then(sides(3))],
  ],
  [
    'a duel that gets another look and more players on its way, and then another format',
    { delayMs: 2500 },
    [
      then(['goTo', 'home'], 20),
      then(['putOnAir', 1], 20),
      ...openAtOnce(1, 2500),
      then(STYLE),
      then(sides(3)),
      then(ROTATING),
    ],
  ],
  [
    'a gift wall that is edited on its way, and then gets another game',
    { delayMs: 1000 },
    [...pressOnHome(2), ...openAtOnce(2, 1500), then(CELLS), then(['pickGame', 'pk_duel_giftbind'])],
  ],
  [
    'a gift wall, whose game an empty card takes over at once',
    { delayMs: 40, changesBehindMs: 500 },
    [
      ...pressOnHome(2),
      ...openAtOnce(5, 20),
      then(['goTo', 'none'], 20),
      then(['goTo', 'scoring'], 900),
      then(use('button', '1 min')),
    ],
  ],
  [
    'a gauntlet that was a duel for a moment',
    { delayMs: 40, changesBehindMs: 500, answersFirst: true },
    [
      then(['turnTo', 3], 1500),
      then(ONE_AND_DONE, 900),
      then(['turnTo', 1], 300),
      then(['turnTo', 3]),
      then(ROTATING, 2500),
      ...pressOnHome(3),
    ],
  ],
  [
    'a duel, while the gauntlet before it becomes a duel of three',
    { delayMs: 300 },
    [...pressOnHome(3), ...openAtOnce(3, 2500), ...pressOnHome(1), ...openAtOnce(3, 300), then(ONE_AND_DONE)],
  ],
  [
    'a duel whose third player has no gift yet',
    { delayMs: 300 },
    [then(sides(3)), then(['goTo', 'home'], 20), then(['putOnAir', 1])],
  ],
];
const ROSTER = ['ann', 'bob'].map((handle) => ({ cmd: 'hostLibrary.upsert', handle }));

test.each(PUT_ON_AIR)('%s: viewers get the card as the streamer has set it up', async (_, line, steps) => {
  expect(await compareWithCalm(line, steps, ROSTER)).toEqual({ done: steps, differences: [] });
});

test.each(GAME_PICKED)('%s: the card keeps what it held', async (_, line, steps) => {
  expect(await compareWithCalm(line, steps)).toEqual({ done: steps, differences: [] });
});

test('who turns to another card right after a choice hears of no trouble, and finds that card unchanged', async () => {
  const desk = await openCardDesk();
  onTestFinished(() => desk.room.end());
  const press = ([, control]: ReturnType<typeof use>) => desk.use(control, '');
  press(sides(7));
  await desk.room.pass(3000);
  desk.turnTo(5);
  await desk.room.pass(900);
  press(ROTATING);
  await desk.room.pass(60);
  desk.turnTo(1);
  await desk.room.pass(300);
  press(PRESSED_ONE_AND_DONE);
  await desk.room.pass(4000);
  expect([toastTexts(), usePresets.getState().file.presets[0]!.gameId]).toEqual([[], 'pk_duel_7']);
});

test('who finds the wrong game on a card later, and picks the right one again, has all of it', async () => {
  const desk = await openCardDesk();
  onTestFinished(() => desk.room.end());
  desk.turnTo(2);
  await desk.room.pass(3000);
  desk.pickGame('solo_spotlight');
  await desk.room.pass(6000);
  desk.turnTo(1);
  await desk.room.pass(3000);
  desk.turnTo(2);
  await desk.room.pass(3000);
  desk.pickGame('cheer_grid');
  await desk.room.pass(6000);
  const { cmds } = usePresets.getState().file.presets[1]!;
  expect(roomOf(cmds!).grid).toMatchObject({ pageSize: 2, slots: { length: 5 } });
});
