import type { CommandObserver } from '../commands/sendEdit';
import { useConsole } from '../store/console';
import { isEditedLive } from './liveCard';
import { useOnAir } from './onAir';
import { ownEdits } from './ownEdits';
import { usePresets } from './presets';

/** For the controls of the show. Without its card on air nobody keeps what the room does not take. */
export const observeShow: CommandObserver = (cmds) => {
  const console = useConsole.getState();
  const { slotId } = useOnAir.getState();
  const cardOnAir = () => usePresets.getState().expectedCard(slotId);
  const card = cardOnAir();
  const isSeen = card?.gameId && isEditedLive(useOnAir.getState(), { slotId, gameId: card.gameId }, console);
  if (!isSeen) return undefined;
  return {
    onAnswers(kept) {
      const onAir = useOnAir.getState();
      const present = cardOnAir();
      if (!present || onAir.slotId !== slotId) return;
      // Only now: what was changed before has been answered, and belongs to what the card holds.
      const held = { ...present, cmds: [...(present.cmds ?? []), ...onAir.changes] };
      onAir.change(ownEdits(cmds, console, held).filter((_, index) => kept[index]));
    },
  };
};
