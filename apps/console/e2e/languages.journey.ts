import { readFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { LANGUAGE_CODES } from '@kelvo/protocol';
import { textsOf } from '../src/locales/languages';
import { expect, test } from './support/desk';
import { prepareEvening } from './support/evening';
import { misfits, wrapped } from './support/labels';

const softly = expect.configure({ soft: true, timeout: 6000 });

test('the page loads the texts of its own language and no other', async ({ desk }) => {
  const { page } = desk;
  const scripts: string[] = [];
  page.on('request', (request) => {
    const url = request.url();
    if (url.startsWith('file:') && url.endsWith('.js'))
      scripts.push(readFileSync(fileURLToPath(url), 'utf8'));
  });
  await page.reload();
  await page.waitForLoadState('networkidle');

  const loaded: string[] = [];
  for (const code of LANGUAGE_CODES) {
    const { frame } = await import(`../src/locales/${code}/frame`);
    if (scripts.join().includes(frame.configIssues.banner)) loaded.push(code);
  }
  expect(loaded).toEqual(['en']);
});

// Each language has a test of its own, so that they run side by side.
test.describe.configure({ mode: 'parallel' });

for (const language of LANGUAGE_CODES) {
  test.describe(language, () => {
    test.use({ language });

    test('every label fits its control, and every page its window', async ({ desk: { page } }) => {
      const main = page.getByRole('main');
      const expectFit = async (place: string) => {
        // Soft, so that one run tells all that has to be mended.
        await softly.poll(() => misfits(page), place).toEqual([]);
      };
      await page.setViewportSize({ width: 1000, height: 700 });
      await expect(page.locator('html')).toHaveAttribute('dir', language === 'ar' ? 'rtl' : 'ltr');
      await expect(main).not.toBeEmpty();
      await expectFit('home');
      for (const view of ['roster', 'scoring', 'report', 'settings', 'interact']) {
        const left = await main.locator('> *').first().elementHandle();
        await page.evaluate((hash) => location.assign(hash), `#/${view}`);
        await left?.waitForElementState('hidden');
        await expect(main).not.toBeEmpty();
        await expectFit(view);
      }
      for (const [index, tab] of (await main.getByRole('tablist').first().getByRole('tab').all()).entries()) {
        await tab.click();
        await expect(main.getByRole('heading', { level: 2 }).first()).toBeVisible();
        await expectFit(`interact, tab ${index + 1}`);
      }
    });

    test('the buttons of a round have one line each, and so have the titles above them', async ({ desk }) => {
      const { page, room, button } = desk;
      const { components, feedback, pkScoreCorrection } = await textsOf(language);
      await page.setViewportSize({ width: 1280, height: 860 });
      await prepareEvening(desk);
      await button('First duel').click();
      await expect(desk.notice(feedback.applied).last()).toBeVisible();
      const row = page.locator('[data-end-label]');
      const buttons = row.getByRole('button');
      await softly.poll(() => wrapped(buttons), 'before it').toEqual([]);
      await buttons.first().click();
      await expect(button(components.controlPanel.endRound)).toBeVisible();
      await expect(button(pkScoreCorrection.liveTitle)).toBeVisible();
      await softly.poll(() => wrapped(buttons), 'during it').toEqual([]);

      await page.setViewportSize({ width: 1000, height: 700 });
      const titles = page.locator('section', { has: row }).getByRole('heading', { level: 2 });
      await softly.poll(() => wrapped(titles), 'in a small window').toEqual([]);

      room.carryOut({ cmd: 'hostProfile.setHandle', slot: 'B', handle: '' });
      room.carryOut({ cmd: 'scoring.setSettlementGrace', settlementGraceMs: 0 });
      room.carryOut({ cmd: 'pk.end' });
      // Two lines at most, though a warning stands beside it.
      const height = async () => (await button(pkScoreCorrection.resultTitle).boundingBox())?.height;
      await softly.poll(height, 'after it').toBeLessThan(50);
    });
  });
}
