import { useState } from 'react';

interface NamesDraft {
  text: string;
  type: (text: string) => void;
  /** The typed names together with what others have changed in the list meanwhile; the text shows them from now on. */
  finish: (names: readonly string[]) => string[];
}

/** A list of names as text. It follows the room's list until it is edited. */
export function useNamesDraft(stored: readonly string[]): NamesDraft {
  const [draft, setDraft] = useState<{ text: string; madeOn: readonly string[] } | null>(null);
  const inForce = stored.join('\n');
  if (draft?.text === inForce) setDraft(null);
  const madeOn = draft?.madeOn ?? stored;
  return {
    text: draft?.text ?? inForce,
    type: (text) => setDraft({ text, madeOn }),
    finish(names) {
      const merged = withOthersChanges(names, madeOn, stored);
      setDraft({ text: merged.join('\n'), madeOn: stored });
      return merged;
    },
  };
}

/** An imported name may stand there more than once, so only whole names come and go. */
function withOthersChanges(own: readonly string[], before: readonly string[], now: readonly string[]) {
  const [known, typed, present] = [new Set(before), new Set(own), new Set(now)];
  const kept = own.filter((name) => present.has(name) || !known.has(name));
  return [...kept, ...now.filter((name) => !known.has(name) && !typed.has(name))];
}
