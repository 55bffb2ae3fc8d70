/*
 * Checks which usage events come out of a SetupTelemetry for a given run of commands, room states
 * and clock times. A hand-set clock and permission flag stand in for the real ones, and each
 * captured event is flattened to a short string. The table tests play one story each on a fresh
 * instance and compare the whole list, so an extra event fails as surely as a missing one.
 */
import { ANALYTICS_WIDGET_IDS } from '@kelvo/product-analytics';
import { type RoomSource, WIDGET_CANVAS_IDS } from '@kelvo/protocol';
import { expect, test } from 'vitest';
import { SetupTelemetry } from './setupTelemetry';

function watched() {
  const events: string[] = [];
  const world = { now: 0, isAllowed: true };
  // The event name is dropped and the property values are joined in the order in which they were
  // set: outcome, time bucket, error code, lost state. An event without properties becomes
  // 'attempted'.
  const telemetry = new SetupTelemetry(
    () => world.isAllowed,
    (_event, properties) => events.push(Object.values(properties).join(' ') || 'attempted'),
    () => world.now,
  );
  const see = (source: RoomSource, errorCode?: string) => telemetry.observe({ source, errorCode });
  return { telemetry, events, world, see };
}

type Watched = ReturnType<typeof watched>;

test.each<[string, (live: Watched) => void, string[]]>([
  [
    'a command that was not sent',
    ({ telemetry }) => {
      telemetry.begin('c-1');
      telemetry.sendFailed();
    },
    ['attempted', 'failed lt_5s not_connected'],
  ],
  [
    'a second command before the first one led anywhere',
    ({ telemetry }) => {
      telemetry.begin('c-1');
      telemetry.begin('c-2');
      // The second begin replaced the awaited id, so this late refusal of c-1 is ignored and only
      // the one of c-2 ends an attempt.
      telemetry.commandAck('c-1', false);
      telemetry.commandAck('c-2', false);
    },
    ['attempted', 'cancelled lt_5s', 'attempted', 'failed lt_5s unknown_error'],
  ],
  [
    'a link that takes its time, breaks, comes back and ends with the live show',
    ({ telemetry, see, world }) => {
      telemetry.begin('c-1');
      see('connecting');
      // The same state twice in a row is skipped, so no second attempt is counted.
      see('connecting');
      // Exactly 5,000 ms no longer counts as below five seconds, hence '5_15s'.
      world.now = 5_000;
      see('connected');
      world.now = 60_000;
      see('reconnecting');
      // Reconnecting began a new attempt at 60,000, so 4,999 ms have passed and the bucket is
      // 'lt_5s'.
      world.now = 64_999;
      see('connected');
      see('disconnected', 'live_ended');
    },
    [
      'attempted',
      'connected 5_15s',
      'lost gte_60s reconnecting',
      'attempted',
      'connected lt_5s',
      'lost lt_5s live_ended disconnected',
    ],
  ],
  [
    'attempts that the room gives up',
    ({ see }) => {
      see('connecting');
      see('error');
      see('connecting');
      see('disconnected');
      see('connecting');
      see('error', 'a reason of a newer server');
    },
    [
      'attempted',
      'failed lt_5s unknown_error',
      'attempted',
      'cancelled lt_5s',
      'attempted',
      'failed lt_5s unknown_error',
    ],
  ],
  [
    'a room that was connected before, and a socket that closes',
    ({ telemetry, see }) => {
      see('connected');
      telemetry.transportClosed();
      // Adopted silently as already connected; the cancel that follows drops it without an event,
      // which leaves the disconnect nothing to end.
      see('connected');
      telemetry.cancel();
      see('disconnected');
    },
    ['lost lt_5s transport_closed transport'],
  ],
])('%s', (_name, happen, events) => {
  const live = watched();
  happen(live);
  expect(live.events).toEqual(events);
});

test('a widget is reported once, and again after the streamer changed the mind twice', () => {
  const { telemetry, events, world } = watched();
  for (const widget of ['pk', 'pk', 'unheard-of']) telemetry.overlayRendered(widget);
  world.isAllowed = false;
  // This call both reports nothing and clears the memory of drawn widgets, which is why 'pk'
  // counts as new afterwards.
  telemetry.overlayRendered('poll');
  world.isAllowed = true;
  telemetry.overlayRendered('pk');
  expect(events).toEqual(['pk', 'pk']);
});

test('every widget with a canvas can be reported', () => {
  // An id absent from the analytics list would be dropped by overlayRendered without any sign.
  expect(ANALYTICS_WIDGET_IDS).toEqual(expect.arrayContaining([...WIDGET_CANVAS_IDS]));
});
