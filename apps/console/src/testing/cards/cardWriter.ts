/// <reference types="node" />
import { writeSync } from 'node:fs';
import { openSettingsStore } from '../../../shell/settingsStore';
import { hostPresetIO } from '../../cards/cardStorage';
import { createCardStore } from '../../cards/cardStore';
import { createOnAir } from '../../cards/onAir';

/**
 * Saves one card after another until it is stopped, and tells of each that the streamer would see as saved. Run as a
 * process of its own, so that a test can take its life.
 */
const [file = ''] = process.argv.slice(2);
const settings = openSettingsStore(file, () => {});
const cards = createCardStore({
  now: Date.now,
  onAir: createOnAir(undefined),
  openIO: () =>
    hostPresetIO({
      read: async (key) => settings.read(key),
      set: async (key, value) => settings.write(key, value),
    }),
});
await cards.getState().init();
for (let n = 1; n < 100_000; n++) {
  const id = (n % 10) + 1;
  const cmds = [{ cmd: 'text.marker', n }, ...Array(n % 200).fill({ cmd: 'pk.setDivider', width: n })];
  if (await cards.getState().saveSlot(id, `Card ${n}`, { gameId: 'monopoly_board', cmds, local: null })) {
    writeSync(1, `${id} ${n}\n`);
  }
}
