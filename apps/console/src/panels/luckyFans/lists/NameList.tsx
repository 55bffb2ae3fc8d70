import { useState } from 'react';
import { useLiveActions } from '../../../commands/editing/liveActions';
import { liveRoom } from '../../../commands/targetContext';
import { Banner, Button, SettingsField, TextArea } from '../../../components/kit';
import { STR } from '../../../locales';
import { parseLuckyFansNames } from '../../../store/tools/luckyFansNames';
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

/** Names that the draw treats apart. */
export function NameList({ label, help, field, disabled, hint }: NameListProps) {
  const stored = (useConfirmedFans(field) ?? []).join('\n');
  const [edited, edit] = useState<string | null>(null);
  const [seen, setSeen] = useState(stored);
  // The room takes winners off the list when it draws them, which is before viewers may know.
  const isRolling = useFans('drawPhase') === 'rolling';
  if (stored !== seen && !isRolling) setSeen(stored);
  if (edited === seen) edit(null);
  const text = edited ?? seen;
  const { isBusy, run } = useLiveActions();

  function save() {
    const names = parseLuckyFansNames(text, knownNamesOf(liveRoom()));
    edit(names.join('\n'));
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
        onChange={({ target }) => edit(target.value)}
      />
    </SettingsField>
  );
}
