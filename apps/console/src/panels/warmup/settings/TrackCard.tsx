/*
 * Builds the settings card of one goal, from its visibility switch down to the length of its next
 * round. Which rows appear depends on three things: whether the block is visible, whether the goal
 * exists in the room yet, and whether the page shows circles or panels. Most rows read the room
 * and send commands; the duration alone lives in the console's own draft.
 */
import { type TextSlotKey, type WarmupTrack, warmupPageShape } from '@kelvo/protocol';
import { useLiveState } from '../../../commands/targetContext';
import { blockSlotStrings } from '../../../commands/textSlots';
import { Button, DurationPicker, HelpHint, Hint } from '../../../components/kit';
import { warmupTrackLabel } from '../../../components/stage/stageItem';
import { STR } from '../../../locales';
import { unitAfter } from '../../../locales/units';
import { useConsole } from '../../../store/console';
import { TRACK_HINTS, unitOf, useTrack } from '../tracks';
import { AfterReachRows, ContinueRow } from './AfterReach';
import { BlockSwitch, useBlockVisible } from './BlockSwitch';
import { GiftFilterRow, GiftUnitRow } from './GiftRows';
import { Row } from './Row';
import { rehearseTrack } from './rehearsal';
import { SlotText } from './SlotText';
import styles from './settings.module.css';
import { TargetInput } from './TargetInput';

const { warmupPanel: texts, warmupExtras: extras, warmupReachFx: effects, components } = STR;

interface TrackProps {
  track: WarmupTrack;
}

interface TrackCardProps extends TrackProps {
  selected: boolean;
  /** The streamer works on this goal. */
  onSelect: () => void;
}

/** All settings of one goal. */
export function TrackCard({ track, selected, onSelect }: TrackCardProps) {
  // The const assertion keeps the literal type, so that the result fits the block keys instead of
  // widening to string.
  const block = `warmup.${track}` as const;
  const isVisible = useBlockVisible(block);
  const name = warmupTrackLabel(track);
  // Selection listens in the capture phase, so a press or a focus on any control inside the card
  // selects it even if that control stops the event. A false data flag is turned into undefined,
  // which makes React leave the attribute out.
  return (
    <section
      aria-label={name}
      className={styles.card}
      data-selected={selected || undefined}
      onPointerDownCapture={onSelect}
      onFocusCapture={onSelect}
    >
      <header className={styles.head} data-off={!isVisible || undefined}>
        <h3>{name}</h3>
        <HelpHint text={TRACK_HINTS[track]} />
        <span className={styles.visibility}>
          {texts.showOnWidget}
          <BlockSwitch block={block} label={blockSlotStrings(block).label} />
        </span>
      </header>
      {isVisible ? <TrackSettings track={track} /> : <Hint>{texts.trackOffNote}</Hint>}
    </section>
  );
}

function TrackSettings({ track }: TrackProps) {
  // Rehearsal, gift filter, caption and the three-way choice after reaching need a goal that is in
  // the room. Target and gift unit are offered before that, since changing either sends the
  // configure command that brings the goal in.
  const exists = useTrack(track, 'exists');
  return (
    <div className={styles.body}>
      {exists && (
        <div className={styles.rehearse}>
          <Button tone="ghost" edge="start" onClick={() => rehearseTrack(track)}>
            {extras.rehearse}
          </Button>
        </div>
      )}
      <TextRow label={texts.titleRowLabel} slotKey={`warmup.${track}Label`} />
      <TargetRow track={track} />
      {track === 'gift' && <GiftUnitRow />}
      {track === 'gift' && exists && <GiftFilterRow />}
      {track === 'gift' && <GiftNameRow />}
      {exists ? <AfterReachRows track={track} /> : <ContinueRow track={track} />}
      <GoalRow track={track} />
      {exists && <TextRow label={extras.captionLabel} slotKey={`warmup.${track}Caption`} />}
      <DurationRow track={track} />
    </div>
  );
}

function TextRow({ label, slotKey }: { label: string; slotKey: TextSlotKey }) {
  return (
    <Row label={label}>
      <SlotText slotKey={slotKey} />
    </Row>
  );
}

