import type { PresetCmds } from '../../cards/card';
import { type CardEditor, useCardEditor } from '../../cards/editor/useCardEditor';
import { usePresets } from '../../cards/presets';
import { useConsole } from '../../store/console';
import type { HomeView } from './homeView';

/** The card that is looked at before it goes on air, in a room of its own. */
export interface ViewedCard {
  editor: CardEditor;
  /** The card's commands as the room server understands them; nothing for other cards, and before that is known. */
  peekCard: (slotId: number) => PresetCmds | undefined;
  /** Writes them into the card, so that it goes on air as it was looked at. */
  bringUpToDate: (slotId: number) => void;
}

export function useViewedCard({ viewed, workbenchGameId }: HomeView): ViewedCard {
  // Another game may still be on its way to the card.
  const gameToCome = usePresets((cards) => cards.expectedCard(viewed?.id ?? null)?.gameId);
  const editor = useCardEditor({
    slotId: viewed?.id ?? null,
    gameId: gameToCome ?? workbenchGameId,
    enabled: viewed !== null,
  });
  const saveOf = (slotId: number) =>
    editor.pendingSave?.id === slotId && isComplete(editor) ? editor.pendingSave : null;
  return {
    editor,
    peekCard: (slotId) => saveOf(slotId)?.cmds ?? undefined,
    bringUpToDate(slotId) {
      const save = saveOf(slotId);
      if (save) void editor.save();
    },
  };
}

/** A room that has not got all of the card would spoil it. */
function isComplete({ sandboxStatus, target }: CardEditor): boolean {
  const { sandbox } = useConsole.getState();
  const isOwn = target.kind === 'sandbox' && target.id === sandbox.id;
  return isOwn && sandboxStatus === 'open' && sandbox.state !== null && !sandbox.rejected;
}
