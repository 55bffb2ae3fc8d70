import { Panel } from '../../components/kit';
import { STR } from '../../locales';
import type { ToolPanelProps } from '../panelProps';
import { WarmupConfig } from './WarmupConfig';
import { WarmupLive } from './WarmupLive';

/** Goals that the audience fills together with comments, likes, gifts and follows. */
export function WarmupControl({ mode, pin }: ToolPanelProps) {
  const { panelTitle, panelHelpHint } = STR.warmupPanel;
  return (
    <Panel title={panelTitle} helpHint={panelHelpHint} action={pin}>
      {mode === 'config' ? <WarmupConfig /> : <WarmupLive />}
    </Panel>
  );
}
