import { PanelTitleHelpContext } from '../../components/kit';
import { useConsole } from '../../store/console';
import type { ToolPanelProps } from '../panelProps';
import { toolPanelFor } from '../registry';
import { PanelHost, PanelToCome } from './PanelHost';

interface InteractToolPanelProps extends Omit<ToolPanelProps, 'tool' | 'mode'> {
  tool: string;
  mode?: ToolPanelProps['mode'];
}

/** The panel of a tool for the audience. The interact page explains its tools itself: there the titles carry no help. */
export function InteractToolPanel({ tool, mode = 'live', pin }: InteractToolPanelProps) {
  const isRoomKnown = useConsole((console) => console.isRoomKnown);
  const code = toolPanelFor(tool);
  if (!code) return null;
  if (!isRoomKnown) return <PanelToCome />;
  return (
    <PanelTitleHelpContext value={mode === 'live'}>
      <PanelHost
        subject={`${mode} ${tool}`}
        code={code}
        props={{ tool: tool as ToolPanelProps['tool'], mode, pin }}
      />
    </PanelTitleHelpContext>
  );
}
