/** A picture behind a name. It is stretched between insets that keep their size. */
export interface BorderNameplate {
  image: string;
  /** Width for each unit of height. */
  aspect: number;
  /** Fractions of the picture's height (top, bottom) and width (right, left). */
  slice: { top: number; right: number; bottom: number; left: number };
  /** Shown where the picture is not. */
  fallback: string;
}

/** One for each orientation of a slot. */
export interface BorderNameplates {
  horizontal: BorderNameplate;
  vertical: BorderNameplate;
}

/** What differs from the usual shape. */
export type MeasuredPlates = { readonly [Orientation in keyof BorderNameplates]?: Partial<BorderNameplate> };

const HORIZONTAL = {
  aspect: 3.125,
  slice: { top: 0.33333333, right: 0.2, bottom: 0.33333333, left: 0.2 },
};
const VERTICAL = {
  aspect: 4.48148148,
  slice: { top: 0.33333333, right: 0.18732782, bottom: 0.33333333, left: 0.18732782 },
};

const addressOf = (name: string) => `/frames/animated/nameplates/${name}.webp`;

export function nameplates(
  horizontal: string,
  vertical: string,
  fallback: string,
  measured: MeasuredPlates = {},
): BorderNameplates {
  return {
    horizontal: { image: addressOf(horizontal), ...HORIZONTAL, fallback, ...measured.horizontal },
    vertical: { image: addressOf(vertical), ...VERTICAL, fallback, ...measured.vertical },
  };
}
