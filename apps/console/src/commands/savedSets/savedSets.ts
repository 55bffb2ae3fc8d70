import {
  cutText,
  type DrawToolState,
  type InteractionConfiguration,
  type PollState,
  type RoomCommand,
  type RoomState,
  type SavedSetVerbs,
} from '@kelvo/protocol';
import { serverNow } from '@kelvo/ws-client';
import { type ConfigurationTool, toolRecordOf } from '../../store/sending/toolSets';
import { configurationStrings } from '../texts';

export const SET_NAME_MAX_LENGTH = 20;

const texts = configurationStrings();

interface SavedSets {
  /** None from a room server that knows no sets. */
  sets: readonly InteractionConfiguration[];
  activeSet: number;
  /** False until the room server creates the tool's record. */
  hasRecord: boolean;
}

/** One list, so that a tool without sets always gives the same value. */
const NO_SETS: readonly InteractionConfiguration[] = [];

export function savedSetsOf(state: RoomState, tool: ConfigurationTool): SavedSets {
  const record = toolRecordOf(state, tool);
  return {
    sets: record?.savedSets ?? NO_SETS,
    activeSet: record?.activeSet ?? 0,
    hasRecord: Boolean(record),
  };
}

export function configurationDisplayName(name: string | undefined, index: number): string {
  return name?.trim() || (index === 0 ? texts.defaultName : `${texts.unnamedName} ${index + 1}`);
}

/** The name proposed for a copy. */
export function copyNameOf(displayName: string): string {
  return cutText(`${displayName} ${texts.copySuffix}`, SET_NAME_MAX_LENGTH);
}

/** A command on the sets of a tool: the poll has commands of its own, the draw tools share theirs. */
export function savedSetCommand<Action extends keyof SavedSetVerbs>(
  tool: ConfigurationTool,
  action: Action,
  fields: SavedSetVerbs[Action],
): RoomCommand {
  const command =
    tool === 'poll' ? { cmd: `poll.${action}`, ...fields } : { cmd: `drawTool.${action}`, tool, ...fields };
  return command as RoomCommand;
}

/** Whether another set may take the poll's place without anybody's votes getting lost. */
export function pollHasNothingToLose(poll: PollState | null | undefined): boolean {
  if (!poll) return true;
  const { status = 'idle', winnerId, options = [] } = poll;
  return status === 'idle' && !winnerId && !options.some(({ votes }) => votes);
}

/** The same for a draw tool: no result is on screen and none is on its way. */
export function drawToolHasNothingToLose(
  record: Pick<DrawToolState, 'lastResult' | 'spinEndsAt'> | null | undefined,
): boolean {
  return !record || (!record.lastResult && !((record.spinEndsAt ?? 0) > serverNow()));
}

export function hasNothingToLose(state: RoomState, tool: ConfigurationTool): boolean {
  return tool === 'poll'
    ? pollHasNothingToLose(state.poll)
    : drawToolHasNothingToLose(state.drawTools?.[tool]);
}
