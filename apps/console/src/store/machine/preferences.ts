/*
 * Keeps two choices as plain text in the given storage, each under its own key. Reading accepts
 * the listed values and otherwise falls back to 'light' or 'full'. The theme also has to reach the
 * page: initialTheme reads and applies it in one go, while saveTheme only stores, so a caller that
 * changes the theme must call applyTheme as well.
 */
import { oneOf } from '@kelvo/protocol';
import type { PageStorage } from '../../services/pageStorage';
import { storedText } from '../../services/storedRecord';

/** Choices of the streamer that hold for this machine, whatever the room. */

export const THEMES = ['light', 'dark'] as const;
export type Theme = (typeof THEMES)[number];

/** How richly the overlays are drawn. */
const OVERLAY_PERF_LEVELS = ['full', 'lite'] as const;
export type OverlayPerf = (typeof OVERLAY_PERF_LEVELS)[number];

const themeText = (storage: PageStorage | undefined) => storedText('kelvo.theme', storage);
const overlayPerfText = (storage: PageStorage | undefined) => storedText('kelvo.overlayPerf', storage);

/**
 * Sets an attribute on the root element. Where there is no document, the optional chaining makes
 * this a no-op.
 */
export function applyTheme(theme: Theme) {
  globalThis.document?.documentElement.setAttribute('data-theme', theme);
}

/** The stored theme, applied at once. */
export function initialTheme(storage: PageStorage | undefined): Theme {
  const theme = oneOf(THEMES, themeText(storage).read(), 'light');
  applyTheme(theme);
  return theme;
}

export function initialOverlayPerf(storage: PageStorage | undefined): OverlayPerf {
  return oneOf(OVERLAY_PERF_LEVELS, overlayPerfText(storage).read(), 'full');
}

export function saveTheme(storage: PageStorage | undefined, theme: Theme) {
  themeText(storage).write(theme);
}

export function saveOverlayPerf(storage: PageStorage | undefined, level: OverlayPerf) {
  overlayPerfText(storage).write(level);
}
