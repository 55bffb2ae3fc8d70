import {
  DRAW_TOOL_IDS,
  drawToolSets,
  type InteractionSettingsBackup,
  isRecord,
  pollSets,
  presentSets,
  type RoomState,
} from '@kelvo/protocol';
import { usePresets } from '../../../cards/presets';
import { exportPresetTransfer } from '../../../cards/transfer/transferFile';
import { liveRoom } from '../../../commands/targetContext';
import { desktop } from '../../../services/desktop';
import { downloadText } from '../../../services/downloadText';
import { parseJson } from '../../../services/jsonText';
import { useConsole } from '../../../store/console';
import {
  exportInteractionSettingsTransfer,
  INTERACTION_BACKUP_KIND,
  parseInteractionSettingsTransfer,
} from '../../../store/tools/interactionSettings';
import { readableCardFile } from './cardFile';

/** A backup of the streamer's settings as one text: the cards, and what the room keeps for the interaction tools. */

const FILE_NAME = 'kelvo-settings.json';
const MAX_FILE_BYTES = 1_100_000;

export interface Backup {
  /** The cards as a transfer text. */
  presets: string | null;
  interaction: InteractionSettingsBackup | null;
}

/** Fails with "incompatible_backup". The cards are not examined here. */
export function splitBackup(raw: string): Backup {
  const file = parseJson(raw);
  if (!isRecord(file)) throw new Error('incompatible_backup');
  if (file.kind === INTERACTION_BACKUP_KIND) return { presets: null, interaction: readInteraction(raw) };
  const { interaction = null, ...presets } = file;
  return {
    presets: JSON.stringify(presets),
    interaction: interaction === null ? null : readInteraction(JSON.stringify(interaction)),
  };
}

function readInteraction(raw: string): InteractionSettingsBackup {
  const backup = parseInteractionSettingsTransfer(raw);
  if (!backup) throw new Error('incompatible_backup');
  return backup;
}

/** Nothing while the room is out of reach. */
export function currentInteraction(): unknown {
  const isOpen = useConsole.getState().status === 'open';
  return isOpen ? JSON.parse(exportInteractionSettingsTransfer(roomWithLatestSets())) : null;
}

/** What was changed last stands in the tool, and reaches its saved set with the room's answer. */
function roomWithLatestSets(): RoomState {
  const room = liveRoom();
  const latest = DRAW_TOOL_IDS.map((tool) => {
    const { savedSets, activeSet } = presentSets(drawToolSets(tool), room);
    // A prize without an id is still to come.
    const known = savedSets.map((set) => ({ ...set, sectors: set.sectors.filter(({ id }) => id) }));
    return [tool, { ...room.drawTools?.[tool], savedSets: known, activeSet }];
  });
  const poll = room.poll && { ...room.poll, ...presentSets(pollSets, room) };
  return { ...room, drawTools: Object.fromEntries(latest), poll };
}

/** The cards of this machine, with what is still on its way to them. */
export async function currentPresets(): Promise<string> {
  const file = await readableCardFile();
  const { expectedCard } = usePresets.getState();
  return exportPresetTransfer({
    ...file,
    presets: file.presets.map((card) => expectedCard(card.id) ?? card),
  });
}

export function joinBackup(presets: object, interaction: unknown): string {
  return JSON.stringify(interaction == null ? presets : { ...presets, interaction });
}

export async function exportFile() {
  const text = joinBackup(JSON.parse(await currentPresets()), currentInteraction());
  if (!desktop) return downloadText(FILE_NAME, text);
  const outcome = await desktop.saveTextFile(FILE_NAME, text).catch(() => 'failed');
  if (outcome !== 'saved') throw new Error(outcome === 'cancelled' ? 'cancelled' : 'export_failed');
}

export async function readChosenFile(file: File): Promise<string> {
  if (file.size > MAX_FILE_BYTES) throw new Error('size');
  return file.text();
}
