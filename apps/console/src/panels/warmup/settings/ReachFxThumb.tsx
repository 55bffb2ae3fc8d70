/*
 * Draws the small pictures by which the reach effects are chosen. Everything is placed on a 48 by
 * 48 grid with the circle centred at 24 24, and size merely scales the result. The layers depend
 * on their order: the beams of "rays" lie beneath the circle, while whatever EFFECTS holds for the
 * chosen effect is drawn on top of it.
 */
import type { WarmupReachFx } from '@kelvo/protocol';
import type { ReactNode } from 'react';

const CONFETTI = ['#ff5c8a', '#ffc53d', '#35d07f', '#3ac8ff', '#a77bff', '#ff8f3d'];
const GOLD = '#ffcf5c';

interface ReachFxThumbProps {
  effect: WarmupReachFx;
  size: number;
}

/** An effect around the circle that it plays over. */
export function ReachFxThumb({ effect, size }: ReachFxThumbProps) {
  return (
    <svg width={size} height={size} viewBox="0 0 48 48" aria-hidden="true">
      <rect width="48" height="48" rx="8" fill="#15151f" />
      {effect === 'rays' && <Rays />}
      <circle cx="24" cy="24" r="10" fill="#232334" stroke="#fff" strokeWidth="1.6" />
      <circle cx="24" cy="24" r="7.4" fill="none" stroke={GOLD} strokeWidth="1.4" />
      {EFFECTS[effect]}
    </svg>
  );
}

/** Evenly around the centre; each is drawn as if it pointed upwards. */
function around(count: number, draw: (index: number) => ReactNode): ReactNode {
  // Each copy is turned about 24 24, the centre of the grid. With a count of 8 the step is 45
  // degrees, so index 2 is turned by 90 and points to the right. The angles differ from each
  // other, which lets them serve as keys.
  return Array.from({ length: count }, (_, index) => {
    const angle = (360 / count) * index;
    return (
      <g key={angle} transform={`rotate(${angle} 24 24)`}>
        {draw(index)}
      </g>
    );
  });
}

/**
 * Starts over after the six colours: index 6 gets the same one as index 0.
 */
const colour = (index: number) => CONFETTI[index % CONFETTI.length];

/**
 * One beam is a triangle with its tip at the centre and a 4.8 wide end near the upper edge. The
 * circle is drawn later and hides the place where the tips meet.
 */
function Rays() {
  return (
    <g opacity="0.5">
      {around(12, () => (
        <path d="M24 24 21.6 1h4.8z" fill={GOLD} />
      ))}
    </g>
  );
}

/**
 * The centre x, centre y and turn in degrees of each strip. For [8, 9, 30] the 5 by 2.4 rectangle
 * starts at 5.5 7.8 and is turned by 30 degrees about 8 9. The turn is also the React key, so no
 * two strips may share one.
 */
const STRIPS = [
  [8, 9, 30],
  [18, 5, -20],
  [30, 6, 45],
  [40, 11, -35],
  [42, 25, 15],
  [38, 39, 60],
  [24, 42, -15],
  [10, 38, 40],
  [5, 24, -50],
] as const;

/**
 * This shape and the sparkle are drawn around 0 0, so that a translate puts them in place and a
 * scale changes their size without shifting them.
 */
const HEART = 'M0 3.4C-5 0-2.6-3.6 0-1.2 2.6-3.6 5 0 0 3.4z';
const SPARKLE = 'M0-4.4.9-.9 4.4 0 .9.9 0 4.4-.9.9-4.4 0-.9-.9z';

/**
 * The elements are built once, when the module loads, and are reused by each thumb. The Record
 * type demands a picture for every effect. The entry for "rays" has just the sparkles, since its
 * beams belong beneath the circle.
 */
const EFFECTS: Readonly<Record<WarmupReachFx, ReactNode>> = {
  pop: (
    <g fill="none" stroke="#fff" strokeWidth="1.8" strokeLinecap="round">
      <path d="M11 18a14 14 0 0 0 0 12M6.5 15a20 20 0 0 0 0 18M37 18a14 14 0 0 1 0 12M41.5 15a20 20 0 0 1 0 18" />
    </g>
  ),
  confetti: STRIPS.map(([x, y, angle], index) => (
    <rect
      key={angle}
      x={x - 2.5}
      y={y - 1.2}
      width="5"
      height="2.4"
      rx="0.6"
      fill={colour(index)}
      transform={`rotate(${angle} ${x} ${y})`}
    />
  )),
  shockwave: (
    <g fill="none" stroke="#7fd4ff">
      <circle cx="24" cy="24" r="13" strokeWidth="1.6" />
      <circle cx="24" cy="24" r="16" strokeWidth="1.1" opacity="0.7" />
      <circle cx="24" cy="24" r="19" strokeWidth="0.8" opacity="0.45" />
      {around(12, () => (
        <path d="M24 4.6V2" strokeWidth="1.2" strokeLinecap="round" />
      ))}
    </g>
  ),
  firework: around(8, (index) => (
    <g fill={colour(index)}>
      <ellipse cx="24" cy="9.6" rx="1.5" ry="3.6" />
      <circle cx="24" cy="3.6" r="1.2" />
    </g>
  )),
  stamp: (
    <g transform="rotate(-12 34 34)">
      <rect x="25" y="27" width="18" height="14" rx="3" fill="#fff" stroke="#e5484d" strokeWidth="2" />
      <path d="m30 34 3 3 6-6" fill="none" stroke="#e5484d" strokeWidth="2.2" strokeLinecap="round" />
    </g>
  ),
  bubbles: (
    <>
      <g fill="none" stroke="#9fe0ff" strokeWidth="1.3">
        <circle cx="9" cy="10" r="4" />
        <circle cx="39" cy="9" r="3" />
        <circle cx="8" cy="38" r="3" />
        <circle cx="40" cy="38" r="4.5" />
      </g>
      <path d={HEART} fill="#ff5c8a" transform="translate(24 7) scale(1.2)" />
      <path d={HEART} fill="#ff5c8a" transform="translate(24 41)" />
    </>
  ),
  rays: (
    <g fill="#fff">
      <path d={SPARKLE} transform="translate(10 11)" />
      <path d={SPARKLE} transform="translate(39 15) scale(0.7)" />
      <path d={SPARKLE} transform="translate(36 38) scale(0.9)" />
    </g>
  ),
};
