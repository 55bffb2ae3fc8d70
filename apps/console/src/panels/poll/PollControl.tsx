import { ConfigurationEditor } from '../../components/blocks/savedSets/ConfigurationEditor';
import { CustomizePanel } from '../../components/blocks/textSlots/CustomizePanel';
import { Panel } from '../../components/kit';
import { STR } from '../../locales';
import type { ToolPanelProps } from '../registry';
import { PollLive } from './PollLive';
import { PollSetup } from './PollSetup';
import { isRunning, usePoll, usePollStage } from './poll';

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

/**
 * Begins afresh when the poll goes on, or another set is in use: what is half typed belongs to the one before. A broken
 * line is no reason to lose it.
 */
function PollSettings({ pin }: Pick<ToolPanelProps, 'pin'>) {
  const status = usePollStage();
  const place = `${status} ${usePoll('activeSet')} of ${usePoll('setCount')}`;
  return (
    <ConfigurationEditor key={place} tool="poll">
      <Panel title={texts.title} action={pin}>
        <PollSetup />
      </Panel>
      <CustomizePanel group="poll" lockedHint={isRunning(status) ? texts.styleLockedHint : undefined} />
    </ConfigurationEditor>
  );
}
