import type { DrawToolId } from '@kelvo/protocol';
import { ConfigurationEditor } from '../../components/blocks/savedSets/ConfigurationEditor';
import { Panel } from '../../components/kit';
import { STR } from '../../locales';
import type { ToolPanelProps } from '../registry';
import { DrawToolLive } from './DrawToolLive';
import { DrawToolSetup, DrawToolTexts } from './DrawToolSetup';
import { DRAW_TOOLS, useDrawTool } from './tools';

/** Draws a random result on stream. Another saved set starts the panel afresh: nothing half typed gets into it. */
export function DrawToolControl(props: ToolPanelProps) {
  const tool = props.tool as DrawToolId;
  const activeSet = useDrawTool(tool, 'activeSet');
  const { length } = useDrawTool(tool, 'savedSets');
  return <DrawToolControlSession key={`${activeSet} of ${length}`} {...props} tool={tool} />;
}

function DrawToolControlSession({ tool: id, mode, pin }: ToolPanelProps & { tool: DrawToolId }) {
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
