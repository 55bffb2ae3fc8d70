/*
 * Serves a small folder over real HTTP and follows the one-time key through a refused, a keyless,
 * a first and a repeated request.
 */
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { get } from 'node:http';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, onTestFinished, test } from 'vitest';
import { serveFolder } from './lib/staticServer.mjs';

/**
 * Gives status and body as one text, so an empty refusal reads '403 ' with its space. `host` can
 * differ from the address to imitate a foreign name.
 */
function read(address: string, host = new URL(address).host): Promise<string> {
  return new Promise((resolve, reject) => {
    const request = get(address, { headers: { host } }, async (response) => {
      let text = '';
      for await (const part of response) text += part;
      resolve(`${response.statusCode} ${text}`);
    });
    request.on('error', reject);
  });
}

test('the account token goes once to each printed address, and to no foreign name', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'served-'));
  onTestFinished(() => rmSync(folder, { recursive: true }));
  writeFileSync(join(folder, 'index.html'), '<head></head>');
  const printed: string[] = [];
  const announce = (address: string) => printed.push(address);
  const server = await serveFolder(folder, { port: 0, accountToken: 'secret', announce });
  onTestFinished(() => void server.close());

  const [first = ''] = printed;
  expect(await read(first, 'rebound.example')).toBe('403 ');
  // A request without the key gets the plain page and does not use the key up.
  expect(await read(new URL('/', first).href)).toBe('200 <head></head>');
  expect(await read(first)).toContain('secret');
  expect(await read(first)).toBe('200 <head></head>');
  // The second address was announced while the first was being answered.
  expect(await read(printed[1] ?? '')).toContain('secret');
});
