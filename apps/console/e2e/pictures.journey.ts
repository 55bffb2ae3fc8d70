import type { Page } from '@playwright/test';
import { expect, test } from './support/desk';

const PAGES = ['home', 'roster', 'scoring', 'interact', 'report', 'settings'];
const SIZES = [
  { width: 1280, height: 860 },
  { width: 1000, height: 700 },
];

/** Everything fits: nothing makes the window scroll sideways. */
const overflow = (page: Page) =>
  page.evaluate(() => document.documentElement.scrollWidth - window.innerWidth);

// The pictures land in test-results/pictures, for people to look through after a change.
for (const language of ['zh-TW', 'en']) {
  test.describe(language, () => {
    test.use({ language });

    test('every page fits its window, light and dark', async ({ desk }) => {
      const { page } = desk;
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
              path: `test-results/pictures/${view}-${language}-${theme}-${size.width}.png`,
              animations: 'disabled',
            });
          }
        }
      }
      expect(complaints).toEqual([]);
    });
  });
}
