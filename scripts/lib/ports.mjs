import { createServer } from 'node:net';

/** The wanted port when it is free on loopback, else any free one. */
export async function freePort(wanted) {
  return (await tryPort(wanted)) ?? tryPort(0);
}

async function tryPort(port) {
  const server = await listenOn(port);
  if (!server) return undefined;
  const taken = server.address().port;
  await new Promise((resolve) => server.close(resolve));
  return taken;
}

/** Keeps a port without keeping the process alive; nothing when it is taken. */
function listenOn(port) {
  return new Promise((resolve) => {
    const server = createServer().unref();
    server.once('error', () => resolve(undefined));
    server.listen(port, '127.0.0.1', () => resolve(server));
  });
}

/** Below the ports that operating systems hand out by themselves, so that no passing connection takes one. */
const FIRST_BLOCK = 20_000;
const BLOCK_SIZE = 10;
const BLOCKS = 1000;

/**
 * Reserves some ports until this process ends, also against other checkouts: who listens on the first port of a block
 * owns the rest of it. `preferred` is the first port of the block to try before all others.
 */
export async function reservePorts(count, preferred) {
  const blocks = Array.from(
    { length: BLOCKS },
    (_, n) => FIRST_BLOCK + ((process.pid + n) % BLOCKS) * BLOCK_SIZE,
  );
  for (const first of preferred ? [preferred, ...blocks] : blocks) {
    const claim = await listenOn(first);
    if (!claim) continue;
    const ports = Array.from({ length: count }, (_, index) => first + 1 + index);
    const found = await Promise.all(ports.map(tryPort));
    if (found.every(Boolean)) return ports;
    claim.close();
  }
  throw new Error('Every block of ports is taken.');
}
