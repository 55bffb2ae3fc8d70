import type { LanguageCode } from '@kelvo/protocol';
import { startLocalServices } from './index';
import { Room } from './room/liveRoom';
import { playedEvening } from './room/shows/evening';
import { letViewersCome, setStage } from './room/shows/script';

/** Starts the local services by themselves. Ports, the account's token and the wish for a show come from the environment. */
const ports = JSON.parse(process.env.KELVO_PORTS ?? '{}');
const accountToken = process.env.KELVO_ACCOUNT_TOKEN;
if (!accountToken) {
  console.error('KELVO_ACCOUNT_TOKEN names the token of the one account that the local services know.');
  process.exit(1);
}
const services = await startLocalServices({ ports, accountToken, newRoom: roomWithShow });
services.releaseFeed.downloadMs = 5000;
console.log(
  `ready: rooms ${services.rooms.address}, account ${services.account.address}, overlay ${services.overlayBase}`,
);

/** The show begins with its first visitor, in that one's language. */
function roomWithShow(key: string, lang?: LanguageCode): Room {
  const room =
    process.env.KELVO_SHOW === 'evening'
      ? playedEvening({ room: key, lang })
      : setStage(new Room({ key, lang, now: Date.now }));
  letViewersCome(room);
  return room;
}
