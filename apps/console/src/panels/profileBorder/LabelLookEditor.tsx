import {
  PROFILE_BORDER_LABEL_HEIGHT_MAX,
  PROFILE_BORDER_LABEL_HEIGHT_MIN,
  PROFILE_BORDER_LABEL_POSITIONS,
  PROFILE_BORDER_LABEL_WIDTH_MAX,
  PROFILE_BORDER_LABEL_WIDTH_MIN,
  type ProfileBorderSlot,
  resolveProfileBorderLabelPosition,
} from '@kelvo/protocol';
import { FieldGrid } from '../../components/kit';
import { SegmentedField, SliderField, SwitchField } from '../../components/kit/fields';
import { STR } from '../../locales';
import { useLiveValue } from '../common/liveValue';
import { configureSlot } from './slots';

const texts = STR.profileBorder;

const POSITIONS = PROFILE_BORDER_LABEL_POSITIONS.map((value) => ({
  value,
  label: texts.labelPositionNames[value],
}));
/** Where the slider begins when the plate has followed its text so far. */
const FIRST_WIDTH = 180;

/** Where the plates stand, and how large they are. The stage follows the sliders. */
export function LabelLookEditor({ slot }: { slot: ProfileBorderSlot }) {
  const { id } = slot;
  const [ownWidth, moveWidth, settleWidth] = useLiveValue(
    slot.labelWidth ?? null,
    () => (labelWidth) => configureSlot(id, { labelWidth }),
  );
  const [height, moveHeight, settleHeight] = useLiveValue(
    slot.labelHeight ?? PROFILE_BORDER_LABEL_HEIGHT_MIN,
    () => (labelHeight) => configureSlot(id, { labelHeight }),
  );
  const isAuto = ownWidth === null;
  const width = ownWidth ?? FIRST_WIDTH;
  return (
    <FieldGrid columns={2}>
      <SegmentedField
        wide
        label={texts.labelPositionLabel}
        value={resolveProfileBorderLabelPosition(slot)}
        options={POSITIONS}
        onChange={(labelPosition) => configureSlot(id, { labelPosition })}
      />
      <SliderField
        label={texts.labelWidthLabel}
        action={
          <SwitchField
            label={texts.labelWidthAuto}
            value={isAuto}
            onChange={(isOn) => configureSlot(id, { labelWidth: isOn ? null : width })}
          />
        }
        value={width}
        min={PROFILE_BORDER_LABEL_WIDTH_MIN}
        max={PROFILE_BORDER_LABEL_WIDTH_MAX}
        step={10}
        disabled={isAuto}
        format={(px) => (isAuto ? '—' : `${px}px`)}
        onMove={moveWidth}
        onChange={settleWidth}
      />
      <SliderField
        label={texts.labelHeightLabel}
        value={height}
        min={PROFILE_BORDER_LABEL_HEIGHT_MIN}
        max={PROFILE_BORDER_LABEL_HEIGHT_MAX}
        step={0.1}
        format={(factor) => `${Math.round(factor * 100)}%`}
        onMove={moveHeight}
        onChange={settleHeight}
      />
    </FieldGrid>
  );
}
