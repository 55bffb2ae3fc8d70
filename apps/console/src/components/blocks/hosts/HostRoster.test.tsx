/*
 * Plays the roster's panel and dialogs against a simulated room and checks both what is on the
 * screen and what the room holds or was sent. Most tests begin with `showRoster`, which fills the
 * roster by commands before the view under test is drawn, then act through buttons and fields.
 * After an action a test has to let the room settle or pass time before it reads the result.
 */
import { fireEvent, screen, within } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { recentHosts } from '../../../store/hosts/recentAccounts';
import { showPanel } from '../../../testing/panelRoom';
import { toastTexts } from '../../../testing/playedRoom';
import { AddHostModal } from './AddHostModal';
import { HostRosterDialog, HostRosterPanel } from './HostRosterDialog';

// Keeps what one test leaves in the browser's storage from reaching the next.
beforeEach(() => localStorage.clear());

const FAILED = 'Action failed — try again; check your connection if it keeps failing';
/**
 * `place` chooses among buttons of the same name, in document order from 0.
 */
const press = (name: string, place = 0) => fireEvent.click(screen.getAllByRole('button', { name })[place]!);

/**
 * The hosts are added while an empty div is shown, and the two seconds give the room time to
 * handle them before the panel appears. These commands don't count in `room.sent`, which the tests
 * below rely on when they expect it to be empty.
 */
async function showRoster(handles: readonly string[], panel = <HostRosterPanel />) {
  const room = await showPanel(<div />, {
    setup: handles.map((handle) => ({ cmd: 'hostLibrary.upsert', handle })),
  });
  await room.pass(2000);
  room.show(panel);
  // Puts a file straight into the input, without the system's file chooser, and waits until the
  // import has settled.
  const choose = async (text: string) => {
    const files = [new File([text], 'roster.json')];
    fireEvent.change(screen.getByLabelText('Import from file', { selector: 'input' }), { target: { files } });
    await room.settle();
  };
  return { room, choose, roster: () => room.state.hostLibrary?.entries ?? [] };
}

const fileOf = (entries: readonly object[]) =>
  JSON.stringify({ version: 1, kind: 'kelvo-host-roster', entries });

test('a file changes the hosts it names and adds the others; nobody loses the picture', async () => {
  const { room, choose, roster } = await showRoster(['Ann', 'bob']);
  await choose(fileOf([{ handle: '@cid' }, { handle: 'ann', nickname: 'Annie' }]));
  expect(roster().map(({ handle, nickname }) => [handle, nickname])).toEqual([
    ['Ann', 'Annie'],
    ['bob', undefined],
    ['cid', null],
  ]);
  expect(roster()[0]).toMatchObject({ status: 'ok', avatarUrl: expect.any(String) });
  expect(toastTexts()).toEqual(['Imported']);
  // One command for each of the two entries in the file; none for bob.
  expect(room.sent).toHaveLength(2);
});

test.each([
  ['no roster', '{}'],
  ['more than the roster can hold', fileOf(Array.from({ length: 100 }, (_, n) => ({ handle: `host${n}` })))],
  ['too much to be one', ' '.repeat(256_001)],
])('a file that is %s changes nothing', async (_fault, text) => {
  const { room, choose } = await showRoster(['ann']);
  await choose(text);
  // Nothing was sent at all, so a bad file is refused as a whole and not applied in part.
  expect([toastTexts(), room.sent]).toEqual([[FAILED], []]);
});

test('hosts are found by any name, and quick moves add up while the room answers late', async () => {
  const handles = Array.from({ length: 12 }, (_, index) => `host${index}`);
  const { room, roster } = await showRoster(handles);
  // Set only after the setup, so that the two clicks below both come before the room's first
  // answer.
  room.delayMs = 300;
  // `detail` is the browser's count of clicks in quick succession. Both clicks hit the first row's
  // button, yet both must move host0: host0, host1, host2 becomes host1, host0, host2 and then
  // host1, host2, host0. If the second click moved whoever stands first by then, host1 would go
  // down and the old order return.
  for (const detail of [1, 2]) {
    fireEvent.click(screen.getAllByRole('button', { name: 'Move down' })[0]!, { detail });
  }
  await room.settle();
  expect(
    roster()
      .slice(0, 3)
      .map(({ handle }) => handle),
  ).toEqual(['host1', 'host2', 'host0']);

  fireEvent.change(screen.getByRole('searchbox'), { target: { value: '@HOST11' } });
  const [row, ...others] = within(screen.getByRole('table')).getAllByRole('row');
  // The search ignores case and the @. The 12 is the host's place in the whole roster, not among
  // the rows found.
  expect([row?.textContent, others]).toEqual([expect.stringContaining('12Host11@host11'), []]);
  // The only row in view is still the last of the roster, so it can't go down.
  expect(screen.getByRole<HTMLButtonElement>('button', { name: 'Move down' }).disabled).toBe(true);
});

test('Escape closes a dialog of the roster first, then the roster', async () => {
  const onClose = vi.fn();
  const { room } = await showRoster(['ann'], <HostRosterDialog open onClose={onClose} />);
  // Opens the host's own dialog over the roster.
  press('Ann @ann');
  await room.user.keyboard('{Escape}');
  // One dialog is left and `onClose` hasn't been called: the first Escape reached only the inner
  // one.
  expect([screen.getAllByRole('dialog').length, onClose.mock.calls.length]).toEqual([1, 0]);
  await room.user.keyboard('{Escape}');
  expect(onClose).toHaveBeenCalledOnce();
});

