import { isSameJson } from '@kelvo/protocol';
import { useState } from 'react';

interface Form<Typed> {
  typed: Typed;
  /** What was not taken while something else stood in the form; the oldest first. */
  refused: readonly Typed[];
}

/**
 * What is typed into a form with a button to send it. The form is empty at once, so that the next entry need not wait. What
 * was not taken stands in it again, or after the next entry when the streamer is busy with one.
 */
export function useSentForm<Typed>(
  nothing: Typed,
): [typed: Typed, type: (typed: Typed) => void, send: (outcome: Promise<boolean>) => Promise<void>] {
  const [{ typed }, setForm] = useState<Form<Typed>>({ typed: nothing, refused: [] });
  const isEmpty = (text: Typed) => isSameJson(text, nothing);

  /** Who empties the form lets go of the rest, too. */
  function type(next: Typed) {
    setForm(({ refused }) => ({ typed: next, refused: isEmpty(next) ? [] : refused }));
  }

  async function send(outcome: Promise<boolean>) {
    setForm(({ refused: [next = nothing, ...refused] }) => ({ typed: next, refused }));
    if (await outcome) return;
    setForm((form) =>
      isEmpty(form.typed) ? { ...form, typed } : { ...form, refused: [...form.refused, typed] },
    );
  }

  return [typed, type, send];
}
