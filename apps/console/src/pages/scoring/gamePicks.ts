import {
  baseGameOf,
  emptyRoomState,
  GAUNTLET_GAME,
  type GameId,
  gameIdForSides,
  gauntletSeatCount,
  PK_CARD_GAME,
  roomAfter,
  sidesOf,
} from '@kelvo/protocol';
import { isSaved, type PresetCmds, type PresetSlot } from '../../cards/card';
import { loadCardGame } from '../../cards/cardCommands';
import { newPkIdentityDefaults } from '../../cards/commandList';
import { usePresets } from '../../cards/presets';
import { closeEditors } from '../../services/closing';
import { normalizeSongDraft } from '../../store/tools/songDraft';
import type { PkStyle } from './PkStylePicker';
import { type ScoringCard, underOneId } from './useScoringCard';

/**
 * Another game for the card, or other sides. `former` is always the card as it had that game before: it gets back what it held
 * then.
 */

export function pickGame(scoring: ScoringCard, game: string) {
  const { card, gameId, retiredGame, editor } = scoring;
  if (game === baseGameOf(gameId) && retiredGame === null) {
    // An empty card shows a game that it does not have yet.
    if (card && !isSaved(card)) void editor.save();
    return;
  }
  // The gauntlet is a style of the duel.
  const former = editor.formerGame(game, ...(game === PK_CARD_GAME ? [GAUNTLET_GAME] : []));
  const picked = former?.gameId ?? (game === baseGameOf(gameId) ? gameId : game);
  send(editor.sendToCard, gameCommands(underOneId(picked), latest(card), former));
  const songRound = former?.local?.songRound;
  if (songRound) editor.local.setSongDraft(normalizeSongDraft(songRound));
}

export function selectPkSides({ card, editor }: ScoringCard, sides: number, former?: PresetSlot) {
  send(
    (cmds) => editor.sendToLiveCard(cmds) || editor.sendToCard(cmds),
    gameCommands(gameIdForSides(sides), latest(card), former),
  );
}

export function pickPkStyle(scoring: ScoringCard, style: PkStyle) {
  const { card, gameId, editor } = scoring;
  if (style === 'gauntlet') {
    const playerCount = sidesOf(gameId);
    send(editor.sendToCard, [
      { cmd: 'game.load', game: GAUNTLET_GAME },
      { cmd: 'gauntlet.configure', playerCount },
    ]);
  } else {
    selectPkSides(scoring, seatsOf(latest(card)), editor.formerGame(PK_CARD_GAME));
  }
}

function send(sendCommands: (cmds: PresetCmds) => void, cmds: PresetCmds) {
  // What was typed a moment ago belongs to the game before.
  closeEditors();
  sendCommands(cmds);
}

/** With all that is on its way to it. */
const latest = (card: PresetSlot | undefined) => usePresets.getState().expectedCard(card?.id ?? null);

/** What a new game begins with would take the place of the settings that the card had for it. */
function gameCommands(gameId: string, card: PresetSlot | undefined, former?: PresetSlot): PresetCmds {
  return former
    ? [{ cmd: 'game.load', game: gameId as GameId }]
    : [...loadCardGame(gameId), ...newPkIdentityDefaults(gameId, card)];
}

/** A duel takes over the seats of the gauntlet. */
function seatsOf(card: PresetSlot | undefined): number {
  return gauntletSeatCount((card?.cmds ?? []).reduce(roomAfter, emptyRoomState('')).gauntlet);
}
