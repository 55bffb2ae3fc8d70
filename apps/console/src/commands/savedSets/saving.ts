import { CLIENT_UPDATE_REQUIRED_CODE, type RoomCommand } from '@kelvo/protocol';
import { useConsole } from '../../store/console';
import { isOtherSet, savedSetTool, setInUse } from '../../store/sending/configurationSaves';
import { outcomeOf } from '../../store/sending/outcome';
import { toastClientUpdateRequired } from '../../store/sending/sending';
import { notice } from '../../store/toasts';
import { liveRoom } from '../targetContext';
import { describeSaveFailure } from './saveStatus';
import { isPickerShown } from './setPicker';

/**
 * Changes a setting of a tool with saved sets; true when the room has taken it. Without a line it is sent once that is
 * back. The picker of the sets tells what is not saved yet, and lets the streamer send again what was refused.
 */
export async function saveToSet(command: RoomCommand): Promise<boolean> {
  const tool = savedSetTool(command);
  const madeFor = tool && setInUse(liveRoom(), tool);
  const { later, ...first } = await useConsole
    .getState()
    .sendCmdAwaitAck(command, undefined, { persistent: true });
  const answer = (await later) ?? first;
  const outcome = outcomeOf(answer);
  // Before the line was back, another set has been chosen.
  const isLeftBehind = later !== undefined && outcome === 'unsent';
  // What is typed last is sent as the streamer leaves the page or the set.
  const isInSight = madeFor && isPickerShown(tool) && !isOtherSet(madeFor, setInUse(liveRoom(), tool));
  const isUnseen = outcome === 'refused' && !isInSight;
  if (answer.code === CLIENT_UPDATE_REQUIRED_CODE) toastClientUpdateRequired();
  else if (isLeftBehind || isUnseen) notice(describeSaveFailure(answer.error));
  return answer.ok;
}
