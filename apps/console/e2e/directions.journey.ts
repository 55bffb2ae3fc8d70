import type { Locator } from '@playwright/test';
import { textsOf } from '../src/locales/languages';
import { cardOf, gamePin, storeCards } from './support/cards';
import { expect, test } from './support/desk';

const PAGES = [
  { language: 'en', direction: 'ltr', name: 'أحمد' },
  { language: 'ar', direction: 'rtl', name: 'Ray' },
] as const;

/** Where each part of a text begins on the page, from left to right. */
const placesOf = (text: Locator, parts: readonly string[]) =>
  text.evaluate((element, wanted) => {
    const letters = element.firstChild as Text;
    return wanted.map((part) => {
      const range = document.createRange();
      range.setStart(letters, letters.data.indexOf(part));
      range.setEnd(letters, letters.data.indexOf(part) + part.length);
      return range.getBoundingClientRect().left;
    });
  }, parts);

for (const { language, direction, name } of PAGES) {
  test.describe(language, () => {
    test.use({ language });

    test('names, figures and empty fields are read like the page, and a card tells its whole text', async ({
      desk,
    }) => {
      const { page, room, button } = desk;
      const { nav, monopolyPanel: texts } = await textsOf(language);
      const seats = { cmd: 'monopoly.setSeats', sides: ['A', 'B'], names: { A: name, B: 'Bo' } } as const;
      await storeCards(desk, [cardOf(1, 'Board', 'monopoly_board', { cmds: [seats] })], [gamePin(1)]);
      await page.reload();
      await page.setViewportSize({ width: 1000, height: 700 });

      await button('Board').click();
      await expect.poll(() => room.state.monopoly?.seats.length).toBe(2);
      const topSponsor = { nickname: name, diamonds: 12_500 };
      const summary = { topJail: null, topPenalty: null, richestTile: null, topSponsor, seats: [] };
      room.apply({ patch: { monopoly: { phase: 'finished', currentSide: 'A', turnIndex: 7, summary } } });
      for (const figure of ['7', '12,500']) {
        const text = page.getByRole('main').getByText(new RegExp(`${name}.*${figure}`));
        const [first = 0, last = 0] = await placesOf(text, [name, figure]);
        expect(first < last, figure).toBe(direction === 'ltr');
      }

      await button(nav.scoring).click();
      const [digits = 0, percent = 0] = await placesOf(page.getByText('100%', { exact: true }), ['100', '%']);
      expect(digits).toBeLessThan(percent);
      const fields = page.getByRole('table', { name: texts.contentGroupTitle }).getByRole('textbox');
      await expect(fields).toHaveCount(3);
      const cut = fields.evaluateAll((all) => all.filter((field) => field.scrollWidth > field.clientWidth));
      expect(await cut).toEqual([]);
      await fields.first().fill('');
      await expect(fields.first()).toHaveCSS('direction', direction);
    });
  });
}
