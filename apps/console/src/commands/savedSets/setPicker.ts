import type { InteractionConfiguration } from '@kelvo/protocol';
import { createStore } from 'zustand/vanilla';
import { closeEditors } from '../../services/closing';
import { useConsole } from '../../store/console';
import { isUnknownCmdError } from '../../store/room/sandbox';
import {
  activeConfigurationScope,
  type ConfigurationTool,
  configurationSaveEpoch,
  configurationSaveState,
  failedPartAgain,
  settleConfigurationWrites,
} from '../../store/sending/configurationSaves';
import { CHANGE_BEHIND_MS } from '../../store/sending/sending';
import { storedCommand } from '../../store/sending/storedCommand';
import { toast } from '../../store/toasts';
import { sendCmdChecked } from '../checkedSend';
import { liveRoom } from '../targetContext';
import { configurationStrings } from '../texts';
import { deletionIsPaused, pauseDeletion } from './deletionPause';
import {
  clearManageReopen,
  focusReturn,
  manageKey,
  markManageReopen,
  shouldReopenManage,
} from './manageReopen';
import {
  configurationDisplayName,
  copyNameOf,
  hasNothingToLose,
  savedSetCommand,
  savedSetsOf,
} from './savedSets';
import { describeSaveFailure } from './saveStatus';

const UNDO_MS = 8000;

const texts = configurationStrings();

export type SetDialogKind = 'new' | 'copy' | 'rename' | 'manage';

interface SetPickerState {
  dialog: SetDialogKind | null;
  isMenuOpen: boolean;
  /** The name field's text. */
  name: string;
  /** What a new set starts from; null for a blank one. */
  template: string | null;
  /** An action is under way. */
  isBusy: boolean;
  error: string;
  /** The room server does not know polls with sets. */
  isUnsupported: boolean;
}

interface DeletedSet {
  configuration: InteractionConfiguration;
  index: number;
  wasActive: boolean;
}

const shownPickers = new Set<ConfigurationTool>();

/** Whether the streamer reads there what could not be saved. */
export const isPickerShown = (tool: ConfigurationTool) => shownPickers.has(tool);

/** The room may tell of a set behind its answer. */
function untilChanged(isHeld: () => boolean): Promise<void> {
  return new Promise((resolve) => {
    const look = () => {
      if (isHeld()) return;
      clearTimeout(timer);
      unsubscribe();
      resolve();
    };
    const timer = setTimeout(() => {
      unsubscribe();
      resolve();
    }, CHANGE_BEHIND_MS);
    const unsubscribe = useConsole.subscribe(look);
    look();
  });
}

