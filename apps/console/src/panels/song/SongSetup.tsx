import { useCardLocal } from '../../commands/targetContext';
import { TriggerModeCards } from '../../components/blocks/gifts/TriggerControls';
import { WidgetStylePicker } from '../../components/blocks/styles/WidgetStylePicker';
import {
  DurationPicker,
  FieldGrid,
  Panel,
  Segmented,
  SettingsField,
  SettingsGroup,
} from '../../components/kit';
import { TypedField } from '../../components/kit/fields';
import { STR } from '../../locales';
import { TriggerGiftField } from '../common/TriggerGiftField';
import { selectionLabel } from './draft';

const texts = STR.songPanel;

/** Sets up the next signup. Nothing of it reaches the room before the signup starts. */
export function SongSetup() {
  const { round, appearance, artStyle } = STR.components.settingsKit;
  return (
    <Panel title={texts.roundPanelTitle} helpHint={texts.roundHelpHint}>
      <SettingsGroup title={round}>
        <SignupRules />
      </SettingsGroup>
      <SettingsGroup title={appearance}>
        <SettingsField label={artStyle} help={STR.widgetStyle.helpHint}>
          <WidgetStylePicker widget="song" hideLabel />
        </SettingsField>
      </SettingsGroup>
    </Panel>
  );
}

function SignupRules() {
  const { songDraft, setSongDraft } = useCardLocal();
  const { seconds, triggerMode, triggerGifts, threshold, winners, selection } = songDraft;
  return (
    <>
      <SettingsField label={texts.durationLabel}>
        <DurationPicker
          valueMs={seconds * 1000}
          minMs={1000}
          onChangeMs={(ms) => ms !== null && setSongDraft({ seconds: Math.max(1, Math.round(ms / 1000)) })}
        />
      </SettingsField>
      <SettingsField label={texts.triggerModeLabel}>
        <TriggerModeCards
          label={texts.triggerModeLabel}
          value={triggerMode}
          labels={{ diamonds: texts.triggerModeDiamonds, gift: texts.triggerModeGift }}
          hints={{ diamonds: texts.triggerModeDiamondsHint, gift: texts.triggerModeGiftHint }}
          onPick={(mode) => setSongDraft({ triggerMode: mode })}
        />
      </SettingsField>
      {triggerMode === 'gift' && (
        <TriggerGiftField
          texts={texts}
          gifts={triggerGifts}
          onEdit={(change) => setSongDraft({ triggerGifts: [...change(triggerGifts)] })}
        />
      )}
      {/* What is typed is kept as it is, and read as a number when the signup starts. */}
      <FieldGrid>
        {triggerMode === 'diamonds' && (
          <TypedField
            label={texts.thresholdLabel}
            value={threshold}
            onChange={(typed) => setSongDraft({ threshold: typed })}
          />
        )}
        <TypedField
          label={texts.winnerCountLabel}
          value={winners}
          onChange={(typed) => setSongDraft({ winners: typed })}
        />
        <SettingsField label={texts.selectionLabel}>
          <Segmented
            ariaLabel={texts.selectionLabel}
            value={selection}
            options={[
              { value: 'rank', label: selectionLabel('rank') },
              { value: 'lottery', label: selectionLabel('lottery') },
            ]}
            onChange={(next) => setSongDraft({ selection: next })}
          />
        </SettingsField>
      </FieldGrid>
    </>
  );
}
