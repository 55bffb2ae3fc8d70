import './theme.css';

export const THEMES = ['light', 'dark'] as const;
export type Theme = (typeof THEMES)[number];

/** Re-colours everything on the page at once. The choice itself is kept by whoever calls this. */
export function applyTheme(theme: Theme) {
  document.documentElement.dataset.theme = theme;
}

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
