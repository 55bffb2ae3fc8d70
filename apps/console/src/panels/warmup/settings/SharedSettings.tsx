/*
 * Renders the settings that the goals have in common. Values are read from the live room state and
 * changes go back as checked commands, so the rows keep no copy of their own. Shape and skin are
 * stored per goal and therefore sent once for each goal in the room, whereas grouping, layout and
 * opacity take a single command. The page shape decides which rows follow: skin and reach effect
 * for circles, art style, title and opacity for panels.
 */
import {
  type RoomCommand,
  WARMUP_CIRCLE_SKINS,
  WARMUP_GROUPINGS,
  WARMUP_SHAPES,
  WARMUP_TRACKS,
  type WarmupLayout,
  type WarmupShape,
  warmupGroupingOf,
  warmupPageShape,
} from '@kelvo/protocol';
import { sendCmdChecked, sendCmdsChecked } from '../../../commands/checkedSend';
import { liveRoom, useLiveState } from '../../../commands/targetContext';
import { textSlotByKey, textSlotStrings } from '../../../commands/textSlots';
import { StyleSwatches } from '../../../components/blocks/styles/StyleSwatches';
import { WidgetStylePicker } from '../../../components/blocks/styles/WidgetStylePicker';
import { Button, Slider } from '../../../components/kit';
import { STR } from '../../../locales';
import { type SettingsRecord, settingsRecord, useLiveSetting } from '../../common/settings';
import type { TrackChange } from '../tracks';
import { ReachFxRow } from './ReachFxRow';
import { Row } from './Row';
import { SlotText } from './SlotText';
import styles from './settings.module.css';

const { warmupPanel: texts, warmupExtras: extras, components } = STR;

/** What all goals share: their shape, where they stand, and how they look. */
export function SharedSettings() {
  const isCircle = useLiveState(({ warmup }) => warmupPageShape(warmup) === 'circle');
  const isCombined = useLiveState(({ warmup }) => warmupGroupingOf(warmup) === 'combined');
  return (
    <>
      <ShapeRow />
      <GroupingRow />
      {isCombined && <LayoutRow />}
      {isCircle ? (
        <>
          <SkinRow />
          <ReachFxRow />
        </>
      ) : (
        <PanelLook />
      )}
    </>
  );
}

/** The change goes to every goal that the room has. */
function changeOfAllTracks(change: TrackChange): RoomCommand[] {
  // Goals that the room lacks are skipped, because a configure command is what brings a gift or
  // follow goal into it. With comment and like present, a change of skin gives two commands; with
  // no warmup state at all the list is empty.
  const { warmup } = liveRoom();
  return WARMUP_TRACKS.filter((track) => warmup?.[track]).map((track) => ({
    cmd: 'warmup.configure',
    track,
    ...change,
  }));
}

interface ChoicesProps<Value extends string> {
  value: Value;
  options: readonly Value[];
  names: Readonly<Record<Value, string>>;
  /** Also called for the choice in force, which a single goal may not have taken over. */
  onChange: (value: Value) => unknown;
}

/**
 * The pressed button follows from value alone, so a click becomes visible once the state behind it
 * has changed.
 */
function Choices<Value extends string>({ value, options, names, onChange }: ChoicesProps<Value>) {
  return options.map((option) => (
    <Button
      key={option}
      tone={option === value ? 'primary' : 'default'}
      aria-pressed={option === value}
      onClick={() => onChange(option)}
    >
      {names[option]}
    </Button>
  ));
}

/**
 * The choice in force can be clicked again, which sends the shape to every goal present and so
 * brings a differing one into line.
 */
