import { type ChildProcess, spawn } from 'node:child_process';
import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { test as base, chromium, expect, type Page } from '@playwright/test';
import { findBrowser } from '../../../../scripts/lib/browser.mjs';
import { buildConsole } from '../../../../scripts/lib/build.mjs';
import { root } from '../../../../scripts/lib/paths.mjs';
import { freePort } from '../../../../scripts/lib/ports.mjs';
import { choosePorts, localDeployment } from '../../../../scripts/lib/services.mjs';
import { type LocalServices, type LocalServicesOptions, startLocalServices } from '../../../local-services/index';

/** One streamer's desk: the console in its real window, and the services around it. */
export interface Desk {
  page: Page;
  services: LocalServices;
  /** Ends the console and opens it again, on the same machine with the same files. */
  restart(): Promise<Page>;
  /** Takes the room server away, and brings a new one to the same address. */
  startServices(): Promise<LocalServices>;
  userData: string;
}

interface Settings {
  language: string;
  colorScheme: 'light' | 'dark';
  withAccount: boolean;
}

interface Workshop {
  ports: LocalServicesOptions['ports'];
  folder: string;
}

const ACCOUNT_TOKEN = 'journey';

export { expect };

/** `desk` opens a console of its own for every journey; `desk.page` is its page. */
export const test = base.extend<Settings & { desk: Desk }, { workshop: Workshop }>({
  language: ['en', { option: true }],
  withAccount: [true, { option: true }],

  // The addresses of the services are built into the console, so each worker has a build of its own.
  workshop: [
    // biome-ignore lint/correctness/noEmptyPattern: Playwright reads the fixture's needs from this pattern
    async ({}, use, worker) => {
      const folder = join(root, '.cache', `journeys-${worker.workerIndex}`);
      const ports = await choosePorts(worker.workerIndex * 10 + 100);
      await buildConsole({ folder, deployment: localDeployment(ports) });
      await use({ ports, folder });
      await rm(folder, { recursive: true, force: true });
    },
    { scope: 'worker', timeout: 120_000 },
  ],

  desk: async ({ workshop, language, withAccount, colorScheme }, use) => {
    const userData = await mkdtemp(join(tmpdir(), 'kelvo-desk-'));
    const startServices = () => startLocalServices({ ports: workshop.ports, accountToken: ACCOUNT_TOKEN });
    let console_ = await openConsole(workshop, { userData, language, withAccount, colorScheme });
    const desk: Desk = {
      page: console_.page,
      services: await startServices(),
      userData,
      async startServices() {
        desk.services = await startServices();
        return desk.services;
      },
      async restart() {
        await console_.close();
        console_ = await openConsole(workshop, { userData, language, withAccount, colorScheme });
        desk.page = console_.page;
        return desk.page;
      },
    };
    await use(desk);
    await console_.close();
    await desk.services.close();
    await rm(userData, { recursive: true, force: true });
  },
});

interface OpenConsole {
  page: Page;
  close(): Promise<void>;
}

async function openConsole(
  workshop: Workshop,
  options: { userData: string; language: string; withAccount: boolean; colorScheme: unknown },
): Promise<OpenConsole> {
  const port = await freePort(0);
  const host = spawn(process.execPath, [join(workshop.folder, 'host', 'chromium.js')], {
    stdio: ['ignore', 'inherit', 'inherit'],
    env: {
      ...process.env,
      KELVO_BROWSER: findBrowser(),
      KELVO_USER_DATA: options.userData,
      KELVO_HEADLESS: '1',
      KELVO_DEBUGGING_PORT: String(port),
      KELVO_ACCOUNT_TOKEN: options.withAccount ? ACCOUNT_TOKEN : '',
    },
  });
  const browser = await attach(port, host);
  const page = await pageOf(browser);
  if (options.colorScheme === 'dark' || options.colorScheme === 'light') {
    await page.emulateMedia({ colorScheme: options.colorScheme });
  }
  await page.evaluate((language) => localStorage.setItem('kelvo.lang', language), options.language);
  await page.reload();
  return {
    page,
    async close() {
      await browser.close();
      await ended(host);
    },
  };
}

async function attach(port: number, host: ChildProcess) {
  const deadline = Date.now() + 20_000;
  for (;;) {
    try {
      return await chromium.connectOverCDP(`http://127.0.0.1:${port}`);
    } catch (error) {
      if (host.exitCode !== null || Date.now() > deadline) throw error;
      await new Promise((resolve) => setTimeout(resolve, 100));
    }
  }
}

async function pageOf(browser: Awaited<ReturnType<typeof attach>>): Promise<Page> {
  const page = browser.contexts()[0]?.pages()[0];
  if (!page) throw new Error('The console opened no window.');
  await page.waitForURL(/index\.html/);
  return page;
}

async function ended(host: ChildProcess) {
  if (host.exitCode !== null) return;
  const exit = new Promise((resolve) => host.once('exit', resolve));
  host.kill('SIGTERM');
  await exit;
}
