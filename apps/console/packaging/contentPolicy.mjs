import { createHash } from 'node:crypto';
import { join } from 'node:path';
import { runnerImport } from 'vite';

const console = join(import.meta.dirname, '..');
const packages = join(console, '../../packages');

async function loadPolicy() {
  const alias = Object.fromEntries(
    ['protocol', 'ws-client'].map((name) => [`@kelvo/${name}`, join(packages, name, 'src/index.ts')]),
  );
  const load = (file) => runnerImport(join(console, 'common', file), { resolve: { alias } });
  const [{ module: policy }, { module: addresses }] = await Promise.all([
    load('contentPolicy.ts'),
    load('deployment.ts'),
  ]);
  return { ...policy, shipped: addresses.deployment };
}

/** The texts of all inline scripts, as the browser will hash them. */
function hashesOf(html) {
  const scripts = html.matchAll(/<script>(.*?)<\/script>/gs);
  return [...scripts].map(([, text]) => `sha256-${createHash('sha256').update(text).digest('base64')}`);
}

/**
 * Writes the page's policy into a build. The development server serves without one: hot reload needs inline styles.
 *
 * @returns {import('vite').Plugin}
 */
export function contentPolicy() {
  let given = {};
  return {
    name: 'content-policy',
    apply: 'build',
    configResolved({ define }) {
      given = JSON.parse(define?.__DEPLOYMENT__ ?? '{}');
    },
    transformIndexHtml: {
      order: 'post',
      async handler(html, { path }) {
        if (path !== '/index.html') return html;
        const { shipped, basePolicy, shippedSources, addressPolicyScript } = await loadPolicy();
        const deployment = { ...shipped, ...given };
        const script = `<script>${addressPolicyScript(shippedSources(deployment))}</script>`;
        const policy = basePolicy(deployment, hashesOf(script + html));
        const meta = `<meta http-equiv="Content-Security-Policy" content="${policy}" />`;
        // The encoding comes first: browsers look for it at the very beginning.
        return html.replace(/<meta charset[^>]*>/, (charset) => `${charset}\n    ${meta}\n    ${script}`);
      },
    },
  };
}
