import { useEffect, useRef } from 'react';
import { create } from 'zustand';
import { Unseen } from '../kit';

/** Long enough to be read out, after all that is read at the same moment. */
const KEPT_MS = 10_000;

const useAnnouncements = create<{ lines: readonly { id: number; text: string }[] }>(() => ({ lines: [] }));
let lastId = 0;

/** Reads a text out to those who don't see what has changed. */
export function announce(text: string) {
  lastId += 1;
  const line = { id: lastId, text };
  useAnnouncements.setState(({ lines }) => ({ lines: [...lines, line] }));
  setTimeout(() => {
    useAnnouncements.setState(({ lines }) => ({ lines: lines.filter((kept) => kept !== line) }));
  }, KEPT_MS);
}

/**
 * Reads a text out whenever it becomes another one, or `occasion` does: the same result may come twice. What stands
 * there from the start is found with the rest of the page.
 */
export function useAnnounced(text: string | null | undefined, occasion?: unknown) {
  const known = useRef([text, occasion]);
  useEffect(() => {
    const [knownText, knownOccasion] = known.current;
    known.current = [text, occasion];
    if (text && (text !== knownText || occasion !== knownOccasion)) announce(text);
  }, [text, occasion]);
}

/** Always there: screen readers miss what comes in together with its region. The console's root places it once. */
export function Announcements() {
  const lines = useAnnouncements((announced) => announced.lines);
  return (
    <Unseen role="status" aria-atomic="false">
      {lines.map(({ id, text }) => (
        <p key={id}>{text}</p>
      ))}
    </Unseen>
  );
}
