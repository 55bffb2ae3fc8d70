import { useLiveActions } from '../../../commands/editing/liveActions';
import { liveRoom } from '../../../commands/targetContext';
import { Banner, Button, SettingsField, TextArea } from '../../../components/kit';
import { STR } from '../../../locales';
import { parseLuckyFansNames } from '../../../store/tools/luckyFansNames';
import { useRemembered } from '../../common/panelMemory';
import { knownNamesOf, useConfirmedFans, useFans } from '../fans';

const { luckyFans: texts, common, feedback } = STR;

interface NameListProps {
  label: string;
  help: string;
  field: 'excludedNames' | 'guaranteedNames';
  disabled: boolean;
  /** Why the list has no use now. */
  hint?: string | undefined;
}

interface Draft {
  text: string;
  /** As it was saved last. */
  saved?: string;
}

/** Names that the draw treats apart. */
export function NameList({ label, help, field, disabled, hint }: NameListProps) {
  const stored = (useConfirmedFans(field) ?? []).join('\n');
  const [seen, setSeen] = useRemembered(`luckyFans.${field}`, stored);
  const [draft, setDraft] = useRemembered<Draft | null>(`luckyFans.${field}.typed`, null);
  // The room takes winners off the list when it draws them, which is before viewers may know.
  const isRolling = useFans('drawPhase') === 'rolling';
  if (stored !== seen && !isRolling) {
    setSeen(stored);
    // Typed names give way to another list: they may hold somebody who has just won. The one saved here is no other.
    if (stored !== draft?.saved) setDraft(null);
  }
  const text = draft?.text ?? seen;
  const { isBusy, run } = useLiveActions();

  function save() {
    const names = parseLuckyFansNames(text, knownNamesOf(liveRoom()));
    const saved = names.join('\n');
    setDraft({ text: saved, saved });
    void run({ cmd: 'luckyFans.configure', [field]: names }, { okMessage: feedback.saved });
  }

  return (
    <SettingsField
      label={label}
      help={help}
      action={
        <Button disabled={disabled || isBusy} ariaLabel={`${common.save}: ${label}`} onClick={save}>
          {common.save}
        </Button>
      }
    >
      {hint && <Banner>{hint}</Banner>}
      <TextArea
        rows={4}
        dir="auto"
        aria-label={label}
        placeholder={texts.namesHint}
        value={text}
        disabled={disabled}
        onChange={({ target }) => setDraft({ ...draft, text: target.value })}
      />
    </SettingsField>
  );
}
