import { act } from '@testing-library/react';
import { expect, test } from 'vitest';
import { buildPresetCmds } from '../cards/commandList';
import {
  type ControlDescription,
  controlsOnPage,
  findAgain,
  isUsable,
  leaveField,
  use,
  valueFor,
} from '../testing/controls';
import { comparable } from '../testing/eveningEnds';
import { type EachPanel, panelsIn } from '../testing/everyPanel';
import { openPanelRoom } from '../testing/panelRoom';

/** What the room has after these were used, and a room made from its card has not. */
async function lostAfter({ game = '', panel }: EachPanel, way: readonly ControlDescription[]) {
  const room = await openPanelRoom({ game, target: 'sandbox' });
  room.show(panel);
  await room.pass(500);
  for (const described of way) {
    const control = findAgain(described);
    if (!control || !isUsable(control)) continue;
    act(() => use(control, valueFor(control, 1)));
    act(() => leaveField());
    await room.pass(700);
  }
  const { state, server } = room;
  const made = server.live.sandboxOf({ cmd: 'sandbox.open', game, cmds: buildPresetCmds(state) });
  made.leave();
  const kept = comparable(made.room.state);
  const controls = controlsOnPage();
  room.end();
  // A field that is empty may as well be missing.
  const lost = comparable(state).filter((line) => !kept.includes(line) && !/: (null|"")$/.test(line));
  return { lost, controls };
}

test.each(panelsIn('config').filter(({ game }) => game))(
  '$name: a card keeps every setting of its panel',
  { timeout: 120_000 },
  async (subject) => {
    await subject.load();
    const { controls } = await lostAfter(subject, []);
    const tabs = controls.filter(({ role }) => role === 'tab');
    const lost = new Set<string>();
    for (const tab of tabs.length > 0 ? tabs : [undefined]) {
      const way = tab ? [tab] : [];
      for (const control of (await lostAfter(subject, way)).controls)
        for (const line of (await lostAfter(subject, [...way, control])).lost)
          lost.add(`${control.name}: ${line}`);
    }
    expect([...lost]).toEqual([]);
  },
);
