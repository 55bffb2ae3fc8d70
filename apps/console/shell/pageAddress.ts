import { join, normalize, sep } from 'node:path';
import { fileURLToPath, pathToFileURL } from 'node:url';

/** Where the console's own page lies, and which addresses count as it. */
export interface PageAddress {
  /** What the window loads. */
  url: string;
  /** True for the console's own folder of files and, in development, for the development server. */
  isOwn(url: string): boolean;
}

export function pageAddress(rendererFolder: string, devRendererUrl: string | undefined): PageAddress {
  const folder = normalize(rendererFolder);
  return {
    url: devRendererUrl ?? pathToFileURL(join(folder, 'index.html')).href,
    isOwn(url) {
      try {
        const address = new URL(url);
        if (address.protocol === 'file:') {
          const path = normalize(fileURLToPath(address));
          return path === folder || path.startsWith(folder + sep);
        }
        return devRendererUrl !== undefined && address.origin === new URL(devRendererUrl).origin;
      } catch {
        return false;
      }
    },
  };
}

/** The address of the development server; never one in an installed application. */
export function devRendererUrl(isPackaged: boolean, environment: NodeJS.ProcessEnv): string | undefined {
  return isPackaged ? undefined : environment.KELVO_DEV_URL || undefined;
}
