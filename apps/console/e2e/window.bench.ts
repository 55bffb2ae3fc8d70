/*
 * Measures the console's window under load: its start, its first download, presses of the tools,
 * and bursts of gifts. One window, one set of local services and one running count of gifts serve
 * all tests, so their order matters: the first opens the window and installs the redraw counter,
 * and the third starts the round in which the fourth goes on. Gifts are written straight to the
 * connections in `lines`, at a live pace or fast, and a measurement waits until the page shows
 * their diamonds. Task times come from a browser trace, memory from the heap after a garbage
 * collection.
 */
import { readFileSync } from 'node:fs';
import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { gzipSync } from 'node:zlib';
import type { Page } from '@playwright/test';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { buildConsole } from '../../../scripts/lib/build.mjs';
import { report } from '../../../scripts/lib/figures';
import { root } from '../../../scripts/lib/paths.mjs';
import { localDeployment, reserveServicePorts } from '../../../scripts/lib/services.mjs';
import { type LocalServices, startLocalServices } from '../../local-services/index';
import { BURST_DIAMONDS, burstMessages } from '../../local-services/room/shows/burst';
import { bindGifts, cardOf, gamePin, storeCards } from './support/cards';
import { countRedraws } from './support/redraws';
import { type ConsoleWindow, keepUnmeasured, openWindow } from './support/window';

const ACCOUNT_TOKEN = 'bench';
const ROOM = 'demo';
const GIFTS_PER_SECOND = 1000;
/**
 * Makes 500 patches a second at the live pace.
 */
const GIFTS_PER_PATCH = 2;
const GIFTS_PER_FAST_PATCH = 200;
const BURST_SECONDS = 10;
/**
 * Counted in gifts, not in time: 60,000 of them stand for a minute, however fast they are played.
 */
const MINUTE = 60 * GIFTS_PER_SECOND;

const folder = join(root, '.cache', 'bench');
let userData: string;
let services: LocalServices;
let console_: ConsoleWindow;
/** What they write reaches the console and the stage preview as if the room had said it. */
const lines = new Set<(text: string) => void>();
/**
 * Never reset. It numbers the next gifts and also gives the total that the page must show, so
 * every gift told has to be added here.
 */
let gifts = 0;

const openConsole = () => openWindow({ folder, userData, accountToken: ACCOUNT_TOKEN });
const untilUsable = (page: Page) => page.locator('footer input:enabled').waitFor();

beforeAll(async () => {
  // The ports come first because the build takes the deployment made from them, and the services
  // then have to listen on the same ones.
  const ports = await reserveServicePorts();
  await buildConsole({ folder, deployment: localDeployment(ports) });
  services = await startLocalServices({ ports, accountToken: ACCOUNT_TOKEN, room: ROOM });
  services.rooms.faults.onSend = (message, write) => {
    write(JSON.stringify(message));
    // A connection joins only after its snapshot was written, so no gift can reach it ahead of the
    // state that it changes.
    if (message.t === 'state.snapshot') lines.add(write);
  };
  userData = await mkdtemp(join(tmpdir(), 'kelvo-bench-'));
  // The very first start asks for the language.
  const first = await openConsole();
  // Kept in `userData`, which the measured window opens again: its start then goes straight to the
  // usable page.
  await first.page.evaluate(() => localStorage.setItem('kelvo.lang', 'zh-TW'));
  await keepUnmeasured(first.page);
  await first.close();
}, 60_000);

afterAll(async () => {
  // Either may be missing when the preparation failed halfway.
  await console_?.close();
  await services?.close();
  await rm(userData, { recursive: true, force: true });
});

