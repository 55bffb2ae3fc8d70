/*
 * Tests three helpers directly on a fake page, without a client: the estimate of the server's
 * time, the record of late timer ticks and the health probe. They share no state, since each test
 * builds its own page. Time passes only through the page, by `advance` in the usual way, by
 * `block` with timers held up, and by `leap` as a jump of the clock.
 */
import { expect, test } from 'vitest';
import { FakePage } from './fakePage';
import { pageProbe } from './probe';
import { ServerClock } from './serverClock';
import { StallMonitor } from './stallMonitor';

test('the server clock follows the message that was fastest in the last ten minutes', () => {
  const page = new FakePage();
  const clock = new ServerClock(page);
  const behind = () => page.time - clock.serverNow();
  // The difference is the clock offset plus the travel time, so the smallest one comes from the
  // fastest message and is nearest the truth.
  const sample = (difference: number) => clock.recordServerSample(page.time - difference, page.time);

  expect(behind()).toBe(0);
  for (const difference of [800, 450, 1200, Number.NaN]) sample(difference);
  expect(behind()).toBe(450);

  // No countdown jumps between two sockets.
  clock.resetServerClockSamples();
  expect(behind()).toBe(450);
  sample(-300);
  expect(behind()).toBe(-300);

  // One millisecond past ten minutes the sample of -300 no longer counts, and 900 wins although it
  // is larger.
  page.advance(600_001);
  sample(900);
  expect(behind()).toBe(900);
  // No time passes here, so it is the number of samples that pushes 900 out: 120 newer ones leave
  // no room for it.
  for (let count = 0; count < 120; count++) sample(1000);
  expect(behind()).toBe(1000);
});

test('the server clock stays right when the computer slept, and soon is again when its clock was set', () => {
  const page = new FakePage();
  const clock = new ServerClock(page);
  let behind = 0;
  const error = () => clock.serverNow() - (page.time - behind);
  const receive = (sentAgo = 0) => clock.recordServerSample(page.time - behind - sentAgo, page.time);
  receive(20);

  page.leap(30_000);
  expect(error()).toBe(-20);
  // Sent before the sleep, or during it.
  for (const sentAgo of [30_000, 12_000]) receive(sentAgo);
  expect(error()).toBe(-20);
  page.advance(20_000);
  receive(40);
  expect(error()).toBe(-40);

  // A small jump is taken as a clock that was set, and the estimate is right again without a new
  // message.
  for (const setMs of [300, -300]) {
    page.leap(setMs);
    behind += setMs;
    expect(error(), `set by ${setMs} ms`).toBe(-40);
  }
  // A large jump needs a new message. If the old samples still counted after +7000, 40 would
  // remain the smallest difference and the estimate would run 6960 ms ahead.
  for (const setMs of [7000, -7000]) {
    page.leap(setMs);
    behind += setMs;
    clock.serverNow();
    page.advance(2000);
    receive(30);
    expect(error(), `set by ${setMs} ms`).toBe(-30);
  }
});

test('a large difference between the clocks is written down once', () => {
  const page = new FakePage();
  const clock = new ServerClock(page);
  // 2000 is still within the limit, -2000.6 is over it and is written rounded, and -5000 comes
  // after the one warning.
  for (const difference of [2000, -2000.6, -5000])
    clock.recordServerSample(page.time - difference, page.time);
  expect(page.warnings).toEqual([
    '[serverClock] 後端與本機時鐘相差約 -2001ms,倒數與動畫已自動校正。差距這麼大通常代表這台機器沒有在對時(VM 尤其容易漂)。',
  ]);
});

test('the stall monitor sees late ticks while somebody uses it, and looks back two minutes from a close', () => {
  const page = new FakePage();
  const monitor = new StallMonitor(page);
  const seen = (closedAt = page.time) => monitor.stallContextNow(closedAt, page.time);
  monitor.acquire();
  monitor.acquire();
  page.advance(3000);
  expect(seen()).toEqual({ visibilityNow: 'visible', maxGapMs: 0, visibilityChanges: 0 });
  page.block(1350);
  monitor.release();
  // One user is left, so the monitor still runs. This tick is only 200 ms late and leaves the
  // maximum at 350.
  page.block(1200);
  page.setVisibility('hidden');
  expect(seen()).toEqual({ visibilityNow: 'hidden', maxGapMs: 350, visibilityChanges: 1 });

  monitor.release();
  // One release more than there were users; the page must still hold nothing for the monitor.
  monitor.release();
  expect(page.held).toBe(0);
  page.advance(60_000);
  monitor.acquire();
  page.advance(1000);
  // The pause without users was no stall.
  expect(seen()).toMatchObject({ maxGapMs: 350 });
  // Now 126,550 ms have passed since the start, so the two minutes begin at 6550, after the stall
  // at 4350 and the change of visibility at 5550.
  page.advance(60_000);
  expect(seen()).toMatchObject({ maxGapMs: 0, visibilityChanges: 0 });
});

test.each([
  ['answer', 700, { probe: 'ok', probeMs: 700 }],
  ['fail', 700, { probe: 'fail', probeMs: 700 }],
  ['answer', 4000, { probe: 'timeout', probeMs: 4000 }],
] as const)('a probe that would %s after %i ms', async (end, ms, expected) => {
  const page = new FakePage();
  const start = pageProbe(page);
  const running = start('https://rooms.example.com/healthz');
  page.advance(ms);
  page.healthRequests[0]?.[end]();
  expect(await running).toEqual(expected);
  expect(page.held).toBe(0);

  // The 30 seconds between probes count from the start of the last one, not from its end, whatever
  // its result was.
  page.advance(29_999 - ms);
  expect(start('https://rooms.example.com/healthz')).toBeNull();
  page.advance(1);
  expect(start('https://rooms.example.com/healthz')).not.toBeNull();
});
