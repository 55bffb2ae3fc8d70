import { CLIENT_UPDATE_REQUIRED_CODE, type RoomCommand } from '@kelvo/protocol';
import { useConsole } from '../../store/console';
import { outcomeOf } from '../../store/sending/outcome';
import { toastClientUpdateRequired } from '../../store/sending/sending';
import { notice } from '../../store/toasts';
import { describeSaveFailure } from './saveStatus';

/**
 * Changes a setting of a tool with saved sets; true when the room has taken it. Without a line it is sent once that is
 * back. The picker of the sets tells what is not saved yet, and lets the streamer send again what was refused.
 */
export async function saveToSet(command: RoomCommand): Promise<boolean> {
  const { later, ...first } = await useConsole
    .getState()
    .sendCmdAwaitAck(command, undefined, { persistent: true });
  const answer = (await later) ?? first;
  if (answer.code === CLIENT_UPDATE_REQUIRED_CODE) toastClientUpdateRequired();
  // The streamer may have left the set, or the page, by now.
  else if (!answer.ok && outcomeOf(answer) !== 'unknown') notice(describeSaveFailure(answer.error));
  return answer.ok;
}
