/*
 * Goes through a whole round without the pointer. Each control is reached with a few presses from
 * where the last step left the focus, so the test also checks where the focus goes when a dialog
 * closes or a button gives way to another. Losing it anywhere would break the next step.
 */
import type { Locator } from '@playwright/test';
import { expect, test } from './support/desk';
import { prepareEvening } from './support/evening';
import { give } from './support/people';
import { openTool } from './support/steps';

test('a round is connected, started, corrected and ended by the keyboard alone', async ({ desk }) => {
  const { page, room, button } = desk;
  const press = (key: string) => page.keyboard.press(key);
  /** A few presses of the key lead there. */
  const reach = async (control: Locator, key = 'Tab') => {
    // Stops at the first hit. After six presses in vain, the check below the loop fails and names
    // the control that wasn't reached.
    for (let presses = 0; presses < 6; presses++) {
      await press(key);
      if (await control.evaluate((element) => element === document.activeElement)) return;
    }
    await expect(control).toBeFocused();
  };
  await prepareEvening(desk);

  const account = page.getByRole('textbox', { name: 'TikTok username' });
  await expect(account).toBeEnabled();
  // Backwards, because the account field is in the bar at the lower end and would be many presses
  // away from the top.
  await reach(account, 'Shift+Tab');
  await page.keyboard.type('mermaid');
  await press('Enter');
  const connect = page.getByRole('dialog').getByRole('button', { name: 'Connect' });
  await expect(connect).toBeEnabled();
  await reach(connect);
  await press('Enter');
  // The dialog's opener is no place to go on from here, so the focus goes to the main part, and
  // Tab leads into the cards from there.
  await expect(page.getByRole('main')).toBeFocused();
  await expect(desk.notice('Connected')).toBeAttached();

  await reach(button('First duel'));
  await press('Enter');
  await expect(desk.notice('Applied').last()).toBeVisible();
  // A stop on the way: reach allows six presses, and they are counted anew from here.
  await reach(button('Three of us'));
  const start = button('Start (1 min)');
  await reach(start);
  await press('Enter');
  // Start is gone once the round runs, and the button that follows it must take over the focus.
  await expect(button('Pause')).toBeFocused();
  give(desk, 'Ann', '1001', 70);

  await reach(button('Adjust scores'));
  await press('Enter');
  const points = page.getByRole('dialog').getByRole('textbox', { name: 'Points' });
  await expect(points).toBeFocused();
  await page.keyboard.type('30');
  await reach(button('Add points'));
  await press('Enter');
  await expect(button('Adjust scores')).toBeFocused();
  // 70 from the gift and 30 added by hand.
  expect(room.state.pk.scores[0]?.score).toBe(100);

  await reach(button('End this round'), 'Shift+Tab');
  await press('Enter');
  // The question has the focus at once, so the same key pressed again confirms it.
  await expect(button('End round? Tap again')).toBeFocused();
  await press('Enter');
  await expect(button('Start again')).toBeFocused();
  await expect(desk.notice('Winner')).toContainText('Luna');
});

test('a button that has been pressed keeps the focus, also while it says what it has done', async ({
  desk,
}) => {
  await openTool(desk, 'Poll');
  // press gives the button the focus before it sends the key.
  await desk.button('Save to Home').press('Enter');
  await expect(desk.button('✓ Now on Home')).toBeFocused();
});
