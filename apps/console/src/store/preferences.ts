/*
 * Reads and saves two display choices in a page storage that may be absent or may throw. Both
 * readers pass what they load through oneOf with a default, and both savers end in the same
 * guarded write, so a storage error becomes a console warning and never reaches the caller. Saving
 * a theme does not show it: applyTheme has to be called as well, which only initialTheme does
 * here.
 */
import { oneOf } from '@kelvo/protocol';
import type { PageStorage } from '../services/pageStorage';

/** Choices of the streamer that hold for this machine, whatever the room. */

export const THEMES = ['light', 'dark'] as const;
export type Theme = (typeof THEMES)[number];

/** How richly the overlays are drawn. */
export const OVERLAY_PERF_LEVELS = ['full', 'lite'] as const;
export type OverlayPerf = (typeof OVERLAY_PERF_LEVELS)[number];

const THEME_KEY = 'kelvo.theme';
const OVERLAY_PERF_KEY = 'kelvo.overlayPerf';

export function applyTheme(theme: Theme) {
  // Without a document, as outside a browser, this does nothing.
  globalThis.document?.documentElement.setAttribute('data-theme', theme);
}

/** The stored theme, applied at once. */
export function initialTheme(storage: PageStorage | undefined): Theme {
  const theme = oneOf(THEMES, load(storage, THEME_KEY), 'light');
  applyTheme(theme);
  return theme;
}

export function initialOverlayPerf(storage: PageStorage | undefined): OverlayPerf {
  return oneOf(OVERLAY_PERF_LEVELS, load(storage, OVERLAY_PERF_KEY), 'full');
}

export function saveTheme(storage: PageStorage | undefined, theme: Theme) {
  save(storage, THEME_KEY, theme);
}

export function saveOverlayPerf(storage: PageStorage | undefined, level: OverlayPerf) {
  save(storage, OVERLAY_PERF_KEY, level);
}

function load(storage: PageStorage | undefined, key: string): string | null | undefined {
  try {
    // An absent storage gives undefined, an absent key null.
    return storage?.getItem(key);
  } catch (error) {
    console.warn(`${key} could not be read`, error);
    return undefined;
  }
}

function save(storage: PageStorage | undefined, key: string, value: string) {
  try {
    storage?.setItem(key, value);
  } catch (error) {
    console.warn(`${key} could not be stored`, error);
  }
}
