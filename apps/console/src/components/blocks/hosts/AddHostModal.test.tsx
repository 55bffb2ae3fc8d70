/*
 * Drives AddHostModal against a simulated room and checks what it sends, what then stands in the
 * roster and what the streamer sees. showDialog puts Ann, who has a signature gift, and Bobby, who
 * has none, into the roster first, so an added host is expected at index 2. room.sent starts empty
 * after that setup. The tests move time on with room.pass, and cut and restore the line with
 * room.drop and room.reconnect.
 */
import type { CommandPayload, HostRosterEntry, RoomCommand } from '@kelvo/protocol';
import { fireEvent, screen, within } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { GIFT_CATALOGUE } from '../../../../../local-services/index';
import { useConsole } from '../../../store/console';
import { showPanel } from '../../../testing/panelRoom';
import { toastTexts } from '../../../testing/playedRoom';
import { AddHostModal } from './AddHostModal';
import type { SavedHost } from './hostSaving';

const [rose] = GIFT_CATALOGUE;
const lookup = (handle: string) => ({ cmd: 'hostLibrary.lookup', handle });
const account = () => screen.getByRole<HTMLInputElement>('textbox', { name: 'TikTok Account' });
/**
 * Replaces the whole text in one change without pressing Enter, so that alone starts no lookup.
 */
const type = (text: string) => fireEvent.change(account(), { target: { value: text } });
const button = (name: string) => screen.getByRole<HTMLButtonElement>('button', { name });
const press = (name: string) => fireEvent.click(button(name));

/**
 * Opens the dialog for the host with this handle, or for a new one if none is given. The spelling
 * must be that of the roster: 'Ann' finds the entry, while 'ann' finds nothing and would quietly
 * open the dialog for adding.
 */
async function showDialog(handle?: string, onSaved?: (saved: SavedHost) => void) {
  const onClose = vi.fn();
  const room = await showPanel(<div />, {
    setup: [
      { cmd: 'hostLibrary.upsert', handle: 'Ann', signatureGiftId: rose?.id },
      { cmd: 'hostLibrary.upsert', handle: 'bob', nickname: 'Bobby' },
    ],
  });
  // The room has found both accounts.
  await room.pass(2000);
  const hostOf = (wanted: string) =>
    useConsole.getState().state.hostLibrary?.entries.find((entry) => entry.handle === wanted);
  room.show(<AddHostModal entry={handle ? hostOf(handle) : undefined} onClose={onClose} onSaved={onSaved} />);
  /** Pressing Enter, and time for the room to find the account. */
  const enter = async (text: string) => {
    type(text);
    fireEvent.keyDown(account(), { key: 'Enter' });
    // Three steps of 700 ms make 2100 ms; what one step sets off still has the later ones to run
    // in.
    for (let step = 0; step < 3; step += 1) await room.pass(700);
  };
  const upserts = () => room.sent.filter(({ cmd }: CommandPayload) => cmd === 'hostLibrary.upsert');
  const roster = (): readonly HostRosterEntry[] => room.state.hostLibrary?.entries ?? [];
  return { room, enter, upserts, roster, onClose };
}

