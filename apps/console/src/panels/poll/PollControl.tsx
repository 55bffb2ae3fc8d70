import { ConfigurationEditor } from '../../components/blocks/savedSets/ConfigurationEditor';
import { CustomizePanel } from '../../components/blocks/textSlots/CustomizePanel';
import { Panel } from '../../components/kit';
import { STR } from '../../locales';
import type { ToolPanelProps } from '../panelProps';
import { PollLive } from './PollLive';
import { PollSetup } from './PollSetup';
import { isRunning, usePoll } from './poll';

const texts = STR.poll;

/** Asks the audience, who answer with the letter of an option. */
export function PollControl({ mode, pin }: ToolPanelProps) {
  if (mode === 'config') return <PollSettings pin={pin} />;
  return (
    <Panel title={texts.title} helpHint={texts.panelHelpHint} action={pin}>
      <PollLive />
    </Panel>
  );
}

function PollSettings({ pin }: Pick<ToolPanelProps, 'pin'>) {
  const isLocked = isRunning(usePoll('status'));
  return (
    <ConfigurationEditor tool="poll">
      <Panel title={texts.title} action={pin}>
        {/* What is half typed is not what viewers are asked. */}
        <PollSetup key={String(isLocked)} />
      </Panel>
      <CustomizePanel group="poll" lockedHint={isLocked ? texts.styleLockedHint : undefined} />
    </ConfigurationEditor>
  );
}
