import { spawn } from 'node:child_process';
import { join } from 'node:path';
import { accountToken } from './lib/accountToken.mjs';
import { findBrowser } from './lib/browser.mjs';
import { buildConsole, buildServices } from './lib/build.mjs';
import { firstRecords } from './lib/firstRecords.mjs';
import { ensureInstalled } from './lib/install.mjs';
import { claimTheRun, noteRun } from './lib/running.mjs';
import { choosePorts, localDeployment, startServices } from './lib/services.mjs';
import { serveFolder } from './lib/staticServer.mjs';

claimTheRun();
ensureInstalled();

const ports = await choosePorts();
noteRun({ ports });
const deployment = localDeployment(ports);
console.log('Building ...');
const [folder, servicesProgram] = await Promise.all([buildConsole({ deployment }), buildServices()]);

const services = await startServices(servicesProgram, ports);
services.once('exit', () =>
  console.log('The local services have ended. `npm run services` starts them again.'),
);
const children = [services];

function end(code = 0) {
  services.removeAllListeners('exit');
  for (const child of children) child.kill();
  process.exit(code);
}
process.on('SIGINT', () => end());
process.on('SIGTERM', () => end());

const browser = hasDisplay() ? findBrowser() : undefined;
if (browser) {
  const host = spawn(process.execPath, [join(folder, 'host', 'chromium.js')], {
    stdio: 'inherit',
    env: {
      ...process.env,
      KELVO_BROWSER: browser,
      KELVO_ACCOUNT_TOKEN: accountToken(),
      KELVO_FIRST_RECORDS: JSON.stringify(firstRecords()),
    },
  });
  children.push(host);
  host.once('exit', (code) => end(code ?? 0));
  console.log('Kelvo is open in its own window.');
} else {
  let wish = `${hasDisplay() ? 'No Chromium, Chrome or Edge found' : 'No display here'}. Open`;
  await serveFolder(join(folder, 'renderer'), {
    port: 47800,
    accountToken: accountToken(),
    announce(address) {
      console.log(`${wish} ${address}`);
      wish = 'That address has served. For another browser:';
    },
  });
}
console.log(`Room server ${deployment.roomServer}, overlay pages ${deployment.overlayBase}`);
console.log('Ctrl-C ends all of it.');

function hasDisplay() {
  return process.platform !== 'linux' || Boolean(process.env.DISPLAY || process.env.WAYLAND_DISPLAY);
}
