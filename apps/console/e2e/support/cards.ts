import { expect } from '@playwright/test';
import type { Desk } from './desk';

/** Gives the streamer these cards; the next page that opens has them. */
export async function storeCards({ page }: Desk, presets: object[], pinnedOrder: object[]) {
  // The console makes a file of its own at its first start, and would write it over this one.
  const isThere = () => page.evaluate(async () => (await globalThis.desktop?.store.read('presets'))?.found);
  await expect.poll(isThere).toBe(true);
  const file = { version: 2, presets, pinnedOrder, visibleSlots: 10 };
  await page.evaluate((cards) => globalThis.desktop?.store.set('presets', cards), file);
}

export const gamePin = (slotId: number) => ({ kind: 'game', slotId });
