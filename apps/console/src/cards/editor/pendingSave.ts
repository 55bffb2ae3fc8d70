import { isFiniteNumber } from '@kelvo/protocol';
import { ROUND_DEFAULT_SEC, roundLengthSec } from '../../store/room/round';
import { emptySongDraft, normalizeSongDraft, type SongDraft } from '../../store/tools/songDraft';
import type { CardData, PresetLocal, PresetSlot } from '../card';
import { fallbackCmds } from '../cardCommands';

/** The card as it would be saved now. */
export interface PendingSave extends CardData {
  id: number;
}

/** What a card holds beside the room. */
export interface LocalValues {
  durationSec: number;
  songDraft: SongDraft;
}

export function slotDurationSec({ local }: Pick<PresetSlot, 'local'>): number {
  if (!local) return ROUND_DEFAULT_SEC;
  const { durationSec, durationMinutes } = local;
  const stored = durationSec ?? durationMinutes * 60;
  return isFiniteNumber(stored) ? roundLengthSec(stored) : ROUND_DEFAULT_SEC;
}

export function localValuesOf(local: PresetLocal | null | undefined): LocalValues {
  return {
    durationSec: slotDurationSec({ local: local ?? null }),
    songDraft: local?.songRound ? normalizeSongDraft(local.songRound) : emptySongDraft(),
  };
}

export function presetLocalOf({ durationSec, songDraft }: LocalValues, gameId: string): PresetLocal {
  return {
    durationMinutes: Math.max(1, Math.round(durationSec / 60)),
    durationSec,
    widgets: {},
    ...(gameId === 'ride_song_request' && { songRound: songDraft }),
  };
}

export function pendingSaveOf(
  { id, cmds }: PresetSlot,
  gameId: string,
  durationSec: number,
  songDraft: SongDraft,
): PendingSave {
  const local = presetLocalOf({ durationSec, songDraft }, gameId);
  return { id, gameId, cmds: fallbackCmds(cmds, gameId), local };
}
