/*
 * Guards the theme's custom properties by reading the style sheets and components from disk as
 * text. The theme sheet is cut at its root selectors into shared, light and dark values, and both
 * tests work on what is parsed here once, when the module loads. One test compares the names of
 * the two themes and looks for references to values that are declared nowhere. The other turns
 * colours into red, green and blue, lays translucent ones over the card, and compares the contrast
 * of each listed pair with the accepted exceptions.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import { colors } from './theme';

const SOURCES = join(import.meta.dirname, '../..');
/**
 * Paths come back relative to the source folder and with the platform's separator, so a single
 * sheet must be looked up under a key built with `join`.
 */
const files = readdirSync(SOURCES, { recursive: true, encoding: 'utf8' });
const read = (ending: string) =>
  Object.fromEntries(
    files
      .filter((file) => file.endsWith(ending))
      .map((file) => [file, readFileSync(join(SOURCES, file), 'utf8')]),
  );
const sheets = read('.css');
/** Values that a component sets on its element. */
const setByComponents = Object.values(read('.tsx')).flatMap((text) =>
  [...text.matchAll(/'--([\w-]+)'/g)].map((match) => match[1] ?? ''),
);
const themeSheet = sheets[join('components', 'kit', 'theme.css')] ?? '';

type Values = Record<string, string>;

/**
 * A declaration counts only when a semicolon ends it; when a name is declared twice, the later
 * value wins.
 */
function valuesIn(css: string): Values {
  return Object.fromEntries(
    [...css.matchAll(/--([\w-]+):\s*([^;]+);/g)].map((match) => [match[1], match[2]]),
  );
}

/**
 * The order of the blocks decides which is which, since the split drops the selectors. The text
 * before the first root block is cut off and that block itself is skipped; the second, third and
 * fourth become shared, light and dark. A root block added or moved in the sheet shifts them all.
 */
const [, shared = '', light = '', dark = ''] = themeSheet
  .split(/:root(?:\[data-theme="dark"\])? \{/)
  .slice(1);
/**
 * A theme's own value replaces a shared one of the same name.
 */
const THEMES = {
  light: { ...valuesIn(shared), ...valuesIn(light) },
  dark: { ...valuesIn(shared), ...valuesIn(dark) },
};

test('both themes define every colour, and nothing names a value that does not exist', () => {
  expect(Object.keys(THEMES.dark).sort()).toEqual(Object.keys(THEMES.light).sort());
  // Taken from the whole sheet, so that names from the skipped first block count as known too.
  const known = valuesIn(themeSheet);
  // The palette joins as one more sheet: its JSON text holds the same `var(--…)` references, so a
  // misspelt name in it is reported like one in a style sheet.
  const unknown = Object.entries({ ...sheets, palette: JSON.stringify(colors) }).flatMap(([file, text]) => {
    const own = valuesIn(text);
    // Matches only a reference that closes right after the name; one with a fallback value is not
    // checked.
    const named = [...text.matchAll(/var\(--([\w-]+)\)/g)].map((match) => match[1] ?? '');
    return named
      .filter((name) => !(name in known) && !(name in own) && !setByComponents.includes(name))
      .map((name) => `${file}: ${name}`);
  });
  expect(unknown).toEqual([]);
});

/** A text colour, then the surfaces that it stands on. */
const TEXTS: readonly [text: string, ...surfaces: string[]][] = [
  [
    'c-text-primary',
    'c-bg-page',
    'c-bg-card',
    'c-bg-input',
    'c-bg-slot',
    'c-btn-face',
    'c-btn-hover',
    'c-pick-bg',
  ],
  ['c-text-secondary', 'c-bg-page', 'c-bg-card', 'c-bg-input', 'c-bg-slot', 'c-btn-hover'],
  ['c-panel-head-fg', 'c-panel-head-bg'],
  ['c-brand-solid', 'c-bg-card'],
  ['c-on-solid', 'c-brand-solid', 'c-brand-solid-hover', 'c-success-solid', 'c-danger-solid'],
  ['c-success-text', 'c-bg-card'],
  ['c-warning-text', 'c-warning-bg', 'c-bg-card'],
  ['c-danger-text', 'c-danger-bg', 'c-btn-face'],
  ['c-info-text', 'c-info-bg'],
  ['c-new-text', 'c-new-bg'],
  ['c-special-text', 'c-special-bg'],
];

/** The palette's own values; whoever changes one of them may strike it off here. */
const BELOW_4_5 = {
  light: [
    'c-text-secondary on c-bg-page',
    'c-text-secondary on c-bg-card',
    'c-text-secondary on c-bg-input',
    'c-text-secondary on c-bg-slot',
    'c-text-secondary on c-btn-hover',
    'c-brand-solid on c-bg-card',
    'c-on-solid on c-brand-solid',
    'c-on-solid on c-success-solid',
    'c-success-text on c-bg-card',
  ],
  dark: [
    'c-text-secondary on c-btn-hover',
    'c-on-solid on c-brand-solid',
    'c-on-solid on c-brand-solid-hover',
    'c-on-solid on c-success-solid',
    'c-on-solid on c-danger-solid',
  ],
};

test('text is readable on its surface, 4.5 to 1, but for the known pairs', () => {
  for (const theme of ['light', 'dark'] as const) {
    const values = THEMES[theme];
    const colour = (name: string) => solidColour(values[name] ?? '', values['c-bg-card'] ?? '');
    const misses = TEXTS.flatMap(([text, ...surfaces]) =>
      surfaces
        .filter((surface) => contrast(colour(text), colour(surface)) < 4.5)
        .map((surface) => `${text} on ${surface}`),
    );
    // An exact comparison in the order of `TEXTS`: a new miss fails, and so does a listed pair
    // that has become readable and was not struck off.
    expect(misses, theme).toEqual(BELOW_4_5[theme]);
  }
});

type Rgb = readonly number[];

/** A translucent colour is laid over the card. */
function solidColour(value: string, card: string): Rgb {
  // "#1a2b3c" gives 26, 43, 60.
  const hex = /^#(..)(..)(..)$/.exec(value);
  if (hex) return hex.slice(1).map((part) => Number.parseInt(part, 16));
  const [red = 0, green = 0, blue = 0, alpha = 1] = value.match(/[\d.]+/g)?.map(Number) ?? [];
  // The card itself has to be a six-digit hex colour, because only that ends this recursion. White
  // at alpha 0.5 over a black card gives 127.5 for each part.
  const below = solidColour(card, card);
  return [red, green, blue].map((part, index) => part * alpha + (below[index] ?? 0) * (1 - alpha));
}

function contrast(one: Rgb, other: Rgb): number {
  // Sorted, so it does not matter which of the two is the text. Black and white give 1.05 / 0.05 =
  // 21.
  const [dark = 0, light = 0] = [luminance(one), luminance(other)].sort((a, b) => a - b);
  return (light + 0.05) / (dark + 0.05);
}

/**
 * Relative luminance as WCAG defines it, from 0 for black to 1 for white. A part of 127.5 is a
 * share of 0.5 and becomes about 0.214, which against white is a contrast of about 3.98 and so a
 * miss.
 */
function luminance(colour: Rgb): number {
  const [red = 0, green = 0, blue = 0] = colour.map((part) => {
    const share = part / 255;
    return share <= 0.04045 ? share / 12.92 : ((share + 0.055) / 1.055) ** 2.4;
  });
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}
