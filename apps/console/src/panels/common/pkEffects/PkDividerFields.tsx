/*
 * Edits the dividing line between two hosts: whether it is shown, its style, its ends and its
 * width. There is no separate on/off value, since the style `none` means off, and the card
 * translates between that and its switch. Style changes are sent on each pick, whereas the sliders
 * send while they move and settle on the final value when released.
 */
import {
  PK_DIVIDER_LENGTH_MIN,
  PK_DIVIDER_WIDTH_MAX,
  PK_DIVIDER_WIDTH_MIN,
  type PkDividerStyle,
} from '@kelvo/protocol';
import { useRef } from 'react';
import { visibleDividerStyles } from '../../../catalogue/styleOffering';
import { StyleSwatches } from '../../../components/blocks/styles/StyleSwatches';
import { FeatureCard, FieldGrid, HelpHint, SettingsField } from '../../../components/kit';
import { SliderField } from '../../../components/kit/fields';
import { useKeyedFlash } from '../../../components/kit/flash';
import { STR } from '../../../locales';
import { LiveSliderSetting, useLiveSetting, useSetting } from '../settings';
import { centreLine } from './effects';

const texts = STR.pkWorkbench;

interface PkDividerFieldsProps {
  seats: number;
  /** The gauntlet draws the line between any number of seats. */
  gauntlet?: boolean;
}

/** A line on the screen between two hosts. */
export function PkDividerFields({ seats, gauntlet = false }: PkDividerFieldsProps) {
  // Three seats without the gauntlet show nothing; two seats, or three with the gauntlet, show the
  // card.
  return seats > 2 && !gauntlet ? null : <CentreLineCard />;
}

function CentreLineCard() {
  const [style, change] = useSetting(centreLine, 'style');
  /** Comes back when the line is switched on again. */
  const lastStyle = useRef<PkDividerStyle>('black_line');
  // Updated on every draw, so it also follows a style that was changed elsewhere. It lasts as long
  // as the card is mounted: if the line has been off since then, switching it on gives
  // `black_line`.
  if (style !== 'none') lastStyle.current = style;
  const [picked, flash] = useKeyedFlash<PkDividerStyle>();

  function pick(next: PkDividerStyle) {
    // Picking the active style again neither flashes nor sends anything.
    if (next === style) return;
    flash(next);
    void change(next);
  }

  // `none` is filtered out of the swatches because the card's switch already stands for it.
  return (
    <FeatureCard
      title={texts.dividerSectionTitle}
      subtitle={texts.dividerCardSubtitle}
      help={<HelpHint text={`${texts.dividerLivePreviewNote} ${texts.dividerOverlayHint}`} />}
      enabled={style !== 'none'}
      onToggle={(isOn) => change(isOn ? lastStyle.current : 'none')}
    >
      <SettingsField label={texts.styleLabel}>
        <StyleSwatches
          axis="pkDivider"
          options={visibleDividerStyles(style)
            .filter((key) => key !== 'none')
            .map((key) => ({ key, label: texts.dividerNames[key] }))}
          isActive={(key) => key === style}
          isFlashed={(key) => key === picked}
          onSelect={pick}
        />
      </SettingsField>
      <LineFields />
    </FeatureCard>
  );
}

const percent = (at: number) => `${at}%`;

/** Where the line is, and how thick: the overlay follows while the sliders move. */
function LineFields() {
  // The start carries `isChosen` beside its position: until it is chosen the slider shows the
  // automatic label instead of a figure, and any move of the slider marks it as chosen.
  const [start, moveStart, settleStart] = useLiveSetting(centreLine, 'start');
  const [end, moveEnd, settleEnd] = useLiveSetting(centreLine, 'end');
  // Each end limits the other, so the line cannot become shorter than the minimum length. If that
  // were 10, an end at 80 would let the start go up to 70, and a start at 30 would keep the end at
  // 90 or less from the left only down to 40.
  return (
    <FieldGrid>
      <SliderField
        label={texts.dividerStartLabel}
        help={texts.dividerRangeHint}
        min={0}
        max={end - PK_DIVIDER_LENGTH_MIN}
        format={percent}
        typedUnit="%"
        readout={start.isChosen ? undefined : texts.dividerStartAuto}
        value={start.at}
        onMove={(at) => moveStart({ at, isChosen: true })}
        onChange={(at) => settleStart({ at, isChosen: true })}
      />
      <SliderField
        label={texts.dividerEndLabel}
        min={start.at + PK_DIVIDER_LENGTH_MIN}
        max={100}
        format={percent}
        typedUnit="%"
        value={end}
        onMove={moveEnd}
        onChange={settleEnd}
      />
      <LiveSliderSetting
        of={centreLine}
        field="width"
        label={texts.dividerWidthLabel}
        min={PK_DIVIDER_WIDTH_MIN}
        max={PK_DIVIDER_WIDTH_MAX}
        format={(px) => `${px} px`}
      />
    </FieldGrid>
  );
}
