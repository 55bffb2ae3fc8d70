/*
 * Starts everything a local console needs: it builds console and services, starts the services,
 * then opens a window or offers an address for a browser. The run is claimed first, so that a
 * second start ends in `turnTo` before it builds anything. Ports are chosen before the build,
 * since their addresses are built into the console. Each stage is noted for whoever asks later,
 * and `end` stops the children together with this process.
 */
import { spawn } from 'node:child_process';
import { join } from 'node:path';
import { accountToken } from './lib/accountToken.mjs';
import { findBrowser } from './lib/browser.mjs';
import { buildConsole, buildServices } from './lib/build.mjs';
import { firstRecords } from './lib/firstRecords.mjs';
import { ensureInstalled } from './lib/install.mjs';
import { consoleFolder, root } from './lib/paths.mjs';
import { claimTheRun, noteRun } from './lib/running.mjs';
import { choosePorts, localDeployment, startServices } from './lib/services.mjs';
import { serveFolder } from './lib/staticServer.mjs';

// The hosts and settings of the long evening stay out of the streamer's own.
const userData = process.argv.includes('--evening')
  ? join(root, '.cache', 'evening')
  : process.env.KELVO_USER_DATA;
const other = await claimTheRun();
// `turnTo` does not come back: both of its ways end the process.
if (other) await turnTo(other);
ensureInstalled();
const browser = hasDisplay() ? browserForWindow() : undefined;

const ports = await choosePorts();
// Noted before the build, so that `npm run services` can use the same ports.
noteRun({ ports, userData });
const deployment = localDeployment(ports);
console.log('Building ...');
const [folder, servicesProgram] = await Promise.all([buildConsole({ deployment }), buildServices()]);

const services = await startServices(servicesProgram, ports);
services.once('exit', () =>
  console.log('The local services have ended. `npm run services` starts them again.'),
);
const children = [services];

function end(code = 0) {
  // Otherwise stopping the services on purpose could print the advice to start them again.
  services.removeAllListeners('exit');
  for (const child of children) child.kill();
  process.exit(code);
}
// Wrapped, because a handler gets the signal's name, which `end` would take for its exit code.
process.on('SIGINT', () => end());
process.on('SIGTERM', () => end());

if (browser) {
  const host = startHost({
    KELVO_BROWSER: browser,
    KELVO_USER_DATA: userData,
    KELVO_ACCOUNT_TOKEN: accountToken(),
    KELVO_FIRST_RECORDS: JSON.stringify(firstRecords()),
  });
  children.push(host);
  // The first message from the host counts as the sign that its window is open.
  host.once('message', () => {
    noteRun({ stage: 'window' });
    console.log('Kelvo is open in its own window.');
  });
  // A failing code leads to an address instead, while the services go on. Code 0, or null after a
  // signal, ends everything.
  host.once('exit', (code) => (code ? offerAddress('In a browser of your own, open') : end()));
} else {
  await offerAddress(`${hasDisplay() ? 'No Chromium, Chrome or Edge found' : 'No display here'}. Open`);
}
console.log(`Room server ${deployment.roomServer}, overlay pages ${deployment.overlayBase}`);
console.log('Ctrl-C ends all of it.');

/**
 * The `ipc` channel is what carries the host's message. Node leaves out variables that are
 * undefined, so no user data folder is passed when none was chosen.
 */
function startHost(environment) {
  return spawn(process.execPath, [join(consoleFolder, 'dist', 'host', 'chromium.js')], {
    stdio: ['inherit', 'inherit', 'inherit', 'ipc'],
    env: { ...process.env, ...environment },
  });
}

async function offerAddress(firstWish) {
  let wish = firstWish;
  await serveFolder(join(folder, 'renderer'), {
    port: 47800,
    accountToken: accountToken(),
    // Called at once with the first address, and again whenever one has been used, hence the
    // change of wording.
    announce(address) {
      console.log(`${wish} ${address}`);
      wish = 'That address has served. For another browser:';
    },
  });
  noteRun({ stage: 'address' });
}

/** A second start brings the window of the first one to the front, or says where to look. */
async function turnTo({ pid, stage, userData }) {
  if (stage === 'window') {
    // The host gets the first run's data folder, and its exit code becomes that of this start.
    const code = await new Promise((resolve) =>
      startHost({ KELVO_BROWSER: browserForWindow(), KELVO_USER_DATA: userData }).once('exit', resolve),
    );
    process.exit(code);
  }
  const place =
    stage === 'address' ? 'open the newest address in its terminal' : 'its window is about to open';
  console.log(`Kelvo is already running (process ${pid}): ${place}.`);
  process.exit();
}

function browserForWindow() {
  try {
    return findBrowser();
  } catch (error) {
    console.error(error.message);
    process.exit(1);
  }
}

/**
 * On Linux a display is known by its X11 or Wayland variable, and an empty one counts as none;
 * other systems are taken to have one.
 */
function hasDisplay() {
  return process.platform !== 'linux' || Boolean(process.env.DISPLAY || process.env.WAYLAND_DISPLAY);
}
