/*
 * Checks HandleField against a simulated room: when a handle is looked up, which caption follows,
 * and when no lookup is needed because the roster or the caller already knows the account. The
 * caption is read from the element with the status role, and room.sent shows what was really
 * asked.
 */
import { fireEvent, screen } from '@testing-library/react';
import { useState } from 'react';
import { expect, test, vi } from 'vitest';
import { showPanel } from '../../../testing/panelRoom';
import { HandleField, type HandleProfile } from './HandleField';

const box = () => screen.getByRole<HTMLInputElement>('textbox', { name: 'Host' });
const picker = () => screen.getByRole<HTMLSelectElement>('combobox');
const caption = () => screen.getByRole('status').textContent;
const type = (text: string) => fireEvent.change(box(), { target: { value: text } });
const pressEnter = () => fireEvent.keyDown(box(), { key: 'Enter' });
const lookup = (handle: string) => ({ cmd: 'hostLibrary.lookup', handle });

interface FieldProps {
  initial?: string;
  profile?: HandleProfile | null;
  onLookup?: (report: object) => void;
}

/**
 * HandleField is controlled, so this wrapper keeps its text. `initial` counts on the first mount
 * only.
 */
function Field({ initial = '', ...props }: FieldProps) {
  const [text, setText] = useState(initial);
  return <HandleField ariaLabel="Host" value={text} onChange={setText} {...props} />;
}

test('a handle is looked up once it is entered, and only once', async () => {
  const onLookup = vi.fn();
  const room = await showPanel(<Field onLookup={onLookup} />);
  type('@Ann_Lee');
  await room.pass(2000);
  expect([caption(), room.sent]).toEqual(['Press Enter to load the avatar', []]);
  pressEnter();
  await room.pass(400);
  // The text changes 400 ms after Enter, before the lookup has gone out. That drops 'ann_lee'
  // altogether, and only 'ann_li' ever reaches the room.
  type('@Ann_Li');
  await room.pass(400);
  expect(room.sent).toEqual([]);
  pressEnter();
  pressEnter();
  expect(caption()).toBe('Resolving Avatar...');
  await room.pass(2000);
  // Leaving the box with an account that is already known must not ask for it again.
  fireEvent.blur(box());
  await room.pass(2000);
  expect(caption()).toBe('Ann Li');
  expect(room.sent).toEqual([lookup('ann_li')]);
  expect(onLookup).toHaveBeenLastCalledWith(
    expect.objectContaining({ handle: 'ann_li', status: 'ok', nickname: 'Ann Li' }),
  );
});

test.each([
  ['missing_ann', 'No such account — check the spelling'],
  ['private_ann', 'TikTok restricts public access to this account. Its avatar is unavailable.'],
  ['down_ann', 'Avatar is pulled from the account'],
])('%s gives a reason', async (handle, reason) => {
  // A handle that is there from the start is looked up without Enter. For 'down_ann' the caption
  // falls back on the general hint.
  const room = await showPanel(<Field initial={handle} />);
  await room.pass(2000);
  expect(caption()).toBe(reason);
  expect(room.sent).toEqual([lookup(handle)]);
});

test('two fields share the room’s one answer; a lookup that the line has swallowed is sent again', async () => {
  const room = await showPanel(
    <>
      <Field initial="ann" />
      <Field initial="bob" />
    </>,
  );
  const captions = () => screen.getAllByRole('status').map(({ textContent }) => textContent);
  // The room answers one lookup at a time, so the two fields need the 5000 ms to get their turns.
  for (let step = 0; step < 5; step += 1) await room.pass(1000);
  expect(captions()).toEqual(['Ann', 'Bob']);

  // The key mounts a fresh Field; without it React could keep the first one, with 'ann' still in
  // its state.
  room.show(<Field key="alone" initial="cid" />);
  room.drop();
  await room.pass(1000);
  expect(caption()).toBe('Resolving Avatar...');
  await room.reconnect();
  await room.pass(2000);
  expect(caption()).toBe('Cid');
});

test('a host of the roster is known at once, and can be picked', async () => {
  const room = await showPanel(<Field />, {
    setup: [{ cmd: 'hostLibrary.upsert', handle: 'Ann', nickname: 'Annie' }],
  });
  await room.pass(2000);
  type('ann');
  // Matches the entry 'Ann' whatever the case, before Enter, and shows the account's own name
  // instead of the roster nickname 'Annie'.
  expect(caption()).toBe('Ann');
  type('');
  // The options are numbered by position, so '0' is the only host. Afterwards the picker is back
  // at its prompt, ready for the same host again.
  fireEvent.change(picker(), { target: { value: '0' } });
  await room.pass(2000);
  expect([box().value, caption(), picker().selectedOptions[0]?.textContent, room.sent]).toEqual([
    'ann',
    'Ann',
    'Pick from host list',
    [],
  ]);
});

test('a caller that knows the account is believed, for that account only', async () => {
  const profile: HandleProfile = { handle: 'ann', status: 'error', errorText: 'No frame for her' };
  const room = await showPanel(<Field initial="ann" profile={profile} />);
  expect(caption()).toBe('No frame for her');
  type('bob');
  pressEnter();
  await room.pass(2000);
  // With a profile passed in, the field sends no lookup even for 'bob', whom the profile does not
  // cover.
  expect([caption(), room.sent]).toEqual(['Avatar is pulled from the account', []]);
});
