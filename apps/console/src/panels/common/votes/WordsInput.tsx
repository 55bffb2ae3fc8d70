import { Input } from '../../../components/kit';
import { useTextDraft } from '../../../components/kit/drafts';

interface WordsInputProps {
  /** For assistive technology. */
  label: string;
  value: string;
  placeholder: string;
  onChange: (words: string) => unknown;
}

/** Words with commas between them, as the streamer writes them. */
export function WordsInput({ label, placeholder, value, onChange }: WordsInputProps) {
  const draft = useTextDraft(value, (typed) => typed === value || onChange(typed));
  return <Input {...draft} dir="auto" aria-label={label} placeholder={placeholder} />;
}
