import { BINGO_MAX_NUMBER_MAX, BINGO_MAX_NUMBER_MIN, isIntegerWithin } from '@kelvo/protocol';
import { useState } from 'react';
import { describeAckError } from '../../../commands/ackErrors';
import { reportAcks, toastAckFailure } from '../../../commands/checkedSend';
import { useConfirmedState } from '../../../commands/targetContext';
import { useLatest } from '../../../components/kit/latest';
import { useStillShown } from '../../../components/kit/stillShown';
import { STR } from '../../../locales';
import { useConsole } from '../../../store/console';
import { useBingo } from '../useBingo';

const texts = STR.bingo;

/** Both ends as text, as they stand in their fields. */
type Range = readonly [start: string, end: string];

const isNumber = (value: number) => isIntegerWithin(value, BINGO_MAX_NUMBER_MIN, BINGO_MAX_NUMBER_MAX);
const read = (text: string) => (text.trim() === '' ? Number.NaN : Number(text));

/** The range in force and what is typed in its place. Once a number is drawn, there can only be more of them. */
export function useRangeEditing() {
  const { minNumber: first, maxNumber: last, drawn } = useBingo();
  const isInForce = useConfirmedState(({ bingo }) => bingo?.minNumber === first && bingo.maxNumber === last);
  const [typed, setTyped] = useState<Range | null>(null);
  const [error, setError] = useState<string | null>(null);
  const [isSaving, setSaving] = useState(false);
  const isShown = useStillShown();
  const shown: Range = typed ?? [String(first), String(last)];
  const isLocked = drawn.length > 0;
  const isOpen = (from: number, to: number) => !isLocked || (from <= first && to >= last);
  const isStillOpen = useLatest(isOpen);

  function submit(from: number, to: number) {
    if (isSaving) return;
    if (!isNumber(from) || !isNumber(to) || from > to) return setError(texts.rangeInvalid);
    if (!isOpen(from, to)) return setError(texts.rangeShrinkLocked);
    if (isInForce && from === first && to === last) return settle();
    void save(from, to);
  }

  function settle() {
    setError(null);
    setTyped(null);
  }

  async function save(from: number, to: number) {
    setSaving(true);
    const { sendCmdAwaitAck } = useConsole.getState();
    const command = { cmd: 'bingo.setMaxNumber', minNumber: from, maxNumber: to } as const;
    const ack = await sendCmdAwaitAck(command, undefined, { persistent: true });
    setSaving(false);
    if (ack.ok || ack.later) {
      reportAcks([ack]);
      settle();
    } else if (!isShown()) toastAckFailure(ack.error, ack.code);
    // A number may have been drawn at the same moment.
    else if (!isStillOpen.current(from, to)) setError(texts.rangeShrinkLocked);
    else setError(describeAckError(ack.error, ack.code));
  }

  return {
    first,
    last,
    shown,
    isTyped: typed !== null,
    isLocked,
    isSaving,
    error,
    isOpen,
    submit,
    submitTyped: () => submit(read(shown[0]), read(shown[1])),
    type: (place: 0 | 1, text: string) => setTyped(place === 0 ? [text, shown[1]] : [shown[0], text]),
  };
}
