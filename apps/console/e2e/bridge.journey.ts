import '../shell/page/bindings';
import { expect, test } from './support/desk';

test('the page reaches the host; a page embedded in it does not', async ({ desk }) => {
  const { page, services } = desk;
  await page.evaluate(() => globalThis.desktop?.store.set('journey', 'kept'));
  expect(await page.evaluate(() => globalThis.desktop?.store.get('journey'))).toBe('kept');

  await page.evaluate((address) => {
    const frame = document.createElement('iframe');
    frame.src = address;
    document.body.append(frame);
  }, `${services.overlayBase}/widget/pk`);
  const embedded = await expect
    .poll(() => page.frames().find((frame) => frame.url().startsWith(services.overlayBase)))
    .toBeTruthy()
    .then(() => page.frames().find((frame) => frame.url().startsWith(services.overlayBase)));

  const answers = await embedded?.evaluate(async () => {
    // The embedded page has no `desktop`; it tries the road beneath it.
    const ask = (channel: string, ...args: unknown[]) =>
      globalThis.kelvoHostRequest(channel, args).catch((error: Error) => error.message);
    return {
      desktop: typeof globalThis.desktop,
      store: await ask('store:get', 'journey', 'nothing'),
      secret: await ask('secret:get', 'moonrail.accountToken'),
      file: await ask('file:saveText', 'a.txt', 'text'),
      logs: await ask('support:collect'),
    };
  });
  expect(answers).toMatchObject({ desktop: 'undefined', store: 'nothing', secret: null, file: 'failed' });
  expect(answers?.logs).toContain('untrusted sender');
});
