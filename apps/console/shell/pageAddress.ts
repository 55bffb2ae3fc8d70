import nodePath, { type PlatformPath } from 'node:path';
import { fileURLToPath, pathToFileURL } from 'node:url';

/** Where the console's own page lies, and which addresses count as it. */
export interface PageAddress {
  /** What the window loads. */
  url: string;
  /** True for the console's own folder of files and, in development, for the development server. */
  isOwn(url: string): boolean;
}

export function pageAddress(
  rendererFolder: string,
  devRendererUrl: string | undefined,
  path: PlatformPath = nodePath,
): PageAddress {
  const windows = path === nodePath.win32;
  /** The system's own comparison: Windows writes the same folder with small letters and with capital ones. */
  const isInside = (file: string) => {
    const way = path.relative(rendererFolder, file);
    return way !== '..' && !way.startsWith(`..${path.sep}`) && !path.isAbsolute(way);
  };
  return {
    url: devRendererUrl ?? pathToFileURL(path.join(rendererFolder, 'index.html'), { windows }).href,
    isOwn(url) {
      try {
        const address = new URL(url);
        if (address.protocol === 'file:') return isInside(fileURLToPath(address, { windows }));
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
