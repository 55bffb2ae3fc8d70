import { useState } from 'react';
import { useLiveActions } from '../../../commands/editing/liveActions';
import { liveRoom } from '../../../commands/targetContext';
import { Banner, Button, SettingsField, TextArea } from '../../../components/kit';
import { STR } from '../../../locales';
import { parseLuckyFansNames } from '../../../store/tools/luckyFansNames';
import { knownNamesOf, useConfirmedFans, useFans } from '../fans';
import { useNamesDraft } from './namesDraft';

const { luckyFans: texts, common, feedback } = STR;

const NOBODY: readonly string[] = [];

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
  const stored = useConfirmedFans(field) ?? NOBODY;
  const [seen, setSeen] = useState(stored);
  // The room takes winners off the list when it draws them, which is before viewers may know.
  const isRolling = useFans('drawPhase') === 'rolling';
  if (stored !== seen && !isRolling) setSeen(stored);
  const { text, type, finish } = useNamesDraft(seen);
  const { isBusy, run } = useLiveActions();

  function save() {
    const names = finish(parseLuckyFansNames(text, knownNamesOf(liveRoom())));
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
        onChange={({ target }) => type(target.value)}
      />
    </SettingsField>
  );
}
