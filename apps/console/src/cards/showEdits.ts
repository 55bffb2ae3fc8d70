import type { CommandObserver } from '../commands/sendEdit';
import { useConsole } from '../store/console';
import { isEditedLive } from './liveCard';
import { useOnAir } from './onAir';
import { ownEdits } from './ownEdits';
import { usePresets } from './presets';

/** For the controls of the show. Without its card on air nobody keeps what the room does not take. */
export const observeShow: CommandObserver = (cmds) => {
  const console = useConsole.getState();
  const onAir = useOnAir.getState();
  const card = usePresets.getState().expectedCard(onAir.slotId);
  if (!card?.gameId || !isEditedLive(onAir, { slotId: card.id, gameId: card.gameId }, console)) {
    return undefined;
  }
  const held = { ...card, cmds: [...(card.cmds ?? []), ...onAir.changes] };
  const own = ownEdits(cmds, console, held);
  return { onAnswers: (kept) => onAir.change(own.filter((_, index) => kept[index])) };
};
