import { fireEvent, screen } from '@testing-library/react';
import { beforeEach, expect, test } from 'vitest';
import { showPanel } from '../../../testing/panelRoom';
import { PanelMemory } from '../../common/panelMemory';
import { LuckyFansControl } from '../LuckyFansControl';

beforeEach(() => localStorage.clear());

test.each([
  ['Update List', 'Update List', 'luckyFans.setEntries'],
  ['Excluded names', 'Save: Excluded names', 'luckyFans.configure'],
])('names pasted into "%s" stay there when the room refuses them', async (name, button, command) => {
  const room = await showPanel(<LuckyFansControl tool="luckyFans" mode="live" />, {
    patch: { luckyFans: { entries: ['Old'], excludedNames: ['Old'] } },
  });
  room.refuse(command, 'lucky_fans_rolling');
  const list = screen.getByRole<HTMLTextAreaElement>('textbox', { name });
  fireEvent.change(list, { target: { value: 'Ann\nBob' } });
  fireEvent.click(screen.getByRole('button', { name: button }));
  await room.settle();
  expect(list.value).toBe('Ann\nBob');
});

test.each([
  ['a reset', { entries: [], entryKeys: [] }],
  ['an import', { entries: ['Fay', 'Bob'], entryKeys: ['1', '2'] }],
])('"Update List" sends the names as they stand in the field, also after %s', async (_what, luckyFans) => {
  const room = await showPanel(<LuckyFansControl tool="luckyFans" mode="live" />, {
    patch: { luckyFans: { entries: ['Ann', 'Bob', 'Cid'] } },
  });
  const list = screen.getByRole<HTMLTextAreaElement>('textbox', { name: 'Update List' });
  fireEvent.change(list, { target: { value: 'Ann\nBob\nDora' } });
  await room.change({ luckyFans });
  fireEvent.click(screen.getByRole('button', { name: 'Update List' }));
  await room.settle();
  expect([room.state.luckyFans?.entries, list.value]).toEqual([['Ann', 'Bob', 'Dora'], 'Ann\nBob\nDora']);
});

test('typed guaranteed winners give way once somebody has won, but not to those that were just saved', async () => {
  const room = await showPanel(<LuckyFansControl tool="luckyFans" mode="live" />);
  const list = screen.getByRole<HTMLTextAreaElement>('textbox', { name: 'Guaranteed winners' });
  const type = (value: string) => fireEvent.change(list, { target: { value } });
  type('Ann\nBob');
  fireEvent.click(screen.getByRole('button', { name: 'Save: Guaranteed winners' }));
  type('Ann\nBob\nCid');
  await room.settle();
  expect([room.state.luckyFans?.guaranteedNames, list.value]).toEqual([['Ann', 'Bob'], 'Ann\nBob\nCid']);
  await room.change({ luckyFans: { guaranteedNames: ['Bob'] } });
  expect(list.value).toBe('Bob');
});

test('pasted names are still there after a visit to another page, except where somebody has won meanwhile', async () => {
  const panel = <LuckyFansControl tool="luckyFans" mode="live" />;
  const room = await showPanel(<PanelMemory subject="r1">{panel}</PanelMemory>);
  const list = (name: string) => screen.getByRole<HTMLTextAreaElement>('textbox', { name });
  const names = ['Update List', 'Excluded names', 'Guaranteed winners'];
  for (const name of names) fireEvent.change(list(name), { target: { value: 'Ann\nBob' } });
  room.show(<PanelMemory subject="r1">Home</PanelMemory>);
  await room.change({ luckyFans: { guaranteedNames: ['Bob'] } });
  room.show(<PanelMemory subject="r1">{panel}</PanelMemory>);
  expect(names.map((name) => list(name).value)).toEqual(['Ann\nBob', 'Ann\nBob', 'Bob']);
});
