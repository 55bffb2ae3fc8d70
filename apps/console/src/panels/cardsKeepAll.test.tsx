import type { RoomState } from '@kelvo/protocol';
import { expect, test, vi } from 'vitest';
import type { PresetSlot } from '../cards/card';
import { withEdits } from '../cards/cardCommands';
import { emptyPresetsFile, withSlot } from '../cards/cardFile';
import { buildPresetCmds } from '../cards/commandList';
import { presetLocalOf } from '../cards/editor/pendingSave';
import { exportPresetTransfer, readPresetTransfer } from '../cards/transfer/transferFile';
import { useConsole } from '../store/console';
import { lostSettings, useEveryControl } from '../testing/everyControl';
import { panelsIn } from '../testing/everyPanel';
import { showPanel } from '../testing/panelRoom';
import { type PanelRoom, ROSTER } from '../testing/randomStreamer';

/** The card as it would be saved now. */
function cardOf({ state }: PanelRoom): PresetSlot {
  const { roundDurationSec: durationSec, songDraft } = useConsole.getState();
  const { activeGame: gameId } = state;
  const local = presetLocalOf({ durationSec, songDraft }, gameId);
  return { id: 1, name: 'Mine', savedAt: 1, gameId, cmds: buildPresetCmds(state), local };
}

/** Puts one card after another on air. Gives the room as it is then. */
function openStage({ server, state }: PanelRoom) {
  const { room } = server.live.sandboxOf({ cmd: 'sandbox.open', game: state.activeGame });
  return ({ cmds }: PresetSlot) => {
    const refused = cmds?.filter((command) => !room.carryOut(command).ok);
    expect(refused).toEqual([]);
    return room.state;
  };
}

const onAnotherMachine = (card: PresetSlot) =>
  readPresetTransfer(exportPresetTransfer(withSlot(emptyPresetsFile(), card))).presets[0];

/** No card says how long a round of a wall without rounds takes: with rounds again, it begins anew. */
const UNSAID = /grid\.durationMs/;
/** The next card says nothing of gifts for sides if it never had any, nor of the skin of a layout that it does not use. */
const LEFT_ALONE = /giftBindings|pushSkin/;

test.each(panelsIn('config').filter(({ game }) => game))(
  '$name: a card keeps what each control sets',
  { timeout: 120_000 },
  async ({ game = '', panel, load }) => {
    vi.spyOn(console, 'error').mockReturnValue();
    await load();
    const room = await showPanel(panel, { game, target: 'sandbox', setup: ROSTER });
    await room.pass(1000);
    const putOnAir = openStage(room);
    const newCard = cardOf(room);
    const asNew = putOnAir(newCard);
    let own = newCard;
    let heard = room.server.sent.length;
    await useEveryControl(room, (control) => {
      const card = cardOf(room);
      const edits = room.server.sent.slice(heard).map(({ data }) => data);
      heard += edits.length;
      own = { ...own, cmds: withEdits(own.cmds ?? [], edits) };
      const lost = (from: RoomState, to: RoomState) =>
        lostSettings(from, to).filter((line) => !UNSAID.test(line));
      expect(lost(putOnAir(card), putOnAir(own)), `what no room has confirmed, ${control}`).toEqual([]);
      expect(lost(room.state, putOnAir(card)), control).toEqual([]);
      const left = lostSettings(putOnAir(newCard), asNew).filter((line) => !LEFT_ALONE.test(line));
      expect(left, `the next card, after ${control}`).toEqual([]);
      expect(onAnotherMachine(card), control).toMatchObject(card);
    });
  },
);
