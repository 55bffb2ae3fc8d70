// @vitest-environment node
/// <reference types="node" />
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import { openSettingsStore } from '../../shell/settingsStore';
import { buildProgram } from '../../shell/testing/buildProgram';
import { hostPresetIO, loadPresets } from './cardStorage';

test('a process that is ended in the middle of its work costs no saved card', {
  timeout: 60_000,
}, async () => {
  const folder = mkdtempSync(join(tmpdir(), 'kelvo-cards-'));
  try {
    const file = join(folder, 'settings.json');
    const writer = await buildProgram(
      join(import.meta.dirname, '..', 'testing', 'cards', 'cardWriter.ts'),
      folder,
    );
    const saved = new Map<number, number>();
    for (const lines of [15, 60, 110]) {
      const child = spawn(process.execPath, [writer, file], { stdio: ['ignore', 'pipe', 'inherit'] });
      let output = '';
      child.stdout.on('data', (text) => {
        output += text;
        if (output.split('\n').length > lines) child.kill('SIGKILL');
      });
      await once(child, 'close');
      expect(child.signalCode).toBe('SIGKILL');
      for (const line of output.split('\n').slice(0, -1)) {
        const [id = 0, n = 0] = line.split(' ').map(Number);
        saved.set(id, n);
      }

      const settings = openSettingsStore(file, (entry) => expect.fail(entry));
      const io = hostPresetIO({ read: async (key) => settings.read(key), set: () => expect.fail('wrote') });
      const { presets } = (await loadPresets(io)).file;
      expect(saved.size).toBe(10);
      for (const [id, n] of saved) {
        const { name, cmds } = presets[id - 1]!;
        const stored = Number(name.replace('Card ', ''));
        // A card may be newer than the last word of its writer.
        expect([n, n + 10]).toContain(stored);
        expect([cmds?.[0]?.n, cmds?.length]).toEqual([stored, 1 + (stored % 200)]);
      }
    }
  } finally {
    rmSync(folder, { recursive: true, force: true });
  }
});
