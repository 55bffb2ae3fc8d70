import { Panel } from '../../components/kit';
import { STR } from '../../locales';
import type { ToolPanelProps } from '../panelProps';
import { BlindBoxLive } from './BlindBoxLive';
import { BlindBoxSetup } from './BlindBoxSetup';

/** Numbered boxes, each with a gift that viewers are asked to send once it is open. */
export function BlindBoxControl({ mode, pin }: ToolPanelProps) {
  const { panelTitle, intro } = STR.blindBox;
  return (
    <Panel title={panelTitle} helpHint={intro} action={pin}>
      {mode === 'config' ? <BlindBoxSetup /> : <BlindBoxLive />}
    </Panel>
  );
}
