import { describeAckError } from '../../../commands/ackErrors';
import { liveRoom } from '../../../commands/targetContext';
import { STR } from '../../../locales';
import { downloadText } from '../../../services/downloadText';
import { useConsole } from '../../../store/console';
import { roomKeyOf } from '../../../store/context';
import { HOST_ROSTER_MAX, parseHandleInput, rosterEntryName } from '../../../store/hosts/hostRoster';
import {
  HOST_ROSTER_FILE_NAME,
  hostRosterFileOf,
  parseHostRoster,
  type SavedHost,
} from '../../../store/hosts/hostRosterFile';
import { toast } from '../../../store/toasts';

/** Carries the roster to another computer. */

const MAX_FILE_BYTES = 256_000;
/** Time to read the names of those who were left out. */
const LEFT_OUT_TOAST_MS = 8000;

const entriesNow = () => liveRoom().hostLibrary?.entries ?? [];

export function exportRoster() {
  const { text, leftOut } = hostRosterFileOf(entriesNow());
  downloadText(HOST_ROSTER_FILE_NAME, text);
  if (leftOut.length === 0) return;
  const names = leftOut.map(rosterEntryName).join(', ');
  toast(STR.hostRoster.exportLeftOut(names), { tone: 'error', durationMs: LEFT_OUT_TOAST_MS });
}

/** Adds the hosts of a file and changes those who are on the roster; one after the other, in the file's order. */
export async function importRoster(file: File) {
  const failure = await addHostsOf(file);
  if (failure) toast(failure, { tone: 'error' });
  else toast(STR.feedback.imported, { tone: 'success' });
}

/** Gives the reason when not everybody could be added. */
async function addHostsOf(file: File): Promise<string | undefined> {
  const { actionFailed, cmdUncertain } = STR.feedback;
  const hosts = file.size > MAX_FILE_BYTES ? undefined : parseHostRoster(await file.text().catch(() => ''));
  if (!hosts) return actionFailed;

  const room = roomKeyOf(useConsole.getState());
  const known = new Map(entriesNow().map((entry) => [parseHandleInput(entry.handle), entry]));
  const added = hosts.filter(({ handle }) => !known.has(handle));
  if (entriesNow().length + added.length > HOST_ROSTER_MAX) return actionFailed;

  for (const host of hosts) {
    if (roomKeyOf(useConsole.getState()) !== room) return cmdUncertain;
    const error = await addHost(host, known.get(host.handle));
    if (error) return error;
  }
  return undefined;
}

async function addHost(
  host: SavedHost,
  known: { id: string; handle: string } | undefined,
): Promise<string | undefined> {
  const ack = await useConsole.getState().sendCmdAwaitAck({
    cmd: 'hostLibrary.upsert',
    ...host,
    // In any other letters the room would take it for another account, and forget the picture.
    ...(known && { id: known.id, handle: known.handle }),
  });
  return ack.ok ? undefined : describeAckError(ack.error, ack.code);
}