test('a new host is looked up once, confirmed and saved', async () => {
  const { room, enter, upserts, roster, onClose } = await showDialog();
  type('https://www.tiktok.com/@Cid.99/live?lang=en');
  // The pasted address is cut down to the handle and put in lower case: 'Cid.99' becomes 'cid.99'.
  expect(account().value).toBe('cid.99');
  await room.pass(2000);
  // Typing alone sends nothing even after 2000 ms, and Save stays disabled until the account has
  // been looked up.
  expect([room.sent, button('Save').disabled]).toEqual([[], true]);
  await enter('cid.99');
  // A second Enter on the unchanged handle must not send a second lookup.
  await enter('cid.99');
  expect(room.sent).toEqual([lookup('cid.99')]);
  press('Save');
  const question = within(screen.getByRole('dialog', { name: 'Confirm Host' }));
  expect(question.getByText('Cid 99')).toBeDefined();
  const alerts: unknown[] = [];
  // Catches alerts that show only for a moment. The new host can reach the roster before the
  // answer to the save does, and would then be reported as a duplicate of itself; a check after
  // settling could miss that.
  const watch = new MutationObserver(() => {
    // onClose is a mock, so the dialog stays mounted after the save. Alerts from then on do not
    // count.
    if (onClose.mock.calls.length === 0) alerts.push(...screen.queryAllByRole('alert', { hidden: true }));
  });
  watch.observe(document.body, { subtree: true, childList: true });
  fireEvent.click(question.getByRole('button', { name: 'Add Host' }));
  await room.settle();
  watch.disconnect();
  expect(alerts).toEqual([]);
  expect(upserts()).toEqual([{ cmd: 'hostLibrary.upsert', handle: 'cid.99', nickname: null }]);
  expect(roster()[2]?.handle).toBe('cid.99');
  expect([toastTexts(), onClose.mock.calls.length]).toEqual([['Saved'], 1]);
  // The last command comes from clearLookup, which the dialog runs as it closes.
  expect(room.sent.at(-1)).toEqual(lookup(''));
});

