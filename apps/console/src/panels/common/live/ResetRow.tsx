import { ButtonRow, ConfirmButton } from '../../../components/kit';

interface ResetRowProps {
  label: string;
  confirmLabel: string;
  onReset: () => void;
  disabled?: boolean;
}

/** Alone at the card's end, away from the hand. */
export function ResetRow({ label, confirmLabel, onReset, disabled }: ResetRowProps) {
  return (
    <ButtonRow
      trailing={
        <ConfirmButton confirmLabel={confirmLabel} onConfirm={onReset} disabled={disabled}>
          {label}
        </ConfirmButton>
      }
    />
  );
}
