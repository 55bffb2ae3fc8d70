import { expect, test, vi } from 'vitest';
import { UpdateRepairSentinel } from './updateRepairSentinel';

test('only a local Windows program is ever put on the list, and only on Windows', () => {
  const run = vi.fn();
  const windows = new UpdateRepairSentinel({ platform: 'win32', run });
  const refused = [
    'Setup.exe',
    '\\\\server\\Setup.exe',
    'C:/Setup.exe',
    ' C:\\Setup.exe',
    'C:\\Setup.exe ',
    'C:\\a" /x "b.exe',
    'C:\\a\nb.exe',
    'C:\\Setup.msi',
    null,
  ];
  expect(refused.filter((path) => windows.arm(path))).toEqual([]);
  expect(new UpdateRepairSentinel({ platform: 'darwin', run }).arm('C:\\Setup.exe')).toBe(false);
  expect(run).not.toHaveBeenCalled();
  expect(windows.arm('c:\\Setup.EXE')).toBe(true);
});

test('a registry tool that fails disturbs nothing', () => {
  const run = () => {
    throw new Error('denied');
  };
  const sentinel = new UpdateRepairSentinel({ platform: 'win32', run });
  expect(sentinel.arm('C:\\Setup.exe')).toBe(false);
  expect(() => sentinel.disarm()).not.toThrow();
});
