import { useState } from 'react';
import { isAnyRoundRunning } from '../../commands/liveRound';
import { STR } from '../../locales/first';
import { useConsole } from '../../store/console';
import { useUpdate } from '../../store/machine/update';

/** The restart closes the console, and with it whatever it runs: a round is never cut off. */
export function useInstall() {
  const isRoundRunning = useConsole(isAnyRoundRunning);
  const [isInstalling, setInstalling] = useState(false);
  return {
    isRoundRunning,
    isInstalling,
    label: isInstalling ? STR.update.restarting : STR.update.restartCta,
    install() {
      setInstalling(true);
      useUpdate.getState().install();
    },
  };
}
