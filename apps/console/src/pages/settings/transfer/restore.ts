import { DRAW_TOOL_IDS, type InteractionSettingsBackup, isOneOf } from '@kelvo/protocol';
import { serverNow } from '@kelvo/ws-client';
import { checkPresetTransfer, lossesOf } from '../../../cards/transfer/transferFile';
import { toolLabel } from '../../../catalogue/interactTools';
import { isAnyRoundRunning } from '../../../commands/liveRound';
import { STR } from '../../../locales';
import { listed } from '../../../locales/lists';
import { useConsole } from '../../../store/console';
import { isUnanswered } from '../../../store/sending/outcome';
import { type Backup, splitBackup } from './backupFile';
import { rememberPresets, restorePresets } from './cardFile';

/** Asks the streamer; gets a line for each thing that the backup will not bring. */
type ConfirmRestore = (leftOut: readonly string[]) => Promise<boolean>;

/**
 * Brings back a backup, or changes nothing: whatever can refuse it does so before the streamer is asked, and when the
 * room refuses its part, the cards return. Fails with a code as the message.
 */
export async function restore(raw: string, confirm: ConfirmRestore) {
  const backup = splitBackup(raw);
  const { presets, interaction } = backup;
  const isLocked = () => presetRestoreLocked(interaction);
  if (interaction) checkInteractionRestore(interaction);
  if (presets !== null) checkPresetTransfer(presets, isLocked);
  if (!(await confirm(leftOutOf(backup)))) throw new Error('cancelled');

  const bringBack = presets !== null && interaction ? await rememberPresets() : undefined;
  const restored = presets === null ? undefined : await restorePresets(presets, isLocked);
  if (!interaction) return;
  try {
    await restoreInteraction(interaction);
  } catch (error) {
    if (restored)
      await bringBack?.(restored).catch((failure) => console.error('The cards stay new', failure));
    throw error;
  }
}

/** Version 1 knows no draw tool but the wheel. */
const toolsIn = ({ version }: InteractionSettingsBackup) => (version === 1 ? ['wheel'] : DRAW_TOOL_IDS);

/** Fails while the room can't take the settings. */
function checkInteractionRestore(backup: InteractionSettingsBackup) {
  const { status, state } = useConsole.getState();
  if (status !== 'open') throw new Error('interaction_not_connected');
  const isDrawing = DRAW_TOOL_IDS.some(
    (tool) => isOneOf(toolsIn(backup), tool) && (state.drawTools?.[tool]?.spinEndsAt ?? 0) > serverNow(),
  );
  if (isOneOf(['open', 'paused'], state.poll?.status) || isDrawing) throw new Error('interaction_locked');
}

function presetRestoreLocked(interaction: InteractionSettingsBackup | null): boolean {
  if (interaction) checkInteractionRestore(interaction);
  return isAnyRoundRunning(useConsole.getState());
}

async function restoreInteraction(backup: InteractionSettingsBackup) {
  checkInteractionRestore(backup);
  const ack = await useConsole.getState().sendCmdAwaitAck({ cmd: 'interactionSettings.restore', backup });
  if (ack.ok) return;
  if (isUnanswered(ack)) throw new Error('interaction_uncertain');
  const isBusy = isOneOf(['poll_running', 'wheel_spinning', 'draw_tool_spinning'], ack.error);
  throw new Error(isBusy ? 'interaction_locked' : 'interaction_failed');
}

/** What of the present settings stays, and what of the backup gets lost. */
function leftOutOf({ presets, interaction }: Backup): string[] {
  const { leftOut } = STR.settingsTransfer;
  const { cards, pins } = presets === null ? { cards: [], pins: false } : lossesOf(presets);
  const missingTools = interaction ? DRAW_TOOL_IDS.filter((tool) => !interaction[tool]) : [];
  return [
    ...(presets === null ? [leftOut.presets] : []),
    ...(cards.length > 0 ? [leftOut.cards(listed(cards))] : []),
    ...(pins ? [leftOut.pins] : []),
    ...(interaction ? [] : [leftOut.interaction]),
    ...(missingTools.length > 0 ? [leftOut.tools(listed(missingTools.map(toolLabel)))] : []),
  ];
}
