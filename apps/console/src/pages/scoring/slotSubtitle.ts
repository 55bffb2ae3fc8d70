import { isPkDuelGame, isRecord, isRetiredGame, supportsPkOfficialMatch } from '@kelvo/protocol';
import type { PresetCmds } from '../../cards/card';
import { gameLabel } from '../../catalogue/scoringGames';
import { STR } from '../../locales';

/** How a PK card counts: by TikTok's own match, or by stickers. */
export function playModeOfSlot(cmds: PresetCmds | null): 'official' | 'sticker' {
  // A damaged card may hold anything.
  const setting = cmds?.findLast((entry) => isRecord(entry) && entry.cmd === 'pk.setPlayMode');
  return setting?.playMode === 'official' ? 'official' : 'sticker';
}

/** What a card holds, in a few words. A retired game has no name any more. */
export function slotSubtitle(gameId: string | null, cmds: PresetCmds | null): string {
  if (!gameId || isRetiredGame(gameId)) return '';
  const label = gameLabel(gameId);
  if (!isPkDuelGame(gameId)) return label;
  const { playModeOfficialShort, playModeStickerShort } = STR.pkWorkbench;
  const isOfficial = supportsPkOfficialMatch(gameId) && playModeOfSlot(cmds) === 'official';
  return `${label} · ${isOfficial ? playModeOfficialShort : playModeStickerShort}`;
}
