import { useState } from 'react';

/** A panel says only after this time that it is saving, because that would flicker with every quick answer. */
const SLOW_MS = 400;

/** Whether the room is slow to answer. `watch` passes an answer on. */
export function useSlowAnswer(): [
  isSlow: boolean,
  watch: <Answer>(answer: Promise<Answer>) => Promise<Answer>,
] {
  const [isSlow, setSlow] = useState(false);
  async function watch<Answer>(answer: Promise<Answer>): Promise<Answer> {
    const timer = setTimeout(() => setSlow(true), SLOW_MS);
    try {
      return await answer;
    } finally {
      clearTimeout(timer);
      setSlow(false);
    }
  }
  return [isSlow, watch];
}
