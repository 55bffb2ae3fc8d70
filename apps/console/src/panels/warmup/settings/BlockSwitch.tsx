import { type BlockSlotKey, isBlockVisible } from '@kelvo/protocol';
import { sendCmdChecked } from '../../../commands/checkedSend';
import { useLiveState } from '../../../commands/targetContext';
import { Switch } from '../../../components/kit';
import { useHeldChange } from '../../../components/kit/fields/field';

export function useBlockVisible(block: BlockSlotKey): boolean {
  return useLiveState(({ hiddenBlocks }) => isBlockVisible(hiddenBlocks, block));
}

/** Shows or hides a part of the overlay. */
export function BlockSwitch({ block, label }: { block: BlockSlotKey; label: string }) {
  const [isVisible, show] = useHeldChange({
    value: useBlockVisible(block),
    onChange: (visible) => sendCmdChecked({ cmd: 'block.setVisible', key: block, visible }),
  });
  return <Switch checked={isVisible} onChange={show} label={label} />;
}
