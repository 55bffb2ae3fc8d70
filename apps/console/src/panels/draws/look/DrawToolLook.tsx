import type { DrawToolId } from '@kelvo/protocol';
import { listedRimStyles } from '../../../catalogue/styleOffering';
import { saveToSet } from '../../../commands/savedSets/saveToSet';
import { StyleSwatches } from '../../../components/blocks/styles/StyleSwatches';
import { SettingsField, SettingsGroup } from '../../../components/kit';
import { useKeyedFlash } from '../../../components/kit/flash';
import { STR } from '../../../locales';
import { ownSettings } from '../ownSettings';
import { type DrawTool, type Look, useDrawTool } from '../tools';
import { DrawToolTitleField } from './DrawToolTitleField';

const { artStyle, appearance } = STR.components.settingsKit;

interface DrawToolLookProps {
  tool: DrawTool;
  isSpinning: boolean;
}

/** How the tool looks on stream. */
export function DrawToolLook({ tool, isSpinning }: DrawToolLookProps) {
  return (
    <SettingsGroup title={appearance}>
      <StylePicker tool={tool.id} look={tool.look} disabled={isSpinning} />
      {ownSettings(tool.id, 'appearance', isSpinning)}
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
    <SettingsField label={artStyle}>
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
