import { ownValue, type ReassignResult, type RoomState } from '@kelvo/protocol';
import { STR } from '../../../locales/first';
import type { ConsoleState } from '../../../store/consoleState';
import { hostLabel, markOf, marksOf } from './feed';
import type { Receivers } from './receivers';

/** What the room says about the last tries to move gifts. It stands in the room, so it is there after a restart too. */

export interface Refusal {
  text: string;
  /** The gift that the text is about; it stands in its row as long as that is shown. */
  giftId?: number | undefined;
}

export function refusalOf(
  { recentGifts, state }: Pick<ConsoleState, 'recentGifts' | 'state'>,
  { sideNames }: Pick<Receivers, 'sideNames'>,
): Refusal | null {
  const error = state.attributionReassign?.lastError;
  if (!error) return null;
  const { reason, recordId, alreadyTarget } = error;
  const text = ownValue<string>(REFUSALS, reason);
  const gift =
    reason === 'targetInvalid' && alreadyTarget && recentGifts.find((each) => each.recordId === recordId);
  if (!gift) return text === undefined ? null : { text };
  const mark = markOf(gift, marksOf(state.attributionReassign?.entries));
  const label = (mark?.toLabel || gift.attributedTo || '').trim();
  const name = hostLabel(sideNames, label, mark ? mark.toKey : gift.attributedHostKey);
  const { reassignErrorAlreadyCredited, reassignErrorTarget } = STR.giftLedger;
  return {
    text: label ? reassignErrorAlreadyCredited(gift.giftName, name) : reassignErrorTarget,
    giftId: gift.id,
  };
}

const texts = STR.giftLedger;

const REFUSALS: Readonly<Record<string, string>> = {
  notLive: texts.reassignErrorNotLive,
  recordNotFound: texts.reassignErrorNotFound,
  gameUnsupported: texts.reassignErrorGame,
  roundClosed: texts.reassignErrorRoundClosed,
  historyUnavailable: texts.reassignErrorHistoryUnavailable,
  targetInvalid: texts.reassignErrorTarget,
  ledgerMismatch: texts.reassignErrorLedger,
};

const SKIPPED: Readonly<Record<string, string>> = {
  alreadyTarget: texts.reassignSkipAlreadyTarget,
  otherGame: texts.reassignSkipOtherGame,
  ledgerMismatch: texts.reassignSkipLedger,
};

/** What became of a whole session's gifts; of a single one the row tells. */
export function sessionResult({ attributionReassign }: RoomState): string | null {
  const { lastResult, lastError } = attributionReassign ?? {};
  return lastResult?.scope === 'session' && !lastError ? resultText(lastResult) : null;
}

function resultText({ changed, skipped }: ReassignResult): string {
  const left = skipped.map(({ count, reason }) =>
    texts.reassignResultSkipped(count, ownValue<string>(SKIPPED, reason) ?? reason),
  );
  return [texts.reassignResultChanged(changed), ...left].join('');
}
