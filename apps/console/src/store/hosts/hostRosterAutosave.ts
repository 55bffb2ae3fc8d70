import type { CmdAck, HostRosterEntry, RoomCommand } from '@kelvo/protocol';
import { Generation } from '@kelvo/ws-client';
import { type PageStorage, pageStorage } from '../../services/pageStorage';
import { type StoredItem, storedText } from '../../services/storedRecord';
import { tellHostsNotAdded } from '../machine/localCopyNotices';
import { handleKey } from './hostRoster';
import { exportHostRoster, parseHostRosterCopy, type SavedHost } from './hostRosterFile';

const STORAGE_KEY = 'kelvo.hostRoster';
const INCOMPLETE_ROOM_KEY = 'kelvo.hostRoster.incompleteRoom';

/** The room whose snapshot arrived. */
export interface RosterRoom {
  roomKey: string;
  sendUpsert(command: RoomCommand): Promise<CmdAck>;
  /** The connection that brought the snapshot is open, and still to the same room. */
  stillSameRoom(): boolean;
  currentEntries(): readonly HostRosterEntry[];
}

/** A seeding after which the room still lacks saved hosts. */
interface IncompleteSeed {
  saved: readonly SavedHost[];
  /** The room's roster since, as long as nobody edits it. */
  roster: readonly HostRosterEntry[];
}

export function loadSavedHostRoster(
  storage: PageStorage | undefined = pageStorage(),
): SavedHost[] | undefined {
  return parseHostRosterCopy(storedText(STORAGE_KEY, storage).read() ?? '');
}

/**
 * Keeps a copy of the host roster on this machine and adds its hosts to a room that comes up without any. One copy
 * serves all rooms.
 */
export class HostRosterAutosave {
  private seeding = false;
  private roomKey: string | undefined;
  /** Raised with every change of room, so that a seeding of the room before stops at its next step. */
  private readonly generation = new Generation();
  private lastSaved: string | undefined;
  /** The list of a seeding that has not come to its end. */
  private unfinished: readonly SavedHost[] | undefined;
  private incomplete: IncompleteSeed | undefined;
  /** The room that still lacks saved hosts, for a console that ends before it has them all. */
  private readonly incompleteRoom: StoredItem<string>;

  constructor(
    private readonly storage: PageStorage | undefined = pageStorage(),
    private readonly tellNotAdded: (count: number) => void = tellHostsNotAdded,
  ) {
    this.incompleteRoom = storedText(INCOMPLETE_ROOM_KEY, storage);
  }

  get isSeeding(): boolean {
    return this.seeding;
  }

  save(entries: readonly HostRosterEntry[]) {
    // Hosts that are added one by one must not replace the full list they come from.
    if (this.seeding || !this.storage) return;
    const missing = this.hostsStillMissing(entries);
    if (missing.length === 0) this.noteIncompleteRoom(null);
    const text = exportHostRoster([...entries, ...missing]);
    if (text === this.lastSaved) return;
    try {
      this.storage.setItem(STORAGE_KEY, text);
      this.lastSaved = text;
    } catch (error) {
      console.warn('host roster not saved', error);
    }
  }

  /** For each snapshot of the live room, with the roster that it brought. */
  onSnapshot(entries: readonly HostRosterEntry[] | null | undefined, room: RosterRoom) {
    if (!entries) return;
    if (room.roomKey !== this.roomKey) {
      this.roomKey = room.roomKey;
      this.generation.advance();
      this.seeding = false;
      const isCutOff = this.incompleteRoom.read() === room.roomKey;
      this.unfinished = isCutOff ? loadSavedHostRoster(this.storage) : undefined;
      this.incomplete = undefined;
    }
    if (this.seeding) return;
    if (!this.unfinished && entries.length > 0) {
      this.save(entries);
      return;
    }
    const saved = this.unfinished ?? loadSavedHostRoster(this.storage);
    if (saved?.length) void this.seed(saved, room);
  }

  /** For each patch that touched the roster, with the roster as it is now. */
  onPatch(entries: readonly HostRosterEntry[] | null | undefined) {
    if (entries) this.save(entries);
  }

  /** Adds the saved hosts that the room lacks, one at a time. */
  private async seed(saved: readonly SavedHost[], room: RosterRoom) {
    const isCurrent = this.generation.ticket();
    this.seeding = true;
    this.unfinished = saved;
    this.incomplete = undefined;
    this.noteIncompleteRoom(room.roomKey);
    try {
      // The snapshot that started this must reach the store first.
      await Promise.resolve();
      let refused = 0;
      for (const host of saved) {
        if (!isCurrent() || !room.stillSameRoom()) return;
        if (missingFrom(room.currentEntries(), [host]).length === 0) continue;
        const ack = await room.sendUpsert({ cmd: 'hostLibrary.upsert', ...host });
        if (ack.ok) continue;
        if (!room.stillSameRoom()) return;
        refused += 1;
      }
      if (!isCurrent()) return;
      this.unfinished = undefined;
      const roster = room.currentEntries();
      // The room may tell of a host after it has taken it.
      if (missingFrom(roster, saved).length === 0) return this.noteIncompleteRoom(null);
      this.incomplete = { saved, roster };
      if (refused > 0) this.tellNotAdded(refused);
    } catch (error) {
      console.warn('saved hosts not added', error);
    } finally {
      if (isCurrent()) this.seeding = false;
    }
  }

  private noteIncompleteRoom(roomKey: string | null) {
    if (this.incompleteRoom.read() !== roomKey) this.incompleteRoom.write(roomKey);
  }

  /**
   * The saved hosts that the room refused, or has not told of yet. They stay in the saved copy until the streamer edits
   * the roster; late arrivals from the saved copy are no edit.
   */
  private hostsStillMissing(entries: readonly HostRosterEntry[]): readonly SavedHost[] {
    if (!this.incomplete) return [];
    const { saved, roster } = this.incomplete;
    const arrived = entries.slice(roster.length);
    const isUnedited =
      exportHostRoster(entries.slice(0, roster.length)) === exportHostRoster(roster) &&
      arrived.every(({ handle }) => saved.some((host) => host.handle === handleKey(handle)));
    this.incomplete = isUnedited ? { saved, roster: entries } : undefined;
    return isUnedited ? missingFrom(entries, saved) : [];
  }
}

function missingFrom(entries: readonly HostRosterEntry[], hosts: readonly SavedHost[]): SavedHost[] {
  const present = new Set(entries.map((entry) => handleKey(entry.handle)));
  return hosts.filter((host) => !present.has(host.handle));
}
