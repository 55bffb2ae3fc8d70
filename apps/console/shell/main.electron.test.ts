import { join } from 'node:path';
import { expect, onTestFinished, test, vi } from 'vitest';
import { desktop, playElectron } from './testing/playedElectron';
import { temporaryFolder } from './testing/temporaryFolder';

/** Starts the installed application on an Electron that is played. */
async function launch(os: NodeJS.Platform, isFirst = true, userData = temporaryFolder()) {
  const { platform } = process;
  const electron = playElectron(userData);
  desktop.isFirst = isFirst;
  onTestFinished(() => void Object.defineProperty(process, 'platform', { value: platform }));
  Object.defineProperty(process, 'platform', { value: os });
  vi.resetModules();
  vi.doMock('electron', () => electron);
  await import('./main.electron');
  return electron.app;
}

test('the installed console has a menu for a right click, and none that opens it to strangers', async () => {
  await launch('win32');
  await vi.waitFor(() => expect(desktop.windows).toHaveLength(1));
  const [window] = desktop.windows;
  expect(desktop.menu).toBeNull();
  expect(window!.options.webPreferences).toMatchObject({ devTools: false, sandbox: true });

  const editFlags = { canCut: false, canCopy: false, canPaste: true };
  desktop.pageLanguage = 'zh-Hant';
  window!.webContents.emit('context-menu', {}, { isEditable: false, selectionText: '', editFlags });
  window!.webContents.emit('context-menu', {}, { isEditable: true, selectionText: '', editFlags });
  await vi.waitFor(() => expect(desktop.popups).toHaveLength(1));
  expect(desktop.popups[0]!.filter(({ enabled }) => enabled)).toEqual([
    { role: 'paste', label: '貼上', enabled: true },
  ]);
});

test('on macOS the application’s own menu removes it', async () => {
  await launch('darwin');
  const items = () => desktop.menu?.items[0]?.submenu.template.map(({ role, label }) => label ?? role);
  await vi.waitFor(() => expect(items()).toEqual(['about', 'Uninstall Kelvo…', 'quit']));
  expect(desktop.menu?.items.map(({ role }) => role)).toEqual(['appMenu', 'editMenu', 'windowMenu']);
});

test('started once more, it comes to the front; the second process ends before it touches anything', async () => {
  const app = await launch('win32');
  await vi.waitFor(() => expect(desktop.windows).toHaveLength(1));
  const [window] = desktop.windows;
  app.emit('second-instance', {}, [], '', { accountToken: 'another' });
  await vi.waitFor(() => expect(window!.webContents.reload).toHaveBeenCalled());
  expect([window!.restore.mock.calls.length, window!.focus.mock.calls.length]).toEqual([1, 1]);

  onTestFinished(() => void vi.unstubAllEnvs());
  vi.stubEnv('KELVO_ACCOUNT_TOKEN', 'given');
  const second = await launch('win32', false);
  await vi.waitFor(() => expect(second.quit).toHaveBeenCalled());
  expect(second.requestSingleInstanceLock).toHaveBeenCalledWith({ accountToken: 'given' });
  expect(desktop.windows).toEqual([]);
});

test('where nothing can be written, Electron calls nobody the first; the console opens all the same', async () => {
  await launch('win32', false, join(import.meta.filename, 'no folder'));
  await vi.waitFor(() => expect(desktop.windows).toHaveLength(1));
});
