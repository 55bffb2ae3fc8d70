/*
 * Edits the celebration of the best giver after a round: its switch, style, size, duration and the
 * least score that sets it off. Style, size and duration go through `pick`, which sends the change
 * and plays the resulting look once it has been accepted. The switch and the least score use the
 * shared setting helpers and start no preview.
 */
import { PK_MVP_DURATION_SECS, PK_MVP_SIZE_IDS, PK_MVP_STYLE_IDS, pkMvpLookOf } from '@kelvo/protocol';
import { useEffect, useRef } from 'react';
import { requestRehearse } from '../../../commands/stageEvents';
import { useConfigSend, useConfigState, useGameConfigTarget } from '../../../commands/targetContext';
import { StyleSwatches } from '../../../components/blocks/styles/StyleSwatches';
import { FeatureCard, FieldGrid, SettingsField } from '../../../components/kit';
import { SegmentedField } from '../../../components/kit/fields';
import { STR } from '../../../locales';
import { NumberSetting, useSetting } from '../settings';
import { effectSwitches, type MvpLook, mvpLook } from './effects';

const texts = STR.pkWorkbench;

/** After a round, the winner's best giver is celebrated. */
export function PkMvpCard() {
  const [isOn, setOn] = useSetting(effectSwitches, 'mvpEffectEnabled');
  return (
    <FeatureCard title={texts.mvpCardTitle} subtitle={texts.mvpCardSubtitle} enabled={isOn} onToggle={setOn}>
      <MvpLookFields />
    </FeatureCard>
  );
}

function MvpLookFields() {
  const { pick, rehearse } = useMvpPicks();
  const style = useConfigState(({ pk }) => pkMvpLookOf(pk).style);
  const size = useConfigState(({ pk }) => pkMvpLookOf(pk).size);
  const durationSec = useConfigState(({ pk }) => pkMvpLookOf(pk).durationSec);
  // Pressing the active style plays it again without sending anything. The size field is left out
  // for `sticker`, though the stored size stays as it is and is still part of the rehearsal
  // request.
  return (
    <>
      <SettingsField label={texts.mvpStyleLabel}>
        <StyleSwatches
          axis="pkMvp"
          options={PK_MVP_STYLE_IDS.map((key) => ({ key, label: texts.mvpStyleNames[key] }))}
          isActive={(key) => key === style}
          onSelect={(key) => (key === style ? rehearse() : void pick({ mvpStyle: key }))}
        />
      </SettingsField>
      <FieldGrid>
        {style !== 'sticker' && (
          <SegmentedField
            label={texts.mvpSizeLabel}
            value={size}
            options={PK_MVP_SIZE_IDS.map((value) => ({ value, label: texts.mvpSizeNames[value] }))}
            onChange={(mvpSize) => pick({ mvpSize })}
          />
        )}
        <SegmentedField
          label={texts.mvpDurationLabel}
          value={durationSec}
          options={PK_MVP_DURATION_SECS.map((value) => ({ value, label: texts.mvpDurationOption(value) }))}
          onChange={(mvpDurationSec) => pick({ mvpDurationSec })}
        />
        <NumberSetting
          of={mvpLook}
          field="celebrateMinScore"
          label={texts.mvpCelebrateMinLabel}
          help={texts.mvpCelebrateMinHint}
          unit={texts.mvpCelebrateMinUnit}
          ariaLabel={`${texts.mvpCelebrateMinLabel}（${texts.mvpCelebrateMinUnit}）`}
          min={0}
          max={Number.MAX_SAFE_INTEGER}
        />
      </FieldGrid>
    </>
  );
}

/** A look that the room has taken plays in the preview, unless another one was picked meanwhile. */
function useMvpPicks() {
  const { sendChecked, getState } = useConfigSend();
  const target = useGameConfigTarget();
  // Number of the latest pick. It is a ref because a pick that is waiting for its answer must see
  // later changes, and no drawing depends on it.
  const picks = useRef(0);
  // biome-ignore lint/correctness/useExhaustiveDependencies: what was picked for another room plays no more
  useEffect(() => {
    // Runs when the target changes and when the fields unmount. Raising the number makes any pick
    // still waiting look outdated, so its answer starts no preview.
    return () => {
      picks.current += 1;
    };
  }, [target]);

  function rehearse(picked: Partial<MvpLook> = {}) {
    // What was just picked is laid over the stored look, so the preview is right even if the state
    // has not caught up yet. Called without an argument, it plays the stored look as it is.
    const { mvpStyle, mvpSize, mvpDurationSec } = { ...mvpLook.read(getState()), ...picked };
    requestRehearse(`pkMvp:${mvpStyle}:${mvpSize}:${mvpDurationSec}`);
  }

  async function pick(picked: Partial<MvpLook>): Promise<boolean> {
    picks.current += 1;
    // If pick 1 is still waiting when pick 2 is made, the answer to pick 1 finds 2 in the ref and
    // stays quiet, and only pick 2 is played.
    const own = picks.current;
    const isTaken = await sendChecked(mvpLook.command(picked));
    if (isTaken && own === picks.current) rehearse(picked);
    // The caller learns whether its own change was accepted, even when a later pick has kept it
    // from being played.
    return isTaken;
  }
  return { pick, rehearse };
}
