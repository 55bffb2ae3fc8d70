import { Banner, SettingsField } from '../../../components/kit';
import { CheckField } from '../../../components/kit/fields';
import { STR } from '../../../locales';
import { CheckRow } from '../../common/CheckRow';
import { CheckSetting, useSetting } from '../../common/settings';
import { scoreDisplay } from '../records';

const texts = STR.pkScoreDisplay;

/** What the score bar tells beside the scores. */
export function PkScoreDisplaySwitches({ seats }: { seats: number }) {
  const [isCountdownHidden, hideCountdown] = useSetting(scoreDisplay, 'hideCountdown');
  const hasTopGifters = seats === 2;
  return (
    <SettingsField label={texts.sectionTitle} help={texts.sectionHint}>
      <CheckRow>
        <CheckSetting of={scoreDisplay} field="showRound" label={texts.showRound} />
        <CheckField
          label={texts.showCountdown}
          value={!isCountdownHidden}
          onChange={(isShown) => hideCountdown(!isShown)}
        />
        <CheckSetting of={scoreDisplay} field="showLeaderGlow" label={texts.showLeaderGlow} />
        <CheckSetting
          of={scoreDisplay}
          field="showTopGifters"
          label={texts.showTopGifters}
          disabled={!hasTopGifters}
          title={hasTopGifters ? undefined : texts.topGiftersTwoOnly}
        />
        <CheckSetting
          of={scoreDisplay}
          field="showBackplate"
          label={texts.showBackplate}
          help={texts.showBackplateHint}
        />
      </CheckRow>
      {!hasTopGifters && <Banner tone="warning">{texts.topGiftersTwoOnly}</Banner>}
    </SettingsField>
  );
}
