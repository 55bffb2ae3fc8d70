/*
 * Pins how support text loses its credentials and home folders before it is passed on. A table
 * compares whole outputs, so it also catches redaction that takes too much; further tests cover a
 * huge value and the bundle, whose text fields get the same treatment.
 */
import { expect, test } from 'vitest';
import { redactSupportText, sanitizeSupportBundle } from './redaction';

// Keys are put together here, so that no tool takes this file for a leak.
const key = (...parts: string[]) => parts.join('');
/**
 * `kind` may differ between the two edges: a BEGIN with "RSA " still closes at a plain END. A
 * BEGIN without an END takes the rest of the text.
 */
const pem = (edge: string, kind = '') => `-----${edge} ${kind}PRIVATE KEY-----`;

// Quotes decide where a value ends: `password=a b, c` stops at the comma, while `"a,b"` goes
// whole. Near misses must stay, such as a token of two parts or an empty `token=`.
test.each([
  // Lines of escaped text go whole, others lose only the value.
  ['a\n{\\"Token\\":\\"x\\"} rest\nb', 'a\n[REDACTED ESCAPED CREDENTIAL LINE]\nb'],
  ['{\\"name\\":\\"x\\"}', '{\\"name\\":\\"x\\"}'],
  ['{"Token":"x\\\\y","n":1}', '{"Token":[REDACTED],"n":1}'],

  [`a ${pem('BEGIN', 'RSA ')}\nMII\n${pem('END')} b`, 'a [REDACTED PRIVATE KEY] b'],
  [`${pem('END')} a ${pem('BEGIN')} b ${pem('BEGIN')} MII`, `${pem('END')} a [REDACTED PRIVATE KEY]`],

  ['Authorization: Bearer abc.def', 'Authorization: [REDACTED]'],
  ['sent bearer  abc/+= now', 'sent [REDACTED AUTHORIZATION] now'],
  ['Set-Cookie: a=1; b=2\nnext', 'Set-Cookie: [REDACTED]\nnext'],

  ['x-eyJh.eyJi.c_d-- z', 'x-[REDACTED JWT]-- z'],
  ['q.eyJh.p.s.eyJh.p.s', 'q.[REDACTED JWT].[REDACTED JWT]'],
  ['eyJh.eyJi xeyJh.b.c eyJ.b.c eyJh..c eyJh.b.--', 'eyJh.eyJi xeyJh.b.c eyJ.b.c eyJh..c eyJh.b.--'],

  ['password=a b, c', 'password=[REDACTED], c'],
  ['my.api-key2 = "a,b"; c', 'my.api-key2 = [REDACTED]; c'],
  ['sid="a\\"b,c"; d', 'sid=[REDACTED]; d'],
  ["'session_id' : 'a,b' c", "'session_id' : [REDACTED] c"],
  ['secret:\n  next & more', 'secret:\n  [REDACTED]& more'],
  ['outside: in', 'outside: [REDACTED]'],
  ['token: , token=', 'token: , token='],

  ['/a?key=b&c=d \\u0026KEY=e', '/a?key=[REDACTED]&c=d \\u0026KEY=[REDACTED]'],
  ['u%3Fkey%3Dabc%26d', 'u%3Fkey%3D[REDACTED]%26d'],
  ['https://ann@h/ HTTPS://ann:p:w@h/ http://:w@h', 'https://ann@h/ HTTPS://[REDACTED]@h/ http://:w@h'],
  ['wss://ann:pw@h/', 'wss://[REDACTED]@h/'],

  [key('AK', 'IA', 'ABCDEFGHIJKLMNOP'), '[REDACTED AWS KEY]'],
  [key('sk', '_live_', 'a1B2'), '[REDACTED API KEY]'],
  [`${key('sk', '-', 'a1-b2_'.repeat(3))} sk-short`, '[REDACTED API KEY] sk-short'],

  ['/Users/ann/x /home/bob', '[HOME]/x [HOME]'],
  ['at c:\\users\\Ann\\x', 'at [HOME]\\x'],
  [JSON.stringify('C:\\Users\\Ann\\x'), '"[HOME]\\\\x"'],
  ['launch version=1.0.0 platform=win32', 'launch version=1.0.0 platform=win32'],
])('%j becomes %j', (input, output) => {
  expect(redactSupportText(input)).toBe(output);
});

// The value must go in one piece, however long; the timeout replaces Vitest's much shorter
// default.
test('a value of ten megabytes is redacted as a whole', { timeout: 60_000 }, () => {
  expect(redactSupportText(`token="${'a'.repeat(10_000_000)}"`)).toBe('token=[REDACTED]');
});

test('a support bundle is redacted and stripped, anything else refused', () => {
  const bundle = {
    version: 1,
    report: 'pwd=a',
    consoleLog: '/home/ann',
    updateDiagnostics: 'token:b',
    deviceCode: `ä-${'x'.repeat(80)}`,
  };
  // `more` is dropped. The device code loses its `ä` and is then cut to 64 characters: the hyphen
  // and 63 of the 80 x.
  expect(sanitizeSupportBundle({ ...bundle, more: 1 })).toEqual({
    version: 1,
    report: 'pwd=[REDACTED]',
    consoleLog: '[HOME]',
    updateDiagnostics: 'token:[REDACTED]',
    deviceCode: `-${'x'.repeat(63)}`,
  });
  // Each breaks one condition; the answer is null, never a partly filled bundle.
  for (const wrong of [null, [bundle], { ...bundle, version: 2 }, { ...bundle, report: undefined }]) {
    expect(sanitizeSupportBundle(wrong)).toBeNull();
  }
});
