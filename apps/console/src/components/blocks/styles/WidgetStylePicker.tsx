import type { WidgetStyleId, WidgetStyleKey } from '@kelvo/protocol';
import { widgetPickerStyles } from '../../../catalogue/styleOffering';
import { useConfigSend, useConfigState } from '../../../commands/targetContext';
import { STR } from '../../../locales';
import { Hint } from '../../kit';
import { useKeyedFlash } from '../../kit/flash';
import { thumbFor } from './liveThumbs';
import { type StyleOption, StyleSwatches } from './StyleSwatches';
import styles from './WidgetStylePicker.module.css';
import { currentWidgetStyle, widgetStyleCommands, widgetStyleLabel } from './widgetStyles';

/** Looks beside the widget's own, which the caller looks after. */
interface ExtraStyles {
  options: readonly StyleOption[];
  /** The one in force; null while a look of the widget's own is. */
  active: string | null;
  onSelect: (key: string) => void;
  /** Called when the streamer goes back to a look of the widget's own. */
  onLeave: () => void;
}

interface WidgetStylePickerProps {
  widget: WidgetStyleKey;
  /** Where the pictures are. */
  axis?: string;
  /** Why the look can't be changed now. */
  lockedHint?: string | null;
  /** Offers no look beyond these. */
  allowedStyles?: readonly string[];
  hideLabel?: boolean;
  extra?: ExtraStyles;
}

/** Chooses the look of one of the overlay's widgets. */
export function WidgetStylePicker({
  widget,
  axis = 'widget',
  lockedHint,
  allowedStyles,
  hideLabel = false,
  extra,
}: WidgetStylePickerProps) {
  const current = useConfigState((room) => currentWidgetStyle(room, widget));
  const { sendManyChecked, getState } = useConfigSend();
  const [flashed, flash] = useKeyedFlash<string>();
  const flashKey = (style: string) => `${widget}:${style}`;
  const own = widgetPickerStyles(widget, allowedStyles).map((id) => ({
    key: id,
    label: widgetStyleLabel(id),
    thumb: thumbFor(widget, id),
  }));

  function pick(style: string) {
    if (lockedHint) return;
    if (extra?.options.some(({ key }) => key === style)) {
      extra.onSelect(style);
    } else {
      const commands = widgetStyleCommands(getState(), widget, style as WidgetStyleId);
      void sendManyChecked(commands);
      if (extra && extra.active !== null) extra.onLeave();
    }
    flash(flashKey(style));
  }

  return (
    <div className={styles.picker}>
      {!hideLabel && <span className={styles.label}>{STR.widgetStyle.label}</span>}
      <StyleSwatches
        axis={axis}
        catalogAxis={`widget-${widget}`}
        options={extra ? [...own, ...extra.options] : own}
        isActive={(key) => key === (extra?.active ?? current)}
        isFlashed={(key) => flashKey(key) === flashed}
        onSelect={pick}
        disabled={Boolean(lockedHint)}
      />
      {lockedHint && <Hint role="note">{lockedHint}</Hint>}
    </div>
  );
}
