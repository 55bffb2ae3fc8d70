import type { CommandPayload } from '@kelvo/protocol';
import type { PresetSlot } from '../../cards/card';
import { parsePresetsFile } from '../../cards/cardFile';
import { watchLiveRoom } from '../../cards/cardInLiveRoom';
import { createCardStore } from '../../cards/cardStore';
import { CardEditorMachine } from '../../cards/editor/cardEditor';
import type { CardEditorOptions } from '../../cards/editor/situation';
import { createOnAirCard } from '../../cards/onAirCard';
import { storedCommand } from '../../store/sending/storedCommand';
import { playedServer } from '../playedServer';
import { MemoryCardFile } from './memoryStorage';

const clock = {
  now: () => Date.now(),
  after(ms: number, run: () => void) {
    const timer = setTimeout(run, ms);
    return () => clearTimeout(timer);
  },
};

/** A page that edits one card, with its console, a room server behind a slow line, and a card file. */
export async function editorPage(options: Partial<CardEditorOptions> = {}) {
  const { server, store } = playedServer();
  const disk = new MemoryCardFile();
  const cards = createCardStore({ now: () => Date.now(), openIO: () => disk });
  const onAir = createOnAirCard(localStorage);
  watchLiveRoom(store, () => cards.getState().setActiveSlotId(null));
  await cards.getState().init();
  const machine = new CardEditorMachine({ console: store, cards, onAir, clock });
  let shown: CardEditorOptions = {
    slotId: 1,
    gameId: 'pk_duel_giftbind',
    enabled: true,
    configName: 'Mine',
    ...options,
  };
  const editor = () => machine.view(shown);
  const show = (change: Partial<CardEditorOptions>) => {
    shown = { ...shown, ...change };
    machine.update(shown);
  };
  return {
    server,
    store,
    cards: cards.getState,
    disk,
    onAir,
    editor,
    show,
    shown: () => shown,
    /** Gives what closes it. */
    open() {
      show({});
      return machine.subscribe(() => {});
    },
    /** The card as the console would find it at its next start. */
    stored: (id: number) => parsePresetsFile(disk.texts.presets!)?.presets[id - 1] as PresetSlot,
    /** A panel sends what the streamer has chosen. */
    async edit(...cmds: CommandPayload[]) {
      const { target, onUserCommand } = editor();
      const answer = onUserCommand(cmds);
      const sandbox = target.kind === 'sandbox' ? target.id : undefined;
      const send = (cmd: CommandPayload) =>
        store.getState().sendCmdAwaitAck(storedCommand(cmd), undefined, { sandbox });
      const acks = await Promise.all(cmds.map(send));
      answer?.(acks.map(({ ok }) => ok));
    },
  };
}
