import type { CommandPayload, RoomCommand } from '@kelvo/protocol';
import { browserPage } from '@kelvo/ws-client';
import type { PresetSlot } from '../../cards/card';
import { parsePresetsFile } from '../../cards/cardFile';
import { createCardStore } from '../../cards/cardStore';
import { CardEditorMachine } from '../../cards/editor/cardEditor';
import { editedCards } from '../../cards/editor/editedCard';
import type { CardEditorOptions } from '../../cards/editor/situation';
import { createOnAir } from '../../cards/onAir';
import { isBehindCard } from '../../cards/seenCard';
import { reportAcks } from '../../commands/checkedSend';
import { sendEdit } from '../../commands/sendEdit';
import { playedServer } from '../playedServer';
import { MemoryCardFile } from './memoryStorage';

/** A page that edits one card, with its console, a room server behind a slow line, and a card file. */
export async function editorPage(options: Partial<CardEditorOptions> = {}) {
  const { server, store } = playedServer();
  const disk = new MemoryCardFile();
  const onAir = createOnAir(localStorage);
  const cards = createCardStore({ now: () => Date.now(), openIO: () => disk, onAir });
  onAir.getState().watch(store);
  await cards.getState().init();
  const environment = { console: store, cards, onAir, clock: browserPage.environment };
  const machine = new CardEditorMachine(environment, editedCards(environment));
  let shown: CardEditorOptions = {
    slotId: 1,
    gameId: 'pk_duel_giftbind',
    enabled: true,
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
    /** The streamer would be told that viewers see card 1 as it was. */
    isBehind() {
      return isBehindCard(onAir.getState(), cards.getState().settledCard(1), store.getState());
    },
    /** A panel sends what the streamer has chosen; with an earlier editor, one that the page has left since. */
    async edit(cmds: CommandPayload | readonly CommandPayload[], { target, ...watch } = editor()) {
      const acks = await sendEdit(store.getState(), target, [cmds].flat() as RoomCommand[], watch);
      reportAcks(acks);
      return acks;
    },
  };
}
