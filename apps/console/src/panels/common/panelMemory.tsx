import { createContext, type ReactNode, use, useState } from 'react';

const MemoryContext = createContext<Map<string, unknown> | null>(null);

/**
 * What the panels inside it show outlives them: a panel whose room goes, be it that the room server starts again, comes
 * back as the streamer left it.
 */
export function PanelMemory({ children }: { children: ReactNode }) {
  const [memory] = useState(() => new Map<string, unknown>());
  return <MemoryContext value={memory}>{children}</MemoryContext>;
}

/** As `useState`, for a choice that only concerns what the panel shows. */
export function useShownChoice<Choice>(name: string, first: Choice) {
  const memory = use(MemoryContext);
  const [choice, setChoice] = useState(() => (memory?.get(name) as Choice | undefined) ?? first);
  const choose = (next: Choice) => {
    memory?.set(name, next);
    setChoice(next);
  };
  return [choice, choose] as const;
}
