import { GAUNTLET_TITLE_MAX } from '@kelvo/protocol';
import { FieldGrid, SettingsField } from '../../components/kit';
import { STR } from '../../locales';
import { CheckRow } from '../common/CheckRow';
import { CheckSetting, TextSetting, useSetting } from '../common/settings';
import { board } from './board';
import { gauntletTitleError, type TitleKey } from './titles';

const { gauntlet: texts, pkScoreDisplay } = STR;

/** What the board shows, and what it calls an empty seat. */
export function GauntletBoardDisplaySettings() {
  return (
    <>
      <SettingsField label={texts.boardDisplayTitle} help={texts.boardDisplayHelpHint}>
        <CheckRow>
          <CheckSetting of={board} field="showCountdown" label={texts.boardShowCountdown} />
          <CheckSetting of={board} field="showRound" label={texts.boardShowRound} />
          <CheckSetting
            of={board}
            field="showBackplate"
            label={pkScoreDisplay.showBackplate}
            help={pkScoreDisplay.showBackplateHint}
          />
          <CheckSetting of={board} field="showWinStreak" label={texts.boardShowWinStreak} />
          <CheckSetting of={board} field="showLeaderGlow" label={texts.boardShowLeaderGlow} />
        </CheckRow>
      </SettingsField>
      <SettingsField label={texts.titlesLabel} help={texts.titlesHelpHint}>
        <FieldGrid>
          <TitleField
            field="defenderTitle"
            label={texts.defenderTitleLabel}
            placeholder={texts.defenderLabel}
          />
          <TitleField
            field="challengerTitle"
            label={texts.challengerTitleLabel}
            placeholder={texts.challengerLabel}
          />
        </FieldGrid>
      </SettingsField>
    </>
  );
}

/** Says while the streamer types whether the title can be taken. */
function TitleField(props: { field: TitleKey; label: string; placeholder: string }) {
  const [defenderTitle] = useSetting(board, 'defenderTitle');
  const [challengerTitle] = useSetting(board, 'challengerTitle');
  return (
    <TextSetting
      of={board}
      {...props}
      trim
      maxLength={GAUNTLET_TITLE_MAX}
      check={(typed) => gauntletTitleError({ defenderTitle, challengerTitle }, props.field, typed)}
    />
  );
}
