import { WARMUP_AUTO_RESET_OPTIONS, type WarmupTrack } from '@kelvo/protocol';
import { Select, Switch } from '../../../components/kit';
import { useHeldChange } from '../../../components/kit/fields/field';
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
  const unheld = keepsCounting ? 'continue' : 'end';
  const [choice, change] = useHeldChange<string>({
    value: isHeld ? 'hold' : unheld,
    onChange: (chosen) => configure(track, CHANGES[chosen] ?? {}),
  });
  return (
    <>
      <Row short label={extras.afterReachLabel} help={extras.afterReachHint}>
        <Select
          ariaLabel={`${extras.afterReachLabel} (${track})`}
          value={choice}
          options={CHOICES}
          disabled={useTrack(track, 'isLocked')}
          onChange={change}
        />
      </Row>
      {isHeld && <AutoResetRow track={track} />}
    </>
  );
}

/** The usual lengths, and the one in force. */
function autoResetChoices(current: number): number[] {
  return [...new Set([...WARMUP_AUTO_RESET_OPTIONS, current])].sort((a, b) => a - b);
}

function AutoResetRow({ track }: TrackProps) {
  const [seconds, change] = useHeldChange({
    value: useTrack(track, 'autoResetSec'),
    onChange: (autoResetSec) => configure(track, { autoResetSec }),
  });
  return (
    <Row label={extras.autoResetLabel} help={extras.autoResetHint}>
      <Select
        ariaLabel={`${extras.autoResetLabel} (${track})`}
        value={seconds}
        options={autoResetChoices(seconds).map((value) => ({
          value,
          label: value === 0 ? extras.autoResetOff : extras.autoResetSeconds(value),
        }))}
        onChange={(chosen) => change(Number(chosen))}
      />
    </Row>
  );
}

/** All that can be said about a goal that the room does not have yet. */
export function ContinueRow({ track }: TrackProps) {
  const [keepsCounting, change] = useHeldChange({
    value: useTrack(track, 'keepsCounting'),
    onChange: (continueCounting) => configure(track, { continueCounting }),
  });
  return (
    <Row short label={texts.continueLabel} help={texts.continueHint}>
      <Switch
        label={texts.continueLabel}
        checked={keepsCounting}
        disabled={useTrack(track, 'isLocked')}
        onChange={change}
      />
    </Row>
  );
}
