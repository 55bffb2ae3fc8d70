import { join } from 'node:path';
import { expect, test, vi } from 'vitest';
import { createDeviceId } from './deviceId';
import { openSettingsStore } from './settingsStore';
import { temporaryFolder } from './testing/temporaryFolder';
import { WINDOWS_REGISTRY_TOOL } from './tools';

const MACHINE_GUID = `
HKEY_LOCAL_MACHINE\\SOFTWARE\\Microsoft\\Cryptography
    MachineGuid    REG_SZ    0b1c-22
`;

test.each([
  ['linux', `${'0a'.repeat(16)}\n`, '0a'.repeat(16), ['/etc/machine-id']],
  [
    'win32',
    MACHINE_GUID,
    '0b1c-22',
    [WINDOWS_REGISTRY_TOOL, ['query', 'HKLM\\SOFTWARE\\Microsoft\\Cryptography', '/v', 'MachineGuid']],
  ],
  [
    'darwin',
    '  "IOPlatformSerialNumber" = "C02"\n  "IOPlatformUUID" = "5E-11"\n',
    '5E-11',
    ['/usr/sbin/ioreg', ['-rd1', '-c', 'IOPlatformExpertDevice']],
  ],
] as const)('on %s it is the machine’s own id, asked for once', async (os, output, id, call) => {
  const ask = vi.fn((..._call: unknown[]) => output);
  const deviceId = createDeviceId(os, { readText: ask, run: async (...args) => ask(...args) }, undefined);
  expect([await deviceId(), await deviceId()]).toEqual([id, id]);
  expect(ask.mock.calls).toEqual([call]);
});

test('without one, a random id lasts as long as the settings', async () => {
  const tools = { readText: () => 'uninitialized\n', run: async () => '' };
  const store = openSettingsStore(join(temporaryFolder(), 'settings.json'), () => {});
  const deviceId = createDeviceId('linux', tools, store);
  const [first, second] = await Promise.all([deviceId(), deviceId()]);
  expect(first).toMatch(/^fb-[0-9a-f-]{36}$/);
  expect(second).toBe(first);
  expect(await createDeviceId('linux', tools, store)()).toBe(first);
  expect(await createDeviceId('linux', tools, undefined)()).not.toBe(first);
});
