import { useId } from 'react';
import { sendCmdChecked } from '../../commands/checkedSend';
import { useLiveState } from '../../commands/targetContext';
import { WidgetStylePicker } from '../../components/blocks/styles/WidgetStylePicker';
import { ClearableTextField } from '../../components/blocks/textSlots/ClearableTextField';
import { Segmented, SettingsField, SettingsGroup } from '../../components/kit';
import { STR } from '../../locales';
import { useConsole } from '../../store/console';
import { type RankBoard, useRankBoardPreview } from '../../store/tools/rankBoardPreview';
import { CheckRow } from '../common/CheckRow';
import { SwitchSetting } from '../common/settings';
import { COLUMNS, usePreference } from './board';
import { RankRangeControls } from './RankRangeControls';

const { rankWidgets: texts, wheel, feedback, components } = STR;

interface BoardProps {
  board: RankBoard;
}

export function RankBoardSetup({ board }: BoardProps) {
  const { appearance, artStyle } = components.settingsKit;
  const columns = COLUMNS[board];
  return (
    <>
      <ModeSwitch board={board} />
      <Title board={board} />
      <RankRangeControls board={board} />
      <SettingsGroup title={appearance}>
        <SettingsField label={artStyle}>
          <WidgetStylePicker widget={board} hideLabel />
        </SettingsField>
        <CheckRow>
          <SwitchSetting of={columns} field="showNickname" label={texts.showNicknameToggle} />
          <SwitchSetting of={columns} field="showCount" label={texts.showCountToggle} />
          <SwitchSetting of={columns} field="showAvatar" label={texts.showAvatarToggle} />
        </CheckRow>
      </SettingsGroup>
    </>
  );
}

/** Two boards on the stage show different ranks of the same board. */
function ModeSwitch({ board }: BoardProps) {
  const { mode } = usePreference(board);
  return (
    <div>
      <Segmented
        ariaLabel={texts.twoBoardsToggle}
        value={mode}
        options={[
          { value: 'single', label: texts.singleBoardMode },
          { value: 'dual', label: texts.twoBoardsMode },
        ]}
        onChange={(next) => useRankBoardPreview.getState().setMode(useConsole.getState().room, board, next)}
      />
    </div>
  );
}

function Title({ board }: BoardProps) {
  const id = useId();
  const title = useLiveState((room) => room[board]?.title ?? '');
  return (
    <SettingsField label={wheel.titleLabel} controlId={id}>
      <ClearableTextField
        id={id}
        label={wheel.titleLabel}
        value={title}
        placeholder={texts.customTitlePlaceholder}
        onCommit={(text) =>
          sendCmdChecked({ cmd: `${board}.configure`, title: text || null }, { okMessage: feedback.updated })
        }
      />
    </SettingsField>
  );
}
