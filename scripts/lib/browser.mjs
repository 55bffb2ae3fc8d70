/*
 * Finds a Chromium-based browser on this machine, or installs one. The search goes through
 * KELVO_BROWSER, the PATH, the usual places of the system and Playwright's download, and stops at
 * the first hit. After each attempt to install, the same search decides whether it worked, so the
 * result can still be undefined.
 */
import { spawnSync } from 'node:child_process';
import { accessSync, constants, existsSync, readFileSync } from 'node:fs';
import { delimiter, join } from 'node:path';

const NAMES = [
  'chromium',
  'chromium-browser',
  'google-chrome',
  'google-chrome-stable',
  'microsoft-edge',
  'msedge',
];

/**
 * Both lists are built on every system. Elsewhere the Windows variables are usually unset, and
 * join would throw on undefined, hence the filter.
 */
const USUAL_PLACES = {
  darwin: [
    '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
    '/Applications/Chromium.app/Contents/MacOS/Chromium',
    '/Applications/Microsoft Edge.app/Contents/MacOS/Microsoft Edge',
  ],
  win32: [process.env.PROGRAMFILES, process.env['PROGRAMFILES(X86)'], process.env.LOCALAPPDATA]
    .filter(Boolean)
    .flatMap((folder) => [
      join(folder, 'Google', 'Chrome', 'Application', 'chrome.exe'),
      join(folder, 'Microsoft', 'Edge', 'Application', 'msedge.exe'),
    ]),
};

/** The browser that serves as the console's window: the one named by KELVO_BROWSER, else the first one found. */
export function findBrowser() {
  const named = process.env.KELVO_BROWSER;
  if (named) {
    if (!existsSync(named)) throw new Error(`KELVO_BROWSER names ${named}, which does not exist.`);
    return named;
  }
  // The order of folders in PATH counts before the order of names: any browser in the first folder
  // wins over chromium in the second.
  const onPath = (process.env.PATH ?? '')
    .split(delimiter)
    .flatMap((folder) =>
      NAMES.map((name) => join(folder, process.platform === 'win32' ? `${name}.exe` : name)),
    );
  return [...onPath, ...(USUAL_PLACES[process.platform] ?? [])].find(isProgram) ?? downloadedBrowser();
}

/** Finds a browser or gets one: Playwright's download first, then the package of a Debian system. */
export function ensureBrowser() {
  const found = findBrowser();
  if (found) return found;
  console.log('No Chromium, Chrome or Edge on this machine; getting one ...');
  run('npx', ['playwright', 'install', 'chromium']);
  const downloaded = findBrowser();
  if (downloaded) return downloaded;
  // Only root can install with apt-get, and nobody is asked for a password.
  if (isDebianRoot()) {
    const options = { env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' } };
    run('apt-get', ['update'], options);
    run(
      'apt-get',
      ['install', '-y', '--no-install-recommends', 'chromium', 'fonts-noto-cjk', 'fonts-noto-core'],
      options,
    );
  }
  return findBrowser();
}

/** Playwright keeps its own download in a folder of its own; it knows where. */
function downloadedBrowser() {
  const script = "import('playwright-core').then(({ chromium }) => console.log(chromium.executablePath()))";
  // A process of its own lets this function stay synchronous although import is not. Its working
  // directory decides where playwright-core is looked up; if that fails, the output is empty and
  // no browser is found.
  const { stdout } = spawnSync(process.execPath, ['-e', script], {
    encoding: 'utf8',
    cwd: import.meta.dirname,
  });
  const path = stdout?.trim();
  return path && isProgram(path) ? path : undefined;
}

function isProgram(path) {
  try {
    accessSync(path, constants.X_OK);
    return true;
  } catch {
    return false;
  }
}

function isDebianRoot() {
  if (process.platform !== 'linux' || process.getuid?.() !== 0) return false;
  try {
    // Fits ID=debian as well as derived systems, such as ID_LIKE="ubuntu debian".
    return /^ID(_LIKE)?=.*debian/m.test(readFileSync('/etc/os-release', 'utf8'));
  } catch {
    return false;
  }
}

/**
 * False also when the command does not exist or takes longer than ten minutes, since status is
 * then null.
 */
function run(command, args, options = {}) {
  return spawnSync(command, args, { stdio: 'ignore', timeout: 600_000, ...options }).status === 0;
}
