import { ButtonRow, ConfirmButton } from '../../../components/kit';

interface ResetRowProps {
  label: string;
  confirmLabel: string;
  onReset: () => void;
  disabled?: boolean;
}

/** A reset button on a line of its own at the end of the panel, where nobody presses it by mistake. */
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
