import './theme.css';
import './contrastThemes.css';

/** The palette, for colours that are chosen in code. Each value follows the theme by itself. */
export const colors = {
  bgPage: 'var(--c-bg-page)',
  bgCard: 'var(--c-bg-card)',
  bgInput: 'var(--c-bg-input)',
  bgSlot: 'var(--c-bg-slot)',
  brandSolid: 'var(--c-brand-solid)',
  brandGrad: 'var(--c-brand-grad)',
  textPrimary: 'var(--c-text-primary)',
  textSecondary: 'var(--c-text-secondary)',
  successText: 'var(--c-success-text)',
  warningBg: 'var(--c-warning-bg)',
  warningText: 'var(--c-warning-text)',
  dangerBg: 'var(--c-danger-bg)',
  dangerText: 'var(--c-danger-text)',
  infoBg: 'var(--c-info-bg)',
  infoText: 'var(--c-info-text)',
  sideA: 'var(--c-side-a)',
  sideB: 'var(--c-side-b)',
  sideFallbacks: [
    'var(--c-side-0)',
    'var(--c-side-1)',
    'var(--c-side-2)',
    'var(--c-side-3)',
    'var(--c-side-4)',
    'var(--c-side-5)',
    'var(--c-side-6)',
    'var(--c-side-7)',
  ],
  chance: {
    none: 'var(--c-chance-none)',
    upgrade: 'var(--c-chance-upgrade)',
    jail: 'var(--c-chance-jail)',
    extraRoll: 'var(--c-chance-extra-roll)',
    move: 'var(--c-chance-move)',
  },
  shadowCard: 'var(--c-shadow-card)',
  cardBorder: 'var(--c-card-border)',
} as const;

/** A side's own colour as that of small text: so much nearer to the theme's text that it can be read. */
export const readableInk = (color: string) =>
  `color-mix(in srgb, ${color} var(--ink-share), ${colors.textPrimary})`;

/** The colour of a place in a list, such as a side's or a prize's. After the last one they begin again. */
export function placeColor(place: number): string {
  return colors.sideFallbacks.at(place % colors.sideFallbacks.length)!;
}
