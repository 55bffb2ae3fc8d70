/**
 * What the streamer does with the saved sets of a tool. Each action gives what the picker has to say when it did not work.
 */

import type { InteractionConfiguration, SavedSetVerbs } from '@kelvo/protocol';
import { closeEditors } from '../../services/closing';
import { useConsole } from '../../store/console';
import { roomKeyOf } from '../../store/context';
import { isUnknownCmdError } from '../../store/room/sandbox';
import {
  activeConfigurationScope,
  configurationSaveEpoch,
  configurationSaveState,
  settleConfigurationWrites,
} from '../../store/sending/configurationSaves';
import { DEFAULT_CMD_ACK_TIMEOUT_MS } from '../../store/sending/sending';
import { storedCommand } from '../../store/sending/storedCommand';
import type { ConfigurationTool } from '../../store/sending/toolSets';
import { toast } from '../../store/toasts';
import { isSoon, sendCmdChecked } from '../checkedSend';
import { liveRoom } from '../targetContext';
import { configurationStrings } from '../texts';
import { configurationDisplayName, hasNothingToLose, savedSetCommand, savedSetsOf } from './savedSets';
import { describeSaveFailure } from './saveStatus';

const UNDO_MS = 8000;

const texts = configurationStrings();

type Problem = string | undefined;

const setsNow = (tool: ConfigurationTool) => savedSetsOf(liveRoom(), tool);

function scopeNow(tool: ConfigurationTool): string {
  const { room, wsUrl } = useConsole.getState();
  return activeConfigurationScope(room, wsUrl, tool, liveRoom());
}

async function leaveFields() {
  const focused = document.activeElement;
  if (focused instanceof HTMLInputElement || focused instanceof HTMLTextAreaElement) focused.blur();
  closeEditors();
  // A field may send its text a microtask after it is left.
  await Promise.resolve();
}

function saveProblem(tool: ConfigurationTool): Problem {
  const { failed, error } = configurationSaveState(scopeNow(tool));
  return failed.length > 0 ? describeSaveFailure(error) : undefined;
}

/** Sends what is typed. The streamer stays with a set of which something could not be saved. */
export async function handOverTyped(tool: ConfigurationTool): Promise<Problem> {
  await leaveFields();
  return saveProblem(tool);
}

/** What is typed reaches the room before the choice. What follows belongs to the chosen set, before the room answers. */
export async function switchSet(tool: ConfigurationTool, index: number): Promise<Problem> {
  const problem = await handOverTyped(tool);
  if (!problem) await sendCmdChecked(savedSetCommand(tool, 'switchSet', { index }));
  return problem;
}

/** Acts on the sets that the streamer has seen, once the one in use is saved. An answer that got lost does not hold it up. */
async function onceSaved(tool: ConfigurationTool, act: () => Promise<Problem>): Promise<Problem> {
  const scope = scopeNow(tool);
  await leaveFields();
  const timeout = new Promise((resolve) => setTimeout(resolve, DEFAULT_CMD_ACK_TIMEOUT_MS));
  await Promise.race([settleConfigurationWrites(scope), timeout]);
  return scopeNow(tool) === scope ? (saveProblem(tool) ?? act()) : texts.failed;
}

/** True once the room shows one set more or less, which may be behind its answer. Until then the panel shows those before. */
async function changeSets<Action extends 'addSet' | 'deleteSet'>(
  tool: ConfigurationTool,
  action: Action,
  fields: SavedSetVerbs[Action],
): Promise<boolean> {
  const scope = scopeNow(tool);
  const isDone = await sendCmdChecked(savedSetCommand(tool, action, fields));
  if (isDone) await isSoon(() => scopeNow(tool) !== scope);
  return isDone;
}

const addSet = (tool: ConfigurationTool, made: () => SavedSetVerbs['addSet']) =>
  onceSaved(tool, async () => ((await changeSets(tool, 'addSet', made())) ? undefined : texts.failed));

/** The template is null for a blank set. */
export const newSet = (tool: ConfigurationTool, name: string, template: string | null) =>
  addSet(tool, () => {
    if (tool === 'poll') return { name };
    return template ? { name, preset: template } : { name, blank: true };
  });

export const copySet = (tool: ConfigurationTool, name: string) =>
  addSet(tool, () => ({ name, copyFrom: setsNow(tool).activeSet }));

export const renameSet = (tool: ConfigurationTool, name: string) =>
  onceSaved(tool, async () => {
    const command = savedSetCommand(tool, 'renameSet', { index: setsNow(tool).activeSet, name });
    return (await sendCmdChecked(command)) ? undefined : texts.failed;
  });

interface DeletedSet {
  roomKey: string;
  configuration: InteractionConfiguration;
  index: number;
  wasActive: boolean;
}

export const deleteSet = (tool: ConfigurationTool, index: number) =>
  onceSaved(tool, async () => {
    const { sets, activeSet } = setsNow(tool);
    const configuration = sets[index];
    const roomKey = roomKeyOf(useConsole.getState());
    if (!configuration) return undefined;
    if (!(await changeSets(tool, 'deleteSet', { index }))) return undefined;
    const deleted = { roomKey, configuration, index, wasActive: index === activeSet };
    toast(deletionText(sets, deleted), {
      durationMs: UNDO_MS,
      action: { label: texts.undo, onClick: () => bringBack(tool, deleted) },
    });
    return undefined;
  });

/** The room server makes the deleted set's successor active, or the last set. */
function deletionText(sets: readonly InteractionConfiguration[], { index, wasActive }: DeletedSet): string {
  if (!wasActive) return texts.removed;
  const remaining = sets.toSpliced(index, 1);
  const nextActive = Math.min(index, remaining.length - 1);
  const name = configurationDisplayName(remaining[nextActive]?.name, nextActive);
  return texts.removedActive.replace('{name}', () => name);
}

function bringBack(tool: ConfigurationTool, { roomKey, configuration, index, wasActive }: DeletedSet) {
  if (roomKeyOf(useConsole.getState()) !== roomKey) {
    toast(texts.failed, { tone: 'error' });
    return;
  }
  const command = savedSetCommand(tool, 'addSet', {
    configuration,
    insertAt: Math.min(index, setsNow(tool).sets.length),
    activate: wasActive && hasNothingToLose(liveRoom(), tool),
    activateIfPristine: true,
  });
  void sendCmdChecked(command);
}

/** Sends again what could not be saved, up to the first refusal. */
export async function saveAgain(tool: ConfigurationTool): Promise<Problem> {
  const epoch = configurationSaveEpoch();
  for (const failed of configurationSaveState(scopeNow(tool)).failed) {
    const { ok, error } = await useConsole.getState().sendCmdAwaitAck(storedCommand(failed));
    if (configurationSaveEpoch() !== epoch) return undefined;
    if (!ok) return describeSaveFailure(error);
  }
  return undefined;
}

/** Has the room server create the poll's record, which it does not do by itself. False where it knows no polls with sets. */
export async function ensurePollSets(): Promise<boolean> {
  const { error } = await useConsole.getState().sendCmdAwaitAck({ cmd: 'poll.ensureSets' });
  return !isUnknownCmdError(error);
}
