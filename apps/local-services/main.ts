import { startLocalServices } from './index';
import { playShow } from './room/script';

/** Starts the local services by themselves. Ports, the account's token and the wish for a show come from the environment. */
const ports = JSON.parse(process.env.KELVO_PORTS ?? '{}');
const accountToken = process.env.KELVO_ACCOUNT_TOKEN;
if (!accountToken) {
  console.error('KELVO_ACCOUNT_TOKEN names the token of the one account that the local services know.');
  process.exit(1);
}
const services = await startLocalServices({ ports, accountToken });
services.releaseFeed.downloadMs = 5000;
if (process.env.KELVO_DEMO === '1') playShow(services.rooms.room('demo'));
console.log(
  `ready: rooms ${services.rooms.address}, account ${services.account.address}, overlay ${services.overlayBase}`,
);
