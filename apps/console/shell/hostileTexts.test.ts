import { expect, test } from 'vitest';
import { redactSupportText } from '../common/redaction';
import { sanitizeUpdateMessage } from './updater/updateMessages';

const LENGTH = 2 ** 19;
const fill = (piece: string) => piece.repeat(LENGTH / piece.length);

/** Processor time: the proportion of two efforts is the same on a slow or busy machine. */
function effortOf(clean: (text: string) => string, text: string): number {
  const start = process.cpuUsage();
  clean(text);
  const { user, system } = process.cpuUsage(start);
  return user + system;
}

// A step that takes quadratic time costs hundreds of times as much, and the host stands still meanwhile.
test('no text from outside costs much more than an ordinary one of its length', { timeout: 600_000 }, () => {
  const ordinary = effortOf(redactSupportText, fill('launch version=1.0.0 platform=win32\n'));
  const hostile: [clean: (text: string) => string, text: string][] = [
    [redactSupportText, fill('-eyJ')],
    [redactSupportText, fill('eyJa.')],
    [redactSupportText, `eyJa.b.${fill('-')}c`],
    [redactSupportText, fill('sid-')],
    [redactSupportText, fill('token=" ')],
    [redactSupportText, fill('a.')],
    [sanitizeUpdateMessage, fill('http://')],
  ];
  for (const [clean, text] of hostile) {
    expect(effortOf(clean, text) / ordinary, text.slice(0, 10)).toBeLessThan(80);
  }
});
