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
