/*
 * Lets the streamer pick the effect for a filled circle and then plays it in the preview. A choice
 * is noted in awaited and sent as a command; the rehearsal waits until the confirmed state holds
 * that same effect, because playing earlier could show the previous one.
 */
import { WARMUP_REACH_FX, type WarmupReachFx, warmupReachFxOf } from '@kelvo/protocol';
import { useEffect, useRef } from 'react';
import { sendCmdChecked } from '../../../commands/checkedSend';
import { useConfirmedState, useLiveState } from '../../../commands/targetContext';
import { StyleSwatches } from '../../../components/blocks/styles/StyleSwatches';
import { STR } from '../../../locales';
import { ReachFxThumb } from './ReachFxThumb';
import { Row } from './Row';
import { rehearseOnce } from './rehearsal';

const texts = STR.warmupReachFx;

const OPTIONS = WARMUP_REACH_FX.map((key) => ({ key, label: texts.names[key] }));

/** What plays over a circle that fills. The preview plays an effect as soon as it has it. */
export function ReachFxRow() {
  const effect = useLiveState(({ warmup }) => warmupReachFxOf(warmup));
  const confirmed = useConfirmedState(({ warmup }) => warmupReachFxOf(warmup));
  const awaited = useRef<WarmupReachFx | null>(null);

  useEffect(() => {
    // On mount awaited is null, so nothing plays. A confirmed change that nobody chose here does
    // not match either and stays silent.
    if (awaited.current !== confirmed) return;
    awaited.current = null;
    rehearseOnce();
  }, [confirmed]);

  function choose(next: WarmupReachFx) {
    // Picking the effect already in force leaves confirmed as it is, so the hook above would not
    // run again; it is played directly instead.
    if (next === effect && next === confirmed) return rehearseOnce();
    awaited.current = next;
    void sendCmdChecked({ cmd: 'warmup.setReachFx', reachFx: next });
  }

  return (
    <Row pictures label={texts.label} help={texts.hint}>
      <StyleSwatches
        axis="collector"
        catalogAxis="warmupReachFx"
        options={OPTIONS}
        isActive={(key) => key === effect}
        onSelect={choose}
        renderThumb={(key, size) => <ReachFxThumb effect={key} size={size} />}
      />
    </Row>
  );
}
