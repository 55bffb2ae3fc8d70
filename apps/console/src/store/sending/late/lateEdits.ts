import type { CommandPayload, RoomState } from '@kelvo/protocol';
import { STR } from '../../../locales/first';
import type { ConsoleState } from '../../consoleState';
import type { ConsoleContext } from '../../context';
import { notice } from '../../toasts';
import { configurationTarget, isOtherSet } from '../configurationSaves';
import { type Edit, hasArrived } from '../edits';
import { storedCommand } from '../storedCommand';
import type { Lateness } from './lateness';
import { MOVED_STAGE } from './movedStage';
import { OTHER_PLACE } from './otherPlace';
import { PRIZE_WEIGHTS } from './prizeWeights';

const WAYS: readonly Lateness[] = [OTHER_PLACE, PRIZE_WEIGHTS, MOVED_STAGE];

/** `before`: the console before the room's latest message. */
export function putLateEditsRight(
  { read, merge, link }: ConsoleContext,
  before: Pick<ConsoleState, 'state' | 'edits'>,
) {
  const [there, now] = [before.state, read().state];
  const underWay = before.edits.filter(({ sandbox, isWaiting }) => sandbox === undefined && !isWaiting);
  let arrived = underWay.filter(({ command }) => hasArrivedAlone(command, there, now));
  for (const { isLate, correct } of WAYS) {
    const late = arrived.find((edit) => isLate(edit, there));
    if (!late) continue;
    const { commands, replaced = [], isLoss } = correct(late, underWay, there, now);
    const isLeft = ({ id }: Edit) => !replaced.some((edit) => edit.id === id);
    arrived = arrived.filter(isLeft);
    if (replaced.length > 0) merge({ edits: read().edits.filter(isLeft) });
    if (isLoss) {
      link.recentEdits.takeBack(replaced.map(({ id }) => id));
      for (const { command } of replaced) link.recentEdits.giveUp(command);
      notice(STR.feedback.overtaken);
    }
    for (const command of commands) read().sendCmd(storedCommand(command), { automatic: true });
  }
}

/** The latest message has brought exactly this, and not one more saved set. */
const hasArrivedAlone = (command: CommandPayload, before: RoomState, now: RoomState) =>
  hasArrived(command, before, now) && !isOtherSet(configurationTarget(command), before, now);
