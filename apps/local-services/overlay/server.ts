import { readFile } from 'node:fs/promises';
import { createRequire } from 'node:module';
import { dirname, join } from 'node:path';
import { pathToFileURL } from 'node:url';
import { type Answer, type HttpService, startHttpService } from '../http';

/** The page of every widget; its program draws the one that the address names. */
const PAGE = `<!doctype html>
<html>
  <head>
    <meta charset="utf-8">
    <meta name="color-scheme" content="light">
    <link rel="icon" href="data:,">
    <title>Overlay</title>
    <!-- Whatever colours the streamer's system asks for, a preview shows those of the viewers. -->
    <style>:root { forced-color-adjust: none }</style>
  </head>
  <body><script src="/page.js"></script></body>
</html>`;

/** The overlay pages, on a port of their own: their page must not count as the console's. */
export function startOverlayPages(port = 0): Promise<HttpService> {
  let program: Promise<string> | undefined;
  return startHttpService(port, async ({ path }) => {
    // Consoles ask whether anybody is here.
    if (path === '/') return {};
    if (path.startsWith('/widget/')) {
      return { body: PAGE, headers: { 'content-type': 'text/html; charset=utf-8' } };
    }
    if (path.startsWith('/pictures/')) return answerPicture(path.replace('/pictures/', ''));
    if (BATTLE_ART.test(path)) {
      const body = await readFile(join(home, '../../packages/protocol/art', path));
      return { body, headers: imageHeaders('png') };
    }
    if (path !== '/page.js') return undefined;
    program ??= bundlePage();
    return { body: await program, headers: { 'content-type': 'text/javascript; charset=utf-8' } };
  });
}

/** The built services lie elsewhere; their package tells where the sources are. */
const home = dirname(createRequire(import.meta.url).resolve('@kelvo/local-services'));

/** The overlay service's own pictures of centre lines and of what covers a side. */
const BATTLE_ART = /^\/(pk-dividers|lagging-scenes)\/\w[\w-]*\.png$/;
const imageHeaders = (extension: string) => ({
  'content-type': `image/${extension}`,
  'cache-control': 'max-age=3600',
});

/** What a streamer chose by its picture in the console is to be known again on the stage. */
async function answerPicture(name: string): Promise<Answer | undefined> {
  const plugin = pathToFileURL(join(home, '../console/art/plugin.mjs')).href;
  const { drawnPicture }: typeof import('../../console/art/plugin.mjs') = await import(
    /* @vite-ignore */ plugin
  );
  const path = name.startsWith('frames/') ? name : `styles/${name}`;
  for (const extension of ['webp', 'png'] as const) {
    const body = await drawnPicture(`${path}.${extension}`);
    if (body) return { body, headers: imageHeaders(extension) };
  }
  return undefined;
}

/** Bundles the page's program from its sources when the first page asks: most tests open none. */
async function bundlePage(): Promise<string> {
  const { build } = await import('vite');
  const result = await build({
    configFile: false,
    logLevel: 'warn',
    build: {
      write: false,
      lib: { entry: join(home, 'overlay', 'page', 'main.ts'), formats: ['iife'], name: 'overlay' },
    },
  });
  const [bundle] = Array.isArray(result) ? result : [result];
  const chunk = bundle && 'output' in bundle ? bundle.output[0] : undefined;
  return chunk?.code ?? '';
}
