import '../shell/page/bindings';
import { expect, test } from './support/desk';

test('a power cut right after a change costs none of the settings that a new room gets back', async ({
  desk,
}) => {
  const question = () => desk.room.state.poll?.question;
  await expect(desk.page.getByRole('textbox', { name: 'TikTok username' })).toBeEnabled();
  desk.room.carryOut({ cmd: 'poll.configure', question: 'Tea?' });
  const onDisk = () => desk.page.evaluate(() => globalThis.desktop?.store.get('kelvo.widgetSettings', ''));
  await expect.poll(onDisk).toContain('Tea?');
  await desk.kill();

  await desk.services.close();
  await desk.startServices();
  expect(question()).not.toBe('Tea?');
  await desk.restart();
  await expect.poll(question).toBe('Tea?');
});
