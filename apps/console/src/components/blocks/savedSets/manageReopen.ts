import type { ConfigurationTool } from '../../../store/sending/toolSets';

/**
 * Another set in use replaces the whole panel. With these marks the new picker reopens the dialog, or takes the focus, that
 * the last one had.
 */

const MANAGE_REOPEN_MS = 10_000;

/** When an action was started, by picker. */
function createMarks() {
  const startedAt = new Map<string, number>();
  return {
    set: (key: string) => void startedAt.set(key, performance.now()),
    clear: (key: string) => void startedAt.delete(key),
    has: (key: string) =>
      performance.now() - (startedAt.get(key) ?? Number.NEGATIVE_INFINITY) < MANAGE_REOPEN_MS,
  };
}

export const manageReopen = createMarks();
export const focusReturn = createMarks();

export const shouldReopenManage = manageReopen.has;

/** Names a picker. */
export function manageKey(room: string, wsUrl: string, tool: ConfigurationTool): string {
  return JSON.stringify([room, wsUrl, tool]);
}
