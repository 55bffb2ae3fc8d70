/*
 * Starts the local services and a Vite server for the console page, and stops both on Ctrl+C. The
 * ports are chosen first, because the services listen on them and the page is told of them.
 */
import { join } from 'node:path';
import { accountToken } from './lib/accountToken.mjs';
import { buildServices } from './lib/build.mjs';
import { pageSeed } from './lib/firstRecords.mjs';
import { ensureInstalled } from './lib/install.mjs';
import { consoleFolder } from './lib/paths.mjs';
import { choosePorts, localDeployment, startServices } from './lib/services.mjs';

/** The page with hot reload, in a browser of your choice, beside the local services. */
ensureInstalled();
const ports = await choosePorts();
const services = await startServices(await buildServices(), ports);
/**
 * Imported only here: a static import would load before ensureInstalled has run.
 */
const { createServer } = await import('vite');
const server = await createServer({
  configFile: join(consoleFolder, 'vite.config.ts'),
  define: { __DEPLOYMENT__: JSON.stringify(localDeployment(ports)) },
  server: { host: '127.0.0.1' },
  plugins: [
    {
      name: 'account-token',
      // Put first in the head, so that the token and records are there before the page's scripts
      // run.
      transformIndexHtml: () => [
        {
          tag: 'script',
          children: pageSeed(accountToken()),
          injectTo: 'head-prepend',
        },
      ],
    },
  ],
});
await server.listen();
server.printUrls();
process.on('SIGINT', () => {
  services.kill();
  process.exit();
});
