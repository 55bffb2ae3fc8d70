import { Input } from '../../components/kit';

interface RenameFieldProps {
  name: string;
  placeholder?: string;
  /** Called with the text as typed when the field is left. */
  onDone: (text: string) => void;
}

/** Takes the place of a card's name while it is changed. Enter ends that too, and Escape drops what was typed. */
export function RenameField({ name, placeholder, onDone }: RenameFieldProps) {
  return (
    <Input
      ref={takeFocus}
      defaultValue={name}
      placeholder={placeholder}
      aria-label={placeholder}
      onKeyDown={({ key, nativeEvent, currentTarget }) => {
        // These keys also end the choice of a Chinese or Japanese word.
        if (nativeEvent.isComposing || (key !== 'Enter' && key !== 'Escape')) return;
        if (key === 'Escape') currentTarget.value = name;
        currentTarget.blur();
      }}
      onBlur={({ currentTarget }) => onDone(currentTarget.value)}
    />
  );
}

function takeFocus(input: HTMLInputElement | null) {
  input?.focus();
  input?.select();
}
