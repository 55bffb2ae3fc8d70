import { type Desk, expect, type OpenConsole } from './desk';

/** What a streamer does in many journeys. */

export async function openGame({ button }: Desk, name: string) {
  await button('Scoring Games').click();
  await button(name).click();
}

/** A tool for the audience, or a group of them. */
export async function openTool({ page, button }: OpenConsole, name: string) {
  await button('Audience Interaction').click();
  await page.getByRole('tab', { name }).click();
}

/** Puts the open card or tool on the home page, and goes there. */
export async function takeHome({ button }: Desk) {
  await button('Save to Home').click();
  await expect(button('✓ Now on Home')).toBeVisible();
  await button('Back to Home').click();
}

/** The first press asks, the second one acts. */
export async function endRound({ button }: Desk) {
  await button('End this round').click();
  await button('End round? Tap again').click();
}

/** Opens the fields for a room server of the streamer's own. */
export async function openConnectionSettings({ button }: Desk) {
  await button('Settings').click();
  await button('Show advanced settings').click();
  await button('Show connection details').click();
  await button('Manual connection settings').click();
}
