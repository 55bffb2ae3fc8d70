import { spawnSync } from 'node:child_process';
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import { buildConsole } from '../../../../scripts/lib/build.mjs';
import { findElectron } from '../../../../scripts/lib/electron.mjs';
import { temporaryFolder } from '../testing/temporaryFolder';

const PROGRAMS: Partial<Record<NodeJS.Platform, string>> = {
  win32: 'electron.exe',
  darwin: 'Electron.app/Contents/MacOS/Electron',
};

/** Asks the host for a few things, keeps the answers there and closes the window, which quits the application. */
const PAGE = `<script>
  (async () => {
    const { platform, appVersion, store, saveTextFile } = desktop;
    const answers = [platform, await appVersion(), await saveTextFile('refused.exe', '')];
    await store.set('answers', answers);
    window.close();
  })();
</script>`;

/** Keeps the test out of the files of an installed console. */
const mainScript = (userData: string) => `import { app } from 'electron';
  app.setPath('userData', ${JSON.stringify(userData)});
  await import('./host/electron.js');`;

const electron = findElectron();
const hasDisplay =
  process.platform !== 'linux' || Boolean(process.env.DISPLAY || process.env.WAYLAND_DISPLAY);

// Reported as skipped where there is no Electron or no display to open a window on.
test.runIf(electron && hasDisplay)(
  'Electron opens the window, and its page reaches the host',
  { timeout: 120_000 },
  async () => {
    const folder = temporaryFolder();
    const userData = join(folder, 'user-data');
    mkdirSync(userData);
    await buildConsole({ folder, forInstallation: true });
    writeFileSync(join(folder, 'renderer', 'index.html'), PAGE);
    writeFileSync(
      join(folder, 'package.json'),
      JSON.stringify({ name: 'kelvo', version: '1.2.3', type: 'module', main: 'main.js' }),
    );
    writeFileSync(join(folder, 'main.js'), mainScript(userData));
    const program = join(electron!, PROGRAMS[process.platform] ?? 'electron');
    const sandbox = process.getuid?.() === 0 ? ['--no-sandbox'] : [];
    const { stderr } = spawnSync(program, [...sandbox, folder], {
      encoding: 'utf8',
      timeout: 60_000,
    });
    const log = readFileSync(join(userData, 'console-support.log'), 'utf8');
    const settings = readFileSync(join(userData, 'settings.json'), 'utf8');
    expect(settings, log + stderr).toContain(JSON.stringify([process.platform, '1.2.3', 'failed']));
  },
);
