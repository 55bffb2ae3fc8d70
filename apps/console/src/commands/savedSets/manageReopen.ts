import type { ConfigurationTool } from '../../store/sending/configurationSaves';

/**
 * Marks that let a new picker reopen the dialog or take the focus that the last one had: every change of the sets replaces
 * the whole panel.
 */

const MARK_LASTS_MS = 10_000;

/** When an action was started, by picker. */
function createMarks() {
  const startedAt = new Map<string, number>();
  return {
    set: (key: string) => void startedAt.set(key, performance.now()),
    clear: (key: string) => void startedAt.delete(key),
    has: (key: string) =>
      performance.now() - (startedAt.get(key) ?? Number.NEGATIVE_INFINITY) < MARK_LASTS_MS,
  };
}

const manageReopen = createMarks();
export const focusReturn = createMarks();

export function manageKey(room: string, wsUrl: string, tool: ConfigurationTool): string {
  return JSON.stringify([room, wsUrl, tool]);
}

export const markManageReopen = manageReopen.set;
export const clearManageReopen = manageReopen.clear;
export const shouldReopenManage = manageReopen.has;
