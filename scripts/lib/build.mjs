import { existsSync } from 'node:fs';
import { join } from 'node:path';
import { writeNotices } from './notices.mjs';
import { consoleFolder, servicesFolder } from './paths.mjs';

/**
 * Builds the console into `folder`: the page (`renderer`), the host process (`host`) and the scripts that install
 * the bridge (`bridge`). `deployment` says where its services are; without it, the shipped addresses hold.
 * `forInstallation` leaves out what only development needs, and bundles the packages that the host process uses.
 */
export async function buildConsole({
  folder = join(consoleFolder, 'dist'),
  deployment,
  forInstallation = false,
  logLevel = 'warn',
} = {}) {
  writeNotices();
  const { build } = await import('vite');
  const desktops = forInstallation ? ['electron'] : ['chromium', 'electron'];
  const define = deployment ? { __DEPLOYMENT__: JSON.stringify(deployment) } : {};
  const shell = join(consoleFolder, 'shell');
  const page = build({
    configFile: join(consoleFolder, 'vite.config.ts'),
    logLevel,
    define,
    build: { outDir: join(folder, 'renderer'), emptyOutDir: true },
  });
  const host = buildForNode({
    entries: Object.fromEntries(desktops.map((name) => [name, join(shell, `main.${name}.ts`)])),
    outDir: join(folder, 'host'),
    define,
    logLevel,
    bundled: forInstallation || undefined,
  });
  const bridges = desktops.map((desktop) => {
    const name = `${desktop}Bridge`;
    return build({
      configFile: false,
      logLevel,
      build: {
        outDir: join(folder, 'bridge'),
        emptyOutDir: false,
        minify: false,
        lib: {
          entry: join(shell, 'page', `${name}.ts`),
          formats: desktop === 'electron' ? ['cjs'] : ['iife'],
          name,
          fileName: () => `${name}.cjs`,
        },
        rollupOptions: { external: ['electron'] },
      },
    });
  });
  await Promise.all([page, host, ...bridges]);
  return folder;
}

export async function buildServices(logLevel = 'warn') {
  const outDir = join(servicesFolder, 'dist');
  await buildForNode({ entries: { main: join(servicesFolder, 'main.ts') }, outDir, define: {}, logLevel });
  return join(outDir, 'main.js');
}

/** Packages usually stay outside the bundle; the workspace's own packages are sources and go in. */
async function buildForNode({ entries, outDir, define, logLevel, bundled = [/^@kelvo\//] }) {
  const { build } = await import('vite');
  const present = Object.fromEntries(Object.entries(entries).filter(([, file]) => existsSync(file)));
  await build({
    configFile: false,
    logLevel,
    define,
    ssr: { noExternal: bundled, external: ['electron'] },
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
