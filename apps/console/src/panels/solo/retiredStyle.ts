import { isOneOf } from '@kelvo/protocol';
import { useEffect } from 'react';
import { useConfigSend, useConfirmedState } from '../../commands/targetContext';
import { useTargetOpen } from '../common/roomAtRest';
import { isRoundOn } from './record';

/** Older cards bring a kind of goal that is no more; after the round it becomes the present one. */
export function useRetiredSoloModesFix() {
  const isRetired = useConfirmedState(
    (room) => Boolean(room.solo?.style) && !isOneOf(['stage', 'mood'], room.solo?.style) && !isRoundOn(room),
  );
  const isOpen = useTargetOpen();
  const { sendChecked } = useConfigSend();
  useEffect(() => {
    if (isRetired && isOpen) void sendChecked({ cmd: 'solo.config', style: 'stage' });
  }, [isRetired, isOpen, sendChecked]);
}
