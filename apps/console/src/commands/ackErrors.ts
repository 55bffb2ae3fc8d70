import { MERGE_RANK_CODE_LENGTH, ownValue } from '@kelvo/protocol';
import { STR } from '../locales/first';
import { SANDBOX_NOT_OPEN } from '../store/room/sandbox';

const {
  feedback,
  gauntlet,
  home,
  lineup,
  liveData,
  luckyFans,
  mergeRank,
  pkScoreCorrection,
  poll,
  savedSets,
  update,
  wheel,
} = STR;

/** The room server sends these as error or as code. */
const SCORE_CORRECTION_TEXTS = {
  pk_score_correction_stale: pkScoreCorrection.expired,
  pk_score_correction_invalid: pkScoreCorrection.invalidAmount,
  pk_score_correction_unavailable: pkScoreCorrection.empty,
};

const CODE_TEXTS: Readonly<Record<string, string>> = {
  ...SCORE_CORRECTION_TEXTS,
  merge_rank_code_length: mergeRank.codeLengthError(MERGE_RANK_CODE_LENGTH),
  merge_rank_code_ambiguous_chars: mergeRank.codeAmbiguousError,
  merge_rank_code_invalid_chars: mergeRank.codeSymbolError,
  merge_rank_source_mismatch: mergeRank.sourceMismatchJoinError,
  client_update_required: update.serverRequiredNotice,
};

const ERROR_TEXTS: Readonly<Record<string, string>> = {
  ...SCORE_CORRECTION_TEXTS,
  pk_settling_switch_locked: home.pkSettlingSwitchToast,
  pk_lineup_live_locked: lineup.liveLocked,
  gauntlet_lineup_live_locked: gauntlet.rosterLiveLocked,
  gauntlet_live_replacement_requires_confirmation: lineup.replaceRequiresConfirm,
  not_connected: feedback.notConnected,
  gift_catalog_fetch_failed: feedback.giftCatalogFetchFailed,
  room_lease_lost: feedback.roomLeaseLost,
  room_connect_superseded: feedback.roomConnectSuperseded,
  draw_tool_spinning: savedSets.lockedDraw,
  draw_tool_sets_full: savedSets.fullHint,
  draw_tool_sets_min: savedSets.minHint,
  invalid_draw_tool_configuration: savedSets.failed,
  invalid_draw_tool_set_index: savedSets.failed,
  wheel_spinning: wheel.editSpinningHint,
  wheel_sector_limit: wheel.wheelCapHint,
  poll_running: poll.setRunningHint,
  poll_sets_full: poll.setFullHint,
  poll_sets_min: poll.setMinHint,
  lucky_fans_rolling: luckyFans.rollingLocked,
  lucky_fans_import_none: luckyFans.importNoneMatched,
  lucky_fans_draw_archived: luckyFans.voidDrawArchived,
  lucky_fans_draw_not_found: luckyFans.voidDrawNotFound,
  lucky_fans_round_not_locked: luckyFans.round.errNotLocked,
  lucky_fans_round_already_drawn: luckyFans.round.errAlreadyDrawn,
  lucky_fans_round_mode_off: luckyFans.round.errModeOff,
  lucky_fans_round_running: luckyFans.round.errRunning,
  lucky_fans_round_not_running: luckyFans.round.errNotRunning,
  lucky_fans_round_locked: luckyFans.round.errLocked,
  lucky_fans_round_active: luckyFans.round.switchLockedHint,
  lucky_fans_gift_entry_names_disabled: luckyFans.round.namesDisabledHint,
  lucky_fans_no_tickets: luckyFans.round.noEntries,
  lucky_fans_winner_count_lower: luckyFans.round.lowerBlockedHint,
  board_history_checkpoint_unavailable: liveData.boardHistoryRosterOnly,
  board_history_not_found: liveData.boardHistoryNotFound,
  board_history_round_running: liveData.boardHistoryRoundRunning,
  [SANDBOX_NOT_OPEN]: feedback.actionFailed,
  'internal error': feedback.actionFailed,
  // Nobody knows whether the command took effect.
  ack_timeout: feedback.cmdUncertain,
  connection_changed: feedback.cmdUncertain,
  pk_lineup_swap_stale: feedback.cmdUncertain,
  gauntlet_replacement_not_queued: feedback.cmdUncertain,
};

/** The text for a machine code that the room server adds to a few refusals. */
export function describeAckCode(code: string | undefined): string | undefined {
  return ownValue(CODE_TEXTS, code);
}

/** What the streamer reads about a failed ack. An error without a text of its own is shown as it came. */
export function describeAckError(error = '', code?: string): string {
  return ackText(error, code) ?? error;
}

/** Whether the streamer reads more than the error itself. */
export const hasAckText = (error = '', code?: string): boolean => ackText(error, code) !== undefined;

function ackText(error: string, code?: string): string | undefined {
  return describeAckCode(code) ?? (error === '' ? feedback.actionFailed : ownValue(ERROR_TEXTS, error));
}
