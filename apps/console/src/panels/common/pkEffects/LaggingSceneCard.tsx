/*
 * Edits the scenes that cover a side lagging behind: how many levels there are, at what percentage
 * and with which scene each one starts, and what holds them back early in a round. The card reads
 * one config and passes it down together with `configure`, through which every change in the card
 * is sent as a command. Previews go a separate way, as rehearsal requests that name a level.
 */
import {
  LAGGING_BEHIND_MAX,
  LAGGING_BEHIND_MIN,
  LAGGING_MIN_SECONDS_MAX,
  LAGGING_MIN_SECONDS_MIN,
  LAGGING_MIN_TOTAL_MAX,
  LAGGING_MIN_TOTAL_MIN,
  type LaggingSceneConfig,
  laggingBehindOf,
} from '@kelvo/protocol';
import { visibleLaggingScenes } from '../../../catalogue/styleOffering';
import { requestRehearse } from '../../../commands/stageEvents';
import { useConfigSend, useConfigState } from '../../../commands/targetContext';
import { FeatureCard, FieldGrid, Hint, Select, SettingsField } from '../../../components/kit';
import { NumberField, SegmentedField } from '../../../components/kit/fields';
import { STR } from '../../../locales';
import { PreviewRehearseButton } from '../PreviewRehearseButton';
import {
  type LaggingChange,
  laggingCommand,
  laggingLevelCountOf,
  laggingLevelsForCount,
  levelPatch,
  readLaggingConfig,
} from './laggingLevels';
import { PkDocHelp } from './PkDocHelp';
import styles from './pkEffects.module.css';

const texts = STR.pkWorkbench;

/**
 * Takes just the part that changes; `laggingCommand` combines it with the levels stored at that
 * moment.
 */
type Configure = (change: LaggingChange) => Promise<boolean>;

/** Covers the half of a side that has fallen far behind. */
export function LaggingSceneCard() {
  const config = useConfigState(readLaggingConfig);
  const { getState, sendChecked } = useConfigSend();
  // Reads the levels when the change is made and not when the card was drawn, so a change that
  // follows another quickly builds on the newest state this client has.
  const configure: Configure = (change) =>
    sendChecked(laggingCommand(getState().fx?.laggingScene?.levels, change));
  // Holds zero-based indexes, so a count of 2 gives 0 and 1. The length also serves as the
  // selected value of the level count field.
  const levels = Array.from({ length: laggingLevelCountOf(config) }, (_, index) => index);
  return (
    <FeatureCard
      title={texts.laggingSectionTitle}
      subtitle={texts.laggingCardSubtitle}
      help={<PkDocHelp text={texts.laggingSectionHelpHint} />}
      enabled={config.enabled}
      onToggle={(enabled) => configure({ enabled })}
    >
      <SegmentedField
        label={texts.laggingLevelCountLabel}
        help={texts.laggingWithBigGiftNote}
        value={levels.length}
        options={[1, 2, 3].map((value) => ({ value, label: texts.laggingLevelCountOption(value) }))}
        onChange={(count) =>
          configure({ levels: laggingLevelsForCount(readLaggingConfig(getState()), count) })
        }
      />
      <Hint>{texts.laggingSceneUniqueHint}</Hint>
      <FieldGrid>
        {levels.map((index) => (
          <Level key={index} index={index} config={config} configure={configure} />
        ))}
      </FieldGrid>
      <OpeningGuard config={config} configure={configure} />
    </FeatureCard>
  );
}

interface PartProps {
  config: LaggingSceneConfig;
  configure: Configure;
}

