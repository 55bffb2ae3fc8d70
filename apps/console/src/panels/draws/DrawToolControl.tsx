import type { DrawToolId } from '@kelvo/protocol';
import { ConfigurationEditor } from '../../components/blocks/savedSets/ConfigurationEditor';
import { Panel } from '../../components/kit';
import { STR } from '../../locales';
import type { ToolPanelProps } from '../panelProps';
import { DrawToolLive } from './DrawToolLive';
import { DrawToolSetup, DrawToolTexts } from './DrawToolSetup';
import { DRAW_TOOLS } from './tools';

/** Draws a random result on stream. */
export function DrawToolControl({ tool: toolId, mode, pin }: ToolPanelProps) {
  const id = toolId as DrawToolId;
  const tool = DRAW_TOOLS[id];
  const isSetUp = mode === 'config';
  return (
    <ConfigurationEditor tool={id}>
      <Panel
        title={STR.wheel.panelTitleFor(tool.name)}
        helpHint={isSetUp ? undefined : STR.wheel.panelHelpHint}
        action={pin}
      >
        {isSetUp ? <DrawToolSetup tool={tool} /> : <DrawToolLive tool={tool} />}
      </Panel>
      {isSetUp && id === 'omikuji' && <DrawToolTexts />}
    </ConfigurationEditor>
  );
}
