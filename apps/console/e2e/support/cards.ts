import type { CommandPayload } from '@kelvo/protocol';
import { expect } from '@playwright/test';
import type { Desk } from './desk';

interface Contents {
  /** What sets up the game, after it has been loaded. */
  cmds?: CommandPayload[];
  /** How long a round takes; else as long as the game's rounds do. */
  durationSec?: number;
}

export const cardOf = (
  id: number,
  name: string,
  game: string,
  { cmds = [], durationSec }: Contents = {},
) => ({
  id,
  name,
  savedAt: Date.UTC(2026, 0, 1),
  gameId: game,
  cmds: [{ cmd: 'game.load', game }, ...cmds],
  local: durationSec ? { durationMinutes: Math.floor(durationSec / 60), durationSec, widgets: {} } : null,
});

export const bindGifts = (bindings: Readonly<Record<string, string>>) => ({
  cmd: 'attribution.giftReplace',
  bindings,
});

/** Gives the streamer these cards; the next page that opens has them. */
export async function storeCards({ page }: Pick<Desk, 'page'>, presets: object[], pinnedOrder: object[]) {
  // The console makes a file of its own at its first start, and would write it over this one.
  const isThere = () => page.evaluate(async () => (await globalThis.desktop?.store.read('presets'))?.found);
  await expect.poll(isThere).toBe(true);
  const file = { version: 2, presets, pinnedOrder, visibleSlots: 10 };
  await page.evaluate((cards) => globalThis.desktop?.store.set('presets', cards), file);
}

export const gamePin = (slotId: number) => ({ kind: 'game', slotId });
