import { Panel } from '../../components/kit';
import { STR } from '../../locales';
import type { ToolPanelProps } from '../panelProps';
import { TimerLive } from './TimerLive';
import { TimerSetup } from './TimerSetup';

/** Up to five clocks on stream, each with an overlay link of its own. */
export function TimerControl({ mode, pin }: ToolPanelProps) {
  return (
    <Panel title={STR.timer.panelTitle} helpHint={STR.timer.intro} action={pin}>
      {mode === 'config' ? <TimerSetup /> : <TimerLive />}
    </Panel>
  );
}
