/*
 * Defines the choices, limits and defaults of the banner state and turns whatever was stored into
 * a complete state. The option lists serve twice: their names make up the field types of
 * TextBannerState, and resolveTextBanner checks stored values against the same lists at run time.
 * It takes the fallback of each field from emptyTextBanner, so one bad field costs only itself and
 * the rest of the stored banner survives.
 */
import { booleanOr, isRecord, oneOf, roundClampOr, textOr } from '../room/values';

/** The text banner: up to five lines of the streamer's own text, still or running. */

export const TEXT_BANNER_MAX_LINES = 5;

/**
 * Taking a name out of one of these lists makes a banner stored with it fall back to the default
 * of that field.
 */
export const TEXT_BANNER_EFFECTS = ['none', 'marquee'] as const;
export const TEXT_BANNER_DIRECTIONS = ['left', 'right', 'up', 'down'] as const;
export const TEXT_BANNER_SPEEDS = ['slow', 'medium', 'fast'] as const;
export const TEXT_BANNER_OUTLINES = ['none', 'stroke', 'shadow'] as const;
export const TEXT_BANNER_BACKGROUND_STYLES = ['plain', 'glass', 'ribbon', 'ice', 'brush'] as const;
/** "default" is the font of all overlays. */
export const TEXT_BANNER_FONTS = [
  'default',
  'iansui',
  'noto_sans_tc',
  'taipei_sans_tc_beta',
  'jf_open_huninn',
  'chocolate_classical_sans',
] as const;

export const TEXT_BANNER_FONT_SIZE_MIN = 24;
export const TEXT_BANNER_FONT_SIZE_MAX = 64;
export const TEXT_BANNER_FONT_SIZE_DEFAULT = 40;

/**
 * Exactly six hex digits, so the short form "#fff" does not match. Without a "g" flag the shared
 * pattern keeps no position between calls.
 */
export const TEXT_BANNER_COLOR_RE = /^#[0-9a-f]{6}$/i;

export interface TextBannerState {
  /** Always `TEXT_BANNER_MAX_LINES` texts. */
  lines: string[];
  effect: (typeof TEXT_BANNER_EFFECTS)[number];
  direction: (typeof TEXT_BANNER_DIRECTIONS)[number];
  speed: (typeof TEXT_BANNER_SPEEDS)[number];
  font: (typeof TEXT_BANNER_FONTS)[number];
  fontSize: number;
  bold: boolean;
  color: string;
  outline: (typeof TEXT_BANNER_OUTLINES)[number];
  outlineColor: string;
  background: boolean;
  backgroundStyle: (typeof TEXT_BANNER_BACKGROUND_STYLES)[number];
  backgroundColor: string;
  /** Percent. */
  backgroundOpacity: number;
}

/**
 * Builds a new object and a new array of lines on each call, so a caller may change its banner
 * without altering anyone else's defaults.
 */
export function emptyTextBanner(): TextBannerState {
  return {
    lines: Array.from({ length: TEXT_BANNER_MAX_LINES }, () => ''),
    effect: 'none',
    direction: 'left',
    speed: 'medium',
    font: 'default',
    fontSize: TEXT_BANNER_FONT_SIZE_DEFAULT,
    bold: true,
    color: '#ffffff',
    outline: 'stroke',
    outlineColor: '#000000',
    background: false,
    backgroundStyle: 'plain',
    backgroundColor: '#000000',
    backgroundOpacity: 50,
  };
}

/**
 * The type is tested first, because a pattern test would turn other values into text. A match is
 * returned as it was written, letter case included.
 */
function colorOr(value: unknown, fallback: string): string {
  return typeof value === 'string' && TEXT_BANNER_COLOR_RE.test(value) ? value : fallback;
}

/** A complete banner from any stored value. */
export function resolveTextBanner(raw: unknown): TextBannerState {
  const defaults = emptyTextBanner();
  if (!isRecord(raw)) return defaults;
  // The default lines set the count below, not the stored ones: a sixth line is dropped, and a
  // missing or non-text line becomes empty without moving the others. So ['a', 2, 'c'] gives ['a',
  // '', 'c', '', ''].
  const storedLines: unknown[] = Array.isArray(raw.lines) ? raw.lines : [];
  return {
    lines: defaults.lines.map((empty, index) => textOr(storedLines[index], empty)),
    effect: oneOf(TEXT_BANNER_EFFECTS, raw.effect, defaults.effect),
    direction: oneOf(TEXT_BANNER_DIRECTIONS, raw.direction, defaults.direction),
    speed: oneOf(TEXT_BANNER_SPEEDS, raw.speed, defaults.speed),
    font: oneOf(TEXT_BANNER_FONTS, raw.font, defaults.font),
    fontSize: roundClampOr(
      raw.fontSize,
      TEXT_BANNER_FONT_SIZE_MIN,
      TEXT_BANNER_FONT_SIZE_MAX,
      defaults.fontSize,
    ),
    bold: booleanOr(raw.bold, defaults.bold),
    color: colorOr(raw.color, defaults.color),
    outline: oneOf(TEXT_BANNER_OUTLINES, raw.outline, defaults.outline),
    outlineColor: colorOr(raw.outlineColor, defaults.outlineColor),
    background: booleanOr(raw.background, defaults.background),
    backgroundStyle: oneOf(TEXT_BANNER_BACKGROUND_STYLES, raw.backgroundStyle, defaults.backgroundStyle),
    backgroundColor: colorOr(raw.backgroundColor, defaults.backgroundColor),
    backgroundOpacity: roundClampOr(raw.backgroundOpacity, 0, 100, defaults.backgroundOpacity),
  };
}
