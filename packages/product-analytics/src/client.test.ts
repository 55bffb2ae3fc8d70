/*
 * Drives the analytics client through a fake page that records each request instead of sending it.
 * Time comes from Vitest's fake clock and random bytes from a counter, so ids and timestamps can
 * be foretold exactly. The tests cover the body of an event, the end of a session, withdrawn
 * consent, the limit on open requests and the web site's page-leave reports.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { browserEnvironment } from './browserEnvironment';
import { type AnalyticsClientOptions, createAnalyticsClient } from './client';
import type { AnalyticsEnvironment } from './environment';

/**
 * Months count from zero in Date.UTC, so 2 is March and the first event is stamped
 * 2026-03-01T12:00:00.000Z.
 */
const START = Date.UTC(2026, 2, 1, 12);
const HOUR = 60 * 60 * 1000;

// Vitest runs the returned function after each test, which gives the real clock back.
beforeEach(() => {
  vi.useFakeTimers({ now: START });
  return () => vi.useRealTimers();
});

interface Sent {
  address: string;
  outlivesPage: boolean;
  body: {
    api_key: string;
    event: string;
    distinct_id: string;
    timestamp: string;
    properties: Record<string, unknown>;
  };
}

/** A client on a page whose requests succeed, or never end. */
function clientWith(options: Partial<AnalyticsClientOptions> = {}, service = { answers: true }) {
  const sent: Sent[] = [];
  let random = 0;
  const page: AnalyticsEnvironment = {
    now: Date.now,
    after: browserEnvironment.after,
    // Each call fills its bytes with the next number. The first event draws the identity from 01
    // bytes and then the session from 02 bytes; the version and variant bits turn 01 into 41 and
    // 81 in the identity.
    randomBytes: (count) => new Uint8Array(count).fill(++random),
    userAgent: () => undefined,
    pageOrigin: () => 'https://kelvo.example',
    post(address, json, outlivesPage) {
      sent.push({ address, outlivesPage, body: JSON.parse(json) });
      // The promise's executor runs at once, so the real cancel is in place before it is returned.
      // Once the promise has resolved, a late cancel changes nothing.
      let cancel = () => {};
      const accepted = new Promise<boolean>((resolve, reject) => {
        if (service.answers) resolve(true);
        cancel = () => reject(new Error('cancelled'));
      });
      return { accepted, cancel };
    },
  };
  const client = createAnalyticsClient(
    {
      app: 'console',
      environment: 'production',
      enabled: () => true,
      host: 'https://events.example',
      token: 'key',
      ...options,
    },
    page,
  );
  const last = () => sent.at(-1)?.body;
  return { client, sent, last, service };
}

test('an event says what happened, and nothing of who it was', async () => {
  const { client, sent } = clientWith();
  const properties = { view: 'home', locale: 'ja', email: 'ann@example.com' };
  expect(await client.capture('$pageview', properties)).toBe(true);
  expect(sent).toEqual([
    {
      address: 'https://events.example/i/v0/e/',
      outlivesPage: false,
      body: {
        api_key: 'key',
        event: '$pageview',
        distinct_id: '01010101-0101-4101-8101-010101010101',
        timestamp: '2026-03-01T12:00:00.000Z',
        properties: {
          view: 'home',
          locale: 'ja',
          app: 'console',
          environment: 'production',
          $process_person_profile: false,
          $geoip_disable: true,
          $session_id: `${START.toString(16).padStart(12, '0').replace(/^.{8}/, '$&-')}-7202-8202-020202020202`,
        },
      },
    },
  ]);
});

test('a session ends by idling, by age and by a clock that was put back', async () => {
  const { client, last } = clientWith();
  const sessionAfter = async (ms: number) => {
    // Moves the clock without firing timers, so the request timeout plays no part here.
    vi.setSystemTime(Date.now() + ms);
    await client.capture('console_opened');
    return last()?.properties.$session_id;
  };
  const first = await sessionAfter(0);
  // One millisecond short of the idle limit keeps the session, and the event restarts the idle
  // count. The full half hour that follows ends it, because the limit itself counts as over.
  expect(await sessionAfter(HOUR / 2 - 1)).toBe(first);
  const second = await sessionAfter(HOUR / 2);
  expect(second).not.toBe(first);
  const third = await sessionAfter(-1);
  expect(third).not.toBe(second);
  // Quarter-hour steps never reach the idle limit, so only age is tested: after 95 steps the
  // session is 23 h 45 min old and still valid, and the 96th brings it to 24 hours.
  for (let quarters = 1; quarters < 24 * 4; quarters++) expect(await sessionAfter(HOUR / 4)).toBe(third);
  expect(await sessionAfter(HOUR / 4)).not.toBe(third);
});

test('nothing is sent without consent, and nobody is known again after it was withdrawn', async () => {
  const enabled = vi.fn(() => true);
  const { client, sent, last } = clientWith({ enabled });
  await client.capture('console_opened');
  const before = last()?.distinct_id;
  // A consent check that throws counts as a refusal, and a refusal resets the client. The next
  // allowed event therefore draws a new identity.
  enabled.mockImplementationOnce(() => {
    throw new Error('no storage');
  });
  expect(await client.capture('console_opened')).toBe(false);
  expect(sent).toHaveLength(1);
  await client.capture('console_opened');
  expect(last()?.distinct_id).not.toBe(before);

  const unconfigured = clientWith({ token: '' });
  expect(await unconfigured.client.capture('console_opened')).toBe(false);
  expect(unconfigured.sent).toEqual([]);
});

test('a slow service is given up, and holds up no more than eight events', async () => {
  const { client, sent, service } = clientWith({}, { answers: false });
  // Each capture runs as far as its open request before it first waits, so all eight slots are
  // taken by the time the ninth is tried.
  const captures = Array.from({ length: 8 }, () => client.capture('console_opened'));
  expect(await client.capture('console_opened')).toBe(false);
  expect(sent).toHaveLength(8);
  // Fires the timeout of every open request. The slots are free again once the captures have
  // settled, which the next capture relies on.
  vi.advanceTimersByTime(3000);
  expect(await Promise.all(captures)).toEqual(Array(8).fill(false));

  const cancelled = client.capture('console_opened');
  client.reset();
  expect(await cancelled).toBe(false);
  service.answers = true;
  expect(await client.capture('console_opened')).toBe(true);
});

test('the web site reports a page left under the session that opened it', async () => {
  const proxied = clientWith({ app: 'web', host: 'https://kelvo.example/api/pulse' });
  const { client, sent, last } = proxied;
  // No page view has been recorded yet, so there is no visit to report the leave under.
  expect(await client.capture('$pageleave')).toBe(false);
  await client.capture('$pageview');
  const opened = last()?.properties;
  // An hour is past the idle limit; a newly looked-up session would differ, but the leave uses the
  // visit stored with the page view.
  vi.setSystemTime(START + HOUR);
  await client.capture('$pageleave', { $pathname: '/en/docs/[article]', $prev_pageview_duration: 12.3456 });
  expect(sent.at(-1)).toMatchObject({
    address: 'https://kelvo.example/api/pulse/i/v0/e',
    outlivesPage: true,
  });
  expect(last()?.properties).toMatchObject({
    $session_id: opened?.$session_id,
    $pathname: '/en/docs/[article]',
    $prev_pageview_duration: 12.35,
    $lib_custom_api_host: 'https://kelvo.example/api/pulse',
  });
  // The first leave took the stored visit, so a second one for the same page is refused.
  expect(await client.capture('$pageleave')).toBe(false);

  const inConsole = clientWith();
  expect(await inConsole.client.capture('$web_vitals')).toBe(false);
});
