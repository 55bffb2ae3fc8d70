import type { CommandPayload } from '@kelvo/protocol';
import { fireEvent, screen, within } from '@testing-library/react';
import { expect, test } from 'vitest';
import { showPanel } from '../../../testing/panelRoom';
import { toastTexts } from '../../../testing/playedRoom';
import { TeamRosterEditor } from './TeamRosterEditor';

const HOSTS: CommandPayload[] = ['ann', 'bob'].map((handle) => ({
  cmd: 'hostLibrary.upsert',
  handle,
  nickname: handle,
}));

async function editor(setup: readonly CommandPayload[] = []) {
  const room = await showPanel(<TeamRosterEditor />, { game: 'audience_teams', setup: [...HOSTS, ...setup] });
  const team = (name: string) =>
    within(screen.getByRole('heading', { level: 4, name: new RegExp(`^Team ${name}`) }).closest('section')!);
  const members = () =>
    room.state.teams?.teams.map(({ roster }) => roster.map(({ handle }) => handle).join());
  const free = (name: string) =>
    Array.from(team(name).queryByRole<HTMLSelectElement>('combobox')?.options ?? [], ({ value }) => value);
  return {
    room,
    team,
    members,
    free,
    choose: (name: string, handle: string) =>
      fireEvent.change(team(name).getByRole('combobox'), { target: { value: handle } }),
    type: (name: string, text: string) =>
      fireEvent.change(team(name).getByRole('textbox'), { target: { value: text } }),
  };
}

test('quick additions build on each other, and nobody is offered to two teams', async () => {
  const { room, members, free, choose } = await editor();
  choose('A', 'ann');
  expect(free('B')).toEqual(['', 'bob']);
  choose('A', 'bob');
  expect(free('B')).toEqual([]);
  await room.settle();
  expect(members()).toEqual(['ann,bob', '']);
});

test('a refused member is offered again, and success is not told', async () => {
  const { room, team, free, type } = await editor();
  room.refuse('teams.setMembers', 'server is busy');
  type('A', 'ann');
  fireEvent.click(team('A').getByRole('button', { name: 'Add' }));
  expect(free('B')).toEqual(['', 'bob']);
  await room.settle();
  expect([free('B'), toastTexts().includes('Added')]).toEqual([['', 'ann', 'bob'], false]);
});

test('a typed handle counts in any spelling, for one team only', async () => {
  const { room, team, members, type } = await editor();
  const add = (name: string) => team(name).getByRole<HTMLButtonElement>('button', { name: 'Add' });
  type('A', '@@New.Host ');
  fireEvent.click(add('A'));
  await room.settle();
  type('B', 'NEW.HOST');
  expect([members(), add('B').disabled, team('B').getByRole('status').textContent]).toEqual([
    ['new.host', ''],
    true,
    '@new.host is already on the roster',
  ]);
  fireEvent.click(team('A').getByRole('button', { name: 'Remove @new.host' }));
  await room.settle();
  expect(members()).toEqual(['', '']);
  room.drop();
  fireEvent.click(add('B'));
  expect([team('B').getByRole<HTMLInputElement>('textbox').value, toastTexts()]).toEqual([
    'NEW.HOST',
    ['Added', 'Removed', 'Not connected — command was not sent'],
  ]);
});

test('gifts bound to a team move there, and a host on a side makes avatars count', async () => {
  const { room, team } = await editor([{ cmd: 'attribution.giftReplace', bindings: { 1001: 'B' } }]);
  const warning = () => screen.queryByText(/^No lineup slot assigned yet/);
  await room.change({ hostProfiles: { profiles: [] } });
  expect(warning()).not.toBeNull();
  await room.change({ hostProfiles: { profiles: [{ slot: 'B', handle: 'ann' }] } });
  expect(warning()).toBeNull();
  await room.change({ teams: { assignMode: 'giftBind' } });
  fireEvent.click(team('A').getByRole('button', { name: '+ Pick signature gift' }));
  const gift = room.state.giftCatalog?.items.find(({ id }) => id === '1001')?.name ?? '';
  const dialog = within(screen.getByRole('dialog'));
  fireEvent.click(dialog.getByText(gift));
  fireEvent.click(dialog.getAllByRole('button', { name: 'Confirm' }).at(-1)!);
  await room.settle();
  expect([room.sent, room.state.giftBindings]).toEqual([
    [{ cmd: 'attribution.giftBind', giftId: '1001', side: 'A' }],
    { 1001: 'A' },
  ]);
});
