import { createServer } from 'node:net';

/** The wanted port when it is free on loopback, else any free one. */
export async function freePort(wanted) {
  return (await tryPort(wanted)) ?? tryPort(0);
}

function tryPort(port) {
  return new Promise((resolve) => {
    const server = createServer();
    server.once('error', () => resolve(undefined));
    server.listen(port, '127.0.0.1', () => {
      const taken = server.address().port;
      server.close(() => resolve(taken));
    });
  });
}
