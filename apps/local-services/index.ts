/*
 * Starts the services one after another and hands them out together, with one `close` for all. The
 * account service comes before the room server, which asks it about credentials and signed offers;
 * in return a key reset in the account reaches the rooms through `onKeyReset`.
 */
import { type AccountService, startAccountService } from './account/server';
import { type EventReceiver, startEventReceiver } from './analytics/server';
import { startOverlayPages } from './overlay/server';
import { type ReleaseFeed, startReleaseFeed } from './releaseFeed/server';
import { type RoomServer, type RoomServerOptions, startRoomServer } from './room/server';
import { startTikTok, type TikTok } from './tiktok/server';

export { GIFT_CATALOGUE } from './room/giftCatalogue';
export { playedEvening } from './room/shows/evening';

export interface LocalServicesOptions {
  ports?: Partial<Record<'room' | 'overlay' | 'account' | 'tiktok' | 'releaseFeed' | 'analytics', number>>;
  accountToken: string;
  /** The room of the account. */
  room?: string;
  newRoom?: RoomServerOptions['newRoom'];
}

export interface LocalServices {
  account: AccountService;
  rooms: RoomServer;
  overlayBase: string;
  tiktok: TikTok;
  releaseFeed: ReleaseFeed;
  analytics: EventReceiver;
  close(): Promise<void>;
}

/** Everything around the console, on this machine only. */
export async function startLocalServices(options: LocalServicesOptions): Promise<LocalServices> {
  const ports = options.ports ?? {};
  // Without a port the account service listens on 0, so the system picks a free one; `address`
  // tells which.
  const account = await startAccountService({
    port: ports.account,
    accountToken: options.accountToken,
    room: options.room ?? 'demo',
  });
  const rooms = await startRoomServer({
    port: ports.room,
    authorize: account.isGranted,
    isSignedOffer: account.isSignedOffer,
    newRoom: options.newRoom,
  });
  // Possible only now, since the rooms need the account's checks to start; until here a reset
  // calls the empty default.
  account.onKeyReset = rooms.dropEndedKeys;
  const overlay = await startOverlayPages(ports.overlay);
  const tiktok = await startTikTok(ports.tiktok);
  const releaseFeed = await startReleaseFeed(ports.releaseFeed);
  const analytics = await startEventReceiver(ports.analytics);
  return {
    account,
    rooms,
    overlayBase: overlay.address,
    tiktok,
    releaseFeed,
    analytics,
    async close() {
      // All close side by side; the promise resolves with the last of them and rejects as soon as
      // one fails.
      await Promise.all(
        [account, rooms, overlay, tiktok, releaseFeed, analytics].map((service) => service.close()),
      );
    },
  };
}
