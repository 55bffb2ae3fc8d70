import { saveToSet } from '../../commands/savedSets/saving';
import { configurationStrings } from '../../commands/texts';
import { InteractionConfigurationPicker } from '../../components/blocks/savedSets/InteractionConfigurationPicker';
import { CustomizePanel } from '../../components/blocks/textSlots/CustomizePanel';
import { SettingsGroup } from '../../components/kit';
import { SegmentedField } from '../../components/kit/fields';
import { STR } from '../../locales';
import { DrawToolLook } from './look/DrawToolLook';
import { PrizeEditor } from './prizes/PrizeEditor';
import { useIsSpinning } from './spinning';
import { templatesFor } from './templates';
import { type DrawTool, useDrawTool } from './tools';

/** What the tool draws from and how it looks. Nothing of it changes while a draw is on stream. */
export function DrawToolSetup({ tool }: { tool: DrawTool }) {
  const isSpinning = useIsSpinning(tool.id);
  return (
    <>
      <InteractionConfigurationPicker tool={tool.id} templates={templatesFor(tool.id)} locked={isSpinning} />
      {tool.id === 'dice' && <DiceCount disabled={isSpinning} />}
      {tool.prizes && <PrizeEditor tool={tool} rules={tool.prizes} isSpinning={isSpinning} />}
      <DrawToolLook tool={tool} isSpinning={isSpinning} />
    </>
  );
}

const COUNTS = [1, 2, 3, 4].map((value) => ({ value, label: String(value) }));

function DiceCount({ disabled }: { disabled: boolean }) {
  const { diceCountLabel, diceCountHint } = STR.wheel;
  return (
    <SettingsGroup title={STR.components.settingsKit.round}>
      <SegmentedField
        label={diceCountLabel}
        help={diceCountHint}
        value={useDrawTool('dice', 'diceCount')}
        options={COUNTS}
        disabled={disabled}
        onChange={(diceCount) => saveToSet({ cmd: 'drawTool.setDiceCount', tool: 'dice', diceCount })}
      />
    </SettingsGroup>
  );
}

/** The words on the fortune sticks. */
export function DrawToolTexts() {
  const isSpinning = useIsSpinning('omikuji');
  return (
    <CustomizePanel group="omikuji" lockedHint={isSpinning ? configurationStrings().lockedDraw : undefined} />
  );
}
