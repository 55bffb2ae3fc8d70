import { CLIENT_UPDATE_REQUIRED_CODE, type RoomCommand } from '@kelvo/protocol';
import { useConsole } from '../../store/console';
import { toastClientUpdateRequired } from '../../store/sending/sending';

/**
 * Changes a setting of a tool with saved sets; true when the room has taken it. Without a line it is sent once that is
 * back. The picker of the sets tells what is not saved yet, and lets the streamer send again what was refused.
 */
export async function saveToSet(command: RoomCommand): Promise<boolean> {
  const answer = await useConsole.getState().sendCmdAwaitAck(command, undefined, { persistent: true });
  const { ok, code } = await (answer.later ?? answer);
  if (code === CLIENT_UPDATE_REQUIRED_CODE) toastClientUpdateRequired();
  return ok;
}
