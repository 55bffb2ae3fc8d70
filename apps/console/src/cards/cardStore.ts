import { isSameJson } from '@kelvo/protocol';
import { create } from 'zustand';
import type { AnswerListener } from '../commands/sendEdit';
import { isDefaultConfigName, STR } from '../locales/first';
import { pageStorage } from '../services/pageStorage';
import { storedRecord } from '../services/storedRecord';
import type { PinnedRef } from '../store/consoleState';
import { tellNotStored } from '../store/machine/localCopyNotices';
import { ERROR_TOAST_MS, toast } from '../store/toasts';
import { type CardData, findSlot, isSaved, type PresetCmds, type PresetSlot, type PresetsFile } from './card';
import {
  clearSlot,
  emptyPresetsFile,
  gamePin,
  pinIndex,
  reorderPin,
  restoreSlot,
  revealNextSlot,
  togglePin,
  withSlot,
} from './cardFile';
import { loadPresets, type PresetIO, savePresets } from './cardStorage';
import type { OnAirStore } from './onAir';
import { CardRecording } from './recording';

export interface CardStoreState {
  file: PresetsFile;
  /** False until the card file was read; a change made earlier would be lost. */
  loaded: boolean;
  /** The last try to read the card file failed: nothing is written until one succeeds. */
  loadError: boolean;
  /** The file was unreadable; it was kept aside and begun anew. */
  corrupted: boolean;
  /** Another one for a place whenever another card comes into it, so that its editor begins anew. */
  cardEditVersions: Readonly<Record<number, number>>;
  /** The card on the scoring page. */
  selectedSlotId: number | null;
}

/** Those that give a truth value tell whether the change is stored; the streamer hears of a failure by itself. */
interface CardStoreActions {
  init: () => Promise<void>;
  renameSlot: (id: number, name: string) => Promise<boolean>;
  togglePinnedGameSlot: (id: number) => Promise<boolean>;
  togglePinnedInteractTool: (toolId: string) => Promise<boolean>;
  /** Never takes a pin away. One that is there is stored again: it may have been kept on screen only. */
  pinToHome: (ref: PinnedRef) => Promise<boolean>;
  /** Positions in the whole pin list, hidden pins included. */
  reorderPinned: (from: number, to: number) => Promise<boolean>;
  addSlot: () => Promise<boolean>;
  saveSlot: (id: number, name: string, data: CardData) => Promise<boolean>;
  deleteSlot: (id: number) => Promise<boolean>;
  /** Brings back the card that was deleted last. Where its place was filled again, it gets the next free one. */
  undoDelete: () => Promise<boolean>;
  /** Takes the card as its editor shows it, in step with the edits that the room server has not answered yet. */
  saveEditorSlot: (id: number, name: string, shown: CardData) => Promise<boolean>;
  /** Takes at once what the card holds beside its room. */
  keepLocal: (id: number, shown: CardData) => Promise<boolean>;
  /** To be called before commands are sent for the card: those that the room server accepts are written into it. */
  beginCardCommandSave: (id: number, name: string, shown: CardData, cmds: PresetCmds) => AnswerListener;
  /**
   * The card with all that is still on its way to it. What begins from a card, such as its next room, begins with this;
   * `onRefusal` is called when something of it was refused after all.
   */
  expectedCard: (id: number | null, onRefusal?: () => void) => PresetSlot | undefined;
  /** The card once nothing is on its way to it: before that it can't be compared with what viewers see. */
  settledCard: (id: number | null) => PresetSlot | undefined;
  /** The window is closing: from now on the file has at once what is on its way to a card. */
  close: () => void;
  /** The cards were replaced: answers that are still to come concern them no more. */
  invalidateCardCommands: () => void;
  setSelectedSlotId: (id: number | null) => void;
}

export type CardStore = CardStoreState & CardStoreActions;

/** Names one card in one place: it changes with the place, and when the place is emptied or filled with another card. */
export function editionOf({ cardEditVersions }: CardStoreState, slotId: number | null): string {
  return `${slotId}:${cardEditVersions[slotId ?? 0] ?? 0}`;
}

