import {
  GAUNTLET_ROTATIONS,
  GAUNTLET_SEAT_POSITIONS,
  GAUNTLET_TIE_RULES,
  gauntletLineup,
  gauntletSeatCount,
} from '@kelvo/protocol';
import { useConfigState } from '../../commands/targetContext';
import { ConfigIssueBanner } from '../../components/blocks/ConfigIssues';
import {
  Banner,
  DurationPicker,
  FieldGrid,
  ModeCards,
  SettingsField,
  SettingsGroup,
} from '../../components/kit';
import { SelectField } from '../../components/kit/fields';
import { STR } from '../../locales';
import { useSetting } from '../common/settings';
import { SideJoinPicker } from '../common/votes/SideJoinPicker';
import { VotesFeatureCard } from '../common/votes/VotesFeatureCard';
import styles from './GameRules.module.css';
import { isRoundOn, rules } from './rules';
import type { StageSeats } from './stageSeats';

const texts = STR.gauntlet;
const MOST_SEATS = GAUNTLET_SEAT_POSITIONS.length;
const SEAT_COUNTS = Array.from({ length: MOST_SEATS - 1 }, (_, index) => ({
  value: index + 2,
  label: STR.scoringPage.peopleCountLabel(index + 2),
}));

/** How many are on stage at once. */
export function StageSize({ stage }: { stage: StageSeats }) {
  const isLocked = useConfigState(isRoundOn);
  const seats = useConfigState(({ gauntlet }) => gauntletSeatCount(gauntlet));
  const fighters = useConfigState(({ gauntlet }) => gauntletLineup(gauntlet).length);
  // The page shows the gauntlet a moment before its room does.
  const isLoaded = useConfigState(({ gauntlet }) => Boolean(gauntlet));
  return (
    <>
      {isLocked && <Banner tone="warning">⚠️ {texts.seatsLockedHint}</Banner>}
      <FieldGrid>
        <SelectField
          label={texts.playerCountLabel}
          help={texts.playerCountHelpHint(MOST_SEATS)}
          options={SEAT_COUNTS}
          disabled={isLocked}
          value={seats}
          onChange={stage.choose}
        />
      </FieldGrid>
      {!isLocked && isLoaded && fighters < seats && (
        <ConfigIssueBanner>{texts.seatsShortHint(seats, fighters)}</ConfigIssueBanner>
      )}
    </>
  );
}

/** How long a round lasts, and who leaves the stage after it. */
export function GameRules() {
  const isLocked = useConfigState(isRoundOn);
  const [durationMs, setDuration] = useSetting(rules, 'durationMs');
  const [rotation, setRotation] = useSetting(rules, 'rotation');
  const [tieRule, setTieRule] = useSetting(rules, 'tieRule');
  return (
    <SettingsGroup title={texts.settingsTitle}>
      <SettingsField label={texts.durationLabel}>
        <DurationPicker
          valueMs={durationMs}
          minMs={1000}
          commit="blur"
          disabled={isLocked}
          onChangeMs={(ms) => ms !== null && setDuration(ms)}
        />
      </SettingsField>
      <SettingsField label={texts.rotationLabel} help={texts.rotationHelpHint}>
        <ModeCards
          label={texts.rotationLabel}
          value={rotation}
          options={GAUNTLET_ROTATIONS.map((id) => ({
            id,
            title: texts.rotationOptions[id],
            desc: texts.rotationHints[id],
          }))}
          disabled={isLocked}
          onPick={setRotation}
        />
      </SettingsField>
      <SettingsField label={texts.tieRuleLabel} help={texts.tieRuleHelpHint}>
        <ModeCards
          label={texts.tieRuleLabel}
          value={tieRule}
          options={GAUNTLET_TIE_RULES.map((id) => ({
            id,
            title: texts.tieRuleOptions[id],
            desc: texts.tieRuleHints[id],
          }))}
          disabled={isLocked}
          onPick={setTieRule}
        />
      </SettingsField>
      <div className={styles.votes}>
        <SideJoinPicker />
        <VotesFeatureCard />
      </div>
    </SettingsGroup>
  );
}
