import { ButtonRow, ConfirmButton } from '../../../components/kit';

interface ResetRowProps {
  label: string;
  confirmLabel: string;
  onReset: () => void;
}

/** Alone at the card's end, away from the hand. */
export function ResetRow({ label, confirmLabel, onReset }: ResetRowProps) {
  return (
    <ButtonRow
      trailing={
        <ConfirmButton confirmLabel={confirmLabel} onConfirm={onReset}>
          {label}
        </ConfirmButton>
      }
    >
      {null}
    </ButtonRow>
  );
}
