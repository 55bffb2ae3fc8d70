import { CLIENT_UPDATE_REQUIRED_CODE, type RoomCommand } from '@kelvo/protocol';
import { useConsole } from '../../store/console';
import { toastClientUpdateRequired, toastNotConnected } from '../../store/sending/sending';

/**
 * Changes a setting of a tool with saved sets; true when the room has taken it. The picker of the sets tells the
 * streamer what could not be saved, and sends it again.
 */
export async function saveToSet(command: RoomCommand): Promise<boolean> {
  const { status, sendCmdAwaitAck } = useConsole.getState();
  const { ok, error, code } = await sendCmdAwaitAck(command);
  if (code === CLIENT_UPDATE_REQUIRED_CODE) toastClientUpdateRequired();
  else if (error === 'not_connected' && status !== 'connecting') toastNotConnected();
  return ok;
}
