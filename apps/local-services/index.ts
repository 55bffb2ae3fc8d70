import { type AccountService, startAccountService } from './account/server';
import { startOverlayPages } from './overlay/server';
import { type RoomServer, startRoomServer } from './room/server';

export interface LocalServicesOptions {
  ports?: Partial<Record<'room' | 'overlay' | 'account' | 'tiktok' | 'releaseFeed', number>>;
  accountToken: string;
  /** The room of the account. */
  room?: string;
}

export interface LocalServices {
  account: AccountService;
  rooms: RoomServer;
  overlayBase: string;
  close(): Promise<void>;
}

/** Everything around the console, on this machine only. */
export async function startLocalServices(options: LocalServicesOptions): Promise<LocalServices> {
  const ports = options.ports ?? {};
  const account = await startAccountService({
    port: ports.account,
    accountToken: options.accountToken,
    room: options.room ?? 'demo',
  });
  const rooms = await startRoomServer({ port: ports.room, authorize: account.isGranted });
  const overlay = await startOverlayPages(ports.overlay);
  return {
    account,
    rooms,
    overlayBase: overlay.address,
    close: async () => void (await Promise.all([account.close(), rooms.close(), overlay.close()])),
  };
}
