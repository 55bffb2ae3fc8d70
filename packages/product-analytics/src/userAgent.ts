/** What the browser says of itself, sent with every event. */

/** The first that fits names the browser, since browsers also claim to be those that they descend from. */
const BROWSERS: readonly (readonly [name: string, pattern: RegExp])[] = [
  ['Microsoft Edge', /(?:EdgiOS|EdgA|Edg)\/([\d.]+)/],
  ['Samsung Internet', /SamsungBrowser\/([\d.]+)/],
  ['Opera', /(?:OPR|Opera)\/([\d.]+)/],
  ['Chrome iOS', /CriOS\/([\d.]+)/],
  ['Firefox iOS', /FxiOS\/([\d.]+)/],
  ['Firefox', /Firefox\/([\d.]+)/],
  ['Chrome', /Chrome\/([\d.]+)/],
  ['Mobile Safari', /Version\/([\d.]+).*Mobile.*Safari\//],
  ['Safari', /Version\/([\d.]+).*Safari\//],
];

/**
 * Order matters here too: an iPhone text says "like Mac OS X" and an Android one says Linux, so
 * iOS and Android must stand before Mac OS X and Linux.
 */
const SYSTEMS: readonly (readonly [name: string, pattern: RegExp])[] = [
  ['Windows', /Windows/],
  ['iOS', /iPhone|iPad|iPod/],
  ['Android', /Android/],
  ['Chrome OS', /CrOS/],
  ['Mac OS X', /Macintosh|Mac OS X/],
  ['Linux', /Linux/],
];

const USER_AGENT_MAX = 512;

export function userAgentProperties(raw: string | undefined): Record<string, string | number> {
  // Control characters go before the trim, so that blanks hidden behind them are trimmed too;
  // undefined ends as an empty text and gives no properties.
  const text = (raw ?? '')
    .replace(/\p{Cc}/gu, '')
    .trim()
    .slice(0, USER_AGENT_MAX);
  if (!text) return {};
  const system = SYSTEMS.find(([, pattern]) => pattern.test(text))?.[0];
  return {
    $raw_user_agent: text,
    ...browserOf(text),
    ...(system && { $os: system }),
    ...(text.includes('Mozilla/') && { $device_type: deviceTypeOf(text) }),
  };
}

function browserOf(text: string): Record<string, string | number> {
  for (const [name, pattern] of BROWSERS) {
    const match = pattern.exec(text);
    if (!match) continue;
    // parseFloat stops at the second dot, so 120.0.6099.71 gives 120 and 17.4.1 gives 17.4; a
    // match of dots alone gives NaN and the version is left out.
    const version = Number.parseFloat(match[1] ?? '');
    return { $browser: name, ...(!Number.isNaN(version) && { $browser_version: version }) };
  }
  return {};
}

function deviceTypeOf(text: string): 'Tablet' | 'Mobile' | 'Desktop' {
  // An Android text without Mobile counts as a tablet, so this test must run before the next one,
  // whose Android would make it Mobile.
  if (/iPad|Tablet/.test(text) || (text.includes('Android') && !text.includes('Mobile'))) return 'Tablet';
  return /Mobi|iPhone|iPod|Android/.test(text) ? 'Mobile' : 'Desktop';
}
