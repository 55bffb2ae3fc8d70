import {
  baseGameOf,
  freezeTopPercentOf,
  GAUNTLET_GAME,
  type GiftBindings,
  isRetiredGame,
  PK_CARD_GAME,
  supportsPkOfficialMatch,
} from '@kelvo/protocol';
import { useEffect, useMemo, useState } from 'react';
import { useShallow } from 'zustand/react/shallow';
import { findSlot, isSaved, type PresetSlot } from '../../cards/card';
import { gamePin, pinIndex } from '../../cards/cardFile';
import { editionOf } from '../../cards/cardStore';
import { useCardEditor } from '../../cards/editor/useCardEditor';
import { useOnAir } from '../../cards/onAir';
import { usePresets } from '../../cards/presets';
import { widgetForGame } from '../../catalogue/scoringGames';
import { type ConfigIssue, pkCardBindings } from '../../commands/issues/configIssues';
import { pickState } from '../../commands/target';
import { STR } from '../../locales';
import { closeEditors } from '../../services/closing';
import { useConsole } from '../../store/console';
import { catalogReadStore, gameEntryId } from '../../store/room/catalogRead';
import { sandboxIsInUse } from '../../store/room/sandbox';
import { normalizeSongDraft } from '../../store/tools/songDraft';
import type { PkStyle } from './PkStylePicker';
import {
  type Choice,
  cardIssue,
  chooseGame,
  chooseGauntlet,
  chooseSides,
  formOfRoom,
  type ScoringForm,
  sidesAfterGauntlet,
  storedCardIssue,
  targetGameOf,
  withCard,
} from './scoringForm';

/** Duels of all sizes have one editor. */
const isSameGame = (one: string, other: string) => baseGameOf(one) === baseGameOf(other);

