import type { CSSProperties } from 'react';

interface CoinIconProps {
  /** Width and height; as high as the text around it when absent. */
  size?: number | string;
  style?: CSSProperties;
}

/** Stands before an amount of diamonds. */
export function CoinIcon({ size = '1em', style }: CoinIconProps) {
  return (
    <svg
      viewBox="0 0 48 48"
      width={size}
      height={size}
      aria-hidden="true"
      style={{ flex: 'none', verticalAlign: '-0.14em', ...style }}
    >
      <circle cx="24" cy="24" r="23" fill="#b45309" />
      <circle cx="24" cy="23" r="22" fill="#fbbf24" />
      <circle cx="24" cy="24" r="17.5" fill="#f59e0b" />
      <path d="M24 6.5A17.5 17.5 0 0 1 41.5 24H38A14 14 0 0 0 24 10z" fill="#fde68a" />
      <path
        d="M29 12.5c1 4.6 5 5.5 5.5 10.5-1.7-2.2-3.6-3-5.5-3.2V30a5.6 4.7 0 1 1-3.5-4.3V12.5z"
        fill="#fff"
      />
    </svg>
  );
}
