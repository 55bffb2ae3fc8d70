import { TIMER_COLOR_IDS, TIMER_PALETTES, type TimerColorId } from '@kelvo/protocol';
import { BareButton, SettingsField } from '../../../components/kit';
import { STR } from '../../../locales';
import styles from './editor.module.css';

const texts = STR.timer;

interface ColorSwatchesProps {
  value: TimerColorId;
  onChange: (color: TimerColorId) => Promise<boolean>;
}

export function ColorSwatches({ value, onChange }: ColorSwatchesProps) {
  return (
    <SettingsField label={`${texts.colorLabel} · ${texts.colors[value] ?? value}`}>
      <div className={styles.colors}>
        {TIMER_COLOR_IDS.map((color) => {
          const { fg, bgRgb, glow } = TIMER_PALETTES[color];
          return (
            <BareButton
              key={color}
              className={styles.color}
              title={texts.colors[color]}
              aria-label={texts.colors[color]}
              aria-pressed={color === value}
              onClick={() => onChange(color)}
              style={{ color: fg, background: `rgb(${bgRgb})`, textShadow: `0 0 8px ${glow}` }}
            >
              12
            </BareButton>
          );
        })}
      </div>
    </SettingsField>
  );
}
