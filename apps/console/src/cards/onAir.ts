import { isSameJson } from '@kelvo/protocol';
import { create, type StoreApi } from 'zustand';
import { type PageStorage, pageStorage } from '../services/pageStorage';
import { mapOf, passing, shape } from '../services/schema';
import { storedRecord } from '../services/storedRecord';
import type { Console, ConsoleState } from '../store/consoleState';
import { roomKeyOf } from '../store/context';
import type { CardData, PresetCmds, PresetSlot } from './card';
import { takeOverRound } from './cardRound';
import { isFactoryRoom } from './factoryRoom';
import { type OnAirRecord, recordKeyOf, sigOnAir } from './seenCard';

/**
 * Which card is on air here, and is it what viewers see?
 *
 * The room server knows the game and its settings, not the card that brought them. The console remembers it, here and
 * nowhere else: `slotId` in this run, and on this machine which card went on air last in each room, and what the last
 * of all held then. `liveCard` answers the first question, `isBehindCard` the second.
 */
export interface OnAirState {
  /** The card that this console has put on air in this run, as long as the room is the same. */
  slotId: number | null;
  /** The card that viewers still see, though it is deleted. */
  removed: number | null;
  /** What the streamer has changed since, while running the show, and the card does not have. */
  changes: PresetCmds;
  /** The card on its way into the live room. */
  underWay: number | null;
  /** A card of which nobody knows whether viewers see it, or all of it: the streamer may put it on air again. */
  offered: number | null;
  /** What viewers see of the card that went on air last. */
  record: OnAirRecord | null;
  /** The slot that went on air last, by `roomKeyOf`. */
  lastSlots: Readonly<Record<string, number>>;
}

type RoomAddress = Pick<ConsoleState, 'wsUrl' | 'room'>;
type CardContent = Pick<CardData, 'cmds' | 'local'>;

interface OnAirActions {
  /** The live room holds this card from now on, and the next round is the card's. */
  put: (console: Console, card: PresetSlot) => void;
  /** The streamer has changed the live room beside the card. */
  change: (cmds: PresetCmds) => void;
  /** For the card: it has them from now on. */
  takeChanges: () => PresetCmds;
  /** The card has changed as the live room did, or is only written down in another form: viewers miss nothing new. */
  follow: (before: CardContent, after: PresetSlot) => void;
  /** The live room holds something else by now. */
  leave: () => void;
  /** Holding another game, the card is no more the one that went on air in an earlier run. */
  forget: (slotId: number) => void;
  /** The card is no more. */
  remove: (slotId: number) => void;
  /** The card that was removed last is back. Another one may have gone on air meanwhile. */
  bringBack: (slotId: number) => void;
  /** All cards have been replaced. */
  removeAll: () => void;
  /** Takes care that no card stays on air in another room, or in one that its server begins anew. */
  watch: (console: StoreApi<Console>) => () => void;
}

type OnAir = OnAirState & OnAirActions;
export type OnAirStore = StoreApi<OnAir>;

const LAST_SLOTS = mapOf(passing(Number.isInteger));
const ON_AIR_RECORD = shape({ room: 'string', slotId: 'number', sig: 'string' });

export function createOnAir(storage: PageStorage | undefined) {
  const storedSlots = storedRecord<OnAirState['lastSlots']>('moonrail.lastLiveSlot', LAST_SLOTS, storage);
  const storedCard = storedRecord<OnAirRecord>('kelvo.onAirCard.v1', ON_AIR_RECORD, storage);

  return create<OnAir>()((set, get) => {
    function setRecord(record: OnAirRecord | null) {
      if (isSameJson(record, get().record)) return;
      storedCard.write(record);
      set({ record });
    }

    function setLastSlots(lastSlots: OnAirState['lastSlots'] | null) {
      storedSlots.write(lastSlots);
      set({ lastSlots: lastSlots ?? {} });
    }

    function remember(slotId: number, room: RoomAddress) {
      setLastSlots({ ...get().lastSlots, [roomKeyOf(room)]: slotId });
    }

    function forgetRoom(room: RoomAddress) {
      const { [roomKeyOf(room)]: gone, ...others } = get().lastSlots;
      if (gone !== undefined) setLastSlots(others);
    }

    return {
      slotId: null,
      removed: null,
      changes: [],
      underWay: null,
      offered: null,
      record: storedCard.read(),
      lastSlots: storedSlots.read() ?? {},

      put(console, card) {
        // First: for a card on air another length is an edit.
        if (get().slotId !== card.id) takeOverRound(console, card);
        remember(card.id, console);
        setRecord({ room: recordKeyOf(console), slotId: card.id, sig: sigOnAir(card) });
        set({ slotId: card.id, removed: null, changes: [] });
      },

      change(cmds) {
        if (get().slotId !== null) set({ changes: [...get().changes, ...cmds] });
      },

      takeChanges() {
        const { changes } = get();
        if (changes.length > 0) set({ changes: [] });
        return changes;
      },

      follow(before, after) {
        const { record } = get();
        if (record?.slotId === after.id && record.sig === sigOnAir(before)) {
          setRecord({ ...record, sig: sigOnAir(after) });
        }
      },

      leave() {
        // A removed card is not on air again when its room is no more.
        set({ slotId: null, removed: null, changes: [] });
      },

      forget(slotId) {
        const others = Object.entries(get().lastSlots).filter(([, last]) => last !== slotId);
        setLastSlots(Object.fromEntries(others));
      },

      remove(slotId) {
        get().forget(slotId);
        if (get().record?.slotId === slotId) setRecord(null);
        if (get().slotId === slotId) set({ slotId: null, removed: slotId, changes: [] });
      },

      bringBack(slotId) {
        if (get().removed === slotId) set({ slotId, removed: null });
      },

      removeAll() {
        get().leave();
        setLastSlots(null);
        setRecord(null);
      },

      watch(console) {
        let wasAway = false;
        let wasSetUp = false;
        return console.subscribe((next, previous) => {
          wasAway ||= next.status !== 'open';
          const isNews = next.state !== previous.state && next.isRoomKnown;
          const isSetUp = isNews && !isFactoryRoom(next.state);
          const isMarkedNew =
            next.state.settingsRestorable === true && previous.state.settingsRestorable !== true;
          // Another console may have given the new room its settings before this one was back.
          const beginsAnew = isMarkedNew || (isNews && wasAway && wasSetUp && !isSetUp);
          if (beginsAnew) forgetRoom(next);
          if (beginsAnew || roomKeyOf(next) !== roomKeyOf(previous)) get().leave();
          if (isNews) {
            wasSetUp = isSetUp;
            wasAway = next.status !== 'open';
          }
        });
      },
    };
  });
}

export const useOnAir = createOnAir(pageStorage());
