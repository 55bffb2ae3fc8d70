import { Panel } from '../../components/kit';
import { STR } from '../../locales';
import type { ToolPanelProps } from '../registry';
import { TimerSetup } from './editor/TimerSetup';
import { TimerLive } from './live/TimerLive';

/** Up to five clocks on stream, each with an overlay link of its own. */
export function TimerControl({ mode, pin }: ToolPanelProps) {
  return (
    <Panel title={STR.timer.panelTitle} helpHint={STR.timer.intro} action={pin}>
      {mode === 'config' ? <TimerSetup /> : <TimerLive />}
    </Panel>
  );
}