/** The selected card with its game, its editor, and what the streamer can do with it. */
export function useScoringCard() {
  const card = usePresets(({ file, selectedSlotId }) => findSlot(file.presets, selectedSlotId));
  const isPinned = usePresets(
    ({ file, selectedSlotId }) =>
      selectedSlotId !== null && pinIndex(file.pinnedOrder, gamePin(selectedSlotId)) !== -1,
  );
  const edition = usePresets((cards) => editionOf(cards, cards.selectedSlotId));
  /** With what is still on its way: a pick is shown at once, and no more once it is refused. */
  const cardGame = usePresets((cards) => cards.expectedCard(cards.selectedSlotId)?.gameId ?? null);
  const [lastGame, setLastGame] = useState(() => {
    const { pendingGame, state } = useConsole.getState();
    return pendingGame ?? state.activeGame;
  });
  if (cardGame !== null && !isRetiredGame(cardGame) && cardGame !== lastGame) setLastGame(cardGame);
  const form = useMemo(() => withCard(formOfRoom(lastGame), cardGame), [lastGame, cardGame]);

  const gameId = targetGameOf(form);
  const configName = card?.name ?? STR.scoringPage.defaultConfigName;
  const editor = useCardEditor({
    slotId: card?.id ?? null,
    gameId,
    enabled: true,
    retiredGame: form.retiredGame,
  });
  // Until the card's room has the game that was just picked, its settings are not in sight: an edit would replace them.
  const isGameToCome = useConsole((console) => {
    const room = editor.selectTarget(console);
    const isComing = sandboxIsInUse({ status: editor.sandboxStatus });
    return isComing && room !== null && !isSameGame(room.activeGame, gameId);
  });
  const isLoading = editor.loading || isGameToCome;
  const liveBindings = useConsole(useShallow(({ state }) => pkCardBindings(state)));
  const issue = useCardIssue(form, editor, liveBindings);
  /** With a new game come hosts and gifts from the roster: what is on its way is not said to be missing. */
  const hasChangedOver = useConsole(
    (console) => (editor.selectTarget(console)?.activeGame ?? gameId) === gameId,
  );
  useCardOnStage(gameId, editor);
  useEffect(() => catalogReadStore.markRead(gameEntryId(form.game)), [form.game]);

  function take({ form: next, cmds }: Choice, send: (cmds: Choice['cmds']) => void = editor.sendToCard) {
    // What was typed a moment ago belongs to the game before.
    closeEditors();
    send(cmds);
    setLastGame(targetGameOf(next));
  }

  /** With all that is on its way to it. */
  const latestCard = () => usePresets.getState().expectedCard(card?.id ?? null);

  /** False when the card could not be saved as it is shown. */
  const save = async () => form.retiredGame !== null || editor.save();

  const selectPkSides = (sides: number, former?: PresetSlot) =>
    take(chooseSides(form, sides, latestCard(), former), (cmds) => {
      if (!editor.sendToLiveCard(cmds)) editor.sendToCard(cmds);
    });

  return {
    card,
    edition,
    isPinned,
    form,
    gameId,
    configName,
    editor,
    isLoading,
    issue,
    toldIssue: hasChangedOver && !isLoading ? issue : undefined,
    liveBindings,
    selectPkSides,

    pickPreset(id: number) {
      editor.autosave.beginSlotSwitch(id, { quiet: id === useOnAir.getState().slotId });
      usePresets.getState().setSelectedSlotId(id);
    },

    /** "Undo" brings back also what was changed a moment ago. */
    deletePreset(id: number): Promise<boolean> {
      if (id === card?.id) closeEditors();
      return usePresets.getState().deleteSlot(id);
    },

    pickGame(game: string) {
      // The gauntlet is a style of the duel.
      const former = editor.formerGame(game, ...(game === PK_CARD_GAME ? [GAUNTLET_GAME] : []));
      const choice = chooseGame(form, game, latestCard(), former);
      // An empty card shows a game that it does not have yet.
      if (!choice) return void (card && !isSaved(card) && save());
      take(choice);
      const songRound = former?.local?.songRound;
      if (songRound) editor.local.setSongDraft(normalizeSongDraft(songRound));
    },

    pickPkStyle(style: PkStyle) {
      if (style === 'gauntlet') take(chooseGauntlet(form));
      else {
        const console = useConsole.getState();
        const room = editor.selectTarget(console) && pickState(console, editor.target);
        selectPkSides(sidesAfterGauntlet(room, latestCard()), editor.formerGame(PK_CARD_GAME));
      }
    },

    /** Also puts the card on the home page. False when nothing was saved. */
    async saveConfig(): Promise<boolean> {
      return card !== undefined && (await save()) && usePresets.getState().pinToHome(gamePin(card.id));
    },
  };
}
export type ScoringCard = ReturnType<typeof useScoringCard>;

type Editor = ReturnType<typeof useCardEditor>;

/** What keeps the edited card from going on air. */
function useCardIssue(
  form: ScoringForm,
  { selectTarget, target, pendingSave, local }: Editor,
  liveBindings: GiftBindings | undefined,
): ConfigIssue | undefined {
  const roomIssue = useConsole((console) => {
    const room = selectTarget(console) && pickState(console, target);
    return room && cardIssue(form, room, local.songDraft);
  });
  // Null: the card's room is not in sight, such as without a line. Then the card itself tells.
  return useMemo(() => {
    if (roomIssue !== null) return roomIssue;
    const isOffered = form.retiredGame === null;
    return isOffered && pendingSave ? storedCardIssue(pendingSave, liveBindings) : undefined;
  }, [roomIssue, form, pendingSave, liveBindings]);
}

/** The stage beside the page shows the card's game. */
function useCardOnStage(gameId: string, { selectTarget }: Editor) {
  const matchBarPct = useConsole((console) => {
    const { pk, fx } = selectTarget(console) ?? console.state;
    const isOfficial = supportsPkOfficialMatch(gameId) && pk.playMode === 'official';
    return isOfficial ? freezeTopPercentOf(fx?.freezeTopPercent) : null;
  });
  const widget = widgetForGame(gameId);
  useEffect(() => {
    useConsole.getState().setStageWidget(widget, null, { officialMatchBarPct: matchBarPct });
  }, [widget, matchBarPct]);
}
