import { textsOf } from '../src/locales/languages';
import { expect, test } from './support/desk';
import { prepareEvening } from './support/evening';
import { give } from './support/people';

const WINDOWS = [
  { language: 'en', width: 1280, height: 860 },
  { language: 'zh-TW', width: 1000, height: 700 },
] as const;

for (const { language, ...size } of WINDOWS) {
  test.describe(`${language}, ${size.width} by ${size.height}`, () => {
    test.use({ language });

    test('a whole show: from the connection to the next card', async ({ desk }) => {
      const { page, room, button } = desk;
      const t = await textsOf(language);
      const applied = desk.notice(t.feedback.applied).last();
      const side = (name: string) => page.getByRole('main').getByRole('group', { name });
      await prepareEvening(desk);
      await page.setViewportSize(size);

      const account = page.getByRole('textbox', { name: t.bottomBar.tiktokAccountPlaceholder });
      await account.fill('mermaid');
      await account.press('Enter');
      await page.getByRole('dialog').getByRole('button', { name: t.connectConfirm.connect }).click();
      await expect.poll(() => room.state.connection.source).toBe('connected');

      await button('First duel').click();
      await expect(applied).toBeVisible();
      await button(t.roundControls.start(`1 ${t.components.roundControl.unitMin}`)).click();
      await expect(button(t.roundControls.pause)).toBeVisible();

      give(desk, 'Ann', '1001', 70);
      give(desk, 'Bob', '1004', 10);
      await expect(side('Luna')).toContainText('70');
      await expect(side('Ray')).toContainText('50');

      const gift = page.getByText('Ann', { exact: true }).locator('..');
      await gift.getByRole('button', { name: t.giftLedger.reassignAction }).click();
      await gift.getByRole('button', { name: t.giftLedger.reassignScopeOne }).click();
      await expect(side('Ray')).toContainText('120');

      const { endRound, endRoundConfirm } = t.components.controlPanel;
      await button(endRound).click();
      await button(endRoundConfirm).click();
      await expect(button(t.roundControls.startAgain)).toBeVisible();

      await button(t.nav.report).click();
      await expect(page.getByRole('article')).toContainText(`120 ${t.reportOverview.diamondUnit}`);

      await button(t.nav.home).click();
      await button('Three of us').click();
      await expect.poll(() => room.state.activeGame).toBe('pk_duel_3');
      await expect(applied).toBeVisible();
    });
  });
}
