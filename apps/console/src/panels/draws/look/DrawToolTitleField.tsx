import type { DrawToolId } from '@kelvo/protocol';
import { useId } from 'react';
import { saveToSet } from '../../../commands/savedSets/saveToSet';
import { configurationStrings } from '../../../commands/texts';
import { ClearableTextField } from '../../../components/blocks/textSlots/ClearableTextField';
import { SettingsField } from '../../../components/kit';
import { STR } from '../../../locales';
import { toast } from '../../../store/toasts';
import { useDrawTool } from '../tools';

interface DrawToolTitleFieldProps {
  tool: DrawToolId;
  disabled: boolean;
}

/** What stands above the tool on stream. */
export function DrawToolTitleField({ tool, disabled }: DrawToolTitleFieldProps) {
  const id = useId();
  const title = useDrawTool(tool, 'title');
  const isCustom = useDrawTool(tool, 'titleCustom');
  const { screenTitle } = configurationStrings();
  const { titlePlaceholder, titleClearedPlaceholder, titleClearButton } = STR.wheel;
  /** Null for the title that the tool came with. */
  const save = (text: string | null) => saveToSet({ cmd: 'drawTool.setTitle', tool, title: text });

  async function restore() {
    if (await save(null)) toast(STR.customize.restored);
  }

  return (
    <SettingsField label={screenTitle} controlId={id}>
      <ClearableTextField
        id={id}
        value={title}
        label={screenTitle}
        placeholder={titlePlaceholder}
        cleared={isCustom && title === ''}
        clearedPlaceholder={titleClearedPlaceholder}
        clearLabel={titleClearButton}
        clearDisabled={title === ''}
        disabled={disabled}
        onCommit={save}
        onRestore={restore}
        showRestore={isCustom}
      />
    </SettingsField>
  );
}
