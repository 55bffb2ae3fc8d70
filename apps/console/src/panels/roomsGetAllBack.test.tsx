import { expect, test, vi } from 'vitest';
import { Room } from '../../../local-services/room/liveRoom';
import { WidgetSettingsAutosave } from '../store/widgetSettings';
import { lostSettings, useEveryControl } from '../testing/everyControl';
import { panelsIn } from '../testing/everyPanel';
import { showPanel } from '../testing/panelRoom';
import { type PanelRoom, ROSTER } from '../testing/randomStreamer';

/** A fresh room with what this machine remembers of that one. */
function restored({ state }: PanelRoom) {
  const memory = new WidgetSettingsAutosave();
  memory.save(state);
  const room = new Room({ key: 'r1', now: () => 0 });
  room.carryOut({ cmd: 'settings.restore', cmds: memory.load() });
  room.carryOut({ cmd: 'game.load', game: state.activeGame });
  return room.state;
}

/** The room counts viewers and looks accounts up; parts of the overlay are hidden in any order. */
const NOT_REMEMBERED = /viewersShown|profileBorder\.slots\.\d\.(nickname|status)|hiddenBlocks/;

test.each(panelsIn('config').filter(({ game }) => !game))(
  '$name: a fresh room gets back what each control sets',
  { timeout: 120_000 },
  async ({ panel, load }) => {
    vi.spyOn(console, 'error').mockReturnValue();
    await load();
    const room = await showPanel(panel, { setup: ROSTER });
    await useEveryControl(room, (control) => {
      const lost = lostSettings(room.state, restored(room)).filter((line) => !NOT_REMEMBERED.test(line));
      expect(lost, control).toEqual([]);
    });
  },
);
