import {
  DEFAULT_MEMBER_BOARD_STYLE,
  isKivMemberBoardStyle,
  isOneOf,
  MEMBER_BOARD_STYLE_IDS,
  type MemberBoardStyleId,
} from '@kelvo/protocol';
import { isArtStyleOffered } from '../../../catalogue/styleOffering';
import { sendCmdChecked } from '../../../commands/checkedSend';
import { useLiveState } from '../../../commands/targetContext';
import { StyleSwatches } from '../../../components/blocks/styles/StyleSwatches';
import { camelCase } from '../../../components/blocks/styles/widgetStyles';
import { SettingsField } from '../../../components/kit';
import { useHeldChange } from '../../../components/kit/fields/field';
import { useKeyedFlash } from '../../../components/kit/flash';
import { STR } from '../../../locales';

/** A board that has one of them keeps it. */
const RETIRED_BOARD_STYLES: readonly MemberBoardStyleId[] = ['cute_pop', 'minimal_lux', 'cyber_hud'];

const BOARD_STYLES = MEMBER_BOARD_STYLE_IDS.filter(
  (id) => !isOneOf(RETIRED_BOARD_STYLES, id) && isArtStyleOffered(id, 'memberBoard'),
).map((id) => ({
  key: id,
  label: isKivMemberBoardStyle(id) ? STR.widgetStyle.names[camelCase(id)] : STR.memberBoard.styleNames[id],
  thumb: `memberBoard_${id}`,
}));

export function BoardStyle() {
  const [flashed, flash] = useKeyedFlash<MemberBoardStyleId>();
  const [style, change] = useHeldChange<MemberBoardStyleId>({
    value: useLiveState(({ memberBoard }) => memberBoard?.style ?? DEFAULT_MEMBER_BOARD_STYLE),
    onChange: (next) => sendCmdChecked({ cmd: 'memberBoard.setStyle', style: next }),
  });
  return (
    <SettingsField label={STR.components.settingsKit.artStyle}>
      <StyleSwatches
        axis="board"
        options={BOARD_STYLES}
        isActive={(key) => key === style}
        isFlashed={(key) => key === flashed}
        onSelect={(key) => {
          flash(key);
          change(key);
        }}
      />
    </SettingsField>
  );
}
