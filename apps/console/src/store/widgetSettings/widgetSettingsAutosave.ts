import type { CmdAck, CommandPayload, RoomState } from '@kelvo/protocol';
import { Generation } from '@kelvo/ws-client';
import { type PageStorage, pageStorage } from '../../services/pageStorage';
import { storedText } from '../../services/storedRecord';
import { tellSettingsNotRemembered } from '../machine/localCopyNotices';
import { RememberedList } from './settingsCommands';
import { listOfText, recordOfList, WIDGET_SETTINGS_KEY } from './storedList';

/** The live room whose snapshot arrived. */
export interface SettingsRoom {
  roomKey: string;
  /** The connection that brought the snapshot is open, and still to the same room. */
  stillSameRoom(): boolean;
  currentState(): RoomState;
  /** Sends the remembered settings to the room. */
  restore(cmds: CommandPayload[]): Promise<CmdAck>;
  /** Tells the streamer that the room did not take them. */
  failed?(): void;
  /** The room's widget settings are as they will be. */
  ready(state: RoomState): void;
}

/**
 * Remembers the settings of the live room that no card keeps, and gives them back, once, to a fresh room. A room that
 * refused them does not overwrite them until the streamer has changed a setting in it.
 */
export class WidgetSettingsAutosave {
  /** Each snapshot begins another: the answer to an older one changes nothing. */
  private readonly generation = new Generation();
  private roomKey: string | undefined;
  private restoring = false;
  private readonly list = new RememberedList();
  private lastSaved: string | undefined;
  private preserveSaved = false;
  private saidNotRemembered = false;

  constructor(
    private readonly storage: PageStorage | undefined = pageStorage(),
    private readonly tellNotRemembered: () => void = tellSettingsNotRemembered,
  ) {}

  load(): CommandPayload[] | null {
    return listOfText(storedText(WIDGET_SETTINGS_KEY, this.storage).read());
  }

  save(state: RoomState) {
    if (this.restoring || this.preserveSaved || !this.storage) return;
    try {
      const cmds = this.list.jsonOf(state);
      if (cmds !== this.lastSaved) this.store(this.storage, cmds);
      this.saidNotRemembered = false;
    } catch (error) {
      this.reportNotRemembered(error);
    }
  }

  private store(storage: PageStorage, cmds: string) {
    const record = recordOfList(cmds);
    if (record === undefined)
      throw new Error('the list is too long or holds a command that no room takes back');
    storage.setItem(WIDGET_SETTINGS_KEY, record);
    this.lastSaved = cmds;
  }

  onSnapshot(state: RoomState, room: SettingsRoom) {
    this.generation.advance();
    const { settingsRestorable } = state;
    const isOtherRoom = room.roomKey !== this.roomKey;
    // A room that stopped being restorable under way has taken the settings.
    if (isOtherRoom || (this.restoring && settingsRestorable === false)) this.preserveSaved = false;
    this.roomKey = room.roomKey;
    this.restoring = false;
    const saved = settingsRestorable === true ? this.load() : null;
    if (saved) {
      void this.restore(saved, room);
      return;
    }
    if (settingsRestorable !== undefined) this.save(state);
    room.ready(state);
  }

  /** For each patch of the live room, with the room as it is now. */
  onPatch(state: RoomState, roomKey: string) {
    if (roomKey === this.roomKey) this.save(state);
  }

  /** After a refused restore only an edit that the room accepted makes it the one to remember. */
  get needsConfirmedEdit(): boolean {
    return this.preserveSaved;
  }

  onConfirmedEdit(state: RoomState, roomKey: string) {
    if (roomKey !== this.roomKey) return;
    this.preserveSaved = false;
    this.save(state);
  }

  private async restore(saved: CommandPayload[], room: SettingsRoom) {
    const isCurrent = this.generation.ticket();
    this.restoring = true;
    const ack = await room.restore(saved).catch((error) => ({ ok: false, error: String(error) }));
    if (!isCurrent() || !room.stillSameRoom()) return;
    this.restoring = false;
    // Another console was quicker: the room has its settings.
    this.preserveSaved = !ack.ok && ack.error !== 'settings_not_restorable';
    if (this.preserveSaved) {
      console.warn('[settings] automatic widget restore was rejected', ack.error);
      room.failed?.();
    } else {
      this.save(room.currentState());
    }
    room.ready(room.currentState());
  }

  /** Every patch tries again, but the streamer is told once. */
  private reportNotRemembered(error: unknown) {
    if (this.saidNotRemembered) return;
    this.saidNotRemembered = true;
    console.warn('[settings] could not save local widget configuration', error);
    this.tellNotRemembered();
  }
}
