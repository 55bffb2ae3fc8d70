import { existsSync } from 'node:fs';
import { join } from 'node:path';
import { consoleFolder, servicesFolder } from './paths.mjs';

/**
 * Builds the console into `folder`: the page (`renderer`), the host process (`host`) and the scripts that install
 * the bridge (`bridge`). `deployment` says where its services are; without it, the shipped addresses hold.
 */
export async function buildConsole({
  folder = join(consoleFolder, 'dist'),
  deployment,
  logLevel = 'warn',
} = {}) {
  const { build } = await import('vite');
  const define = deployment ? { __DEPLOYMENT__: JSON.stringify(deployment) } : {};
  const shell = join(consoleFolder, 'shell');
  const page = build({
    configFile: join(consoleFolder, 'vite.config.ts'),
    logLevel,
    define,
    build: { outDir: join(folder, 'renderer'), emptyOutDir: true },
  });
  const host = buildForNode({
    entries: { chromium: join(shell, 'main.chromium.ts'), electron: join(shell, 'main.electron.ts') },
    outDir: join(folder, 'host'),
    define,
    logLevel,
  });
  const bridges = ['chromiumBridge', 'electronBridge'].map((name) =>
    build({
      configFile: false,
      logLevel,
      build: {
        outDir: join(folder, 'bridge'),
        emptyOutDir: false,
        minify: false,
        lib: {
          entry: join(shell, 'page', `${name}.ts`),
          formats: name === 'electronBridge' ? ['cjs'] : ['iife'],
          name,
          fileName: () => `${name}.cjs`,
        },
        rollupOptions: { external: ['electron'] },
      },
    }),
  );
  await Promise.all([page, host, ...bridges]);
  return folder;
}

export async function buildServices(logLevel = 'warn') {
  const outDir = join(servicesFolder, 'dist');
  await buildForNode({ entries: { main: join(servicesFolder, 'main.ts') }, outDir, define: {}, logLevel });
  return join(outDir, 'main.js');
}

/** Packages stay outside the bundle; the workspace's own packages are sources and go in. */
async function buildForNode({ entries, outDir, define, logLevel }) {
  const { build } = await import('vite');
  const present = Object.fromEntries(Object.entries(entries).filter(([, file]) => existsSync(file)));
  await build({
    configFile: false,
    logLevel,
    define,
    ssr: { noExternal: [/^@kelvo\//] },
    build: {
      ssr: true,
      target: 'node20',
      outDir,
      emptyOutDir: true,
      minify: false,
      sourcemap: true,
      rollupOptions: { input: present, output: { entryFileNames: '[name].js' } },
    },
  });
}
