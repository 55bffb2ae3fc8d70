import {
  GRID_STAGE_SKIN_RINGS,
  type GridTop1Style,
  type RoomState,
  type WidgetStyleId,
} from '@kelvo/protocol';
import { isRetiredGridStageStyle, visibleTop1Styles } from '../../catalogue/styleOffering';
import { useConfigSend, useConfigState } from '../../commands/targetContext';
import { StyleSwatches } from '../../components/blocks/styles/StyleSwatches';
import { camelCase } from '../../components/blocks/styles/widgetStyles';
import { SettingsField } from '../../components/kit';
import { useKeyedFlash } from '../../components/kit/flash';
import { STR } from '../../locales';
import { useSetting } from '../common/settings';
import { settings } from './wall';

const texts = STR.grid;

const artStyleOf = (room: RoomState): WidgetStyleId => room.widgetStyles?.grid ?? 'classic';

/** The retired art styles of the wall had a ring of their own around the first place. */
function currentFrame(room: RoomState): GridTop1Style {
  const stored = room.grid?.top1Style ?? 'classic';
  const style = artStyleOf(room);
  return stored === 'classic' && isRetiredGridStageStyle(style) ? GRID_STAGE_SKIN_RINGS[style] : stored;
}

/** What surrounds the cell that leads. */
export function GridTop1StylePicker() {
  const current = useConfigState(currentFrame);
  const { sendChecked, getState } = useConfigSend();
  const [, setFrame] = useSetting(settings, 'top1Style');
  const [flashed, flash] = useKeyedFlash<string>();

  function choose(top1Style: GridTop1Style) {
    if (isRetiredGridStageStyle(artStyleOf(getState()))) {
      void sendChecked({ cmd: 'widget.setStyle', widget: 'grid', style: 'stage_stickers' });
    }
    void setFrame(top1Style);
    flash(top1Style);
  }

  return (
    <SettingsField label={texts.top1StyleLabel} help={texts.top1StyleHint}>
      <StyleSwatches
        axis="gridTop1"
        options={visibleTop1Styles(current).map((key) => ({
          key,
          label: texts.top1StyleNames[camelCase(key)],
          thumb: `card_${key}`,
        }))}
        isActive={(key) => key === current}
        isFlashed={(key) => key === flashed}
        onSelect={choose}
      />
    </SettingsField>
  );
}
