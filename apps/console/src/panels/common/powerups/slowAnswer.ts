import { useState } from 'react';

/** A panel says only after this time that it is saving, because that would flicker with every quick answer. */
const SLOW_MS = 400;

/** Whether the room is slow to answer. `watch` passes an answer on. */
export function useSlowAnswer(): [
  isSlow: boolean,
  watch: <Answer>(answer: Promise<Answer>) => Promise<Answer>,
] {
  const [slowAnswers, setSlowAnswers] = useState(0);
  async function watch<Answer>(answer: Promise<Answer>): Promise<Answer> {
    let isSlow = false;
    const timer = setTimeout(() => {
      isSlow = true;
      setSlowAnswers((count) => count + 1);
    }, SLOW_MS);
    try {
      return await answer;
    } finally {
      clearTimeout(timer);
      if (isSlow) setSlowAnswers((count) => count - 1);
    }
  }
  return [slowAnswers > 0, watch];
}
