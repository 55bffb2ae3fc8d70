/*
 * Makes the installers: it refuses early what could not be released, builds the console, draws its
 * icon and gives both to electron-builder. The refusals come before the build and end with code 1
 * and a message on stderr. Vite and electron-builder are imported only after `ensureInstalled`,
 * because a static import would be resolved before that call runs.
 */
import { writeFile } from 'node:fs/promises';
import { join, resolve } from 'node:path';
import { parseArgs } from 'node:util';
import {
  APP_ID,
  canNotarize,
  packagingConfiguration,
  placeholdersIn,
} from '../apps/console/packaging/configuration.mjs';
import { buildConsole } from './lib/build.mjs';
import { electronVersion, ensureElectron } from './lib/electron.mjs';
import { ensureInstalled } from './lib/install.mjs';
import { consoleFolder } from './lib/paths.mjs';

/**
 * Installers for the machine it runs on, with the feed files that announce them. Those of `--unsigned` are for a try:
 * they need no certificate, and what they install does not update itself.
 */
const { values: wishes } = parseArgs({
  options: {
    unsigned: { type: 'boolean', default: false },
    folder: { type: 'string', default: join(consoleFolder, 'build') },
  },
});
const folder = resolve(wishes.folder);
if (process.platform === 'darwin' && !wishes.unsigned && !canNotarize(process.env)) {
  console.error(
    'A release for macOS is notarised by Apple, which needs an account: set APPLE_ID, APPLE_APP_SPECIFIC_PASSWORD and ' +
      'APPLE_TEAM_ID. `npm run package -- --unsigned` makes installers to try out.',
  );
  process.exit(1);
}
ensureInstalled();
const { runnerImport } = await import('vite');
/**
 * The deployment is TypeScript, so Vite loads it; `module` holds its exports.
 */
const { deployment } = (await runnerImport(join(consoleFolder, 'common', 'deployment.ts'))).module;
const placeholders = placeholdersIn({ appId: APP_ID, ...deployment });
if (placeholders.length > 0) {
  console.error(
    `Still placeholders: ${placeholders.join(', ')}. The README in apps/console/packaging says where to set them.`,
  );
  // With `--unsigned` the placeholders are only reported and the build goes on.
  if (!wishes.unsigned) process.exit(1);
}
const electronDist = ensureElectron();
if (!electronDist) {
  console.error(
    `Packaging needs the program of Electron ${electronVersion()}, which could not be downloaded here: connect this ` +
      'machine to the internet, or name the folder of an unpacked one with ELECTRON_OVERRIDE_DIST_PATH.',
  );
  process.exit(1);
}
console.log('Building ...');
await buildConsole({ folder: join(folder, 'application'), forInstallation: true });
const { build } = await import('electron-builder');
const { module: art } = await runnerImport(join(consoleFolder, 'art', 'applicationIcon.ts'));
// `writeFile` makes no folders, so `folder` has to exist by now.
await writeFile(join(folder, 'icon.png'), await art.applicationIcon());
/**
 * `publish: 'never'` leaves the results on this machine. The `electronDist` below stands after the
 * spread and so replaces the one that `packagingConfiguration` may return.
 */
const files = await build({
  projectDir: consoleFolder,
  publish: 'never',
  config: {
    ...packagingConfiguration({
      folder,
      electronDist,
      releaseFeed: deployment.releaseFeed,
      isSigned: !wishes.unsigned,
      environment: process.env,
    }),
    // The one here runs on this kind of processor; electron-builder gets the program for any other.
    electronDist: ({ arch }) => (arch === process.arch ? electronDist : null),
    electronVersion: electronVersion(),
  },
});
console.log(files.join('\n'));
