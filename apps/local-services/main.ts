import { startLocalServices } from './index';

/** Starts the local services by themselves. Ports and the account's token come from the environment. */
const ports = JSON.parse(process.env.KELVO_PORTS ?? '{}');
const accountToken = process.env.KELVO_ACCOUNT_TOKEN;
if (!accountToken) {
  console.error('KELVO_ACCOUNT_TOKEN names the token of the one account that the local services know.');
  process.exit(1);
}
const services = await startLocalServices({ ports, accountToken });
console.log(
  `ready: rooms ${services.rooms.address}, account ${services.account.address}, overlay ${services.overlayBase}`,
);
