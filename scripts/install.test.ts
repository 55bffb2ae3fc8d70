/*
 * Checks when packages count as installed, using made-up lock files in a temporary folder, and
 * that port reservations made at the same time do not overlap.
 */
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, onTestFinished, test } from 'vitest';
import { isInstalled } from './lib/install.mjs';
import { reservePorts } from './lib/ports.mjs';

const WANTED = { '': {}, 'node_modules/a': { version: '1.0.0' } };
/**
 * Stands in the lock file but in none of the records, so the first case also shows that an
 * optional package may be absent.
 */
const FOR_MAC = { 'node_modules/mac': { version: '1.0.0', optional: true } };

test.each([
  ['as npm leaves them', { 'node_modules/a': { version: '1.0.0' } }, true],
  ['of an older lock file', { 'node_modules/a': { version: '0.9.0' } }, false],
  ['that are not all there', {}, false],
  ['that were never installed', null, false],
])('packages %s need no installation: %j', (_, present, expected) => {
  const folder = mkdtempSync(join(tmpdir(), 'installed-'));
  onTestFinished(() => rmSync(folder, { recursive: true }));
  const write = (path: string, packages: object) =>
    writeFileSync(join(folder, path), JSON.stringify({ packages }));
  mkdirSync(join(folder, 'node_modules'));
  write('package-lock.json', { ...WANTED, ...FOR_MAC });
  // With null there is no record at all, which must give false and not an error.
  if (present) write('node_modules/.package-lock.json', present);
  expect(isInstalled(folder)).toBe(expected);
});

test('who reserves ports has them alone', async () => {
  const ports = await Promise.all([reservePorts(5), reservePorts(5), reservePorts(5)]);
  // Three reservations of five ports give 15 different numbers; one shared port would leave 14.
  expect(new Set(ports.flat()).size).toBe(15);
});
