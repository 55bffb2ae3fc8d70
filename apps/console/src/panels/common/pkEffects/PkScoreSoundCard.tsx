/*
 * Draws the card that switches the score sound on and picks its style and volume. Each control
 * reads and writes one field of the `scoreSound` record through `useSetting`, while a volume that
 * is being dragged stays local until the slider is let go. The preview button plays the current
 * style at the held volume if there is one, so a loudness can be heard before it is sent.
 */
import { PK_SCORE_SOUND_STYLE_IDS } from '@kelvo/protocol';
import { useEffect, useState } from 'react';
import { Button, FeatureCard, FieldGrid, Segmented, SettingsField } from '../../../components/kit';
import { SliderField } from '../../../components/kit/fields';
import { STR } from '../../../locales';
import { useSetting } from '../settings';
import { scoreSound } from './effects';
import styles from './pkEffects.module.css';
import { playPkScoreSoundAudition, stopPkScoreSoundAudition } from './scoreSoundAudition';

const texts = STR.pkWorkbench;

/** Viewers hear when a host scores. */
export function PkScoreSoundCard() {
  const [isOn, setOn] = useSetting(scoreSound, 'enabled');
  return (
    <FeatureCard
      title={texts.scoreSoundTitle}
      subtitle={texts.scoreSoundSubtitle}
      enabled={isOn}
      onToggle={setOn}
    >
      <SoundFields />
    </FeatureCard>
  );
}

function SoundFields() {
  const [style, changeStyle] = useSetting(scoreSound, 'style');
  const [volume, changeVolume] = useSetting(scoreSound, 'volume');
  /** The volume at which the slider is being held. */
  const [dragged, setDragged] = useState<number | null>(null);
  // The stop function is returned as the cleanup, so an audition that still sounds, or waits for
  // its second sound, ends when the fields unmount.
  useEffect(() => stopPkScoreSoundAudition, []);

  // Sends a volume only if it differs from the stored one: with 70 stored, a drag to 50 and back
  // to 70 leaves the room alone.
  function release(at: number) {
    setDragged(null);
    if (at !== volume) changeVolume(at);
  }

  return (
    <FieldGrid columns={2}>
      <SettingsField label={texts.scoreSoundStyleLabel}>
        <span className={styles.line}>
          <Segmented
            ariaLabel={texts.scoreSoundStyleLabel}
            value={style}
            options={PK_SCORE_SOUND_STYLE_IDS.map((value) => ({
              value,
              label: texts.scoreSoundStyleNames[value],
            }))}
            onChange={changeStyle}
          />
          <Button onClick={() => playPkScoreSoundAudition(style, dragged ?? volume)}>
            {`▶ ${texts.scoreSoundPreview}`}
          </Button>
        </span>
      </SettingsField>
      <SliderField
        label={texts.scoreSoundVolumeLabel}
        min={0}
        max={100}
        format={(percent) => `${percent}%`}
        value={volume}
        onMove={setDragged}
        onChange={release}
      />
    </FieldGrid>
  );
}
