import { useConfigState } from '../../commands/targetContext';
import { WidgetStylePicker } from '../../components/blocks/styles/WidgetStylePicker';
import { Panel, SettingsField, SettingsGroup } from '../../components/kit';
import { STR } from '../../locales';
import type { GamePanelProps } from '../panelProps';
import { AssignModePicker } from './playModes';
import { RoundGroup } from './RoundGroup';
import { TeamRosterEditor } from './teams/TeamRosterEditor';

interface TeamsSetupProps extends Pick<GamePanelProps, 'durationSec' | 'onDurationChange'> {
  title: string;
}

/** Sets up a battle of two teams of the audience. */
export function TeamsSetup({ title, durationSec, onDurationChange }: TeamsSetupProps) {
  const assignMode = useConfigState(({ teams }) => teams?.assignMode ?? 'byHost');
  const { appearance, artStyle } = STR.components.settingsKit;
  return (
    <Panel title={title} helpHint={STR.pkWorkbench.panelHelpHint}>
      <AssignModePicker mode={assignMode} />
      <RoundGroup durationSec={durationSec} onDurationChange={onDurationChange} />
      <TeamRosterEditor />
      <SettingsGroup title={appearance}>
        <SettingsField label={artStyle} help={STR.widgetStyle.helpHint}>
          <WidgetStylePicker widget="teams" hideLabel />
        </SettingsField>
      </SettingsGroup>
    </Panel>
  );
}