test('from the start to the usable window', async (context) => {
  const started = performance.now();
  console_ = await openConsole();
  const { page } = console_;
  await untilUsable(page);
  const seconds = (performance.now() - started) / 1000;

  await countRedraws(page);
  // What the console loads while nothing else happens does not come first.
  await page.addInitScript(() => {
    // The callback is dropped, so work put off until idle time never begins. The script runs at
    // each load, but acts only while the flag is set; session storage carries the flag across the
    // reload.
    if (sessionStorage.neverIdle) globalThis.requestIdleCallback = () => 0;
  });
  await page.evaluate(() => sessionStorage.setItem('neverIdle', 'true'));
  // Requests left over from the first load must end before the listener is added, or they would be
  // counted too.
  await page.waitForLoadState('networkidle');
  const files: string[] = [];
  page.on('request', (request) => {
    if (request.url().startsWith('file:')) files.push(fileURLToPath(request.url()));
  });
  await page.reload();
  await untilUsable(page);
  await page.waitForLoadState('networkidle');
  // Each file is compressed by itself, and one requested twice counts twice.
  const bytes = files.reduce((sum, file) => sum + gzipSync(readFileSync(file)).length, 0);
  await page.evaluate(() => sessionStorage.removeItem('neverIdle'));
  // Without the flag this load gets the real idle callback back, which the following tests need
  // for their panels.
  await page.reload();
  report(context, [
    ['Window: start until usable', `${seconds.toFixed(1)} s`],
    ['Window: loaded first, compressed', `${Math.round(bytes / 1000)} kB`, 'below 300 kB'],
  ]);
});

test('the tools for the audience, pressed one after the other', async (context) => {
  const { page } = console_;
  await page.evaluate(() => location.assign('#/interact'));
  await page.getByRole('tab').first().waitFor();
  // The panels are loaded while nothing else happens.
  await page.waitForTimeout(2000);
  // `all` takes what is there without waiting, hence the wait for a first tab above.
  const tabs = await page.getByRole('tablist').first().getByRole('tab').all();
  const tasks = await tasksDuring(page, async () => {
    for (const tab of tabs) await tab.click();
  });
  const memoryAfter = async (rounds: number) => {
    await page.evaluate(async (count) => {
      const quickTabs = document.querySelector('[role=tablist]')?.querySelectorAll<HTMLElement>('[role=tab]');
      for (let round = 0; round < count; round++) {
        for (const tab of quickTabs ?? []) {
          tab.click();
          // A frame between two clicks lets each panel be drawn before the next replaces it.
          await new Promise(requestAnimationFrame);
        }
      }
    }, rounds);
    return usedMemory(page);
  };
  const early = await memoryAfter(10);
  // Twenty rounds on top of the first ten make thirty. A heap growing from 50 to 52 MB would give
  // 1.04.
  const late = await memoryAfter(20);
  await page.evaluate(() => location.assign('#/home'));
  report(context, [
    ['Tools: longest task of a press', `${Math.round(Math.max(...tasks))} ms`, 'below 100 ms'],
    ['Tools: memory after 30 rounds / 10 rounds', (late / early).toFixed(2), 'below 1.1'],
  ]);
});

test('a burst of gifts in a running round', async (context) => {
  const { page } = console_;
  const room = services.rooms.room(ROOM);
  room.apply({ patch: { connection: { source: 'connected', roomId: '7300' } } });
  await putCardOnAir(page);
  // An hour, so that the round does not end under the measurements.
  expect(room.carryOut({ cmd: 'pk.start', durationMs: 3_600_000 })).toEqual({ ok: true });
  // A second of warming up stays outside the trace and the redraw count.
  await playLive(1);
  const redrawsBefore = await page.evaluate(() => globalThis.redraws);
  const tasks = await tasksDuring(page, () => playLive(BURST_SECONDS));
  const redraws = (await page.evaluate(() => globalThis.redraws)) - redrawsBefore;
  // Tasks of 3000 ms in all, spread over 10 seconds, give 0.3, reported as 30 %.
  const busy = sumOf(tasks) / 1000 / BURST_SECONDS;
  const patches = (BURST_SECONDS * GIFTS_PER_SECOND) / GIFTS_PER_PATCH;
  report(context, [
    ['Burst: main thread busy', `${Math.round(busy * 100)} %`, 'below 50 %'],
    ['Burst: longest task', `${Math.round(Math.max(...tasks))} ms`, 'below 50 ms'],
    ['Burst: components redrawn per patch', (redraws / patches).toFixed(1)],
  ]);
});

