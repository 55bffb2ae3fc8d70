import type { PkBarMotion } from '@kelvo/protocol';
import { pkPickerMotions } from '../../../catalogue/styleOffering';
import { StyleSwatches } from '../../../components/blocks/styles/StyleSwatches';
import { STR } from '../../../locales';
import { pkBarMotionTraits } from './barMotion';
import styles from './PkBarMotionPicker.module.css';
import { PkBarMotionPreview } from './PkBarMotionPreview';

const PREVIEW = { width: 344, height: 158 };

interface PkBarMotionPickerProps {
  value: PkBarMotion;
  onChange: (motion: PkBarMotion) => unknown;
}

/** Chooses how the score bar moves; a motion that is offered no more stays until another one is chosen. */
export function PkBarMotionPicker({ value, onChange }: PkBarMotionPickerProps) {
  return (
    <StyleSwatches
      axis="pk"
      catalogAxis="pk-bar-motion"
      options={pkPickerMotions().map((key) => ({ key, label: STR.pkScoreDisplay.barMotionOptions[key] }))}
      isActive={(key) => key === value}
      onSelect={(key) => key !== value && onChange(key)}
      renderThumb={(key) => <Thumbnail motion={key} />}
      renderHover={(key) => <PkBarMotionPreview motion={key} live />}
      hoverSize={PREVIEW}
    />
  );
}

/** A part of the still sample: the leader's end of the bar for an aura, else the place where the sides meet. */
function Thumbnail({ motion }: { motion: PkBarMotion }) {
  const { aura, flow } = pkBarMotionTraits(motion);
  return (
    <span
      aria-hidden="true"
      className={styles.thumbnail}
      data-at={aura > 0 && flow === 0 ? 'end' : 'seam'}
      // The part is measured from the left, in every language.
      dir="ltr"
    >
      <PkBarMotionPreview motion={motion} />
    </span>
  );
}
