/*
 * Ties one switch to one block of the overlay: the position is worked out from hiddenBlocks in the
 * configuration, and a change goes out as block.setVisible.
 */
import { type BlockSlotKey, isBlockVisible } from '@kelvo/protocol';
import { useConfigSend, useConfigState } from '../../../commands/targetContext';
import { ToggleRow } from '../../kit';

interface BlockToggleProps {
  slotKey: BlockSlotKey;
  label: string;
  hint?: string | undefined;
}

/** Shows or hides one part of the overlay. */
export function BlockToggle({ slotKey, label, hint }: BlockToggleProps) {
  // Read from the configuration, not held here, so changes made elsewhere show too.
  const isVisible = useConfigState(({ hiddenBlocks }) => isBlockVisible(hiddenBlocks, slotKey));
  const { sendChecked } = useConfigSend();
  return (
    <ToggleRow
      label={label}
      help={hint}
      checked={isVisible}
      onChange={(visible) => sendChecked({ cmd: 'block.setVisible', key: slotKey, visible })}
    />
  );
}
