import { PK_PUSH_SKINS, pkPushSkinOf } from '@kelvo/protocol';
import { pkPickerStyles } from '../../catalogue/styleOffering';
import { useConfigSend, useConfigState } from '../../commands/targetContext';
import { WidgetStylePicker } from '../../components/blocks/styles/WidgetStylePicker';
import { SettingsField } from '../../components/kit';
import { STR } from '../../locales';
import { scoreDisplay } from './records';
import { pkLayoutAfterPush, rememberPkLayoutBeforePush } from './settings/layoutMemory';

/** The push boards stand among the art styles, though the room keeps them as a place for the avatars. */
const PUSH = 'push_';
const PUSH_BOARDS = PK_PUSH_SKINS.map((skin) => ({
  key: PUSH + skin,
  label: STR.pkScoreDisplay.pushSkinNames[skin],
  thumb: `pk_push_${skin}`,
}));

interface ArtStyleFieldProps {
  sides: number;
  /** The card that remembers where the avatars were. */
  slotId: number | null;
}

export function ArtStyleField({ sides, slotId }: ArtStyleFieldProps) {
  const pushBoard = useConfigState((room) => {
    const { identityLayout, pushSkin } = scoreDisplay.read(room);
    return identityLayout === 'push' ? PUSH + pkPushSkinOf(pushSkin) : null;
  });
  const { sendChecked, getState } = useConfigSend();

  function choosePushBoard(key: string) {
    rememberPkLayoutBeforePush(slotId, scoreDisplay.read(getState()).identityLayout);
    const pushSkin = pkPushSkinOf(key.slice(PUSH.length));
    void sendChecked(scoreDisplay.command({ identityLayout: 'push', pushSkin }));
  }

  function leavePushBoards() {
    const identityLayout = pkLayoutAfterPush(slotId);
    void sendChecked(scoreDisplay.command({ identityLayout }));
  }

  return (
    <SettingsField label={STR.components.settingsKit.artStyle} help={STR.widgetStyle.helpHint}>
      <WidgetStylePicker
        widget="pk"
        axis="pk"
        hideLabel
        allowedStyles={pkPickerStyles(sides)}
        extra={{
          options: PUSH_BOARDS,
          active: pushBoard,
          onSelect: choosePushBoard,
          onLeave: leavePushBoards,
        }}
      />
    </SettingsField>
  );
}
