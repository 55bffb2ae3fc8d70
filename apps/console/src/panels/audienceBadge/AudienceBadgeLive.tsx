import { audienceBadgeViewersShown } from '@kelvo/protocol';
import { sendCmdChecked } from '../../commands/checkedSend';
import { useLiveState } from '../../commands/targetContext';
import { Figure, FigureRow } from '../../components/kit';
import { STR } from '../../locales';
import { useConsole } from '../../store/console';
import { ResetRow } from '../common/live/ResetRow';
import { badgeOf } from './badge';

const texts = STR.audienceBadge;

/** The numbers so far; they go on until they are reset. */
export function AudienceBadgeLive() {
  const badge = useLiveState(badgeOf);
  const isOffline = useConsole(({ status }) => status !== 'open');
  return (
    <>
      <FigureRow>
        <Figure
          size={24}
          label={texts.viewersModes[badge.viewersMode]}
          value={audienceBadgeViewersShown(badge)}
        />
        <Figure size={24} label={texts.metrics.giftersTotal} value={badge.giftersTotal} />
        <Figure size={24} label={texts.metrics.giftsTotal} value={badge.giftsTotal} />
      </FigureRow>
      <ResetRow
        label={texts.reset}
        confirmLabel={texts.resetConfirm}
        disabled={isOffline}
        onReset={() => sendCmdChecked({ cmd: 'audienceBadge.reset' })}
      />
    </>
  );
}
