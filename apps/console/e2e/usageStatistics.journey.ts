import { expect, test } from './support/desk';

test('once statistics are switched off, not even events under way arrive', async ({ desk }) => {
  const { page, button, services } = desk;
  const { analytics } = services;
  const pagesSeen = () => analytics.events.map(({ properties }) => properties.$pathname);
  await expect.poll(pagesSeen).toContain('/home');

  let letThrough = () => {};
  analytics.answersFrom = new Promise((resolve) => {
    letThrough = resolve;
  });
  await button('Settings').click();
  await expect.poll(() => analytics.waiting).toBeGreaterThan(0);
  const choice = page.getByRole('checkbox', { name: 'Send anonymous usage statistics' });
  // On a busy machine the browser hears a little later of what the page has given up.
  const givenUp = page.waitForEvent('requestfailed');
  await choice.uncheck();
  await givenUp;
  // Some browsers go on asking whether they may send what they will never send.
  letThrough();
  await expect.poll(() => analytics.waiting).toBe(0);

  // With a new consent the page on screen is reported once more, and then whatever follows.
  await choice.check();
  await button('Host Roster').click();
  await expect.poll(pagesSeen).toContain('/roster');
  expect(pagesSeen().filter((path) => path === '/settings')).toHaveLength(1);
});
