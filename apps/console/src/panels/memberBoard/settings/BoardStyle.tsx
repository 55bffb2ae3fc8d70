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
  const current = useLiveState(({ memberBoard }) => memberBoard?.style ?? DEFAULT_MEMBER_BOARD_STYLE);
  return (
    <SettingsField label={STR.components.settingsKit.artStyle}>
      <StyleSwatches
        axis="board"
        options={BOARD_STYLES}
        isActive={(key) => key === current}
        isFlashed={(key) => key === flashed}
        onSelect={(style) => {
          flash(style);
          void sendCmdChecked({ cmd: 'memberBoard.setStyle', style });
        }}
      />
    </SettingsField>
  );
}
