/*
 * Runs the packaging script as a process of its own and judges it by exit code, output and the
 * files it leaves. The signing settings are checked in this process instead, against
 * electron-builder's own validation. The script is named by a relative path, so the tests have to
 * run from the root of the repository.
 */
import { spawnSync } from 'node:child_process';
import { mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { isBuiltin } from 'node:module';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { validateConfiguration } from 'app-builder-lib/out/util/config/config.js';
import { DebugLogger } from 'builder-util';
import type { Configuration } from 'electron-builder';
import { expect, onTestFinished, test } from 'vitest';
import { packagingConfiguration } from '../apps/console/packaging/configuration.mjs';

const FUSE_MARK = 'dL7pKGdnNz796PbbjQWNKmHXBZaB9tsX';

/** As much of Electron as packaging touches: the program with its fuses as they are delivered. */
function standInForElectron(): string {
  const folder = mkdtempSync(join(tmpdir(), 'electron-'));
  onTestFinished(() => rmSync(folder, { recursive: true }));
  mkdirSync(join(folder, 'resources'));
  writeFileSync(join(folder, 'version'), '');
  // After the mark come a version byte, a byte with the number of fuses, 8, and one character for
  // each fuse, 1 for on. Packaging has to turn 10110001 into the 01001101 expected below: the
  // first six flip and the last two stay.
  writeFileSync(join(folder, 'electron'), `${FUSE_MARK}\u0001\u000810110001`);
  return folder;
}

/**
 * An entry for a file has no `files`, so the type fits folders only; the tests take no more than
 * the names of the files.
 */
interface ArchivedFolder {
  files: Record<string, ArchivedFolder>;
}

/**
 * Splits an asar archive into its index and the rest. The length of the JSON stands at byte 12 and
 * its text begins at 16, so a length of 100 makes `end` 116. Latin-1 turns each byte into one
 * character, which lets a pattern search binary content too.
 */
function readArchive(file: string) {
  const archive = readFileSync(file);
  const end = 16 + archive.readUInt32LE(12);
  const { files } = JSON.parse(archive.toString('utf8', 16, end)) as ArchivedFolder;
  return { files, content: archive.toString('latin1', end) };
}

// Elsewhere the same command makes real installers.
test.runIf(process.platform === 'linux')(
  'the installed application holds what runs there and no development equipment',
  { timeout: 120_000 },
  () => {
    const folder = mkdtempSync(join(tmpdir(), 'package-'));
    onTestFinished(() => rmSync(folder, { recursive: true }));
    const { status, stderr } = spawnSync(
      process.execPath,
      ['scripts/package.mjs', '--unsigned', '--folder', folder],
      {
        env: { ...process.env, ELECTRON_OVERRIDE_DIST_PATH: standInForElectron() },
        encoding: 'utf8',
      },
    );
    // The second argument shows what the script complained about when the code is not 0.
    expect(status, stderr).toBe(0);

    const application = join(folder, 'installers/linux-unpacked');
    const { files, content } = readArchive(join(application, 'resources/app.asar'));
    expect(Object.keys(files)).toEqual(['dist', 'package.json']);
    const { bridge, host, renderer } = files.dist!.files;
    // Exact lists, so a further chunk beside either bundle fails here.
    expect([bridge, host].map((folder) => Object.keys(folder!.files))).toEqual([
      ['electronBridge.cjs'],
      ['electron.js'],
    ]);
    // The array makes this one key; as a plain string, the dot would be read as a path.
    expect(renderer!.files).toHaveProperty(['index.html']);
    expect(content).not.toMatch(/playwright|local-services|127\.0\.0\.1:478/);

    // There are no packages beside it: everything but Electron is Node's own or inside.
    const code = readFileSync(join(folder, 'application/host/electron.js'), 'utf8');
    const imports = [...code.matchAll(/^import .* from "(.+)"|\b__require\("(.+?)"\)/gm)];
    // Only one of the two groups matches each time, and `join` turns the missing one into nothing:
    // [undefined, 'electron'] gives 'electron'.
    const foreign = imports.map(([, ...names]) => names.join('')).filter((name) => !isBuiltin(name));
    expect([...new Set(foreign)]).toEqual(['electron']);

    // In order: run as Node, cookie encryption, NODE_OPTIONS, inspect arguments, archive integrity, only from it, ...
    expect(readFileSync(join(application, 'kelvo'), 'latin1').slice(-8)).toBe('01001101');
    const notices = readFileSync(join(application, 'resources/third-party-notices.txt'), 'utf8');
    expect(notices).toMatch(/^electron-updater [\d.]+\n-+\n\nThe MIT License/m);
  },
);

test('a release is refused while an address in it leads nowhere', () => {
  const { status, stdout, stderr } = spawnSync(process.execPath, ['scripts/package.mjs'], {
    env: { ...process.env, APPLE_ID: 'ann' },
    encoding: 'utf8',
  });
  // The empty stdout shows that it ended before `Building ...`.
  expect([status, stdout]).toEqual([1, '']);
  expect(stderr).toMatch(/appId, roomServer, .*releaseFeed, .*contactLinks\.line/);
});

const AZURE = {
  AZURE_SIGN_PUBLISHER: 'Kelvo',
  AZURE_SIGN_ENDPOINT: 'https://weu.test',
  AZURE_SIGN_ACCOUNT: 'kelvo',
  AZURE_SIGN_PROFILE: 'release',
};

test.each([
  [{ WIN_CSC_NAME: 'Kelvo' }, 'signtoolOptions', undefined],
  [AZURE, 'azureSignOptions', undefined],
  [{ ...AZURE, AZURE_SIGN_PROFILE: undefined }, 'azureSignOptions', expect.stringContaining('azureSign')],
])('Windows releases are signed with %j', async (environment, kind, complaint) => {
  const paths = { folder: '/build', electronDist: '/electron', releaseFeed: 'https://feed.test' };
  const release = packagingConfiguration({ ...paths, isSigned: true, environment }) as Configuration;
  expect(release.win).toHaveProperty(kind);
  // Valid settings resolve to undefined; a rejection becomes its text, which in the third row has
  // to name the Azure options that lack a profile.
  expect(await validateConfiguration(release, new DebugLogger(false)).catch(String)).toEqual(complaint);
});

test('a release that Apple would not notarise is not begun', () => {
  // Imported ahead of the script, this makes any machine pass for a Mac. The environment below
  // holds only PATH, so that real Apple credentials cannot let the script go on.
  const onMac = `data:text/javascript,Object.defineProperty(process, 'platform', { value: 'darwin' })`;
  const { status, stdout, stderr } = spawnSync(process.execPath, ['--import', onMac, 'scripts/package.mjs'], {
    env: { PATH: process.env.PATH },
    encoding: 'utf8',
  });
  expect([status, stdout]).toEqual([1, '']);
  expect(stderr).toContain('APPLE_ID');
});
