import { createHash } from 'node:crypto';
import { rmSync } from 'node:fs';
import { connect, createServer } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

const PATIENCE_MS = 15_000;
const PAUSE_MS = 50;

/**
 * Makes this process the only one with this name on this machine, however it ends. Nothing comes back then; from now on
 * `answer` speaks to whoever comes later. Otherwise gives what the process that came first answers to `message`. One
 * that is about to end answers nothing, and its successor waits for that.
 */
export async function claim(name, answer, message = () => ({})) {
  const deadline = performance.now() + PATIENCE_MS;
  while (!(await listen(name, answer))) {
    const reply = await ask(name, message());
    if (reply !== undefined) return reply;
    if (performance.now() > deadline) throw new Error('Kelvo is already running, but does not answer.');
    await new Promise((resolve) => setTimeout(resolve, PAUSE_MS));
  }
  return undefined;
}

/** What the process that has claimed the name answers; nothing when there is none. */
export function ask(name, message = {}) {
  return new Promise((resolve) => {
    let reply = '';
    const line = connect(addressOf(name), () => line.write(`${JSON.stringify(message)}\n`));
    line.setEncoding('utf8').setTimeout(PATIENCE_MS, () => line.destroy());
    line.on('data', (text) => {
      reply += text;
    });
    // Why nobody answers does not matter.
    line.on('error', () => {});
    line.on('close', () => resolve(reply ? JSON.parse(reply) : undefined));
  });
}

/** False when another process has the name. */
async function listen(name, answer) {
  const address = addressOf(name);
  // Only a file outlives its process.
  if (process.platform === 'darwin' && (await isLeft(address))) rmSync(address, { force: true });
  return new Promise((resolve, reject) => {
    const server = createServer((line) => serve(line, answer)).unref();
    server.once('error', (error) => (error.code === 'EADDRINUSE' ? resolve(false) : reject(error)));
    server.listen(address, () => resolve(true));
  });
}

/** Whoever says something else than a message gets no answer, like everyone when this process is about to end. */
function serve(line, answer) {
  let message = '';
  const reply = async () => JSON.stringify(await answer(JSON.parse(message)));
  line.on('error', () => {});
  line.setEncoding('utf8').on('data', (text) => {
    message += text;
    if (!message.endsWith('\n')) return;
    reply().then(
      (text) => line.end(text),
      () => line.end(),
    );
  });
}

function isLeft(address) {
  return new Promise((resolve) => {
    const line = connect(address);
    line.on('connect', () => {
      line.destroy();
      resolve(false);
    });
    line.on('error', ({ code }) => resolve(code === 'ECONNREFUSED'));
  });
}

/** The system frees such a name together with its process; only macOS knows none without a file. */
function addressOf(name) {
  const id = `kelvo-${createHash('sha256').update(name).digest('hex').slice(0, 32)}`;
  if (process.platform === 'win32') return `\\\\.\\pipe\\${id}`;
  return process.platform === 'linux' ? `\0${id}` : join(tmpdir(), id);
}
