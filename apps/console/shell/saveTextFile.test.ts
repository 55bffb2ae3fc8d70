/*
 * Runs the save handler with a mocked dialog and real files in a temporary folder. `setUp` turns a
 * function into the streamer's answer, so a test decides from the proposed path where the text
 * goes, or cancels with null. The handler's answer is then compared with the disk or with the
 * calls of the dialog.
 */
import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test, vi } from 'vitest';
import type { DesktopPlatform } from './platform/platform';
import { saveTextHandlers } from './saveTextFile';
import { temporaryFolder } from './testing/temporaryFolder';

function setUp(choice: (proposed: string) => string | null) {
  const downloadsFolder = temporaryFolder();
  const chooseSavePath = vi.fn(async ({ defaultPath }: { defaultPath: string }) => choice(defaultPath));
  const platform = { facts: { downloadsFolder }, dialogs: { chooseSavePath } };
  const handlers = saveTextHandlers(platform as unknown as DesktopPlatform);
  const save = (name: string, content: string) => handlers['file:saveText']({ pageId: 3 }, name, content);
  return { save, chooseSavePath, downloadsFolder };
}

test('the text goes where the streamer chooses and replaces what is there', async () => {
  const { save, chooseSavePath, downloadsFolder } = setUp((proposed) => `${proposed}.mine`);
  const chosen = join(downloadsFolder, 'kelvo-settings.json.mine');
  // Longer than the new text, so a write that did not cut off the old content would leave a tail.
  writeFileSync(chosen, 'a longer text of before');
  expect(await save('kelvo-settings.json', '設定')).toBe('saved');
  expect(readFileSync(chosen, 'utf8')).toBe('設定');
  expect(chooseSavePath).toHaveBeenCalledWith({
    pageId: 3,
    defaultPath: join(downloadsFolder, 'kelvo-settings.json'),
  });
  expect(await setUp(() => null).save('a.txt', '')).toBe('cancelled');
  expect(await setUp((proposed) => join(proposed, 'no-such-folder')).save('a.txt', '')).toBe('failed');
});

// The first two names stand on both sides of the limit: one character, then at most 80 more before
// the extension. An `é` takes two bytes, so a million of them make exactly the 2,000,000 that are
// allowed, and one `a` more is too much.
test.each([
  [`a${'b'.repeat(80)}.csv`, 'é'.repeat(1_000_000), true],
  [`a${'b'.repeat(81)}.csv`, '', false],
  ['a.txt', `${'é'.repeat(1_000_000)}a`, false],
  ['.a.txt', '', false],
  ['a..txt', '', false],
  ['a/b.txt', '', false],
  ['a.TXT', '', false],
  ['a.txt\n', '', false],
  ['a.exe', '', false],
])('the name %j is shown to the streamer only when name and text are fit', async (name, content, isFit) => {
  const { save, chooseSavePath } = setUp(() => null);
  // The dialog cancels here, so 'cancelled' proves that the checks let the request through to it.
  expect(await save(name, content)).toBe(isFit ? 'cancelled' : 'failed');
  expect(chooseSavePath).toHaveBeenCalledTimes(isFit ? 1 : 0);
});
