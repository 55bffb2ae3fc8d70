import { buildServices } from './lib/build.mjs';
import { ensureInstalled } from './lib/install.mjs';
import { choosePorts, startServices } from './lib/services.mjs';

ensureInstalled();
const services = await startServices(await buildServices(), await choosePorts());
process.on('SIGINT', () => services.kill());
console.log('The local services are running. Ctrl-C ends them.');
