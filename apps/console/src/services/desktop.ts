import type { DesktopBridge } from '../../common/channels';

/** The host process, or nothing when the console runs in a plain browser. Check it before every use. */
export const desktop: DesktopBridge | undefined = globalThis.desktop;

export const isDesktop = desktop !== undefined;
