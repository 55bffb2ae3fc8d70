/*
 * Reads and changes whether one part of the overlay is visible. The switch keeps no state of its
 * own: a click sends a checked command, and what it shows is worked out from hiddenBlocks in the
 * live room state.
 */
import { type BlockSlotKey, isBlockVisible } from '@kelvo/protocol';
import { sendCmdChecked } from '../../../commands/checkedSend';
import { useLiveState } from '../../../commands/targetContext';
import { Switch } from '../../../components/kit';

export function useBlockVisible(block: BlockSlotKey): boolean {
  return useLiveState(({ hiddenBlocks }) => isBlockVisible(hiddenBlocks, block));
}

/** Shows or hides a part of the overlay. */
export function BlockSwitch({ block, label }: { block: BlockSlotKey; label: string }) {
  const show = (visible: boolean) => sendCmdChecked({ cmd: 'block.setVisible', key: block, visible });
  return <Switch checked={useBlockVisible(block)} onChange={show} label={label} />;
}
