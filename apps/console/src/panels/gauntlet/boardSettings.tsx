import { GAUNTLET_TITLE_MAX } from '@kelvo/protocol';
import { FieldGrid, SettingsField } from '../../components/kit';
import { TextField } from '../../components/kit/fields';
import { STR } from '../../locales';
import { CheckRow } from '../common/CheckRow';
import { CheckSetting, useSetting } from '../common/settings';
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
      <TitleFields />
    </>
  );
}

/** Each title is compared with what the other one has just become. */
function TitleFields() {
  const [defenderTitle, setDefenderTitle] = useSetting(board, 'defenderTitle');
  const [challengerTitle, setChallengerTitle] = useSetting(board, 'challengerTitle');
  const rulesOf = (key: TitleKey) => ({
    trim: true,
    maxCharacters: GAUNTLET_TITLE_MAX,
    check: (typed: string) => gauntletTitleError({ defenderTitle, challengerTitle }, key, typed),
  });
  return (
    <SettingsField label={texts.titlesLabel} help={texts.titlesHelpHint}>
      <FieldGrid>
        <TextField
          {...rulesOf('defenderTitle')}
          label={texts.defenderTitleLabel}
          placeholder={texts.defenderLabel}
          value={defenderTitle}
          onChange={setDefenderTitle}
        />
        <TextField
          {...rulesOf('challengerTitle')}
          label={texts.challengerTitleLabel}
          placeholder={texts.challengerLabel}
          value={challengerTitle}
          onChange={setChallengerTitle}
        />
      </FieldGrid>
    </SettingsField>
  );
}
