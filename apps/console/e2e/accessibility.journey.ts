import { AxeBuilder } from '@axe-core/playwright';
import type { Locator } from '@playwright/test';
import { type Desk, expect, test } from './support/desk';
import { prepareEvening } from './support/evening';
import { give } from './support/people';

/** What the palette itself leaves below 4.5 to 1. */
const PALE = [
  'text-secondary on bg-page',
  'text-secondary on bg-card',
  'text-secondary on bg-input',
  'text-secondary on bg-slot',
  'text-secondary on pick-bg',
  'success-text on bg-page',
  'success-text on bg-card',
  'success-text on pick-bg',
  'brand-solid on bg-page',
  'brand-solid on bg-card',
  'brand-solid on bg-slot',
  'on-solid on brand-solid',
  'on-solid on side-a',
  'on-solid on side-b',
  // During a show the names of the other pages are dimmed.
  '#bfbfca on bg-card',
];

/** Looks at the whole page, or at one part of it. */
async function faultsOf({ page }: Desk, part = 'html'): Promise<string[]> {
  // What viewers see in the preview is none of the console's.
  const axe = new AxeBuilder({ page }).setLegacyMode().include(part).exclude('iframe');
  const { violations } = await axe.options({ resultTypes: ['violations'] }).analyze();
  const pale = await measured(page.locator('html'));
  const faults = violations.flatMap(({ id, nodes }) =>
    nodes.map(({ any, html }) => {
      const { fgColor, bgColor } = any[0]?.data ?? {};
      return { fault: `${id}: ${html}`, colours: `${fgColor} on ${bgColor}` };
    }),
  );
  return faults
    .filter(({ colours }) => !pale.includes(colours))
    .map(({ fault, colours }) => `${fault} ${colours}`);
}

/** The pairs as axe measures them. */
function measured(root: Locator): Promise<string[]> {
  return root.evaluate((element, pairs) => {
    const style = getComputedStyle(element);
    const colourOf = (name: string) =>
      // White is written with three digits.
      (style.getPropertyValue(`--c-${name}`) || name).replace(/^#(.)(.)(.)$/, '#$1$1$2$2$3$3');
    return pairs.map((pair) => pair.split(' on ').map(colourOf).join(' on '));
  }, PALE);
}

test('no page and no dialog of a show shuts anybody out', async ({ desk }) => {
  test.slow();
  const { page, room, button } = desk;
  const expectFaultless = async (place: string, part?: string) =>
    expect.soft(await faultsOf(desk, part), place).toEqual([]);
  /** Opens a dialog, looks at it and leaves it by the keyboard. */
  const lookInto = async (title: string, opener: Locator) => {
    await opener.press('Enter');
    await expect(page.getByRole('dialog', { name: title })).toBeVisible();
    await expectFaultless(title, '[role="dialog"]');
    await page.keyboard.press('Escape');
    await expect(page.getByRole('dialog')).toHaveCount(0);
    await expect(opener).toBeFocused();
  };
  // Else texts are measured while they fade in.
  await page.emulateMedia({ reducedMotion: 'reduce' });
  await prepareEvening(desk);

  await button('First duel').click();
  await expect(desk.notice('Applied').last()).toBeVisible();
  const account = page.getByRole('textbox', { name: 'TikTok username' });
  await account.fill('mermaid');
  await lookInto('Confirm Connection', account);
  room.carryOut({ cmd: 'room.connect', uniqueId: 'mermaid' });
  await button('Start (1 min)').click();
  give(desk, 'Ann', '1001', 70);
  await expect(page.getByRole('main')).toContainText('Ann');
  await expectFaultless('home');
  await lookInto('Adjust scores', button('Adjust scores'));
  await lookInto('🔗 Widget Link Manager', button('Widget Links'));

  await button('Host Roster').click();
  await expect(page.getByRole('table')).toContainText('Luna');
  await expectFaultless('roster');
  await lookInto('Add Host', button('+ Add Host'));
  await lookInto('Bulk add hosts', button('Bulk add'));

  await button('Scoring Games').click();
  await expect(button('Save')).toBeVisible();
  await expectFaultless('scoring');

  await button('Audience Interaction').click();
  await expect(page.getByRole('table')).toBeVisible();
  await expectFaultless('interact');

  await button('Data Reports').click();
  await expect(page.getByRole('article')).toContainText('@mermaid');
  await expectFaultless('report');

  // Settings come back between two rounds only.
  room.carryOut({ cmd: 'pk.end' });
  await expect.poll(() => room.state.pk.phase).toBe('ended');
  await button('Settings').click();
  await button('Save to cloud').click();
  await expect(desk.notice('Saved presets updated.')).toBeVisible();
  await expectFaultless('settings');
  await lookInto('Moving to a new computer', button('Get from cloud'));
});
