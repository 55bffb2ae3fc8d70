import { SETTLEMENT_GRACE_MAX_MS, SETTLEMENT_GRACE_MIN_MS, settlementGraceMsOf } from '@kelvo/protocol';
import { sendCmdChecked } from '../../commands/checkedSend';
import { useLiveState } from '../../commands/targetContext';
import { STR } from '../../locales';
import { ChoiceCard } from './ChoiceCard';

const SETTLEMENT_GRACE_SECOND_OPTIONS = Array.from(
  { length: (SETTLEMENT_GRACE_MAX_MS - SETTLEMENT_GRACE_MIN_MS) / 1000 + 1 },
  (_, step) => SETTLEMENT_GRACE_MIN_MS / 1000 + step,
);

/** How long gifts still count after the countdown: the stream reaches viewers late. */
export function SettlementGraceCard() {
  const graceMs = useLiveState((room) => settlementGraceMsOf(room.settlementGraceMs));
  const { settlementGraceTitle, settlementGraceAria, settlementGraceSeconds, settlementGraceHelpHint } =
    STR.pkWorkbench;
  return (
    <ChoiceCard
      title={settlementGraceTitle}
      ariaLabel={settlementGraceAria}
      hint={settlementGraceHelpHint}
      value={graceMs / 1000}
      options={SETTLEMENT_GRACE_SECOND_OPTIONS.map((seconds) => ({
        value: seconds,
        label: settlementGraceSeconds(seconds),
      }))}
      onChange={(seconds) =>
        sendCmdChecked({ cmd: 'scoring.setSettlementGrace', settlementGraceMs: seconds * 1000 })
      }
    />
  );
}
