/*
 * Checks that each privacy signal is enough on its own to forbid sending, and that signals which
 * can't be read forbid it too.
 */
import { expect, test } from 'vitest';
import { browserAllowsAnalytics, type PrivacySignals } from './consent';

/**
 * Every other key answers "1", so reading the wrong key would look like an opt-out and fail the
 * first expectation.
 */
const page = (signals: PrivacySignals['navigator'], optOut: string | null): PrivacySignals => ({
  navigator: signals,
  localStorage: { getItem: (key) => (key === 'kelvo_analytics_opt_out' ? optOut : '1') },
});

test('any signal against it forbids sending', () => {
  expect(browserAllowsAnalytics(page({ doNotTrack: null }, '0'))).toBe(true);
  expect(browserAllowsAnalytics(page({ doNotTrack: '1' }, null))).toBe(false);
  expect(browserAllowsAnalytics(page({ globalPrivacyControl: true }, null))).toBe(false);
  expect(browserAllowsAnalytics(page({}, '1'))).toBe(false);
  // There is no localStorage here, so the read throws.
  expect(browserAllowsAnalytics({ navigator: {} } as PrivacySignals)).toBe(false);
  // Outside a browser.
  expect(browserAllowsAnalytics()).toBe(false);
});
