import { createHash } from 'node:crypto';
import { mkdir, readFile, rm, writeFile } from 'node:fs/promises';
import { dirname, join } from 'node:path';
import { runnerImport } from 'vite';

const here = import.meta.dirname;
const protocol = join(here, '../../../packages/protocol/src/index.ts');
const contentTypes = { png: 'image/png', webp: 'image/webp' };

/** The drawings, and a text that changes with them. */
async function loadPictures() {
  const alias = { '@kelvo/protocol': protocol };
  const { module, dependencies } = await runnerImport(join(here, 'pictures.ts'), { resolve: { alias } });
  const hash = createHash('sha256');
  for (const file of dependencies.toSorted()) hash.update(await readFile(file));
  return { ...module, version: hash.digest('hex') };
}

const cache = join(here, '.cache');
const stamp = join(cache, 'version.txt');

/** Every picture's path and content. They are drawn only when a drawing has changed since the last build. */
async function allFiles({ PICTURES, pictureFile, version }) {
  const isFresh = (await readFile(stamp, 'utf8').catch(() => '')) === version;
  if (!isFresh) await rm(stamp, { force: true });
  const files = [...PICTURES.keys()].map(async (path) => {
    const kept = join(cache, path);
    if (isFresh) return [path, await readFile(kept)];
    const content = await pictureFile(path);
    await mkdir(dirname(kept), { recursive: true });
    await writeFile(kept, content);
    return [path, content];
  });
  const drawn = await Promise.all(files);
  if (!isFresh) await writeFile(stamp, version);
  return drawn;
}

let pictures;

/** One picture by its path within the built page; nothing where there is none. */
export async function drawnPicture(path) {
  const kept = await readFile(join(cache, path)).catch(() => undefined);
  if (kept) return kept;
  pictures ??= loadPictures();
  return (await pictures).pictureFile(path);
}

/** Draws the packaged pictures: all of them into a build, and each on demand for the development server. */
export function drawnPictures() {
  let loading;
  const load = () => {
    loading ??= loadPictures();
    return loading;
  };
  return {
    name: 'drawn-pictures',
    // Most of a first build's time goes into the pictures; Vite need not report it.
    config: () => ({ build: { rolldownOptions: { checks: { pluginTimings: false } } } }),
    configureServer({ middlewares }) {
      middlewares.use(async (request, response, next) => {
        const path = request.url.split('?')[0].slice(1);
        const isPicture = path.startsWith('styles/') || path.startsWith('frames/');
        const file = isPicture && (await (await load()).pictureFile(path));
        if (!file) return next();
        response.setHeader('Content-Type', contentTypes[path.split('.').at(-1)]);
        response.end(file);
      });
    },
    async generateBundle() {
      for (const [fileName, source] of await allFiles(await load()))
        this.emitFile({ type: 'asset', fileName, source });
    },
  };
}
