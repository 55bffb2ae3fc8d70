import { isRecord } from '../room/values';

/** The parts of the score bar, beside the seats, that can take a colour of their own. */
export const PK_BAR_COLOR_KEYS = ['track', 'score', 'name', 'backplate'] as const;
export type PkBarColorKey = (typeof PK_BAR_COLOR_KEYS)[number];

/** One colour for each side letter, A to H. */
export const PK_BAR_COLOR_SEATS_MAX = 8;

/** "#" and six lower-case hexadecimal digits; null means the style's own colour. */
export type PkBarColor = string | null;

export interface PkBarColors extends Record<PkBarColorKey, PkBarColor> {
  /** Always `PK_BAR_COLOR_SEATS_MAX` entries, in seat order. */
  seats: readonly PkBarColor[];
}

export function pkBarColorOf(raw: unknown): PkBarColor {
  return typeof raw === 'string' && /^#[0-9a-f]{6}$/i.test(raw) ? raw.toLowerCase() : null;
}

export function pkBarColorsOf(raw: unknown): PkBarColors {
  const stored = isRecord(raw) ? raw : {};
  const seats: unknown[] = Array.isArray(stored.seats) ? stored.seats : [];
  return {
    seats: Array.from({ length: PK_BAR_COLOR_SEATS_MAX }, (_, seat) => pkBarColorOf(seats[seat])),
    track: pkBarColorOf(stored.track),
    score: pkBarColorOf(stored.score),
    name: pkBarColorOf(stored.name),
    backplate: pkBarColorOf(stored.backplate),
  };
}

export const PK_BAR_COLORS_DEFAULT: Readonly<PkBarColors> = pkBarColorsOf(null);

export function pkBarColorsIsDefault(colors: PkBarColors): boolean {
  return [...colors.seats, ...PK_BAR_COLOR_KEYS.map((key) => colors[key])].every((color) => color === null);
}

/** To be spread into a display record, which holds `barColors` only when some colour is set. */
export function barColorsEntry(raw: unknown): { barColors?: PkBarColors } {
  const barColors = pkBarColorsOf(raw);
  return pkBarColorsIsDefault(barColors) ? {} : { barColors };
}
