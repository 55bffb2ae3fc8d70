import type { ReactNode } from 'react';
import { STR } from '../../locales/first';
import { ButtonRow } from './Button';
import { ConfirmButton } from './ConfirmButton';

interface PanelActionsProps {
  /** The panel's own buttons; they stand first. */
  children?: ReactNode;
  /** The button shows only with its handler; so does reset. */
  onEndRound?: () => void;
  endRoundLabel?: string;
  endRoundConfirmText?: string;
  endRoundDisabled?: boolean;
  onReset?: () => void;
  resetLabel?: string;
  resetConfirmText?: string;
  resetDisabled?: boolean;
  trailing?: ReactNode;
}

/** What can be done with a round. Reset stands at the far end, away from the frequent buttons. */
export function PanelActions({
  children,
  onEndRound,
  endRoundLabel = STR.components.controlPanel.endRound,
  endRoundConfirmText = STR.components.controlPanel.endRoundConfirm,
  endRoundDisabled,
  onReset,
  resetLabel = STR.components.controlPanel.reset,
  resetConfirmText = STR.components.controlPanel.resetConfirm,
  resetDisabled,
  trailing,
}: PanelActionsProps) {
  const hasTrailing = trailing != null || onReset !== undefined;
  return (
    <ButtonRow
      trailing={
        hasTrailing ? (
          <>
            {trailing}
            {onReset && (
              <ConfirmButton confirmLabel={resetConfirmText} onConfirm={onReset} disabled={resetDisabled}>
                {resetLabel}
              </ConfirmButton>
            )}
          </>
        ) : undefined
      }
    >
      {children}
      {onEndRound && (
        <ConfirmButton confirmLabel={endRoundConfirmText} onConfirm={onEndRound} disabled={endRoundDisabled}>
          {endRoundLabel}
        </ConfirmButton>
      )}
    </ButtonRow>
  );
}
