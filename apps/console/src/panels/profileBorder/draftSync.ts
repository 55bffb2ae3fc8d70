import { useState } from 'react';

/**
 * A value that a field shows in place of the room's; null while it shows the room's. "changed" gives way to any other
 * value that the room brings, "caught-up" only to the same one: the room may still show where a slider has passed.
 */
export function useDraftSync<Value extends string | number>(
  server: Value | null,
  mode: 'changed' | 'caught-up',
): [draft: Value | null, setDraft: (draft: Value | null) => void] {
  const [draft, setDraft] = useState<Value | null>(null);
  const [seen, setSeen] = useState(server);
  const hasChanged = seen !== server;
  if (hasChanged) setSeen(server);
  if (draft !== null && (mode === 'changed' ? hasChanged : draft === server)) setDraft(null);
  return [draft, setDraft];
}
