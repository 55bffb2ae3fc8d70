import { randomUUID } from 'node:crypto';
import type { SettingsStore } from './settingsStore';
import { type HostTools, WINDOWS_REGISTRY_TOOL } from './tools';

const FALLBACK_KEY = 'device.fallbackId';

/** Gives this machine's id: worked out at the first call, then the same for the rest of the run. */
export function createDeviceId(
  os: NodeJS.Platform,
  tools: Pick<HostTools, 'readText' | 'run'>,
  store: SettingsStore | undefined,
): () => Promise<string> {
  let id: Promise<string> | undefined;
  return () => {
    id ??= readMachineId(os, tools).catch(() => fallbackId(store));
    return id;
  };
}

/** The operating system's own identifier of this machine; rejects when there is none. */
async function readMachineId(
  os: NodeJS.Platform,
  { readText, run }: Pick<HostTools, 'readText' | 'run'>,
): Promise<string> {
  if (os === 'win32') {
    const key = 'HKLM\\SOFTWARE\\Microsoft\\Cryptography';
    return match(await run(WINDOWS_REGISTRY_TOOL, ['query', key, '/v', 'MachineGuid']), /REG_SZ\s+(\S+)/);
  }
  if (os === 'darwin') {
    const registry = await run('/usr/sbin/ioreg', ['-rd1', '-c', 'IOPlatformExpertDevice']);
    return match(registry, /"IOPlatformUUID" = "([^"]+)"/);
  }
  return match(readText('/etc/machine-id'), /^([0-9a-f]{32})\s*$/);
}

function match(text: string, pattern: RegExp): string {
  const id = pattern.exec(text)?.[1];
  if (!id) throw new Error('no machine id');
  return id;
}

/** A random id that lasts as long as the settings; without them, as long as this run. */
function fallbackId(store: SettingsStore | undefined): string {
  const fresh = `fb-${randomUUID()}`;
  try {
    const stored = store?.read(FALLBACK_KEY);
    if (stored?.found && typeof stored.value === 'string' && stored.value) return stored.value;
    store?.write(FALLBACK_KEY, fresh);
  } catch {
    // A store that fails now must not cost the console its id.
  }
  return fresh;
}
