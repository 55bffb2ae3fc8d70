import { type CommandPayload, isRecord } from '@kelvo/protocol';
import { parseJson, utf8Length } from '../../services/jsonText';
import { type PageStorage, pageStorage } from '../../services/pageStorage';
import { storedText } from '../../services/storedRecord';
import { isSettingsRestoreCmd } from './restoreCommands';

/** The remembered settings as they lie in the page's storage. */

export const WIDGET_SETTINGS_KEY = 'kelvo.widgetSettings';
const VERSION = 1;
const MAX_CMDS = 500;
const MAX_BYTES = 512_000;

/** The text to store for a list in JSON; none when a later start would refuse to read it. */
export function recordOfList(cmds: string): string | undefined {
  const text = `{"version":${VERSION},"cmds":${cmds}}`;
  return listOfText(text) ? text : undefined;
}

export function listOfText(text: string | null | undefined): CommandPayload[] | null {
  if (!text || utf8Length(text) > MAX_BYTES) return null;
  const record = parseJson(text);
  return isRecord(record) && record.version === VERSION && isAcceptable(record.cmds) ? record.cmds : null;
}

function isAcceptable(cmds: unknown): cmds is CommandPayload[] {
  return Array.isArray(cmds) && cmds.length <= MAX_CMDS && cmds.every(isSettingsRestoreCmd);
}

/**
 * The entrance videos that the remembered settings still name: they are in use, though no fan in the room has them. A
 * list too long to be replayed names its videos all the same.
 */
export function savedVipEntranceVideoIds(storage: PageStorage | undefined = pageStorage()): Set<string> {
  const record = parseJson(storedText(WIDGET_SETTINGS_KEY, storage).read());
  const cmds: unknown[] = isRecord(record) && Array.isArray(record.cmds) ? record.cmds : [];
  const ids = cmds.map((cmd) =>
    isRecord(cmd) && cmd.cmd === 'vipEntrance.setVideo' && isRecord(cmd.video) ? cmd.video.id : undefined,
  );
  return new Set(ids.filter((id) => typeof id === 'string'));
}