test('half an hour of the burst, played fast', async (context) => {
  const { page } = console_;
  const start = gifts;
  const memoryAfter = async (minutes: number) => {
    // Both calls count from the same start, so the second plays only the 29 minutes that are left.
    while (gifts < start + minutes * MINUTE) {
      // Many patches in one. Of a gift's effect the console keeps only a line in its log.
      tell(GIFTS_PER_FAST_PATCH, 'patches only');
      // Met once a minute, after 300 patches, because 200 divides 60,000. A patch size that does
      // not divide it would skip these waits and let the page fall behind.
      if ((gifts - start) % MINUTE === 0) await untilShown(page);
    }
    await untilShown(page);
    return usedMemory(page);
  };
  const early = await memoryAfter(1);
  const late = await memoryAfter(30);
  report(context, [['Burst: memory after 30 minutes / 1 minute', (late / early).toFixed(2), 'below 1.1']]);
});

/** The home page then shows the round's controls, the gifts and the stage. */
async function putCardOnAir(page: Page) {
  const name = 'Duel';
  const card = cardOf(1, name, 'pk_duel_giftbind', {
    cmds: [bindGifts({ 1001: 'A', 1004: 'B' })],
    durationSec: 3600,
  });
  await storeCards({ page }, [card], [gamePin(1)]);
  await page.reload();
  await page.getByRole('button', { name, exact: true }).click();
  // The press has taken effect only when the room holds the bindings; a round started earlier
  // would run without them.
  await expect.poll(() => services.rooms.room(ROOM).state.giftBindings).toEqual({ 1001: 'A', 1004: 'B' });
}

function tell(count: number, what: 'everything' | 'patches only') {
  const messages = burstMessages(ROOM, gifts, count, Date.now());
  // With patches only, just the last message goes out. The count still grows by all gifts, since
  // that one patch covers them.
  for (const text of what === 'everything' ? messages : messages.slice(-1)) {
    for (const write of lines) write(text);
  }
  gifts += count;
}

/** Keeps to the pace of a live show, and catches up when this process was late. */
async function playLive(seconds: number) {
  const started = performance.now();
  const first = gifts;
  while (gifts < first + seconds * GIFTS_PER_SECOND) {
    // After 12 ms, 12 gifts are due and six patches go out. A delay of 100 ms is made up in one go
    // with fifty.
    const due = first + ((performance.now() - started) / 1000) * GIFTS_PER_SECOND;
    while (gifts + GIFTS_PER_PATCH <= due) tell(GIFTS_PER_PATCH, 'everything');
    await new Promise((resolve) => setTimeout(resolve, 5));
  }
  await untilShown(console_.page);
}

/** The page shows the diamonds of every gift sent. */
const untilShown = (page: Page) =>
  page
    .getByText((gifts * BURST_DIAMONDS).toLocaleString('en'))
    .first()
    .waitFor();

async function usedMemory(page: Page): Promise<number> {
  const session = await page.context().newCDPSession(page);
  // Without this, garbage not yet collected would pass for growth.
  await session.send('HeapProfiler.collectGarbage');
  const { usedSize } = await session.send('Runtime.getHeapUsage');
  await session.detach();
  return usedSize;
}

const sumOf = (times: readonly number[]) => times.reduce((sum, ms) => sum + ms, 0);

interface TraceEvent {
  name: string;
  /**
   * Thread numbers are compared together with the process, as the trace covers several processes.
   */
  pid: number;
  tid: number;
  args: { name?: string };
  /** Processor time in microseconds: what else the machine does meanwhile is not counted. */
  tdur?: number;
}

/** The milliseconds that each task of the page's main thread took. */
async function tasksDuring(page: Page, work: () => Promise<void>): Promise<number[]> {
  const browser = page.context().browser()!;
  await browser.startTracing(page, { categories: ['toplevel'] });
  await work();
  const { traceEvents }: { traceEvents: TraceEvent[] } = JSON.parse(String(await browser.stopTracing()));
  // Metadata events name the threads. For each main thread its tasks are collected, and
  // microseconds become milliseconds: 12,500 is 12.5. A task without processor time counts as 0.
  const mainThreads = traceEvents
    .filter(({ name, args }) => name === 'thread_name' && args.name === 'CrRendererMain')
    .map(({ pid, tid }) =>
      traceEvents
        .filter((event) => event.name.endsWith('RunTask') && event.pid === pid && event.tid === tid)
        .map(({ tdur = 0 }) => tdur / 1000),
    );
  // The stage preview has a main thread of its own, with less to do.
  return mainThreads.reduce((busiest, tasks) => (sumOf(tasks) > sumOf(busiest) ? tasks : busiest));
}
