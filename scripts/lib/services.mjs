import { spawn } from 'node:child_process';
import { accountToken } from './accountToken.mjs';
import { reservePorts } from './ports.mjs';

const SERVICES = ['room', 'overlay', 'account', 'tiktok', 'releaseFeed', 'analytics'];
/** The same addresses at every start, unless another checkout has them. */
const USUAL_BLOCK = 47_809;

/** Ports for the local services that stay this process's own, whoever else is at work on this machine. */
export async function reserveServicePorts(preferred) {
  const ports = await reservePorts(SERVICES.length, preferred);
  return Object.fromEntries(SERVICES.map((name, index) => [name, ports[index]]));
}

/** For a person's console. */
export const choosePorts = () => reserveServicePorts(USUAL_BLOCK);

/** The addresses that a console built for these ports has built in. */
export function localDeployment(ports) {
  const http = (port) => `http://127.0.0.1:${port}`;
  const ws = (port) => `ws://127.0.0.1:${port}`;
  return {
    flavor: /** @type {const} */ ('stg'),
    roomServer: ws(ports.room),
    overlayBase: http(ports.overlay),
    accountService: http(ports.account),
    releaseFeed: http(ports.releaseFeed),
    analytics: { endpoint: http(ports.analytics), projectKey: 'local' },
    tiktok: {
      site: http(ports.tiktok),
      push: ws(ports.tiktok),
      pushEu: ws(ports.tiktok),
      pushUs: ws(ports.tiktok),
    },
  };
}

/**
 * Starts the services, with a show in the demo room, as a process of their own; resolves when they listen. With
 * `--evening` the show has been going on for three hours.
 */
export function startServices(program, ports) {
  const child = spawn(process.execPath, [program], {
    stdio: ['ignore', 'pipe', 'inherit'],
    env: {
      ...process.env,
      KELVO_PORTS: JSON.stringify(ports),
      KELVO_ACCOUNT_TOKEN: accountToken(),
      KELVO_SHOW: process.argv.includes('--evening') ? 'evening' : 'new',
    },
  });
  const ready = new Promise((resolve, reject) => {
    child.once('exit', (code) => reject(new Error(`The local services ended with code ${code}.`)));
    child.stdout.on('data', (text) => {
      if (String(text).includes('ready')) resolve(child);
    });
  });
  return ready;
}
