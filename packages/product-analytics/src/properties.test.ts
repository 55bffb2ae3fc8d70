/*
 * Feeds cleanProperties a table of events, given properties and expected results. The rows cover
 * keys that an event may not carry, values outside their list, the edges of the length and number
 * limits, and error codes that are replaced instead of dropped. Web-health events have rows of
 * their own, since they follow other rules.
 */
import { expect, test } from 'vitest';
import { cleanProperties } from './properties';

// A value that fails is left out whole: 241 characters vanish, while 240 pass uncut. The same
// value can fare differently by event: "raffle" is a widget_id for showcase_selected but not for
// console_overlay_rendered.
test.each<[string, Record<string, unknown>, Record<string, unknown>]>([
  [
    '$pageview',
    {
      view: 'home',
      locale: 'fr',
      game: 'a@b',
      tool: 'x'.repeat(241),
      method: null,
      value: { a: 1 },
      field: 'a\nb',
    },
    { view: 'home' },
  ],
  ['lead', { value: Number.NaN, currency: 'x'.repeat(240), constructor: 'x' }, { currency: 'x'.repeat(240) }],
  [
    'console_overlay_rendered',
    { locale: 'en', software_version: '4.2.18', widget_id: 'pk', game: 'poll' },
    { locale: 'en', software_version: '4.2.18', widget_id: 'pk' },
  ],
  ['console_overlay_rendered', { widget_id: 'raffle' }, {}],
  ['showcase_selected', { widget_id: 'raffle', web_release: 'ABCDEF1' }, { widget_id: 'raffle' }],
  ['console_tiktok_connection_result', { error_code: 'wss://host' }, { error_code: 'unknown_error' }],
  ['console_tiktok_connection_result', { outcome: 'connected' }, { outcome: 'connected' }],
  ['flow_error', {}, { error_code: 'unknown_error' }],
  ['flow_error', { error_code: 'network' }, { error_code: 'network_error' }],
  ['web_vital', { metric_value: 12.5 }, {}],
  ['web_vital', { metric_value: 60_000 }, { metric_value: 60_000 }],
  ['mobile_handoff', { action: 'play' }, {}],
  ['video_interaction', { action: 'play' }, { action: 'play' }],
  [
    '$web_vitals',
    {
      $web_vitals_LCP_value: 1263,
      $web_vitals_CLS_value: 0.11,
      $web_vitals_INP_value: -1,
      view: 'home',
      locale: 'en',
    },
    { $web_vitals_LCP_value: 1275, $web_vitals_CLS_value: 0.1, locale: 'en' },
  ],
  [
    '$pageleave',
    {
      $pathname: '/account/ann',
      $host: 'other.example',
      $current_url: 'https://kelvo.example/checkout/success/',
      $prev_pageview_pathname: '/zh-TW',
      $prev_pageview_duration: 100_000,
    },
    {
      $current_url: 'https://kelvo.example/checkout/success/',
      $prev_pageview_pathname: '/zh-TW',
      $prev_pageview_duration: 86_400,
    },
  ],
])('%s with %j sends %j', (event, properties, clean) => {
  // toEqual also fails on a surplus key, so a property that slips through is noticed.
  expect(cleanProperties(event, properties)).toEqual(clean);
});
