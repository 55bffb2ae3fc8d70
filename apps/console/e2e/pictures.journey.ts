import type { RoomCommand } from '@kelvo/protocol';
import type { Page } from '@playwright/test';
import { cardOf, gamePin, storeCards } from './support/cards';
import { type Desk, expect, test } from './support/desk';

const PAGES = ['home', 'roster', 'scoring', 'interact', 'report', 'settings'];
const SIZES = [
  { width: 1280, height: 860 },
  { width: 1000, height: 700 },
];

const HOSTS = [
  ['Penelope the Unstoppable Queen of Karaoke', 1_284_350],
  ['深夜不睡覺的阿明大哥', 98],
  ['Mia', 45_210],
  ['ماريا من القاهرة', 0],
  ['DJ 🎧 Nebula', 777_000],
  ['Ola', 12],
  ['Александра Северная', 5],
  ['Kenji', 230_000],
] as const;

const CARDS = [
  ['Friday night eight-way battle royale', 'pk_duel_8'],
  ['週五深夜應援牆特別版（含懲罰）', 'cheer_grid'],
  ['Solo 🎤', 'solo_spotlight'],
  ['Monopoly with penalties', 'monopoly_board'],
  ['King of the hill', 'arena_gauntlet'],
  ['點歌', 'ride_song_request'],
  ['Quick PK', 'pk_duel_giftbind'],
  ['Team cup', 'pk_duel_4'],
  ['Gift wall', 'cheer_grid'],
  ['Trio', 'pk_duel_3'],
] as const;

/** Nothing makes the window scroll sideways. */
const overflow = (page: Page) =>
  page.evaluate(() => document.documentElement.scrollWidth - window.innerWidth);

/** Visits every page in both themes and sizes; the pictures land in test-results/pictures, for people to look at. */
async function photograph({ page }: Desk, name: string) {
  const complaints: string[] = [];
  page.on('pageerror', (error) => complaints.push(error.message));
  for (const theme of ['light', 'dark']) {
    await page.evaluate((choice) => localStorage.setItem('kelvo.theme', choice), theme);
    await page.reload();
    for (const view of PAGES) {
      await page.evaluate((hash) => location.assign(hash), `#/${view}`);
      await expect(page.locator('main')).not.toBeEmpty();
      for (const size of SIZES) {
        await page.setViewportSize(size);
        expect(await overflow(page), `${view} at ${size.width}`).toBeLessThanOrEqual(0);
        await page.screenshot({
          path: `test-results/pictures/${view}-${name}-${theme}-${size.width}.png`,
          animations: 'disabled',
        });
      }
    }
  }
  expect(complaints).toEqual([]);
}

/** Ten cards, the first of them on the home page. */
async function fillCards(desk: Desk) {
  const presets = CARDS.map(([name, game], index) => cardOf(index + 1, name, game));
  await storeCards(desk, presets, [gamePin(1)]);
}

/** A battle of eight hosts, live. */
async function startBattle({ room }: Desk) {
  const run = (command: RoomCommand) => expect(room.carryOut(command)).toEqual({ ok: true });
  run({ cmd: 'room.connect', uniqueId: 'mermaid' });
  await expect.poll(() => room.state.connection.source).toBe('connected');
  run({ cmd: 'game.load', game: 'pk_duel_8' });
  run({ cmd: 'pk.start', durationMs: 600_000 });
  const scores = room.state.pk.scores.map((row, seat) => ({
    ...row,
    label: HOSTS[seat]?.[0],
    score: HOSTS[seat]?.[1] ?? 0,
  }));
  room.apply({ patch: { pk: { scores } } });
}

for (const language of ['zh-TW', 'en'] as const) {
  test.describe(language, () => {
    test.use({ language });

    test('every page fits its window while it is empty', ({ desk }) => photograph(desk, language));

    test('every page fits its window during a full show', async ({ desk }) => {
      await fillCards(desk);
      await startBattle(desk);
      await photograph(desk, `${language}-full`);
      await expect(desk.page.getByText('1,284,350')).toBeVisible();
    });
  });
}
