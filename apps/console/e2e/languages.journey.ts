import { readFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { LANGUAGE_CODES } from '@kelvo/protocol';
import { expect, test } from './support/desk';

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
