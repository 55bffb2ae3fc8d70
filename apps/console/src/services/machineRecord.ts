import type { DesktopBridge } from '../../common/channels';
import { desktop } from './desktop';
import { pageStorage } from './pageStorage';

/**
 * One record that this machine must not lose. Unlike a small `storedRecord` it fails when it can't be read or written,
 * so that nobody takes it for missing.
 */
export interface MachineRecord {
  /** As text, whether it was written as text or as a value; null when there is none. */
  read: () => Promise<string | null>;
  write: (value: unknown) => Promise<void>;
}

/** In the host's settings; in a plain browser in the page's own storage. */
export function machineRecord(
  key: string,
  host: Pick<DesktopBridge['store'], 'read' | 'set'> | undefined = desktop?.store,
  pageKey = key,
): MachineRecord {
  if (!host) return pageRecord(pageKey);
  return {
    async read() {
      const stored = await host.read(key);
      return stored.found && stored.value !== null ? textOf(stored.value) : null;
    },
    write: (value) => host.set(key, value),
  };
}

function pageRecord(key: string): MachineRecord {
  const storage = () => {
    const own = pageStorage();
    if (!own) throw new Error('this page has no storage');
    return own;
  };
  return {
    read: async () => storage().getItem(key),
    write: async (value) => storage().setItem(key, textOf(value)),
  };
}

function textOf(value: unknown): string {
  return typeof value === 'string' ? value : JSON.stringify(value);
}
