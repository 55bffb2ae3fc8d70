import type { RoomCommand, SongRound, SongSelection, TriggerGift } from '@kelvo/protocol';
import { STR } from '../../locales';
import { groupDigits } from '../../locales/digits';
import type { SongDraft } from '../../store/tools/songDraft';

const texts = STR.songPanel;

export function selectionLabel(selection: SongSelection): string {
  return selection === 'rank' ? texts.selectionRank : texts.selectionLottery;
}

/** Starts a signup with what the streamer has entered. */
export function openRoundCommand(draft: SongDraft): RoomCommand {
  const { threshold, winners, selection, seconds, triggerMode, triggerGifts } = draft;
  return {
    cmd: 'song.round.open',
    thresholdDiamonds: atLeastOne(threshold),
    winnerCount: atLeastOne(winners),
    selection,
    durationMs: seconds * 1000,
    triggerMode,
    triggerGifts,
  };
}

/** Without a gift nobody could sign up. */
export function lacksGift({ triggerMode, triggerGifts }: SongDraft): boolean {
  return triggerMode === 'gift' && triggerGifts.length === 0;
}

function atLeastOne(typed: string): number {
  const amount = Number(typed);
  return Number.isFinite(amount) && amount > 0 ? amount : 1;
}

// ---------------------------------------------------------------- in one line

type Rules = Pick<SongRound, 'thresholdDiamonds' | 'winnerCount' | 'selection' | 'triggerMode'> & {
  triggerGifts?: readonly TriggerGift[];
};

/** How viewers sign up, and how many of them win. */
export function rulesText(
  { triggerMode, triggerGifts = [], thresholdDiamonds, winnerCount, selection }: Rules,
  nameOf: (id: string, known: string) => string,
): string {
  const chosen = selectionLabel(selection);
  if (triggerMode !== 'gift') {
    return texts.roundSummary(groupDigits(thresholdDiamonds), winnerCount, chosen);
  }
  const names = triggerGifts.map(({ id, name }) => nameOf(id, name));
  return texts.roundSummaryGift(names, winnerCount, chosen);
}

/** The rules as entered: an empty field shows as 0. */
export function rulesOf(draft: SongDraft): Rules {
  return {
    ...draft,
    thresholdDiamonds: asShown(draft.threshold),
    winnerCount: asShown(draft.winners),
  };
}

function asShown(typed: string): number {
  const amount = Number(typed);
  return Number.isFinite(amount) ? amount : 1;
}