function ShapeRow() {
  const shape = useLiveState(({ warmup }) => warmupPageShape(warmup));
  function choose(next: WarmupShape) {
    // Circles are made to stand apart from each other on the stream.
    const separate: RoomCommand = { cmd: 'warmup.setGrouping', grouping: 'separate' };
    // Only the step from panel to circle separates the goals. Clicking "circle" again while the
    // page already has circles sends the shape alone, so a grouping that was set to combined
    // afterwards survives.
    const becomesCircle = next === 'circle' && shape !== 'circle';
    return sendCmdsChecked([...changeOfAllTracks({ shape: next }), ...(becomesCircle ? [separate] : [])]);
  }
  return (
    <Row label={extras.shapeLabel} help={extras.shapeHint}>
      <Choices
        value={shape}
        options={WARMUP_SHAPES}
        names={{ panel: extras.shapePanel, circle: extras.shapeCircle }}
        onChange={choose}
      />
    </Row>
  );
}

function GroupingRow() {
  return (
    <Row label={extras.groupingLabel} help={extras.groupingHint}>
      <Choices
        value={useLiveState(({ warmup }) => warmupGroupingOf(warmup))}
        options={WARMUP_GROUPINGS}
        names={{ combined: extras.groupingCombined, separate: extras.groupingSeparate }}
        onChange={(grouping) => sendCmdChecked({ cmd: 'warmup.setGrouping', grouping })}
      />
    </Row>
  );
}

const LAYOUTS: readonly WarmupLayout[] = ['column', 'row', 'grid'];

/**
 * Shown only while the goals are combined. A room without a stored layout shows "column" as
 * chosen.
 */
function LayoutRow() {
  return (
    <Row label={texts.layoutLabel} help={extras.layoutGridHint}>
      <Choices
        value={useLiveState(({ warmup }) => warmup?.layout ?? 'column')}
        options={LAYOUTS}
        names={{ column: texts.layoutColumn, row: texts.layoutRow, grid: extras.layoutGrid }}
        onChange={(layout) => sendCmdChecked({ cmd: 'warmup.setLayout', layout })}
      />
    </Row>
  );
}

const SKINS = WARMUP_CIRCLE_SKINS.map((key) => ({ key, label: extras.skinNames[key] }));

function SkinRow() {
  // Skins are stored per goal, so the first goal present, in the order of WARMUP_TRACKS, speaks
  // for all of them. If there is none, or it has no skin, "default" is marked. Choosing a swatch
  // sends the skin to each goal present, so they agree from then on.
  const skin = useLiveState(({ warmup }) => {
    const first = WARMUP_TRACKS.find((track) => warmup?.[track]);
    return (first && warmup?.[first]?.skin) ?? 'default';
  });
  return (
    <Row pictures label={extras.skinLabel} help={extras.skinHint}>
      <StyleSwatches
        axis="collector"
        options={SKINS}
        isActive={(key) => key === skin}
        onSelect={(next) => sendCmdsChecked(changeOfAllTracks({ skin: next }))}
      />
    </Row>
  );
}

function PanelLook() {
  const title = textSlotByKey('warmup.title');
  return (
    <>
      <Row label={components.settingsKit.artStyle}>
        <WidgetStylePicker widget="warmup" hideLabel />
      </Row>
      <Row label={textSlotStrings(title).label}>
        <SlotText slotKey="warmup.title" />
      </Row>
      <OpacityRow />
    </>
  );
}

/**
 * Translates between the room and the slider's record. A missing opacity counts as 100 in both
 * directions: when the room has none to read, and when a command is built from a record without
 * it.
 */
const BOARD: SettingsRecord<{ opacity: number }> = settingsRecord({
  read: ({ warmup }) => ({ opacity: warmup?.opacity ?? 100 }),
  command: ({ opacity = 100 }) => ({ cmd: 'warmup.setOpacity', opacity }),
});

function OpacityRow() {
  // Ties the row's label, the slider and the output together, so it must stay unique on the page.
  const id = 'warmup-opacity';
  // The overlay follows each step of the slider.
  const [opacity, , setAtOnce] = useLiveSetting(BOARD, 'opacity');
  return (
    <Row label={texts.opacityLabel} controlId={id} help={texts.opacityHint}>
      <span className={styles.slider}>
        <Slider
          id={id}
          min={0}
          max={100}
          value={opacity}
          onChange={({ target }) => setAtOnce(target.valueAsNumber)}
        />
        <output htmlFor={id}>{opacity}%</output>
      </span>
    </Row>
  );
}
