import { fireEvent, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { showPanel } from '../../../testing/panelRoom';
import { LuckyFansControl } from '../LuckyFansControl';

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
  ['Update List', 'Update List', 'entries'],
  ['Excluded names', 'Save: Excluded names', 'excludedNames'],
] as const)(
  'names typed into "%s" leave those alone that a colleague sets meanwhile',
  async (name, button, field) => {
    const room = await showPanel(<LuckyFansControl tool="luckyFans" mode="live" />);
    // The names that this computer has for a room without any.
    await room.settle();
    await room.change({ luckyFans: { [field]: ['Ann', 'Bob', 'Cid'] } });
    const list = screen.getByRole<HTMLTextAreaElement>('textbox', { name });
    fireEvent.change(list, { target: { value: 'Zoe\nAnn\nBob' } });
    await room.change({ luckyFans: { [field]: ['Bob', 'Cid', 'Dan'] } });
    fireEvent.click(screen.getByRole('button', { name: button }));
    await room.settle();
    expect([room.state.luckyFans?.[field], list.value]).toEqual([['Zoe', 'Bob', 'Dan'], 'Zoe\nBob\nDan']);
  },
);
