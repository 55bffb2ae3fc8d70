import { expect, test } from 'vitest';
import { parseGpuAccelerated, parseGpuModel, readHardwareInfo } from './hardware';
import type { DesktopPlatform } from './platform/platform';

test.each([
  [{ auxAttributes: { glRenderer: ' GeForce ' }, gpuDevice: [{ deviceString: 'x' }] }, 'GeForce'],
  [{ gpuDevice: [{}, { driverVendor: 'Mesa' }, { deviceString: 'later' }], machineModelName: 'Mac' }, 'Mesa'],
  [{ auxAttributes: { glRenderer: ' ' }, gpuDevice: 'none', machineModelName: 'MacBook' }, 'MacBook'],
  [{}, null],
  [undefined, null],
])('the graphics adapter of %j is %j', (report, model) => {
  expect(parseGpuModel(report)).toBe(model);
});

test.each([
  ['ANGLE (SwiftShader)', 'enabled', undefined, false],
  ['GeForce', 'disabled_software', undefined, false],
  ['GeForce', 'Enabled', true, true],
  ['GeForce', 'unknown', true, false],
  ['GeForce', undefined, false, true],
  ['GeForce', undefined, undefined, null],
])(
  '%s with compositing %j and software rendering %j: accelerated %j',
  (glRenderer, gpu_compositing, softwareRendering, expected) => {
    expect(
      parseGpuAccelerated({ auxAttributes: { glRenderer, softwareRendering } }, { gpu_compositing }),
    ).toBe(expected);
  },
);

test('what the machine does not tell is null', async () => {
  const fail = () => {
    throw new Error('not here');
  };
  const platform = { facts: { os: 'linux' }, gpu: { completeInfo: fail, featureStatus: fail } };
  const machine = { cpus: () => [], totalmem: fail, release: () => '' };
  expect(await readHardwareInfo(platform as unknown as DesktopPlatform, machine)).toEqual({
    platform: 'linux',
    osRelease: null,
    cpuModel: null,
    cpuCount: null,
    totalMemBytes: null,
    gpuModel: null,
    gpuAccelerated: null,
  });
});
