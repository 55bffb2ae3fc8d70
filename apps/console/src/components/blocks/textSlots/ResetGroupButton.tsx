import type { TextSlotGroup } from '@kelvo/protocol';
import { useConfigSend, useConfigState } from '../../../commands/targetContext';
import { STR } from '../../../locales';
import { Button } from '../../kit';

interface ResetGroupButtonProps {
  group: TextSlotGroup;
  disabled?: boolean;
}

/** Gives all texts of a group back their defaults; there only while one of them is the streamer's. */
export function ResetGroupButton({ group, disabled }: ResetGroupButtonProps) {
  const isCustomized = useConfigState(({ customText }) =>
    Boolean(customText?.some(({ key }) => key.startsWith(`${group}.`))),
  );
  const { sendChecked } = useConfigSend();

  const reset = () => sendChecked({ cmd: 'text.reset', group }, { okMessage: STR.customize.restoredAll });

  if (!isCustomized) return null;
  return (
    <Button tone="ghost" disabled={disabled} onClick={reset}>
      {STR.customize.restoreAll}
    </Button>
  );
}
