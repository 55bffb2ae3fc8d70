/*
 * Stops the console and the room server in turn, then reads the poll question from the room that
 * follows. A fresh room knows nothing of earlier settings, so the question can come only from the
 * console: from its store in the first journey, from the open page in the second.
 */
import '../shell/page/bindings';
import { expect, test } from './support/desk';
import { openTool } from './support/steps';

test('a power cut right after a change costs none of the settings that a new room gets back', async ({
  desk,
}) => {
  const question = () => desk.room.state.poll?.question;
  await expect(desk.page.getByRole('textbox', { name: 'TikTok username' })).toBeEnabled();
  desk.room.carryOut({ cmd: 'poll.configure', question: 'Tea?' });
  const onDisk = () => desk.page.evaluate(() => globalThis.desktop?.store.get('kelvo.widgetSettings', ''));
  // A kill leaves no time for writing, so the change has to be in the store first.
  await expect.poll(onDisk).toContain('Tea?');
  await desk.kill();

  await desk.services.close();
  await desk.startServices();
  // Shows that the new room starts without the question, so the last check can't pass on a
  // leftover.
  expect(question()).not.toBe('Tea?');
  await desk.restart();
  await expect.poll(question).toBe('Tea?');
});

test('what is typed while the room server restarts gets into the new room, though that tells late of its settings', async ({
  desk,
}) => {
  const { page } = desk;
  await openTool(desk, 'Poll');
  const question = page.getByRole('textbox', { name: 'Question', exact: true });
  await question.fill('Tea?');
  await question.press('Tab');
  await expect.poll(() => desk.room.state.poll?.question).toBe('Tea?');

  await desk.services.close();
  await question.fill('Coffee?');
  await question.press('Tab');
  const { rooms } = await desk.startServices();
  // The room's own settings arrive 300 ms late and must not replace "Coffee?" with something
  // older.
  rooms.manners.changesBehindMs = 300;
  await expect.poll(() => desk.room.state.poll?.question, { timeout: 30_000 }).toBe('Coffee?');
  await expect(question).toHaveValue('Coffee?');
});
