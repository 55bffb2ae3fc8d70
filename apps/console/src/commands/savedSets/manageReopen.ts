import type { ConfigurationTool } from '../../store/sending/configurationSaves';

/**
 * A deletion changes the room's sets, and with them the whole panel is drawn anew. The mark tells the new picker to
 * go on where the streamer was: in the dialog that manages the sets.
 */

const MANAGE_REOPEN_MS = 10_000;

/** When a deletion was started, by picker. */
const manageReopen = new Map<string, number>();

export function manageKey(room: string, wsUrl: string, tool: ConfigurationTool): string {
  return JSON.stringify([room, wsUrl, tool]);
}

export function markManageReopen(key: string) {
  manageReopen.set(key, Date.now());
}

export function clearManageReopen(key: string) {
  manageReopen.delete(key);
}

export function shouldReopenManage(key: string): boolean {
  const startedAt = manageReopen.get(key);
  return startedAt !== undefined && Date.now() - startedAt < MANAGE_REOPEN_MS;
}
