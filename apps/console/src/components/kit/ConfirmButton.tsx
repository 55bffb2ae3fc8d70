import {
  type CSSProperties,
  type KeyboardEvent,
  type MouseEvent,
  type ReactNode,
  useEffect,
  useState,
} from 'react';
import { type ButtonTone, TonedButton } from './Button';

const ARMED_MS = 3000;

interface ConfirmButtonProps {
  children: ReactNode;
  /** Asks for the second click. */
  confirmLabel: ReactNode;
  onConfirm: () => void;
  disabled?: boolean;
  /** Until it asks. */
  tone?: ButtonTone;
}

/** For actions that can't be taken back: the first click asks, a separate second one acts. */
export function ConfirmButton({
  children,
  confirmLabel,
  onConfirm,
  disabled = false,
  tone = 'danger',
}: ConfirmButtonProps) {
  /** The size at the first click, which the button keeps while it asks. */
  const [armedSize, setArmedSize] = useState<CSSProperties>();
  const isArmed = armedSize !== undefined;

  useEffect(() => {
    if (!isArmed) return;
    // What was asked while the button worked is not asked any more when it works again.
    if (disabled) return setArmedSize(undefined);
    const timer = setTimeout(() => setArmedSize(undefined), ARMED_MS);
    return () => clearTimeout(timer);
  }, [isArmed, disabled]);

  function press({ detail, currentTarget }: MouseEvent) {
    // The second half of a double press is no answer, nor meant for this button when it has just taken another's place.
    if (detail > 1) return;
    const { width, height } = currentTarget.getBoundingClientRect();
    setArmedSize(isArmed ? undefined : { inlineSize: width, blockSize: height });
    if (isArmed) onConfirm();
  }

  return (
    <TonedButton
      tone={isArmed ? 'danger-armed' : tone}
      disabled={disabled}
      onClick={press}
      onKeyDown={ignoreHeldKey}
      style={armedSize}
    >
      {isArmed ? confirmLabel : children}
    </TonedButton>
  );
}

/** Enter held down presses again and again, which would confirm by itself. */
function ignoreHeldKey(event: KeyboardEvent) {
  if (event.key === 'Enter' && event.repeat) event.preventDefault();
}
