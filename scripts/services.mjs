/*
 * Runs the local services by themselves, on the ports of this checkout's running console if it has
 * noted any, else on newly reserved ones.
 */
import { buildServices } from './lib/build.mjs';
import { ensureInstalled } from './lib/install.mjs';
import { readRun } from './lib/running.mjs';
import { choosePorts, startServices } from './lib/services.mjs';

ensureInstalled();
const ports = (await readRun())?.ports ?? (await choosePorts());
const services = await startServices(await buildServices(), ports);
process.on('SIGINT', () => services.kill());
console.log('The local services are running. Ctrl-C ends them.');
