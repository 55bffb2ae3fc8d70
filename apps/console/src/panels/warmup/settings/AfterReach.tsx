/*
 * Renders the rows that decide what becomes of a goal once its target is reached. One select folds
 * the two stored flags, holdUntilReset and continueCounting, into three choices: useTrack reads
 * the flags, and CHANGES turns a choice back into the partial change that configure sends. The row
 * for the automatic reset appears only while the hold is on. A goal that is not in the room yet
 * gets a plain switch for the counting flag instead.
 */
import { WARMUP_AUTO_RESET_OPTIONS, type WarmupTrack } from '@kelvo/protocol';
import { Select, Switch } from '../../../components/kit';
import { STR } from '../../../locales';
import { configure, type TrackChange, useTrack } from '../tracks';
import { Row } from './Row';

const { warmupPanel: texts, warmupExtras: extras } = STR;

interface TrackProps {
  track: WarmupTrack;
}

const CHOICES = [
  { value: 'continue', label: extras.afterReachContinue },
  { value: 'end', label: extras.afterReachEnd },
  { value: 'hold', label: extras.afterReachHold },
] as const;

/** "hold" leaves untouched whether the goal keeps counting, for when the streamer goes back to one of the others. */
const CHANGES: Readonly<Record<string, TrackChange>> = {
  continue: { holdUntilReset: false, continueCounting: true },
  end: { holdUntilReset: false, continueCounting: false },
  hold: { holdUntilReset: true },
};

/** What becomes of a round whose goal is reached. */
export function AfterReachRows({ track }: TrackProps) {
  const isHeld = useTrack(track, 'isHeld');
  const keepsCounting = useTrack(track, 'keepsCounting');
  // Shown only when the hold is off, so the hold wins: a track with isHeld and keepsCounting both
  // true reads "hold", and drops back to "continue" if the hold alone is cleared.
  const unheld = keepsCounting ? 'continue' : 'end';
  return (
    <>
      <Row short label={extras.afterReachLabel} help={extras.afterReachHint}>
        <Select
          ariaLabel={`${extras.afterReachLabel} (${track})`}
          value={isHeld ? 'hold' : unheld}
          options={CHOICES}
          disabled={useTrack(track, 'isLocked')}
          onChange={(chosen) => configure(track, CHANGES[chosen] ?? {})}
        />
      </Row>
      {isHeld && <AutoResetRow track={track} />}
    </>
  );
}

/** The usual lengths, and the one in force. */
function autoResetChoices(current: number): number[] {
  // The Set drops the current length if it is a usual one already; otherwise it gets an option of
  // its own, so that the select can show it. The comparator is needed because a plain sort
  // compares numbers as text and would put 10 before 5.
  return [...new Set([...WARMUP_AUTO_RESET_OPTIONS, current])].sort((a, b) => a - b);
}

function AutoResetRow({ track }: TrackProps) {
  const seconds = useTrack(track, 'autoResetSec');
  return (
    <Row label={extras.autoResetLabel} help={extras.autoResetHint}>
      <Select
        ariaLabel={`${extras.autoResetLabel} (${track})`}
        value={seconds}
        options={autoResetChoices(seconds).map((value) => ({
          value,
          label: value === 0 ? extras.autoResetOff : extras.autoResetSeconds(value),
        }))}
        onChange={(chosen) => configure(track, { autoResetSec: Number(chosen) })}
      />
    </Row>
  );
}

/** All that can be said about a goal that the room does not have yet. */
export function ContinueRow({ track }: TrackProps) {
  // Until the goal exists, useTrack gives defaults, so the switch starts on and unlocked. Using it
  // sends a configure command.
  return (
    <Row short label={texts.continueLabel} help={texts.continueHint}>
      <Switch
        label={texts.continueLabel}
        checked={useTrack(track, 'keepsCounting')}
        disabled={useTrack(track, 'isLocked')}
        onChange={(continueCounting) => configure(track, { continueCounting })}
      />
    </Row>
  );
}
