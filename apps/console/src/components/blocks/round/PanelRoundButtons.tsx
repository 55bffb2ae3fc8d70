import { STR } from '../../../locales';
import { Button, ConfirmButton, type PanelPhase, PauseIcon, PlayIcon } from '../../kit';
import { ConfigIssueHint } from '../ConfigIssues';

interface PanelRoundButtonsProps {
  phase: PanelPhase | null;
  /** Each button shows only with its handler. */
  onStart?: () => void;
  onPause?: () => void;
  onResume?: () => void;
  startLabel?: string;
  /** Offers the next round beside the result of the last one. */
  startWhenEnded?: boolean;
  startDisabled?: boolean;
  /** Makes the start ask for a second click, in these words. */
  startConfirmLabel?: string;
  /** Why no round can start now. */
  startBlockedReason?: string | null;
  /** What is missing, but keeps no round from starting. */
  startWarning?: string | null;
  disabled?: boolean;
}

/** The one thing that a round can do next: start, pause or go on. */
export function PanelRoundButtons({
  phase,
  onStart,
  onPause,
  onResume,
  startLabel = STR.components.roundControl.start,
  startWhenEnded = false,
  startDisabled = false,
  startConfirmLabel,
  startBlockedReason,
  startWarning,
  disabled = false,
}: PanelRoundButtonsProps) {
  const { pause, resume } = STR.components.roundControl;
  const canStart = phase === 'preparing' || (phase === 'ended' && startWhenEnded);
  const isBlocked = startBlockedReason != null;
  const start = {
    tone: 'primary',
    disabled: disabled || startDisabled || isBlocked,
    children: startLabel,
  } as const;
  const note = startBlockedReason ?? startWarning;
  return (
    <>
      {canStart && onStart && (
        <>
          {startConfirmLabel === undefined ? (
            <Button {...start} onClick={onStart} />
          ) : (
            <ConfirmButton {...start} confirmLabel={startConfirmLabel} onConfirm={onStart} />
          )}
          {note && <ConfigIssueHint>{note}</ConfigIssueHint>}
        </>
      )}
      {phase === 'running' && onPause && (
        <Button disabled={disabled} onClick={onPause}>
          <PauseIcon />
          {pause}
        </Button>
      )}
      {phase === 'paused' && onResume && (
        <Button disabled={disabled} onClick={onResume}>
          <PlayIcon />
          {resume}
        </Button>
      )}
    </>
  );
}
