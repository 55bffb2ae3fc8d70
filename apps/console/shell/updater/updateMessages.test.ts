import { expect, test } from 'vitest';
import { classifyUpdateError, sanitizeUpdateMessage } from './updateMessages';

test.each([
  [new Error('cannot write /home/ann/a and /home/ann/b'), 'cannot write ~/a and ~/b'],
  ['GET "https://a.example/x?key=1&b=2#c" failed', 'GET "https://a.example/x?…" failed'],
  ['\u0007first\r\n\tsecond \u007f third  ', 'first second third'],
  [undefined, ''],
  ['x'.repeat(300), 'x'.repeat(300)],
  ['x'.repeat(301), `${'x'.repeat(299)}…`],
])('%s', (raw, cleaned) => {
  expect(sanitizeUpdateMessage(raw, '/home/ann')).toBe(cleaned);
});

test('a home folder of one character hides nothing', () => {
  expect(sanitizeUpdateMessage('/a/b', '/')).toBe('/a/b');
});

test.each([
  ['net::ERR_CONNECTION_RESET', 'network'],
  ['Error: net::ERR_CERT_DATE_INVALID at x', 'network'],
  ['net::ERR_NAME_NOT_RESOLVED', 'network'],
  ['net::ERR_NAME_NOT_RESOLVED_YET', 'other'],
  ['net::ERR_CERT_', 'other'],
  ['net::ERR_FILE_NOT_FOUND', 'other'],
  ['connect ECONNREFUSED 127.0.0.1:1', 'network'],
  ['XECONNREFUSED', 'other'],
  ['HttpError: 404', 'other'],
])('%s is an error of the class %s', (message, kind) => {
  expect(classifyUpdateError(message)).toBe(kind);
});
