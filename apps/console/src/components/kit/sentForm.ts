import { useState } from 'react';

/**
 * What is typed into a form with a button to send it. The form is empty at once, so that a double press sends nothing more
 * and the next entry need not wait. What was not taken stands in it again, unless the streamer is busy with the next one.
 */
export function useSentForm<Typed>(
  nothing: Typed,
): [typed: Typed, type: (typed: Typed) => void, send: (outcome: Promise<boolean>) => Promise<void>] {
  const [typed, type] = useState(nothing);
  async function send(outcome: Promise<boolean>) {
    type(nothing);
    if (!(await outcome)) type((next) => (Object.is(next, nothing) ? typed : next));
  }
  return [typed, type, send];
}
