import { isSameJson, type SongRoundStatus } from '@kelvo/protocol';
import { useEffect } from 'react';
import { useLiveActions } from '../../commands/editing/liveActions';
import { useCardLocal, useConfigState } from '../../commands/targetContext';
import { ConfigIssueHint } from '../../components/blocks/ConfigIssues';
import { RoundStatus, RoundTime } from '../../components/blocks/round/PanelStatusBar';
import { toPanelPhase } from '../../components/blocks/round/panelPhase';
import { Button, ConfirmButton, Panel } from '../../components/kit';
import { STR } from '../../locales';
import { useGiftNames } from '../common/giftNames';
import { RoundRow } from '../common/live/RoundRow';
import { lacksGift, openRoundCommand, rulesOf, rulesText } from './draft';
import { EntryRows } from './Entries';
import { forgetSongs } from './enteredSongs';
import { roundOf } from './room';
import { SongQueue } from './SongQueue';
import styles from './song.module.css';
import { Winners } from './Winners';

const texts = STR.songPanel;

const useStatus = () => useConfigState((room): SongRoundStatus => roundOf(room).status);

/** Runs the signup, asks the winners for their songs, and plays one after the other. */
export function SongLive() {
  const status = useStatus();
  const hasEntries = status === 'open' || status === 'closed';
  useEffect(() => {
    if (hasEntries) forgetSongs();
  }, [hasEntries]);
  return (
    <Panel
      title={texts.roundPanelTitle}
      helpHint={texts.roundHelpHint}
      status={<SignupStatus />}
      action={<SignupClock />}
    >
      {status === 'idle' && <GiftWarning />}
      {hasEntries && <EntryRows />}
      {!hasEntries && status !== 'idle' && <Winners />}
      <SignupActions />
      <SongQueue />
    </Panel>
  );
}

function GiftWarning() {
  const { songDraft } = useCardLocal();
  return lacksGift(songDraft) && <ConfigIssueHint>{texts.noTriggerGiftsWarning}</ConfigIssueHint>;
}

function useSignupClock() {
  const phase = toPanelPhase(useStatus());
  const endsAt = useConfigState((room) => roundOf(room).endsAt);
  return { phase, endsAt };
}

function SignupClock() {
  return <RoundTime {...useSignupClock()} size={48} />;
}

/** How far the signup is, and by which rules. */
function SignupStatus() {
  const status = useStatus();
  return (
    <>
      <RoundStatus {...useSignupClock()} />
      {status === 'idle' && <NextRules />}
      {status === 'open' && <PresentRules />}
      {status === 'closed' && <span className={styles.closed}>{texts.closedBanner}</span>}
    </>
  );
}

function NextRules() {
  const { songDraft } = useCardLocal();
  const { nameOf } = useGiftNames();
  return <span>{rulesText(rulesOf(songDraft), nameOf)}</span>;
}

function PresentRules() {
  const { nameOf } = useGiftNames();
  const rules = useConfigState((room) => {
    const { triggerMode, triggerGifts, thresholdDiamonds, winnerCount, selection } = roundOf(room);
    return { triggerMode, triggerGifts, thresholdDiamonds, winnerCount, selection };
  }, isSameJson);
  return <span>{rulesText(rules, nameOf)}</span>;
}

// ---------------------------------------------------------------- buttons

function SignupActions() {
  const status = useStatus();
  const { run } = useLiveActions();
  const { reset } = STR.components.controlPanel;
  // The winners are what the streamer sees go.
  const okMessage = status === 'settled' ? STR.feedback.reset : undefined;
  return (
    <RoundRow
      next={<NextStep status={status} />}
      trailing={
        <ConfirmButton
          confirmLabel={texts.resetConfirmText}
          onConfirm={() => run({ cmd: 'song.round.reset' }, { okMessage })}
        >
          {reset}
        </ConfirmButton>
      }
    />
  );
}

/** Starts the signup, closes it, or picks the winners. A double press on one does not press the next. */
function NextStep({ status }: { status: SongRoundStatus }) {
  const { songDraft } = useCardLocal();
  const isLottery = useConfigState((room) => roundOf(room).selection === 'lottery');
  const { isBusy, run } = useLiveActions(status);
  const okMessage = STR.feedback.sent;
  switch (status) {
    case 'idle':
      return (
        <Button
          tone="primary"
          disabled={isBusy || lacksGift(songDraft)}
          onClick={() => run(openRoundCommand(songDraft))}
        >
          {texts.startRoundLabel}
        </Button>
      );
    case 'open':
      return (
        <Button
          tone="primary"
          pending={isBusy}
          onClick={() => run({ cmd: 'song.round.close' }, { okMessage })}
        >
          {texts.closeEarlyButton}
        </Button>
      );
    case 'closed':
      return (
        <Button
          tone="primary"
          pending={isBusy}
          onClick={() => run({ cmd: 'song.round.settle' }, { okMessage })}
        >
          {isLottery ? texts.drawButton : texts.announceButton}
        </Button>
      );
    default:
      return null;
  }
}
