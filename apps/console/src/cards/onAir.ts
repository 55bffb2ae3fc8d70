import {
  baseGameOf,
  type CommandPayload,
  emptyRoomState,
  isOneOf,
  isSameJson,
  type RoomState,
  roomAfter,
} from '@kelvo/protocol';
import { create, type StoreApi } from 'zustand';
import { type PageStorage, pageStorage } from '../services/pageStorage';
import { mapOf, passing, shape } from '../services/schema';
import { storedRecord } from '../services/storedRecord';
import type { Console, ConsoleState } from '../store/consoleState';
import { roomKeyOf } from '../store/context';
import type { CardData, PresetCmds, PresetSlot } from './card';
import { appendConfigCmds, lastLoadedGame } from './cardCommands';
import { followRoundLength, takeOverRound } from './cardRound';
import { buildPresetCmds, configSigOf } from './commandList';
import { isFactoryRoom } from './factoryRoom';
import { migrateLegacyCmds } from './migrations';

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
  /** The same for the card that each game was last played with in this run. */
  shows: Readonly<Record<string, Show>>;
  /** The slot that went on air last, by `roomKeyOf`. */
  lastSlots: Readonly<Record<string, number>>;
}

interface OnAirRecord {
  /** Server address and room, in a form of its own. */
  room: string;
  slotId: number;
  sig: string;
}

interface Show extends OnAirRecord {
  /** What the card sets, however it says so. */
  effect: string;
  /** Whom the card brings. */
  lineup: string;
}

type Shows = Pick<OnAirState, 'record' | 'shows'>;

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
      shows: {},
      lastSlots: storedSlots.read() ?? {},

      put(console, card) {
        const { slotId, shows } = get();
        // First: for a card on air another length is an edit.
        if (slotId !== card.id) takeOverRound(console, card);
        remember(card.id, console);
        const record = { room: recordKeyOf(console), slotId: card.id, sig: sigOnAir(card) };
        setRecord(record);
        set({
          slotId: card.id,
          removed: null,
          changes: [],
          shows: { ...shows, [baseGameOf(card.gameId ?? '')]: showOf(record, card) },
        });
      },

      change(cmds) {
        if (get().slotId !== null) set({ changes: appendConfigCmds(get().changes, cmds) });
      },

      takeChanges() {
        const { changes } = get();
        if (changes.length > 0) set({ changes: [] });
        return changes;
      },

      follow(before, after) {
        const { record, shows } = get();
        if (record?.slotId !== after.id || record.sig !== sigOnAir(before)) return;
        const next = { ...record, sig: sigOnAir(after) };
        setRecord(next);
        set({ shows: { ...shows, [baseGameOf(after.gameId ?? '')]: showOf(next, after) } });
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
          if (isNews && get().slotId === null) followRoundLength(next, previous);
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

// ---------------------------------------------------------------- is it what viewers see?

/** Whether the card that was put on air in this room last has been changed since, so that viewers see it as it was. */
export function isBehindCard(
  { record, shows, underWay }: Shows & Pick<OnAirState, 'underWay'>,
  card: PresetSlot | undefined,
  console: RoomAddress & Pick<ConsoleState, 'state'>,
): boolean {
  return (
    record !== null &&
    record.room === recordKeyOf(console) &&
    record.slotId === card?.id &&
    underWay !== card.id &&
    Boolean(card.cmds?.length) &&
    card.gameId === console.state.activeGame &&
    !holdsShow({ record, shows }, card, console) &&
    // It may have been changed back, or the room after it.
    !showsCard(console.state, card)
  );
}

/** Whether the card is what the room's show of its game was begun with, or says the same. */
function holdsShow({ record, shows }: Shows, card: PresetSlot, console: RoomAddress): boolean {
  const show = shows[baseGameOf(card.gameId ?? '')];
  const isSame = isAsOnAir(card, record) || (show?.slotId === card.id && show.effect === effectOf(card));
  return isSame && (show ?? record)?.room === recordKeyOf(console);
}

/** Whether the people of the room's show are those whom this card has brought, whatever they have done since. */
export function hasBroughtLineup({ record, shows }: Shows, card: PresetSlot, console: RoomAddress): boolean {
  const show = shows[baseGameOf(card.gameId ?? '')];
  if (!show) return record?.room === recordKeyOf(console) && isAsOnAir(card, record);
  return show.room === recordKeyOf(console) && show.slotId === card.id && show.lineup === lineupOf(card);
}

const showOf = (record: OnAirRecord, card: CardData): Show => ({
  ...record,
  effect: effectOf(card),
  lineup: lineupOf(card),
});

const BLANK_ROOM = emptyRoomState('');

const blankRoomFor = ({ gameId }: CardData): RoomState => ({ ...BLANK_ROOM, activeGame: gameId ?? '' });

/** A card that had another game for a while says the same in other words. */
const effectOf = (card: CardData): string =>
  JSON.stringify([configWith(card, blankRoomFor(card)), card.local]);

export const isLineup = ({ cmd }: CommandPayload) => isOneOf(['solo.setQueue', 'gauntlet.setQueue'], cmd);

export function lineupOf(card: CardData): string {
  const room = (card.cmds ?? []).reduce(roomAfter, blankRoomFor(card));
  return withoutBlanks(JSON.stringify(buildPresetCmds(room).filter(isLineup)));
}

/** Whether the card would change nothing in the room, as far as that can be foreseen. */
export const showsCard = (state: RoomState, card: Pick<CardData, 'cmds'>): boolean =>
  configWith(card, state) === configWith({ cmds: null }, state);

const configWith = ({ cmds }: Pick<CardData, 'cmds'>, room: RoomState): string =>
  withoutBlanks(configSigOf((cmds ?? []).reduce(roomAfter, room)));

/** A room completes what it was sent: who has no picture gets `null` for one. */
const withoutBlanks = (config: string) => config.replace(/"\w+":null,?/g, '');

/** The card is what it was when it went on air, or viewers have seen all that was changed since. */
export const isAsOnAir = (card: PresetSlot, record: OnAirRecord | null) =>
  record?.slotId === card.id && record.sig === sigOnAir(card);

/** A card is brought up to date when it is next read; that is no change that viewers could miss. */
function sigOnAir({ cmds, local }: CardContent): string {
  return cardContentSig({ cmds: cmds && migrateLegacyCmds(lastLoadedGame(cmds), cmds), local });
}

/** Length and 32-bit FNV-1a hash of the card's content, both over UTF-16 code units. */
export function cardContentSig({ cmds, local }: CardContent): string {
  const text = JSON.stringify([cmds ?? null, local ?? null]);
  let hash = 0x811c9dc5;
  for (let index = 0; index < text.length; index += 1) {
    hash = Math.imul(hash ^ text.charCodeAt(index), 0x01000193);
  }
  return `${text.length}:${(hash >>> 0).toString(16)}`;
}

// ---------------------------------------------------------------- stored forms

function recordKeyOf({ wsUrl, room }: RoomAddress): string {
  return `${wsUrl}|${room}`;
}
