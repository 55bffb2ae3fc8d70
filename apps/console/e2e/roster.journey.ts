import { rmSync } from 'node:fs';
import { type Desk, expect, test } from './support/desk';

/** As streamers paste them: handles, links to profiles and to streams, in any letters, with blank lines between. */
const PASTED = Array.from({ length: 100 }, (_, index) => {
  const handle = `host_${index}`;
  const writings = [
    `@${handle}`,
    `https://www.tiktok.com/@${handle}/live?lang=en`,
    ` ${handle.toUpperCase()} `,
  ];
  return writings[index % writings.length];
}).join('\n\n');

/** What stands on the roster page; to be taken anew after a restart. */
async function openRoster({ page, button }: Desk) {
  await button('Host Roster').click();
  const hosts = page.getByRole('table', { name: "Today's Host Roster" });
  return {
    dialog: (name: string) => page.getByRole('dialog', { name }),
    count: (text: string) => page.getByText(text, { exact: true }),
    search: page.getByRole('searchbox', { name: 'Find a host' }),
    hosts,
    host: (name: string) => hosts.getByRole('row').filter({ hasText: name }),
  };
}

const rosterOf = ({ room }: Desk) =>
  room.state.hostLibrary?.entries.map(({ handle, nickname }) => nickname ?? handle);

test('a pasted list becomes the roster, is put in order, and moves to another computer', async ({ desk }) => {
  // A hundred hosts go to the room one after the other.
  test.slow();
  const { page, button } = desk;
  const roster = await openRoster(desk);
  await button('Bulk add').click();
  const list = roster.dialog('Bulk add hosts');
  await list.getByRole('textbox').fill(`${PASTED}\nAnn Lee\nhost_3`);
  await expect(list).toContainText('100 to add, 2 line(s) skipped');
  await list.getByRole('button', { name: 'Add 100' }).click();
  await expect(list).toContainText('Added 100, skipped 2 line(s)');
  await list.getByRole('button', { name: 'Done' }).click();
  await expect(roster.count('100/100')).toBeVisible();

  await expect(roster.hosts).not.toContainText('Parsing');

  await roster.search.fill('host_57');
  await expect(roster.hosts.getByRole('row')).toHaveCount(1);
  await roster.hosts.getByRole('button', { name: '@host_57' }).click();
  const edited = roster.dialog('Edit Host');
  await edited.getByRole('textbox', { name: 'Host Nickname' }).fill('Luna');
  await edited.getByRole('button', { name: 'Save' }).click();
  await expect(edited).toBeHidden();
  await roster.search.fill('');
  // Two quick presses move the host two places.
  await roster.host('@host_0').getByRole('button', { name: 'Move down' }).click({ clickCount: 2 });
  await expect.poll(() => rosterOf(desk)?.slice(0, 3)).toEqual(['host_1', 'host_2', 'host_0']);
  await expect(roster.host('Luna')).toContainText('58');
  const before = rosterOf(desk);

  const download = page.waitForEvent('download');
  await button('Export as file').click();
  const file = test.info().outputPath('roster.json');
  await (await download).saveAs(file);

  await desk.restart(() => {
    rmSync(desk.userData, { recursive: true });
    desk.room.apply({ patch: { hostLibrary: { entries: [] } } });
  });
  const fresh = await openRoster(desk);
  await expect(fresh.count('0/100')).toBeVisible();
  await desk.page.getByLabel('Import from file').setInputFiles(file);
  // One host after the other: on a busy machine that takes its time.
  await expect(fresh.count('100/100')).toBeVisible({ timeout: 120_000 });
  expect(rosterOf(desk)).toEqual(before);
});
