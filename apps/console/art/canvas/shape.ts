export type Point = readonly [x: number, y: number];

/** A line through points; filling closes it. */
export type Outline = readonly Point[];

/** What can be filled or stroked. An outline inside another, drawn the other way round, is a hole. */
export type Shape = readonly Outline[];

const TURN = 2 * Math.PI;

/** A point on a circle; the turn starts at the top and goes clockwise. */
export function around(x: number, y: number, radius: number, turn: number): Point {
  const angle = TURN * (turn - 0.25);
  return [x + radius * Math.cos(angle), y + radius * Math.sin(angle)];
}

export function arc(x: number, y: number, radius: number, from: number, to: number): Outline {
  const steps = Math.max(2, Math.ceil(48 * Math.abs(to - from)));
  return Array.from({ length: steps + 1 }, (_, step) =>
    around(x, y, radius, from + ((to - from) * step) / steps),
  );
}

export const circle = (x: number, y: number, radius: number): Shape => [arc(x, y, radius, 0, 1)];

export function ellipse(x: number, y: number, radiusX: number, radiusY: number): Shape {
  return [arc(0, 0, 1, 0, 1).map(([dx, dy]) => [x + dx * radiusX, y + dy * radiusY])];
}

/** A disc with a round hole. */
export const ring = (x: number, y: number, outer: number, inner: number): Shape => [
  arc(x, y, outer, 0, 1),
  arc(x, y, inner, 1, 0),
];

/** A slice of a pie; with `inner`, of a ring. */
export const slice = (x: number, y: number, outer: number, from: number, to: number, inner = 0): Shape => [
  [...arc(x, y, outer, from, to), ...arc(x, y, inner, to, from)],
];

/** Ends where it begins, so that a stroke goes all the way round. */
const closed = (points: Outline): Shape => [[...points, points[0]!]];

export const polygon = (...points: Point[]): Shape => closed(points);

export const line = (...points: Point[]): Shape => [points];

export function rect(x: number, y: number, width: number, height: number, radius = 0): Shape {
  const r = Math.min(radius, width / 2, height / 2);
  if (r <= 0) {
    return polygon([x, y], [x + width, y], [x + width, y + height], [x, y + height]);
  }
  return closed([
    ...arc(x + width - r, y + r, r, 0, 0.25),
    ...arc(x + width - r, y + height - r, r, 0.25, 0.5),
    ...arc(x + r, y + height - r, r, 0.5, 0.75),
    ...arc(x + r, y + r, r, 0.75, 1),
  ]);
}

/** A star; with `inner` as large as `outer` a regular polygon of twice as many corners. */
export function star(x: number, y: number, outer: number, points = 5, inner = outer * 0.42, turn = 0): Shape {
  const corner = (index: number) => around(x, y, index % 2 ? inner : outer, turn + index / (2 * points));
  return closed(Array.from({ length: 2 * points }, (_, index) => corner(index)));
}

export function hexagon(x: number, y: number, radius: number, turn = 0): Shape {
  return closed(Array.from({ length: 6 }, (_, index) => around(x, y, radius, turn + index / 6)));
}

const CURVE_STEPS = 12;

/** Reads the path notation of SVG: M, L, H, V, Q, C and Z, in absolute coordinates. */
export function path(notation: string): Shape {
  const outlines: Point[][] = [];
  let at: Point = [0, 0];
  const go = (to: Point) => {
    at = to;
    outlines.at(-1)?.push(to);
  };
  for (const [, command, rest] of notation.matchAll(/([MLHVQCZ])([^MLHVQCZ]*)/g)) {
    const numbers = (rest!.match(/-?[\d.]+/g) ?? []).map(Number);
    const points: Point[] = [];
    for (let index = 0; index + 1 < numbers.length; index += 2)
      points.push([numbers[index]!, numbers[index + 1]!]);
    if (command === 'M') outlines.push([]);
    if (command === 'M' || command === 'L') points.forEach(go);
    if (command === 'H') go([numbers[0]!, at[1]]);
    if (command === 'V') go([at[0], numbers[0]!]);
    if (command === 'Z') go(outlines.at(-1)![0]!);
    const degree = command === 'Q' ? 2 : 3;
    if (command === 'Q' || command === 'C')
      for (let index = 0; index + degree <= points.length; index += degree) {
        const controls = [at, ...points.slice(index, index + degree)];
        for (let step = 1; step <= CURVE_STEPS; step++) go(bezier(controls, step / CURVE_STEPS));
      }
  }
  return outlines;
}

function bezier(points: readonly Point[], time: number): Point {
  if (points.length === 1) return points[0]!;
  const between = points
    .slice(1)
    .map(
      ([x, y], index): Point => [
        points[index]![0] + (x - points[index]![0]) * time,
        points[index]![1] + (y - points[index]![1]) * time,
      ],
    );
  return bezier(between, time);
}

export const both = (...shapes: Shape[]): Shape => shapes.flat();
