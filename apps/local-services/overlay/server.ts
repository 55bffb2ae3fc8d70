import { type HttpService, startHttpService } from '../http';
import { overlayPage } from './page';

/** The overlay pages, on a port of their own: their page must not count as the console's. */
export function startOverlayPages(port = 0): Promise<HttpService> {
  return startHttpService(port, ({ path }) =>
    path.startsWith('/widget/')
      ? { body: overlayPage(), headers: { 'content-type': 'text/html; charset=utf-8' } }
      : undefined,
  );
}
