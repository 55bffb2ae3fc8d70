/*
 * Checks how a user agent text turns into event properties, with sample texts that contain several
 * browser or system names at once, so that the order of the pattern lists decides the result.
 */
import { expect, test } from 'vitest';
import { userAgentProperties } from './userAgent';

const CHROME = 'Mozilla/5.0 (Windows NT 10.0; Win64; x64) Chrome/120.0.6099.71 Safari/537.36';
const SAFARI =
  'Mozilla/5.0 (iPhone; CPU iPhone OS 17_4 like Mac OS X) Version/17.4.1 Mobile/15E148 Safari/604.1';

test.each([
  [`${CHROME} Edg/120.0.2210.91`, 'Microsoft Edge', 120, 'Windows', 'Desktop'],
  [CHROME, 'Chrome', 120, 'Windows', 'Desktop'],
  [SAFARI, 'Mobile Safari', 17.4, 'iOS', 'Mobile'],
  ['Mozilla/5.0 (Linux; Android 14) Chrome/120.0 Safari/537.36', 'Chrome', 120, 'Android', 'Tablet'],
  ['Mozilla/5.0 (Macintosh) Version/16.1 Safari/605', 'Safari', 16.1, 'Mac OS X', 'Desktop'],
  ['curl/8.0', undefined, undefined, undefined, undefined],
])('%s', (text, browser, version, system, device) => {
  const { $raw_user_agent: raw, $browser, $browser_version, $os, $device_type } = userAgentProperties(text);
  expect([raw, $browser, $browser_version, $os, $device_type]).toEqual([
    text,
    browser,
    version,
    system,
    device,
  ]);
});

// The NUL, space and newline go before the cut, so 512 letters remain of 600; a text of blanks
// alone becomes empty and yields no key at all.
test('a text of any length and content is made fit to send', () => {
  expect(userAgentProperties(`\u0000 ${'x'.repeat(600)}\n`)).toEqual({ $raw_user_agent: 'x'.repeat(512) });
  expect(userAgentProperties(' \n')).toEqual({});
});
