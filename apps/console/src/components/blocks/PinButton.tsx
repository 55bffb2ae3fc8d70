/*
 * A button without state of its own: the caller holds `pinned` and changes it in onToggle.
 */
import { STR } from '../../locales/first';
import { Button } from '../kit';

interface PinButtonProps {
  pinned: boolean;
  onToggle: () => void;
  disabled?: boolean;
}

/** Puts something on the home page, or takes it off again. */
export function PinButton({ pinned, onToggle, disabled = false }: PinButtonProps) {
  const { pin, unpin } = STR.components.pinButton;
  // Names what a press will do, not the present state, so a pinned item reads "unpin".
  const title = pinned ? unpin : pin;
  return (
    <Button
      data-pin
      tone={pinned ? 'primary' : 'ghost'}
      title={title}
      ariaLabel={title}
      disabled={disabled}
      onClick={onToggle}
    >
      📌
    </Button>
  );
}
