import { useLiveActions } from '../../commands/editing/liveActions';
import { useConfigState } from '../../commands/targetContext';
import { Panel } from '../../components/kit';
import { STR } from '../../locales';
import { ResetRow } from '../common/live/ResetRow';
import { HallOfFame } from './live/HallOfFame';
import { RoundActions } from './live/RoundActions';
import { Stage } from './live/Stage';
import { SoloStatus, StageClock } from './live/status';
import { soloConfigSummary } from './live/summary';
import { SoloQueue } from './SoloQueue';

/** Runs the free stage: who performs, for how long, and who comes next. */
export function SoloLive() {
  const summary = useConfigState(({ solo }) => solo && soloConfigSummary(solo));
  return (
    <Panel
      title={STR.solo.title}
      helpHint={STR.solo.panelHelpHint}
      subtitle={summary}
      status={<SoloStatus />}
      action={<StageClock />}
    >
      <Stage />
      <RoundActions />
      <SoloQueue mode="live" />
      <HallOfFame />
      <Reset />
    </Panel>
  );
}

function Reset() {
  const { run } = useLiveActions();
  return (
    <ResetRow
      label={STR.components.controlPanel.reset}
      confirmLabel={STR.solo.resetConfirm}
      onReset={() => run({ cmd: 'solo.reset' })}
    />
  );
}
