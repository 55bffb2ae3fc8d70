import type { DrawToolId } from '@kelvo/protocol';
import { listedRimStyles } from '../../../catalogue/styleOffering';
import { saveToSet } from '../../../commands/savedSets/saving';
import { StyleSwatches } from '../../../components/blocks/styles/StyleSwatches';
import { SettingsField, SettingsGroup } from '../../../components/kit';
import { SegmentedField } from '../../../components/kit/fields';
import { useKeyedFlash } from '../../../components/kit/flash';
import { STR } from '../../../locales';
import { type DrawTool, type Look, useDrawTool } from '../tools';
import { DrawToolTitleField } from './DrawToolTitleField';

const { wheel: texts, components } = STR;

interface DrawToolLookProps {
  tool: DrawTool;
  isSpinning: boolean;
}

/** How the tool looks on stream. */
export function DrawToolLook({ tool, isSpinning }: DrawToolLookProps) {
  return (
    <SettingsGroup title={components.settingsKit.appearance}>
      <StylePicker tool={tool.id} look={tool.look} disabled={isSpinning} />
      {tool.id === 'wheel' && <PointerDirection disabled={isSpinning} />}
      <DrawToolTitleField tool={tool.id} disabled={isSpinning} />
    </SettingsGroup>
  );
}

interface StylePickerProps {
  tool: DrawToolId;
  look: Look;
  disabled: boolean;
}

function StylePicker({ tool, look: { axis, field, options, command }, disabled }: StylePickerProps) {
  const stored: string = useDrawTool(tool, field);
  const [flashed, flash] = useKeyedFlash<string>();
  const isKnown = options.some(({ key }) => key === stored);
  const current = tool === 'garapon' && !isKnown ? options[0]?.key : stored;
  const rims: readonly string[] = listedRimStyles(useDrawTool('wheel', 'rimStyle'));
  const listed = tool === 'wheel' ? options.filter(({ key }) => rims.includes(key)) : options;

  function choose(style: string) {
    flash(style);
    void saveToSet(command(style));
  }

  return (
    <SettingsField label={components.settingsKit.artStyle}>
      <StyleSwatches
        axis={axis}
        options={listed}
        isActive={(key) => key === current}
        isFlashed={(key) => key === flashed}
        onSelect={choose}
        disabled={disabled}
      />
    </SettingsField>
  );
}

const DIRECTIONS = [
  { value: 0, label: texts.pointerUp },
  { value: 90, label: texts.pointerRight },
  { value: 180, label: texts.pointerDown },
  { value: 270, label: texts.pointerLeft },
];

function PointerDirection({ disabled }: { disabled: boolean }) {
  return (
    <SegmentedField
      label={texts.pointerDirectionLabel}
      value={useDrawTool('wheel', 'pointerAngleDeg')}
      options={DIRECTIONS}
      disabled={disabled}
      onChange={(pointerAngleDeg) =>
        saveToSet({ cmd: 'drawTool.setPointerAngle', tool: 'wheel', pointerAngleDeg })
      }
    />
  );
}
