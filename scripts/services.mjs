import { buildServices } from './lib/build.mjs';
import { ensureInstalled } from './lib/install.mjs';
import { choosePorts, startServices } from './lib/services.mjs';

ensureInstalled();
const token = process.env.KELVO_ACCOUNT_TOKEN ?? 'local';
const services = await startServices(await buildServices(), await choosePorts(), token);
process.on('SIGINT', () => services.kill());