function Level({ index, config, configure }: PartProps & { index: number }) {
  const level = index + 1;
  // The percentage comes through `laggingBehindOf` and not straight from the level, and both the
  // field and the example sentence below it use this one value.
  const behind = laggingBehindOf(config.levels[index]);
  return (
    <section className={styles.level} aria-label={texts.laggingLevelTitle(level)}>
      <header className={styles.levelHeader}>
        <h4 className={styles.levelTitle}>{texts.laggingLevelTitle(level)}</h4>
        <PreviewRehearseButton label={texts.laggingPreviewLevelButton} onClick={() => rehearse(index)} />
      </header>
      <NumberField
        label={texts.laggingLevelOnlyLeft}
        unit={texts.laggingLevelBelow}
        min={LAGGING_BEHIND_MIN}
        max={LAGGING_BEHIND_MAX}
        value={behind}
        onChange={(behindPercent) => configure({ levels: levelPatch(index, { behindPercent }) })}
      />
      <Hint>{texts.laggingLevelExample(behind)}</Hint>
      <SceneField index={index} config={config} configure={configure} />
    </section>
  );
}

/** The overlay first has to get the scene that it is to play. */
const REHEARSE_AFTER_SAVE_MS = 400;

/**
 * Rehearsals count levels from 1 while the code counts from 0: index 0 asks for `lagging:1`.
 */
const rehearse = (index: number) => requestRehearse(`lagging:${index + 1}`);

function SceneField({ index, config: { levels }, configure }: PartProps & { index: number }) {
  // Scenes held by the other levels. They are greyed out in the list and refused in `pick`, so
  // that no two levels are given the same scene here.
  const taken = levels.filter((_, other) => other !== index).map(({ scene }) => scene);
  // Relies on a level being drawn only for an index that has an entry in `levels`; the count from
  // `laggingLevelCountOf` must not exceed the length of that list.
  const { scene } = levels[index]!;
  // The current scene is passed along because what is offered can depend on what is in use.
  const scenes = visibleLaggingScenes(scene);

  function pick(text: string) {
    // Looking the text up among the offered scenes gives it its type back and drops anything that
    // is not on offer.
    const next = scenes.find((id) => id === text);
    if (!next || next === scene || taken.includes(next)) return;
    void configure({ levels: levelPatch(index, { scene: next }) });
    // The request carries the level but not the scene, so a rehearsal sent too early would play
    // the scene that the overlay still has for this level.
    setTimeout(() => rehearse(index), REHEARSE_AFTER_SAVE_MS);
  }

  return (
    <SettingsField label={texts.styleLabel}>
      <Select
        ariaLabel={texts.laggingSceneLabel(index + 1)}
        value={scene}
        options={scenes.map((id) => ({
          value: id,
          label: texts.laggingSceneNames[id],
          disabled: taken.includes(id),
        }))}
        onChange={pick}
        style={{ inlineSize: '100%' }}
      />
    </SettingsField>
  );
}

/** Keeps the first points of a round from covering the screen. */
function OpeningGuard({ config, configure }: PartProps) {
  // Any value other than `seconds` counts as protection by points, so one of the two number fields
  // is shown in every case.
  const isByTime = config.protectBy === 'seconds';
  // The two number fields have different keys, so switching mounts a new field instead of reusing
  // the old one with its inner state, such as a half-typed number, under another unit and other
  // limits.
  return (
    <FieldGrid columns={2}>
      <SegmentedField
        label={texts.laggingProtectLabel}
        help={texts.laggingProtectHint}
        value={isByTime ? 'seconds' : 'points'}
        options={[
          { value: 'points', label: texts.laggingProtectByPoints },
          { value: 'seconds', label: texts.laggingProtectBySeconds },
        ]}
        onChange={(protectBy) => configure({ protectBy })}
      />
      {isByTime ? (
        <NumberField
          key="seconds"
          label={texts.laggingProtectSecondsBefore}
          unit={texts.laggingProtectSecondsAfter}
          min={LAGGING_MIN_SECONDS_MIN}
          max={LAGGING_MIN_SECONDS_MAX}
          value={config.minSeconds}
          onChange={(minSeconds) => configure({ minSeconds })}
        />
      ) : (
        <NumberField
          key="points"
          label={texts.laggingProtectBefore}
          unit={texts.laggingProtectAfter}
          min={LAGGING_MIN_TOTAL_MIN}
          max={LAGGING_MIN_TOTAL_MAX}
          value={config.minTotalPoints}
          onChange={(minTotalPoints) => configure({ minTotalPoints })}
        />
      )}
    </FieldGrid>
  );
}
