/*
 * Plays effects on trial, in the preview page or, where the widget has a live test command,
 * through the show's connection. `useRehearsal` holds one busy state for the panels' requests and
 * the buttons alike; its result is meant to be spread into `RehearseButtons`, so that a rehearsal
 * from either side disables the buttons.
 */
import { isClock } from '@kelvo/protocol';
import type { WidgetId } from '../../catalogue/widgetCatalogue';
import { sendCmdChecked } from '../../commands/checkedSend';
import { STR } from '../../locales/first';
import { useConsole } from '../../store/console';
import { toast } from '../../store/toasts';
import { Button } from '../kit';
import { usePendingFlash } from '../kit/flash';
import { usePanelRequests } from './panelRequests';
import { isRehearsable, liveRehearseCmd, rehearseMessage } from './previewMessages';
import type { PreviewSwitch } from './previewSwitch';
import type { StageItem } from './stageItem';

interface Rehearsal {
  isBusy: boolean;
  markBusy: () => void;
  /** Plays an effect in the preview, where only the streamer sees it. */
  rehearse: (variant: string | null) => void;
}

/** Rehearsals asked for by the panels and by the preview's own buttons. */
export function useRehearsal(preview: PreviewSwitch): Rehearsal {
  const [isBusy, markBusy] = usePendingFlash();
  const rehearse = (variant: string | null) => {
    // Busy only if the preview took the message; otherwise a toast says that it is not ready.
    if (preview.post(rehearseMessage(variant))) markBusy();
    else toast(STR.widgetPreview.rehearseNotReady);
  };
  usePanelRequests(preview, rehearse);
  return { isBusy, markBusy, rehearse };
}

interface RehearseButtonsProps extends Rehearsal {
  widget: WidgetId;
  item: StageItem | undefined;
}

export function RehearseButtons({ widget, item, isBusy, markBusy, rehearse }: RehearseButtonsProps) {
  const isOffered = useConsole(({ stageRehearse }) => stageRehearse);
  if (!isOffered) return null;
  // Set only for a timer item, to leave out the general button when that timer is a clock.
  const timer = item?.kind === 'timer' ? item.timer : undefined;
  // The PK panels have a button beside each of their effects.
  const canRehearse =
    isRehearsable(widget) && widget !== 'pk' && widget !== 'pkstage' && !(timer && isClock(timer));

  // Prefers the live command, which needs an open connection; without either, the effect plays in
  // the preview.
  function play() {
    const testPlay = liveRehearseCmd(widget, STR.slotMachine.testSpinNickname);
    if (!testPlay || useConsole.getState().status !== 'open') return rehearse(null);
    // The live way bypasses `rehearse`, which would otherwise mark this.
    markBusy();
    void sendCmdChecked(testPlay);
  }

  return (
    <>
      {canRehearse && (
        <Button disabled={isBusy} onClick={play}>
          {STR.widgetPreview.rehearseLabel}
        </Button>
      )}
      {widget === 'solo' && (
        <Button disabled={isBusy} onClick={() => rehearse('soloCelebrate')}>
          {STR.solo.celebrateRehearseButton}
        </Button>
      )}
    </>
  );
}
