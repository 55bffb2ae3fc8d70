import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { test as base, expect, type Page } from '@playwright/test';
import { buildConsole } from '../../../../scripts/lib/build.mjs';
import { root } from '../../../../scripts/lib/paths.mjs';
import { choosePorts, localDeployment } from '../../../../scripts/lib/services.mjs';
import {
  type LocalServices,
  type LocalServicesOptions,
  startLocalServices,
} from '../../../local-services/index';
import { type ConsoleWindow, openWindow } from './window';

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
    let opened = await openConsole(workshop, { userData, language, withAccount, colorScheme });
    const desk: Desk = {
      page: opened.page,
      services: await startServices(),
      userData,
      async startServices() {
        desk.services = await startServices();
        return desk.services;
      },
      async restart() {
        await opened.close();
        opened = await openConsole(workshop, { userData, language, withAccount, colorScheme });
        desk.page = opened.page;
        return desk.page;
      },
    };
    await use(desk);
    await opened.close();
    await desk.services.close();
    await rm(userData, { recursive: true, force: true });
  },
});

async function openConsole(
  { folder }: Workshop,
  options: { userData: string; language: string; withAccount: boolean; colorScheme: unknown },
): Promise<ConsoleWindow> {
  const { userData, withAccount, colorScheme } = options;
  const opened = await openWindow({ folder, userData, accountToken: withAccount ? ACCOUNT_TOKEN : '' });
  const { page } = opened;
  if (colorScheme === 'dark' || colorScheme === 'light') await page.emulateMedia({ colorScheme });
  await page.evaluate((language) => localStorage.setItem('kelvo.lang', language), options.language);
  await page.reload();
  return opened;
}
