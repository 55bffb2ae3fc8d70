import { mkdtemp, rm, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { LanguageCode } from '@kelvo/protocol';
import { test as base, expect, type Locator, type Page } from '@playwright/test';
import { buildConsole } from '../../../../scripts/lib/build.mjs';
import { root } from '../../../../scripts/lib/paths.mjs';
import { localDeployment, reserveServicePorts } from '../../../../scripts/lib/services.mjs';
import {
  type LocalServices,
  type LocalServicesOptions,
  startLocalServices,
} from '../../../local-services/index';
import type { Room } from '../../../local-services/room/liveRoom';
import { type ConsoleWindow, keepUnmeasured, openWindow, type WindowSettings } from './window';

/** One console in its real window. */
export interface OpenConsole {
  page: Page;
  /** A button of the page, by its whole label. */
  button(name: string): Locator;
}

/** One streamer's desk: the console, and the services around it. */
export interface Desk extends OpenConsole {
  /** What the console tells on its own, by a part of the text. */
  notice(text: string): Locator;
  /** What the preview beside the page shows of the overlay. */
  readonly preview: Locator;
  services: LocalServices;
  /** The streamer's room. */
  readonly room: Room;
  /** Ends the console and opens it again, on the same machine with the same files; something may happen to them between. */
  restart(meanwhile?: () => void): Promise<Page>;
  /** Ends the console without a chance to put anything in order; `restart` opens it again. */
  kill(): Promise<void>;
  /** Somebody else opens the streamer's room, on another computer. */
  openColleague(): Promise<OpenConsole>;
  /** Takes the room server away, and brings a new one to the same address. */
  startServices(): Promise<LocalServices>;
  userData: string;
  /** What the page's policy has refused. A journey that leaves something here fails. */
  refused: string[];
}

interface Settings {
  language: LanguageCode;
  colorScheme: 'light' | 'dark';
  withAccount: boolean;
  /** When set, the console runs as this version, and updates itself from the local feed. */
  installedVersion: string;
}

interface Workshop {
  ports: LocalServicesOptions['ports'];
  folder: string;
}

export const ACCOUNT_TOKEN = 'journey';

export { expect };

/** `desk` opens a console of its own for every journey; `desk.page` is its page. */
export const test = base.extend<Settings & { desk: Desk }, { workshop: Workshop }>({
  language: ['en', { option: true }],
  withAccount: [true, { option: true }],
  installedVersion: ['', { option: true }],

  // The addresses of the services are built into the console, so each worker has a build of its own.
  workshop: [
    // biome-ignore lint/correctness/noEmptyPattern: Playwright reads the fixture's needs from this pattern
    async ({}, use) => {
      // Other runs may share the checkout.
      const folder = join(root, '.cache', `journeys-${process.pid}`);
      const ports = await reserveServicePorts();
      await buildConsole({ folder, deployment: localDeployment(ports) });
      await use({ ports, folder });
      await rm(folder, { recursive: true, force: true });
    },
    { scope: 'worker', timeout: 120_000 },
  ],

  desk: async ({ workshop, language, withAccount, colorScheme, installedVersion }, use) => {
    const userData = await mkdtemp(join(tmpdir(), 'kelvo-desk-'));
    const startServices = async () => {
      const started = await startLocalServices({ ports: workshop.ports, accountToken: ACCOUNT_TOKEN });
      // A room speaks the language of whoever asks for it first.
      started.rooms.room('demo', language);
      return started;
    };
    // First of all: a console that finds no server at its start waits long before it tries again.
    const services = await startServices();
    if (installedVersion) {
      await writeFile(join(userData, 'played-version.txt'), installedVersion);
      // Nothing newer until the journey publishes it.
      services.releaseFeed.release = { version: installedVersion };
    }
    const environment = installedVersion ? { KELVO_PLAY_UPDATES: '1' } : {};
    const refused: string[] = [];
    const open = async (folder = userData) => {
      const options = { userData: folder, language, withAccount, colorScheme, environment };
      const window = await openConsole(workshop, options);
      window.page.on('console', (message) => {
        if (message.text().includes('Content Security Policy')) refused.push(message.text());
      });
      return window;
    };
    let opened = await open();
    const closeOthers: (() => Promise<void>)[] = [];
    const desk: Desk = {
      page: opened.page,
      button: (name) => buttonOn(desk.page, name),
      notice: (text) => desk.page.getByRole('status').filter({ hasText: text }),
      get preview() {
        return desk.page.frameLocator('aside iframe').locator('body');
      },
      services,
      get room() {
        return desk.services.rooms.room('demo');
      },
      userData,
      refused,
      async openColleague() {
        const folder = await mkdtemp(join(tmpdir(), 'kelvo-desk-'));
        const { page, close } = await open(folder);
        closeOthers.push(async () => {
          await close();
          await rm(folder, { recursive: true, force: true, maxRetries: 5 });
        });
        return { page, button: (name) => buttonOn(page, name) };
      },
      async startServices() {
        desk.services = await startServices();
        return desk.services;
      },
      kill: () => opened.close('SIGKILL'),
      async restart(meanwhile) {
        await opened.close();
        meanwhile?.();
        opened = await open();
        desk.page = opened.page;
        return desk.page;
      },
    };
    await use(desk);
    for (const close of closeOthers) await close();
    await opened.close();
    await desk.services.close();
    await rm(userData, { recursive: true, force: true, maxRetries: 5 });
    expect(refused).toEqual([]);
  },
});

const buttonOn = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

async function openConsole(
  { folder }: Workshop,
  options: Pick<WindowSettings, 'userData' | 'environment'> &
    Pick<Settings, 'language' | 'withAccount'> & { colorScheme: unknown },
): Promise<ConsoleWindow> {
  const { userData, environment, withAccount, colorScheme, language } = options;
  const accountToken = withAccount ? ACCOUNT_TOKEN : '';
  return openWindow({ folder, userData, accountToken, environment }, async (page) => {
    if (colorScheme === 'dark' || colorScheme === 'light') await page.emulateMedia({ colorScheme });
    await page.evaluate((choice) => localStorage.setItem('kelvo.lang', choice), language);
    await keepUnmeasured(page);
    await page.reload();
  });
}
