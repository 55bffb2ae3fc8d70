import { Input } from '../../../components/kit';
import { useTextDraft } from '../../../components/kit/drafts';
import { useHeldChange } from '../../../components/kit/fields/field';

interface WordsInputProps {
  /** For assistive technology. */
  label: string;
  value: string;
  placeholder: string;
  /** May promise whether the change was taken. */
  onChange: (words: string) => unknown;
}

/** Words with commas between them, as the streamer writes them. */
export function WordsInput({ label, placeholder, ...field }: WordsInputProps) {
  const [shown, change] = useHeldChange(field);
  const draft = useTextDraft(shown, (typed) => typed !== shown && change(typed));
  return <Input {...draft} dir="auto" aria-label={label} placeholder={placeholder} />;
}
