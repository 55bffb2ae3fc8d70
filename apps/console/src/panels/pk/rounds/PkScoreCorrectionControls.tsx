/*
 * Puts a button on the panel that opens the score correction for the current or last round.
 * CorrectionButton works out the ticket from the live room, and a press freezes it in local state
 * for CorrectionDialog. From then on the button's ticket may move on while the dialog keeps its
 * own.
 */
import { isPkDuelGame, isSameJson } from '@kelvo/protocol';
import { useState } from 'react';
import { useConfigState } from '../../../commands/targetContext';
import { pkScoreCorrectionCopy } from '../../../commands/texts';
import { Button } from '../../../components/kit';
import { useConsole } from '../../../store/console';
import { useLiveHosts } from '../hosts';
import { CorrectionDialog } from './CorrectionDialog';
import { type CorrectionTicket, correctionContext } from './correction';

const texts = pkScoreCorrectionCopy();

/** Adds points to a side by hand, or takes some away. */
export function PkScoreCorrectionControls() {
  return useConfigState(({ activeGame }) => isPkDuelGame(activeGame)) && <CorrectionButton />;
}

function CorrectionButton() {
  const { profiles } = useLiveHosts();
  // Only the ticket and the eligibility are passed on, not the scores from the same context. With
  // isSameJson, a change in points alone then gives an equal result.
  const { ticket, isEligible } = useConfigState(({ pk }) => {
    const { ticket, isEligible } = correctionContext(pk, profiles);
    return { ticket, isEligible };
  }, isSameJson);
  const isConnected = useConsole(({ status }) => status === 'open');
  /** The round at which the dialog was opened. */
  const [opened, setOpened] = useState<CorrectionTicket | null>(null);
  // Losing eligibility or the connection disables the button but does not close an open dialog;
  // the dialog deals with both itself.
  return (
    <>
      <Button
        tone="ghost"
        disabled={!isEligible || !isConnected}
        title={isEligible ? undefined : texts.empty}
        onClick={() => setOpened(ticket)}
      >
        {ticket.target === 'result' ? texts.resultTitle : texts.liveTitle}
      </Button>
      {opened && <CorrectionDialog ticket={opened} onClose={() => setOpened(null)} />}
    </>
  );
}