test('someone who got gifts without being on the roster can be added', async () => {
  const { room, roster } = await showRoster([]);
  const candidates = ['cid', 'dan'].map((handle) => ({ userId: handle, handle, nickname: null }));
  await room.change({ hostLibrary: { candidates } });
  // Place 1 is dan's button, so dan is dismissed and cid is the one left to add.
  press('Not a host', 1);
  press('Add to roster');
  await room.settle();
  expect([roster().map(({ handle }) => handle), room.state.hostLibrary?.candidates]).toEqual([['cid'], []]);
  expect(recentHosts.shown.getState()[0]?.handle).toBe('cid');
});

test('a pasted list tells of each line what becomes of it, before and after it is sent', async () => {
  const { room, roster } = await showRoster(['ann']);
  press('Bulk add');
  const field = screen.getByRole('textbox', { name: 'Bulk add hosts' });
  fireEvent.change(field, { target: { value: '@Ann\n\nAnn Lee\nwww.tiktok.com/@cid/live\n' } });
  expect(screen.getByText('1 to add, 2 line(s) skipped')).toBeDefined();
  expect(screen.getAllByRole('listitem').map(({ textContent }) => textContent)).toEqual([
    'Line 1@AnnAlready on the roster',
    'Line 3Ann LeeNot a valid handle',
  ]);
  // Records the preview's text at each change of the page while the list is sent. Once cid is on
  // the roster, a preview still on screen would count that line as a duplicate and say '0 to add,
  // 3 line(s) skipped'. Such a passing state would be missed by a look at the end alone.
  const told: unknown[] = [];
  const watch = new MutationObserver(() => told.push(screen.queryByText(/ to add, /)?.textContent));
  watch.observe(document.body, { subtree: true, childList: true, characterData: true });
  press('Add 1');
  await room.settle();
  watch.disconnect();
  expect(screen.getByText('Added 1, skipped 2 line(s)')).toBeDefined();
  expect(told).not.toContain('0 to add, 3 line(s) skipped');
  expect(roster().map(({ handle }) => handle)).toEqual(['ann', 'cid']);
  // A colleague's list leaves its result at the same place.
  room.server.live.carryOut({ cmd: 'hostLibrary.bulkAdd', lines: ['eve', 'fay'] });
  await room.settle();
  // The dialog must keep the result of its own list, not take over the colleague's.
  expect(screen.getByText('Added 1, skipped 2 line(s)')).toBeDefined();

  press('Done');
  press('Bulk add');
  // A text of `count` lines with a name only on the first: 1001 gives 'dan' and 1000 line breaks.
  // That is one line too many, even though all but one are blank.
  const lines = (count: number) => ({ target: { value: `dan${'\n'.repeat(count - 1)}` } });
  fireEvent.change(screen.getByRole('textbox', { name: 'Bulk add hosts' }), lines(1001));
  expect(screen.getByText('Up to 1000 lines at a time')).toBeDefined();
  fireEvent.change(screen.getByRole('textbox', { name: 'Bulk add hosts' }), lines(1000));
  // The answer gets lost with the line, the hosts don't.
  press('Add 1');
  // The line drops partway through the server's delay, and the dialog must still learn the result
  // after the reconnect.
  await room.pass(room.server.delayMs * 0.6);
  room.drop();
  await room.reconnect();
  expect(screen.getByText('Added 1, skipped 0 line(s)')).toBeDefined();
});

test('pictures that have ended are fetched again, and hosts who are gone forgotten', async () => {
  // `x-expires` is in seconds since 1970. The test needs a clock that stands between the two
  // values, so that the first picture has ended and the second has not.
  const ended = 'https://pictures.test/a.png?x-expires=1600000000&x=1';
  const lasting = 'https://pictures.test/a.png?x-expires=1800000000';
  const { room } = await showRoster([], <div />);
  await recentHosts.recordMany([
    { handle: 'cid', profile: { avatarUrl: ended } },
    { handle: 'missing_dan', profile: {} },
    { handle: 'eve', profile: { avatarUrl: lasting } },
    { handle: 'busy_fay', profile: {} },
    { handle: 'gil', profile: {} },
  ]);
  room.show(<AddHostModal onClose={() => {}} />);
  // Twelve steps of 500 ms give the lookups six seconds to follow one another.
  for (let step = 0; step < 12; step += 1) await room.pass(500);
  // Eve isn't asked for, as her picture still lasts. The request for busy_fay is the last, so gil
  // is never reached.
  const asked = room.sent.map(({ handle }) => handle);
  // When TikTok has had enough, no more are asked for.
  expect(asked).toEqual(['cid', 'missing_dan', 'busy_fay']);
  // Only missing_dan is dropped. A lookup that was turned away or never made says nothing about
  // the account, so busy_fay and gil stay.
  const left = recentHosts.shown.getState();
  expect(left.map(({ handle }) => handle)).toEqual(['cid', 'eve', 'busy_fay', 'gil']);
  expect(left[0]?.avatarUrl).not.toBe(ended);
});
