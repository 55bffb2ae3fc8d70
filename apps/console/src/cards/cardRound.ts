import type { Console } from '../store/consoleState';
import { normalizeSongDraft } from '../store/tools/songDraft';
import type { PresetSlot } from './card';
import { slotDurationSec } from './editor/pendingSave';

/** A card that was on air before this run brings its round along, once: what the streamer sets after that holds. */
export function takeOverRoundOnce(console: Console, card: PresetSlot) {
  const { roundDurationSource: source } = console;
  const isKnown = source?.slotId === card.id && source.sec === slotDurationSec(card);
  if (!isKnown) takeOverRound(console, card);
}

export function takeOverRound({ setRoundDurationSec, setSongDraft }: Console, card: PresetSlot) {
  if (!card.local) return;
  setRoundDurationSec(slotDurationSec(card), card.id);
  if (card.local.songRound) setSongDraft(normalizeSongDraft(card.local.songRound));
}
