import { WARMUP_REACH_FX, type WarmupReachFx, warmupReachFxOf } from '@kelvo/protocol';
import { useEffect, useRef } from 'react';
import { sendCmdChecked } from '../../../commands/checkedSend';
import { useConfirmedState } from '../../../commands/targetContext';
import { StyleSwatches } from '../../../components/blocks/styles/StyleSwatches';
import { useHeldChange } from '../../../components/kit/fields/field';
import { STR } from '../../../locales';
import { ReachFxThumb } from './ReachFxThumb';
import { Row } from './Row';
import { rehearseOnce } from './rehearsal';

const texts = STR.warmupReachFx;

const OPTIONS = WARMUP_REACH_FX.map((key) => ({ key, label: texts.names[key] }));

/** What plays over a circle that fills. The preview plays an effect as soon as it has it. */
export function ReachFxRow() {
  const stored = useConfirmedState(({ warmup }) => warmupReachFxOf(warmup));
  const awaited = useRef<WarmupReachFx | null>(null);
  const [effect, change] = useHeldChange({
    value: stored,
    onChange: (reachFx) => sendCmdChecked({ cmd: 'warmup.setReachFx', reachFx }),
  });

  useEffect(() => {
    if (awaited.current !== stored) return;
    awaited.current = null;
    rehearseOnce();
  }, [stored]);

  function choose(next: WarmupReachFx) {
    if (next === effect && next === stored) return rehearseOnce();
    awaited.current = next;
    change(next);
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
