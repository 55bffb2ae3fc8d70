/*
 * Tests the queue hook and its editor together in a test room, through a small component for the
 * solo queue. Each test starts with ANN, BOB and CID in the roster, acts through the visible
 * controls, lets the room settle and then compares the room's own queue. Answers come late, so
 * that edits overlap, and some tests make the room refuse the command that sets the queue.
 */
import type { SoloQueueMember } from '@kelvo/protocol';
import { fireEvent, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { rosterEntryName } from '../../../store/hosts/hostRoster';
import { rosterMemberIdForEntry, rosterMemberIdForName } from '../../../store/hosts/stageMembers';
import { showPanel } from '../../../testing/panelRoom';
import { HostQueueEditor } from './HostQueueEditor';
import { useHostQueue } from './hostQueue';

/**
 * One shared array, because `list` must give the same list as long as the room's is unchanged; a
 * new `[]` at each read would break that.
 */
const EMPTY: readonly SoloQueueMember[] = [];

function Queue({ locked = false }: { locked?: boolean }) {
  const queue = useHostQueue<SoloQueueMember>({
    list: ({ solo }) => solo?.queue ?? EMPTY,
    command: (members) => ({ cmd: 'solo.setQueue', members }),
    memberOf: (host) => ({ memberId: rosterMemberIdForEntry(host), name: rosterEntryName(host) }),
  });
  return (
    <HostQueueEditor
      queue={queue}
      mode="config"
      title="Queue"
      locked={locked}
      canImport
      texts={{ placeholder: 'Name', add: 'Add', remove: 'Remove' }}
      row={(_member, index) => ({ position: `#${index + 1}` })}
    />
  );
}

const nameBox = () => screen.getByRole<HTMLInputElement>('textbox', { name: 'Name' });
/**
 * `place` counts from 0 among the buttons of that name, so `press('Move up', 2)` takes the third
 * one.
 */
const press = (name: string | RegExp, place = 0) =>
  fireEvent.click(screen.getAllByRole('button', { name })[place]!);

async function showQueue() {
  const room = await showPanel(<Queue />, {
    game: 'solo_spotlight',
    setup: ['ann', 'bob', 'cid'].map((handle) => ({
      cmd: 'hostLibrary.upsert',
      handle,
      nickname: handle.toUpperCase(),
    })),
  });
  room.delayMs = 300;
  const names = () => room.state.solo?.queue?.map(({ name }) => name);
  const type = (name: string) => {
    fireEvent.change(nameBox(), { target: { value: name } });
    fireEvent.keyDown(nameBox(), { key: 'Enter' });
  };
  return { room, names, type };
}

test('hosts and guests join by name, once, also when the room answers late', async () => {
  const { room, names, type } = await showQueue();
  // Space, @ and capitals don't matter: this finds the roster's host, who is queued as BOB and not
  // as a guest.
  type(' @BOB');
  type('Guest');
  expect(nameBox().value).toBe('');
  type('Guest');
  expect([nameBox().value, screen.getAllByRole('status').at(-1)?.textContent]).toEqual([
    'Guest',
    'Already in the queue',
  ]);
  press(/Import from host roster/);
  press(/Import from host roster/);
  await room.settle();
  expect(names()).toEqual(['BOB', 'Guest', 'ANN', 'CID']);
  expect(room.state.solo?.queue?.[1]).toMatchObject({
    memberId: rosterMemberIdForName('Guest'),
    name: 'Guest',
  });
  // One command each for BOB, Guest and the first import. The repeated guest and the second import
  // add nobody and send nothing.
  expect(room.sent).toHaveLength(3);
});

test('quick moves build on each other, and a refused change is taken back', async () => {
  const { room, names } = await showQueue();
  press(/Import from host roster/);
  await room.settle();
  // From ANN, BOB, CID the first press gives ANN, CID, BOB and the second CID, ANN, BOB. The
  // second must build on the first before the room has answered.
  press('Move up', 2);
  press('Move up', 1);
  await room.settle();
  expect(names()).toEqual(['CID', 'ANN', 'BOB']);
  // The refused removal brings CID back to the top, so moving the first row down gives ANN, CID,
  // BOB.
  room.refuseOnce('solo.setQueue', 'server is busy');
  press('Remove');
  press('Remove?');
  await room.settle();
  press('Move down', 0);
  await room.settle();
  expect(names()).toEqual(['ANN', 'CID', 'BOB']);
});

test('names typed one after another that are refused come back one after another', async () => {
  const { room, names, type } = await showQueue();
  const enterAgain = () => {
    const { value } = nameBox();
    fireEvent.keyDown(nameBox(), { key: 'Enter' });
    return value;
  };
  room.refuse('solo.setQueue', 'server is busy');
  type('Yan');
  type('Zoe');
  await room.settle();
  room.refuse('solo.setQueue', undefined);
  // The elements are evaluated in order: the first Enter sends Yan and lets Zoe into the box, the
  // second sends Zoe and leaves it empty.
  expect([enterAgain(), enterAgain(), nameBox().value]).toEqual(['Yan', 'Zoe', '']);
  await room.settle();
  expect(names()).toEqual(['Yan', 'Zoe']);
});

test('a host made in the dialog joins the queue; a locked queue closes the dialog', async () => {
  const { room, names } = await showQueue();
  const addHost = async () => {
    press('+ Add Host');
    const account = screen.getByRole('textbox', { name: 'TikTok Account' });
    fireEvent.change(account, { target: { value: 'dan' } });
    fireEvent.keyDown(account, { key: 'Enter' });
    // Saving needs a finished lookup, so 1.5 seconds pass in three steps.
    for (let step = 0; step < 3; step += 1) await room.pass(500);
  };
  await addHost();
  // The first press brings up the question about a newly found account, the second answers it.
  press('Save');
  press('Add Host');
  await room.settle();
  expect(names()).toEqual(['Dan']);
  // Leaves the dialog open, so that the lock has something to close.
  await addHost();
  room.show(<Queue locked />);
  expect(screen.queryByRole('dialog')).toBeNull();
});