/** The picker of one tool's saved sets in the present room; another room or tool has a picker of its own. */
export function createSetPicker(tool: ConfigurationTool) {
  const { room, wsUrl } = useConsole.getState();
  const key = manageKey(room, wsUrl, tool);
  const store = createStore<SetPickerState>(() => ({
    dialog: shouldReopenManage(key) ? 'manage' : null,
    isMenuOpen: false,
    name: '',
    template: null,
    isBusy: false,
    error: '',
    isUnsupported: false,
  }));
  const change = (next: Partial<SetPickerState>) => store.setState(next);
  const takesFocus = focusReturn.has(key);

  const present = () => savedSetsOf(liveRoom(), tool);

  function activeName(): string {
    const { sets, activeSet } = present();
    return configurationDisplayName(sets[activeSet]?.name, activeSet);
  }

  function scopeNow() {
    const now = useConsole.getState();
    return activeConfigurationScope(now.room, now.wsUrl, tool, liveRoom());
  }

  /**
   * Gives a test that turns false when the set, the room or the connection is no longer the same. The picker itself may
   * go: who has chosen a set and left the page gets it.
   */
  function holdPlace() {
    const scope = scopeNow();
    const epoch = configurationSaveEpoch();
    const isHeld = () =>
      useConsole.getState().status === 'open' && configurationSaveEpoch() === epoch && scopeNow() === scope;
    return { scope, isHeld };
  }

  /** One action at a time. The task gives what changes in the picker when it is over. */
  async function run(task: () => Promise<Partial<SetPickerState> | undefined>) {
    if (store.getState().isBusy) return;
    // The next panel goes on with this action, not with one before it.
    clearManageReopen(key);
    focusReturn.clear(key);
    change({ isBusy: true, isMenuOpen: false, error: '' });
    const outcome = await task().catch((error: unknown) => {
      console.warn('An action on the saved sets failed', error);
      return { error: texts.failed };
    });
    change({ ...outcome, isBusy: false });
  }

  /** False while the streamer has to send something of the set again. */
  function isSaved(): boolean {
    const { failed, error } = configurationSaveState(scopeNow());
    if (failed.length > 0) change({ error: describeSaveFailure(error) });
    return failed.length === 0;
  }

  /** Waits until everything typed into the active set is saved; false when it could not be, or the set is another one. */
  async function prepare(): Promise<boolean> {
    const { scope, isHeld } = holdPlace();
    await leaveTextField();
    await settleConfigurationWrites(scope);
    return isHeld() && isSaved();
  }

  /** What the confirmed dialog asks of the room server. */
  function dialogCommand({ dialog, template }: SetPickerState, name: string) {
    const { activeSet } = present();
    if (dialog === 'rename') return savedSetCommand(tool, 'renameSet', { index: activeSet, name });
    if (dialog === 'copy') return savedSetCommand(tool, 'addSet', { name, copyFrom: activeSet });
    if (tool === 'poll') return savedSetCommand(tool, 'addSet', { name });
    return savedSetCommand(tool, 'addSet', { name, ...(template ? { preset: template } : { blank: true }) });
  }

  function undo({ configuration, index, wasActive }: DeletedSet) {
    const now = useConsole.getState();
    if (manageKey(now.room, now.wsUrl, tool) !== key) {
      toast(texts.failed, { tone: 'error' });
      return;
    }
    const command = savedSetCommand(tool, 'addSet', {
      configuration,
      insertAt: Math.min(index, present().sets.length),
      activate: wasActive && hasNothingToLose(now.state, tool),
      activateIfPristine: true,
    });
    void sendCmdChecked(command);
  }

  return {
    store,
    change,
    /** The streamer has just worked in the picker that this one replaces, so it takes the focus. */
    takesFocus,

    /** To be called when the picker appears; the result when it goes. */
    show() {
      shownPickers.add(tool);
      clearManageReopen(key);
      focusReturn.clear(key);
      return () => {
        shownPickers.delete(tool);
        clearManageReopen(key);
      };
    },

    closeDialog() {
      const { isBusy, dialog } = store.getState();
      // A deletion goes on without its dialog.
      if (isBusy && dialog !== 'manage') return;
      clearManageReopen(key);
      change({ dialog: null, error: '' });
    },

    /** Has the room server create the poll's record, which it does not do by itself. */
    async ensureSets() {
      const { error } = await useConsole.getState().sendCmdAwaitAck({ cmd: 'poll.ensureSets' });
      if (isUnknownCmdError(error)) change({ isUnsupported: true });
    },

    /** What is still being saved goes to the room before the choice, and what follows belongs to the chosen set. */
    switchTo: (index: number) =>
      run(async () => {
        await leaveTextField();
        if (!isSaved()) return undefined;
        focusReturn.set(key);
        await sendCmdChecked(savedSetCommand(tool, 'switchSet', { index }));
        return undefined;
      }),

    open: (dialog: SetDialogKind) =>
      run(async () => {
        await leaveTextField();
        if (!isSaved()) return undefined;
        const name = { rename: activeName(), copy: copyNameOf(activeName()), new: '', manage: '' }[dialog];
        return { dialog, name, template: null };
      }),

    confirm: () =>
      run(async () => {
        const asked = store.getState();
        const name = asked.name.trim();
        if (!name || !(await prepare())) return undefined;
        if (asked.dialog === 'rename' && name === activeName()) return { dialog: null };
        const isNewSet = asked.dialog !== 'rename';
        if (isNewSet) focusReturn.set(key);
        const { isHeld } = holdPlace();
        const isDone = await sendCmdChecked(dialogCommand(asked, name));
        // Until the room shows the new set, the panel's lists are those of the set before.
        if (isDone && isNewSet) await untilChanged(isHeld);
        return isDone ? { dialog: null } : { error: texts.failed };
      }),

    deleteSet: (index: number) =>
      run(async () => {
        if (deletionIsPaused(key) || !(await prepare())) return undefined;
        const { sets, activeSet } = present();
        const configuration = sets[index];
        if (!configuration) return undefined;
        if (store.getState().dialog) markManageReopen(key);
        const endPause = pauseDeletion(key, () => present().sets.length);
        const isDeleted = await sendCmdChecked(savedSetCommand(tool, 'deleteSet', { index }));
        endPause(isDeleted);
        if (!isDeleted) {
          clearManageReopen(key);
          return undefined;
        }
        const deleted = { configuration, index, wasActive: index === activeSet };
        toast(deletionText(sets, deleted), {
          durationMs: UNDO_MS,
          action: { label: texts.undo, onClick: () => undo(deleted) },
        });
        return undefined;
      }),

    /** Sends again what could not be saved, up to the first refusal. */
    retry: () =>
      run(async () => {
        const { scope, isHeld } = holdPlace();
        for (const failed of configurationSaveState(scope).failed) {
          if (!isHeld()) return undefined;
          const command = storedCommand(failedPartAgain(failed, liveRoom()));
          const { ok, error } = await useConsole.getState().sendCmdAwaitAck(command);
          if (!isHeld()) return undefined;
          if (!ok) return { error: describeSaveFailure(error) };
        }
        return undefined;
      }),
  };
}

export type SetPicker = ReturnType<typeof createSetPicker>;

/** The room server makes the deleted set's successor active, or the last set. */
function deletionText(sets: readonly InteractionConfiguration[], { index, wasActive }: DeletedSet): string {
  if (!wasActive) return texts.removed;
  const remaining = sets.toSpliced(index, 1);
  const nextActive = Math.min(index, remaining.length - 1);
  const name = configurationDisplayName(remaining[nextActive]?.name, nextActive);
  return texts.removedActive.replace('{name}', () => name);
}

/** A field may send its text a microtask after it is left. */
async function leaveTextField() {
  const focused = document.activeElement;
  if (focused instanceof HTMLInputElement || focused instanceof HTMLTextAreaElement) focused.blur();
  closeEditors();
  await Promise.resolve();
}
