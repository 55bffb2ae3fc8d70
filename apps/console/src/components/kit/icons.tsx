/*
 * Draws the console's icons as inline SVG. Each icon hands its shapes to one shared frame, which
 * sets the size and the 24-unit coordinates, so the shapes scale with `size`. The frame is hidden
 * from screen readers, so a control that shows nothing but an icon needs a label of its own. The
 * cog's path is computed once, when the module loads; the other paths are written out.
 */
import type { ReactNode } from 'react';
import styles from './icons.module.css';

interface IconProps {
  /** Width and height in px. */
  size?: number;
}

/** The frame that all icons share: 24 × 24 units, drawn with strokes in the colour of the text around it. */
export function Icon({ children, size = 17 }: IconProps & { children: ReactNode }) {
  return (
    <svg className={styles.icon} width={size} height={size} viewBox="0 0 24 24" aria-hidden="true">
      {children}
    </svg>
  );
}

export function MicIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <rect x="9" y="2.5" width="6" height="11.5" rx="3" />
      <path d="M5.5 11.5a6.5 6.5 0 0 0 13 0M12 18v3.5M8.5 21.5h7" />
    </Icon>
  );
}

export function TrophyIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <path d="M7 3.5h10v6a5 5 0 0 1-10 0zM12 14.5v3.5M8 20.5h8M9.5 20.5 10 18h4l.5 2.5" />
      <path d="M7 5H3.5v1.5A3.5 3.5 0 0 0 7 10M17 5h3.5v1.5A3.5 3.5 0 0 1 17 10" />
    </Icon>
  );
}

export function UsersIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <circle cx="9" cy="8" r="3.75" />
      <path d="M2.5 20v-1.5A4.5 4.5 0 0 1 7 14h4a4.5 4.5 0 0 1 4.5 4.5V20" />
      <path d="M16 4.5a3.75 3.75 0 0 1 0 7M18 14.2a4.5 4.5 0 0 1 3.5 4.3V20" />
    </Icon>
  );
}

export function ChartIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <path d="M3.5 3.5v17h17M8.5 16.5v-4M13 16.5V7M17.5 16.5v-6.5" />
    </Icon>
  );
}

/**
 * `COG_OUTLINE` is declared further down, which works because it is read at rendering, after the
 * whole module has run.
 */
export function SettingsIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <path d={COG_OUTLINE} />
      <circle cx="12" cy="12" r="3" />
    </Icon>
  );
}

export function LinkIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <path d="M10 13.5a4.5 4.5 0 0 0 6.4.5l3.1-3.1a4.6 4.6 0 0 0-6.5-6.5L11.4 6" />
      <path d="M14 10.5a4.5 4.5 0 0 0-6.4-.5l-3.1 3.1a4.6 4.6 0 0 0 6.5 6.5l1.6-1.6" />
    </Icon>
  );
}

/**
 * Two strokes 4 units wide serve as bars: they cover 6.5 to 10.5 and 13.5 to 17.5.
 */
export function PauseIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <path d="M8.5 5v14M15.5 5v14" strokeWidth="4" />
    </Icon>
  );
}

export function PlayIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <path d="M7.5 5.5v13L18 12z" fill="currentColor" />
    </Icon>
  );
}

/** Eight teeth around the middle of the frame. */
const COG_OUTLINE = cogOutline(8, 9.6, 7.2);

/**
 * Goes round the centre (12, 12) tooth by tooth, with four corners for each. The angles must keep
 * rising, or the outline would cross itself. With 8 teeth a step is 45°: the first tooth is 15.3°
 * wide at its tip and 27° at its foot, which leaves 18° to the next, and its second corner is
 * "21.51 10.72".
 */
function cogOutline(teeth: number, outer: number, inner: number): string {
  const step = (2 * Math.PI) / teeth;
  const point = (angle: number, radius: number) =>
    `${(12 + radius * Math.cos(angle)).toFixed(2)} ${(12 + radius * Math.sin(angle)).toFixed(2)}`;
  const corners = Array.from({ length: teeth }, (_, tooth) => {
    const middle = tooth * step;
    return [
      point(middle - step * 0.3, inner),
      point(middle - step * 0.17, outer),
      point(middle + step * 0.17, outer),
      point(middle + step * 0.3, inner),
    ];
  });
  return `M${corners.flat().join('L')}Z`;
}