interface CardStoreEnvironment {
  now: () => number;
  openIO: () => PresetIO;
  onAir: Pick<OnAirStore, 'getState'>;
}

interface DeletedCard {
  slot: PresetSlot;
  pinnedAt: number;
  /** For a card that is back in its place. */
  bringEdits: () => void;
}

export function createCardStore({ now, openIO, onAir }: CardStoreEnvironment) {
  const selectedEditSlot = storedRecord<number>('moonrail.selectedEditSlot', 'number', pageStorage());

  return create<CardStore>()((set, get) => {
    /** None until the file was read, so that an early change can't write over it. */
    let io: PresetIO | undefined;
    let loading: Promise<void> | undefined;
    let lastEditVersion = 0;
    let deleted: DeletedCard | undefined;
    let isClosing = false;
    /** The file on this machine lacks the latest change: it gets there with the next one, or as the window closes. */
    let hasFailed = false;

    const readableSlot = (id: number) => (get().loadError ? undefined : findSlot(get().file.presets, id));

    const recording = new CardRecording({
      now,
      slot: readableSlot,
      write(slot) {
        const before = readableSlot(slot.id);
        // The next round is the card's at once. What a room has to take over viewers see when it has.
        if (before && isSameJson(before.cmds, slot.cmds)) onAir.getState().follow(before, slot);
        return commit(withSlot(get().file, slot));
      },
      storeAgain: () => void commit(get().file),
    });

    /** What may get no answer before the window has closed counts as accepted. */
    const fileToStore = (file: PresetsFile) => recording.allUnsure(isClosing).reduce(withSlot, file);

    /** For a change that is still on its way. */
    function storeIfClosing() {
      if (isClosing) void commit(get().file);
    }

    /** The change holds at once; true when it is stored too. */
    async function commit(file: PresetsFile, change: Partial<CardStoreState> = {}): Promise<boolean> {
      set({ ...change, file });
      if (!io) return false;
      try {
        // Who heard of the change may have made the next one already.
        await savePresets(io, fileToStore(get().file));
        hasFailed = false;
        return true;
      } catch (error) {
        hasFailed = true;
        console.error('[presets] write failed', error);
        tellNotStored(error);
        return false;
      }
    }

    /** Changes wait until the file was read; one that could not be read is tried once more. */
    const whenReadable =
      <Args extends unknown[]>(change: (...args: Args) => Promise<boolean>) =>
      async (...args: Args): Promise<boolean> => {
        if (!get().loaded || get().loadError) await get().init();
        return get().loadError ? false : change(...args);
      };

    function renewedVersions(ids: readonly number[]): Pick<CardStoreState, 'cardEditVersions'> {
      const renewed = ids.map((id) => [id, ++lastEditVersion]);
      return { cardEditVersions: { ...get().cardEditVersions, ...Object.fromEntries(renewed) } };
    }

    /** Puts another card in a place: what was recorded there, or is still under way, belongs to the one before. */
    function replaceCard(id: number, file: PresetsFile) {
      recording.drop(id);
      return commit(file, renewedVersions([id]));
    }

    async function load() {
      const opened = io ?? openIO();
      try {
        const { file, corrupted } = await loadPresets(opened);
        io = opened;
        const { selectedSlotId } = get();
        const selected =
          findSlot(file.presets, selectedSlotId) ?? findSlot(file.presets, selectedEditSlot.read());
        set({ file, corrupted, loaded: true, loadError: false, selectedSlotId: selected?.id ?? null });
        get().invalidateCardCommands();
      } catch (error) {
        io = undefined;
        console.error('[presets] read failed; saves disabled until the next successful load', error);
        set({ loadError: true });
        toast(STR.settingsTransfer.errorPresetsUnreadable, { tone: 'error', durationMs: ERROR_TOAST_MS });
      }
    }

    const togglePinned = (ref: PinnedRef) => {
      const { file } = get();
      return commit({ ...file, pinnedOrder: togglePin(file.pinnedOrder, ref) });
    };

    return {
      file: emptyPresetsFile(),
      loaded: false,
      loadError: false,
      corrupted: false,
      cardEditVersions: {},
      selectedSlotId: null,

      async init() {
        if (get().loaded && !get().loadError) return;
        loading ??= load().finally(() => {
          loading = undefined;
        });
        await loading;
      },

      renameSlot: whenReadable((id, name) => {
        const { file } = get();
        const slot = findSlot(file.presets, id);
        return slot
          ? commit(withSlot(file, { ...slot, name, nameAuto: isDefaultConfigName(name) }))
          : Promise.resolve(false);
      }),

      togglePinnedGameSlot: whenReadable((id) => togglePinned(gamePin(id))),
      togglePinnedInteractTool: whenReadable((toolId) => togglePinned({ kind: 'interact', toolId })),
      pinToHome: whenReadable((ref) => {
        const { file } = get();
        return pinIndex(file.pinnedOrder, ref) === -1 ? togglePinned(ref) : commit(file);
      }),

      reorderPinned: whenReadable((from, to) => {
        const { file } = get();
        return commit({ ...file, pinnedOrder: reorderPin(file.pinnedOrder, from, to) });
      }),

      addSlot: whenReadable(async () => {
        const { file } = get();
        const revealed = revealNextSlot(file);
        return revealed === file || commit(revealed);
      }),

      saveSlot: whenReadable(async (id, name, data) => {
        const { file } = get();
        const slot = findSlot(file.presets, id);
        if (!slot) return false;
        if (slot.gameId !== data.gameId) onAir.getState().forget(id);
        const { gameId, cmds, local } = data;
        const nameAuto = isDefaultConfigName(name);
        return replaceCard(
          id,
          withSlot(file, { ...slot, name, nameAuto, savedAt: now(), gameId, cmds, local }),
        );
      }),

      deleteSlot: whenReadable((id) => {
        const { file } = get();
        const slot = findSlot(file.presets, id);
        const bringEdits = recording.dropForNow(id);
        deleted = slot && { slot, pinnedAt: pinIndex(file.pinnedOrder, gamePin(id)), bringEdits };
        const isStored = replaceCard(id, clearSlot(file, id));
        onAir.getState().remove(id);
        return isStored;
      }),

      undoDelete: whenReadable(async () => {
        const { file } = get();
        const card = deleted;
        deleted = undefined;
        if (!card) return false;
        const { slot, pinnedAt } = card;
        const free = file.presets.filter((other) => !isSaved(other));
        const place = free.find(({ id }) => id === slot.id) ?? free[0];
        if (!place) return false;
        const { id } = place;
        const isSamePlace = id === slot.id;
        if (isSamePlace) onAir.getState().bringBack(id);
        const isStored = replaceCard(id, restoreSlot(file, { ...slot, id }, pinnedAt));
        if (isSamePlace) card.bringEdits();
        return isStored;
      }),

      saveEditorSlot(id, name, shown) {
        const saved = recording.save(id, name, shown);
        storeIfClosing();
        return saved;
      },
      keepLocal: (id, shown) => recording.keep(id, shown),
      beginCardCommandSave(id, name, shown, cmds) {
        const { onLate, onAnswers } = recording.begin(id, name, shown, cmds);
        storeIfClosing();
        set({});
        return {
          onLate,
          onAnswers(answers) {
            onAnswers(answers);
            // Refused, it leaves the file as it is, but the card is settled now.
            set({});
          },
        };
      },
      expectedCard: (id, onRefusal) => (id === null ? undefined : recording.expected(id, onRefusal)),

      settledCard: (id) => (id !== null && recording.isSettled(id) ? readableSlot(id) : undefined),

      close() {
        isClosing = true;
        if (hasFailed || recording.allUnsure(true).length > 0) storeIfClosing();
      },

      invalidateCardCommands() {
        recording.dropAll();
        set(renewedVersions(get().file.presets.map(({ id }) => id)));
      },

      setSelectedSlotId(id) {
        if (id !== null && !findSlot(get().file.presets, id)) return;
        selectedEditSlot.write(id);
        set({ selectedSlotId: id });
      },
    };
  });
}
