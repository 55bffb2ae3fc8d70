import { join } from 'node:path';
import { build } from 'vite';

/** Makes a program of its own out of a source file, for tests that end a process in the middle of its work. */
export async function buildProgram(entry: string, folder: string): Promise<string> {
  await build({
    configFile: false,
    logLevel: 'error',
    ssr: { noExternal: true },
    build: {
      ssr: entry,
      outDir: join(folder, 'program'),
      rollupOptions: { output: { entryFileNames: 'program.mjs' } },
    },
  });
  return join(folder, 'program', 'program.mjs');
}
