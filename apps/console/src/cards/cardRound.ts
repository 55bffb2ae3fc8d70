import type { Console, ConsoleState } from '../store/consoleState';
import { pkRoundPhase } from '../store/room/round';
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

/** No room tells how long a round takes. Where a colleague's card is on air, the next one takes as long as the last. */
export function followRoundLength({ state, setRoundDurationSec }: Console, previous: ConsoleState) {
  const startedAt = state.consoleGiftLedger?.roundStartedAt;
  const { phase, endsAt } = state.pk;
  // A round that runs when the console opens may be that of a card which takes longer or shorter by now.
  const wasIdle = previous.isRoomKnown && pkRoundPhase(previous.state.pk.phase) !== 'running';
  const hasBegun = phase === 'running' && wasIdle;
  if (hasBegun && startedAt && endsAt) setRoundDurationSec(Math.round((endsAt - startedAt) / 1000));
}