// The first text cannot be turned into a handle. The second differs from 'bob' in the setup only
// by case and the '@', and must still be found as a duplicate.
test.each([
  ['https://vm.tiktok.com/ZMabc/', /Short links can't be read/],
  ['@BOB', /@bob is already on the roster/],
])('%s can not be saved', async (text, reason) => {
  const { enter } = await showDialog();
  await enter(text);
  expect(screen.getByRole('alert').textContent).toMatch(reason);
  expect(button('Save').disabled).toBe(true);
});

test('a new nickname leaves the account as it is, and gives the host to the caller', async () => {
  const onSaved = vi.fn();
  const { room, upserts, roster } = await showDialog('Ann', onSaved);
  fireEvent.change(screen.getByRole('textbox', { name: 'Host Nickname' }), { target: { value: ' Annie ' } });
  press('Remove gift');
  press('Save');
  await room.settle();
  const id = roster()[0]?.id;
  // The handle keeps the spelling of the roster, the nickname loses its outer spaces, and null
  // takes away the gift that the setup gave to Ann.
  expect(upserts()).toEqual([
    { cmd: 'hostLibrary.upsert', id, handle: 'Ann', nickname: 'Annie', signatureGiftId: null },
  ]);
  // The handle has not changed, so the entry keeps its status and picture.
  expect(roster()[0]).toMatchObject({ status: 'ok', avatarUrl: expect.any(String) });
  expect(onSaved).toHaveBeenCalledWith(
    expect.objectContaining({ id, name: 'Annie', handle: 'ann', signatureGiftId: null }),
  );
});

test('a dialog that was open for long changes nothing that a colleague has set meanwhile', async () => {
  const { room, roster } = await showDialog('bob');
  const id = roster()[1]?.id;
  // Carried out on the server directly, as if from another console. The dialog was opened with
  // 'Bobby' and no gift, and saving it untouched must not write those old values back.
  room.server.live.carryOut({
    cmd: 'hostLibrary.upsert',
    id,
    handle: 'bob',
    nickname: 'Bo',
    signatureGiftId: '1004',
  });
  await room.settle();
  press('Save');
  await room.settle();
  expect(roster()[1]).toMatchObject({ nickname: 'Bo', signatureGiftId: '1004' });
});

test('a gift that another host has is moved once the streamer agrees', async () => {
  const { room, roster } = await showDialog('bob');
  press('Signature gift');
  fireEvent.click(screen.getByRole('button', { name: new RegExp(`^${rose?.name}`) }));
  expect(screen.getByText(/is currently Ann's signature gift. Saving moves it here/)).toBeDefined();
  press('Save');
  expect(screen.getByText(/Move it to Bobby\? Ann will have no signature gift/)).toBeDefined();
  press('Move gift');
  await room.settle();
  // A gift belongs to one host at a time, so the one save also sets Ann's to null.
  expect(roster().map(({ signatureGiftId }) => signatureGiftId)).toEqual([null, rose?.id]);
});

test('an account that TikTok does not give out can be saved, with a warning, and be asked for again', async () => {
  const { room, enter, roster } = await showDialog();
  await enter('down_cid');
  expect(screen.getByText(/has not been verified yet/)).toBeDefined();
  // Emptying the box in between makes the same handle count as a new entry, so a second lookup
  // goes out.
  type('');
  await enter('down_cid');
  expect(room.sent).toEqual([lookup('down_cid'), lookup('down_cid')]);
  // No 'Add Host' follows: with a failed lookup there is no picture to confirm, and Save goes
  // through without that question.
  press('Save');
  await room.settle();
  expect(roster()[2]?.handle).toBe('down_cid');
});

test('a host is added as confirmed, though the account is being looked up once more', async () => {
  const { room, enter, roster } = await showDialog();
  await enter('cid');
  press('Save');
  // Stands for another view that starts a lookup while the question is open. After 350 ms the
  // shared preview is still loading, and the confirmation must hold regardless.
  useConsole.getState().sendCmd(lookup('cid') as RoomCommand, { automatic: true });
  await room.pass(350);
  expect(room.state.hostLibrary?.preview?.status).toBe('loading');
  press('Add Host');
  await room.settle();
  expect(roster()[2]?.handle).toBe('cid');
});

test('what the room tells of a lookup before this one does not send this one again', async () => {
  const { room } = await showDialog();
  // The delay makes news of the two older commands come late: 'cid' is entered after 600 ms, while
  // they are still on their way. They must not be taken for the loss of the lookup for 'cid'.
  room.delayMs = 1000;
  useConsole.getState().sendCmd(lookup('dan') as RoomCommand, { automatic: true });
  useConsole.getState().sendCmd(lookup('') as RoomCommand, { automatic: true });
  await room.pass(600);
  type('cid');
  fireEvent.keyDown(account(), { key: 'Enter' });
  for (let step = 0; step < 5; step += 1) await room.pass(700);
  const lookups = room.sent.filter(({ handle }: CommandPayload) => handle === 'cid');
  expect([lookups.length, button('Save').disabled]).toEqual([1, false]);
});

test('a lookup that another view has taken away is sent again; a save that the line cut off can be repeated', async () => {
  const { room, roster, onClose } = await showDialog();
  type('cid');
  fireEvent.keyDown(account(), { key: 'Enter' });
  await room.pass(100);
  // The room holds a single preview, so the lookup for 'dan' pushes out the one for 'cid' sent
  // shortly before. The 3500 ms that follow leave time to send it again.
  useConsole.getState().sendCmd({ cmd: 'hostLibrary.lookup', handle: 'dan' }, { automatic: true });
  for (let step = 0; step < 5; step += 1) await room.pass(700);
  expect(button('Save').disabled).toBe(false);

  // The line drops 100 ms into a delay of 1000 ms, so the save has no answer yet. The question has
  // to stay open, without a toast, for 'Add Host' to work a second time.
  room.delayMs = 1000;
  press('Save');
  press('Add Host');
  await room.pass(100);
  room.drop();
  await room.reconnect();
  expect([toastTexts(), onClose.mock.calls.length, button('Save').disabled]).toEqual([[], 0, false]);
  press('Add Host');
  await room.settle();
  expect(roster()[2]?.handle).toBe('cid');
});

test('a host who has arrived is saved, though the answer got lost with the line', async () => {
  const { room, enter, roster, onClose } = await showDialog();
  await enter('cid');
  room.delayMs = 1000;
  press('Save');
  press('Add Host');
  // After 600 ms the host already stands in the roster, but the answer is still due. The drop
  // falls between the two, so after the reconnect the dialog has to conclude from the roster that
  // the save went through.
  await room.pass(600);
  room.drop();
  expect([roster()[2]?.handle, onClose.mock.calls.length]).toEqual(['cid', 0]);
  await room.reconnect();
  expect([toastTexts(), onClose.mock.calls.length]).toEqual([['Saved'], 1]);
});
