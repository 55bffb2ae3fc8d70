import {
  DEFAULT_MONOPOLY_STYLE,
  MONOPOLY_STYLE_IDS,
  type MonopolyDiceStyleId,
  type MonopolyStyleId,
} from '@kelvo/protocol';
import { useConfigSend, useConfigState } from '../../../commands/targetContext';
import { StyleSwatches } from '../../../components/blocks/styles/StyleSwatches';
import { camelCase } from '../../../components/blocks/styles/widgetStyles';
import { Hint, SettingsField, SettingsGroup } from '../../../components/kit';
import { useKeyedFlash } from '../../../components/kit/flash';
import { STR } from '../../../locales';

const texts = STR.monopolyPanel;
const { appearance, artStyle } = STR.components.settingsKit;

const MONOPOLY_STYLE_OPTIONS = MONOPOLY_STYLE_IDS.map((key) => ({
  key,
  label: texts.styleNames[camelCase(key)],
}));

/** How board and dice look. */
export function MonopolyStyleGroup() {
  const stored = useConfigState(({ monopoly }) => monopoly?.style);
  const isOffered = MONOPOLY_STYLE_OPTIONS.some(({ key }) => key === stored);
  const active = isOffered && stored ? stored : DEFAULT_MONOPOLY_STYLE;
  const { sendChecked } = useConfigSend();
  const [flashed, flash] = useKeyedFlash<MonopolyStyleId>();
  return (
    <SettingsGroup title={appearance}>
      <SettingsField label={artStyle}>
        <StyleSwatches
          axis="monopoly"
          options={MONOPOLY_STYLE_OPTIONS}
          isActive={(key) => key === active}
          isFlashed={(key) => key === flashed}
          onSelect={(style) => {
            flash(style);
            sendChecked({ cmd: 'monopoly.setStyle', style });
          }}
        />
        {stored && !isOffered && <Hint>{texts.retiredStyleNotice}</Hint>}
      </SettingsField>
      <DiceStyle board={active} />
    </SettingsGroup>
  );
}

/** Themed pips can be hard to read: then the dice are plain. */
function DiceStyle({ board }: { board: MonopolyStyleId }) {
  const isPlain = useConfigState(({ monopoly }) => monopoly?.diceStyle === 'ivory_classic');
  const { sendChecked } = useConfigSend();
  const [flashed, flash] = useKeyedFlash<MonopolyDiceStyleId>();
  return (
    <SettingsField label={texts.diceSubHead} help={texts.diceHint}>
      <StyleSwatches<MonopolyDiceStyleId>
        axis="monoDice"
        options={[
          { key: 'inherit', label: texts.diceFollowTheme, thumb: board },
          { key: 'ivory_classic', label: texts.dicePlainWhite },
        ]}
        isActive={(key) => (key === 'ivory_classic') === isPlain}
        isFlashed={(key) => key === flashed}
        onSelect={(diceStyle) => {
          flash(diceStyle);
          sendChecked({ cmd: 'monopoly.setDiceStyle', diceStyle });
        }}
      />
    </SettingsField>
  );
}
