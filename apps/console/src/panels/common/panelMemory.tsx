import { createContext, type ReactNode, use, useMemo, useState } from 'react';

const MemoryContext = createContext<Map<string, unknown> | null>(null);

interface PanelMemoryProps {
  /** What the panels are about: for another one nothing is remembered. */
  subject: string;
  children: ReactNode;
}

/** What the streamer has turned to or typed in the panels inside it outlives them. */
export function PanelMemory({ subject, children }: PanelMemoryProps) {
  const memory = useMemo(() => ({ subject, values: new Map<string, unknown>() }), [subject]);
  return <MemoryContext value={memory.values}>{children}</MemoryContext>;
}

/** As `useState`, for what shall still be there when the panel comes back. */
export function useRemembered<Value>(name: string, first: Value) {
  const memory = use(MemoryContext);
  const [value, setValue] = useState(() => {
    if (memory?.has(name)) return memory.get(name) as Value;
    memory?.set(name, first);
    return first;
  });
  const set = (next: Value) => {
    memory?.set(name, next);
    setValue(next);
  };
  return [value, set] as const;
}
