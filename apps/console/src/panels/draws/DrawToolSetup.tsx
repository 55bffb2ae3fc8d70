import { configurationStrings } from '../../commands/texts';
import { InteractionConfigurationPicker } from '../../components/blocks/savedSets/InteractionConfigurationPicker';
import { CustomizePanel } from '../../components/blocks/textSlots/CustomizePanel';
import { SettingsGroup } from '../../components/kit';
import { STR } from '../../locales';
import { DrawToolLook } from './look/DrawToolLook';
import { ownSettings } from './ownSettings';
import { PrizeEditor } from './prizes/PrizeEditor';
import { useIsSpinning } from './spinning';
import { templatesFor } from './templates';
import type { DrawTool } from './tools';

/** What the tool draws from and how it looks. Nothing of it changes while a draw is on stream. */
export function DrawToolSetup({ tool }: { tool: DrawTool }) {
  const isSpinning = useIsSpinning(tool.id);
  const round = ownSettings(tool.id, 'round', isSpinning);
  return (
    <>
      <InteractionConfigurationPicker tool={tool.id} templates={templatesFor(tool.id)} locked={isSpinning} />
      {round.length > 0 && <SettingsGroup title={STR.components.settingsKit.round}>{round}</SettingsGroup>}
      {tool.prizes && <PrizeEditor tool={tool} rules={tool.prizes} isSpinning={isSpinning} />}
      <DrawToolLook tool={tool} isSpinning={isSpinning} />
    </>
  );
}

/** The words on the fortune sticks. */
export function DrawToolTexts() {
  const isSpinning = useIsSpinning('omikuji');
  return (
    <CustomizePanel group="omikuji" lockedHint={isSpinning ? configurationStrings().lockedDraw : undefined} />
  );
}