function TargetRow({ track }: TrackProps) {
  const id = `warmup-target-${track}`;
  // The unit matters for the gift goal alone; unitOf ignores it for the others.
  const giftUnit = useLiveState(({ warmup }) => warmup?.giftUnit ?? 'pieces');
  // The unit text is chosen by number, so a goal without a target is treated as 0 here, while the
  // input itself stays empty.
  const target = useTrack(track, 'target') ?? 0;
  return (
    <Row short label={texts.targetLabel} controlId={id} help={texts.targetHint}>
      <TargetInput id={id} track={track} />
      {unitAfter(target, unitOf(track, giftUnit))}
    </Row>
  );
}

const useIsCircle = () => useLiveState(({ warmup }) => warmupPageShape(warmup) === 'circle');

/** A circle has room for the name of the one gift that it counts. */
function GiftNameRow() {
  const isCircle = useIsCircle();
  const giftId = useTrack('gift', 'giftId');
  // This return must come after the hooks above, because React needs the same hooks to run on
  // every render.
  if (!isCircle || !giftId) return null;
  return (
    <Row short label={extras.showGiftNameLabel} help={extras.showGiftNameHint}>
      <BlockSwitch block="warmup.giftName" label={extras.showGiftNameLabel} />
    </Row>
  );
}

/** What viewers see when the goal is reached: an effect on a circle, a banner with a text on a panel. */
function GoalRow({ track }: TrackProps) {
  // One block key serves both forms: the same switch governs the effect on a circle and the banner
  // on a panel. The text field goes with the panel only, and can be edited once there is a target
  // and the block is on.
  const isCircle = useIsCircle();
  const hasTarget = useTrack(track, 'target') !== null;
  const block = `warmup.${track}Reached` as const;
  const isOn = useBlockVisible(block);
  const hint = isCircle ? effects.celebrateHint : texts.reachedBannerHint;
  // Without a target the note explains that one is needed, whatever the switch says. With a
  // target, a panel whose block is off gets the note about that; in the remaining cases note is
  // false. A note takes the place of the help hint, so the two never show together.
  const note = hasTarget ? !isOn && !isCircle && texts.reachedOffNote : texts.reachedGateHint;
  return (
    <Row label={isCircle ? effects.celebrateLabel : texts.reachedBannerLabel} {...(!note && { help: hint })}>
      <BlockSwitch block={block} label={isCircle ? effects.celebrateLabel : blockSlotStrings(block).label} />
      {!isCircle && <SlotText slotKey={block} disabled={!hasTarget || !isOn} />}
      {note && <Hint>{note}</Hint>}
    </Row>
  );
}

/** For the next round; the one that runs keeps its own. */
function DurationRow({ track }: TrackProps) {
  // Comes from the console's store and not from the room, so a change here sends no command by
  // itself.
  const durationMs = useConsole(({ warmupDraft }) => warmupDraft.durationMs[track]);
  const isLocked = useTrack(track, 'isLocked');
  // Picks the wording of the locked note: a locked round with an end time is timed, one without is
  // unlimited.
  const isTimed = useTrack(track, 'endsAt') !== null;
  const { unlimited, custom } = components.roundControl;

  function change(ms: number | null) {
    // Reads the store at the moment of the change rather than using values from the last render,
    // so the durations of the other goals are carried over as they are now.
    const { warmupDraft, setWarmupDraft } = useConsole.getState();
    // The goal's own entry is taken out first and put back only for a length above zero. From {
    // like: 60000, gift: 120000 }, a null for like leaves { gift: 120000 }, and the missing entry
    // then shows as unlimited.
    const { [track]: _last, ...others } = warmupDraft.durationMs;
    setWarmupDraft({ durationMs: ms ? { ...others, [track]: ms } : others });
  }

  return (
    <Row label={texts.durationLabel}>
      <DurationPicker
        valueMs={durationMs ?? null}
        onChangeMs={change}
        allowEmpty
        emptyLabel={unlimited}
        customLabel={custom}
        disabled={isLocked}
      />
      {isLocked && <Hint>{isTimed ? texts.durationLockedTimed : texts.durationLockedUnlimited}</Hint>}
    </Row>
  );
}
