import { type Colour, type Rgba, rgbaOf } from './colour';
import { type Point, placed, type Shape } from './shape';

type Stops = readonly Colour[];

/** The colours of a gradient stand at equal distances. */
export type Paint =
  Colour | { from: Point; to: Point; stops: Stops } | { centre: Point; radius: number; stops: Stops };

export const downwards = (top: number, bottom: number, ...stops: Colour[]): Paint => ({
  from: [0, top],
  to: [0, bottom],
  stops,
});

/**
 * A picture being drawn. Its units are those of the caller: `width` by `height`, whatever the number of pixels.
 * Edges are smooth, because each pixel takes the share of it that a shape covers.
 */
export class Canvas {
  readonly columns: number;
  readonly rows: number;
  /** Red, green, blue and opacity for each pixel; the colours are already multiplied by the opacity. */
  private readonly light: Float32Array;
  /** How much of each pixel may be drawn on. */
  private mask: Patch | undefined;
  /** Where the caller's (0, 0) lies in pixels, how many pixels a unit has, and how far all is turned. */
  private place: Place;

  constructor(
    readonly width: number,
    readonly height: number,
    scale: number,
  ) {
    this.columns = Math.round(width * scale);
    this.rows = Math.round(height * scale);
    this.light = new Float32Array(4 * this.columns * this.rows);
    this.place = { x: 0, y: 0, scale, turn: 0 };
  }

  /** Whatever `draw` draws around (0, 0) comes to stand at (x, y), `size` times as large. */
  at(x: number, y: number, size: number, draw: () => void, turn = 0): this {
    const outer = this.place;
    const [left, top] = pixelOf([x, y], outer);
    this.place = { x: left, y: top, scale: outer.scale * size, turn: outer.turn + turn };
    draw();
    this.place = outer;
    return this;
  }

  fill(shape: Shape, paint: Paint, opacity = 1): this {
    return this.lay(this.masked(this.coverage(shape)), paint, opacity);
  }

  stroke(shape: Shape, width: number, paint: Paint, opacity = 1): this {
    return this.fill(strokeOf(shape, width), paint, opacity);
  }

  /** A soft light or shadow in the form of the shape. */
  glow(shape: Shape, paint: Paint, blur: number, opacity = 1): this {
    const reach = Math.max(1, Math.round((blur * this.place.scale) / 1.8));
    return this.lay(this.masked(blurred(this.coverage(shape, 3 * reach), reach)), paint, opacity);
  }

  /** Whatever `draw` draws shows only inside the shape. */
  within(shape: Shape, draw: () => void): this {
    const outer = this.mask;
    this.mask = this.masked(this.coverage(shape));
    draw();
    this.mask = outer;
    return this;
  }

  /** Four bytes for each pixel, row by row: red, green, blue, opacity. */
  pixels(): Uint8Array {
    const bytes = new Uint8Array(this.light.length);
    for (let at = 0; at < bytes.length; at += 4) {
      const opacity = this.light[at + 3]!;
      if (opacity <= 0) continue;
      for (let channel = 0; channel < 3; channel++)
        bytes[at + channel] = Math.min(255, Math.round((255 * this.light[at + channel]!) / opacity));
      bytes[at + 3] = Math.min(255, Math.round(255 * opacity));
    }
    return bytes;
  }

  private coverage(shape: Shape, margin = 0): Patch {
    const { x, y, scale, turn } = this.place;
    const outlines = placed(shape, x, y, scale, turn);
    const [left, right] = span(outlines, 0, margin, this.columns);
    const [top, bottom] = span(outlines, 1, margin, this.rows);
    const [columns, rows] = [right - left, bottom - top];
    // Two columns more: what lies beyond the right edge ends up there.
    const edges = new Float32Array((columns + 2) * rows);
    for (const outline of outlines) {
      let last = outline.at(-1)!;
      for (const point of outline) {
        addEdge(edges, columns, rows, last[0] - left, last[1] - top, point[0] - left, point[1] - top);
        last = point;
      }
    }
    const shares = new Float32Array(columns * rows);
    for (let row = 0; row < rows; row++) {
      let sum = 0;
      for (let column = 0; column < columns; column++) {
        sum += edges[row * (columns + 2) + column]!;
        const share = Math.min(1, Math.abs(sum));
        if (share > 0.002) shares[row * columns + column] = share;
      }
    }
    return { left, top, columns, rows, shares };
  }

  private masked(patch: Patch): Patch {
    const { mask } = this;
    if (!mask) return patch;
    const { left, top, columns, rows, shares } = patch;
    for (let row = 0; row < rows; row++)
      for (let column = 0; column < columns; column++) {
        const [x, y] = [left + column - mask.left, top + row - mask.top];
        const isInside = x >= 0 && x < mask.columns && y >= 0 && y < mask.rows;
        shares[row * columns + column]! *= isInside ? mask.shares[y * mask.columns + x]! : 0;
      }
    return patch;
  }

  private lay({ left, top, columns, rows, shares }: Patch, paint: Paint, opacity: number): this {
    const { light } = this;
    const colourAt = painter(paint, this.place);
    for (let row = 0; row < rows; row++)
      for (let column = 0; column < columns; column++) {
        const covered = shares[row * columns + column]!;
        if (covered === 0) continue;
        const colour = colourAt(left + column, top + row);
        const share = covered * opacity * colour[3];
        const at = 4 * ((top + row) * this.columns + left + column);
        const rest = 1 - share;
        light[at] = colour[0] * share + light[at]! * rest;
        light[at + 1] = colour[1] * share + light[at + 1]! * rest;
        light[at + 2] = colour[2] * share + light[at + 2]! * rest;
        light[at + 3] = share + light[at + 3]! * rest;
      }
    return this;
  }
}

/** The part of the picture that a shape may touch, and which share of each of its pixels it covers. */
interface Patch {
  left: number;
  top: number;
  columns: number;
  rows: number;
  shares: Float32Array;
}

/** The first pixel that a shape reaches along an axis, and the one after the last, within the picture. */
function span(shape: Shape, axis: 0 | 1, margin: number, length: number): [from: number, to: number] {
  let [least, most] = [length, 0];
  for (const outline of shape)
    for (const point of outline) {
      if (point[axis] < least) least = point[axis];
      if (point[axis] > most) most = point[axis];
    }
  const from = Math.min(length, Math.max(0, Math.floor(least) - margin));
  return [from, Math.min(length, Math.max(from, Math.ceil(most) + margin))];
}

/** Three runs of a plain average come close to a bell curve. */
function blurred(patch: Patch, reach: number): Patch {
  const { columns, rows } = patch;
  let { shares } = patch;
  for (let run = 0; run < 3; run++)
    shares = averaged(averaged(shares, columns, rows, 1, columns, reach), rows, columns, columns, 1, reach);
  return { ...patch, shares };
}

/** Averages each line of `length` pixels over `reach` neighbours to both sides. */
function averaged(
  from: Float32Array,
  length: number,
  lines: number,
  step: number,
  lineStep: number,
  reach: number,
): Float32Array {
  const to = new Float32Array(from.length);
  for (let line = 0; line < lines; line++) {
    const start = line * lineStep;
    let sum = 0;
    for (let at = -reach; at < length; at++) {
      if (at + reach < length) sum += from[start + (at + reach) * step]!;
      if (at - reach - 1 >= 0) sum -= from[start + (at - reach - 1) * step]!;
      if (at >= 0) to[start + at * step] = sum / (2 * reach + 1);
    }
  }
  return to;
}

/** Notes for each row how much area the edge opens or closes to its right; the running sum is the covered share. */
function addEdge(
  edges: Float32Array,
  columns: number,
  rows: number,
  fromX: number,
  fromY: number,
  toX: number,
  toY: number,
) {
  if (fromY === toY) return;
  const direction = fromY < toY ? 1 : -1;
  const [topX, topY, bottomX, bottomY] = fromY < toY ? [fromX, fromY, toX, toY] : [toX, toY, fromX, fromY];
  const slope = (bottomX - topX) / (bottomY - topY);
  const inside = (x: number) => Math.min(columns, Math.max(0, x));
  const lastRow = Math.min(rows, Math.ceil(bottomY));
  for (let row = Math.max(0, Math.floor(topY)); row < lastRow; row++) {
    const start = Math.max(row, topY);
    const end = Math.min(row + 1, bottomY);
    const height = (end - start) * direction;
    const a = inside(topX + slope * (start - topY));
    const b = inside(topX + slope * (end - topY));
    const left = Math.min(a, b);
    const right = Math.max(a, b);
    const offset = row * (columns + 2);
    const first = Math.floor(left);
    const last = Math.floor(right);
    if (first === last) {
      const rest = (left + right) / 2 - first;
      edges[offset + first]! += height * (1 - rest);
      edges[offset + first + 1]! += height * rest;
      continue;
    }
    // The edge crosses several pixels of the row: each takes the area up to where the edge leaves it.
    let before = 0;
    const perPixel = 1 / (right - left);
    for (let column = first; column <= last; column++) {
      const enter = Math.max(left, column);
      const leave = Math.min(right, column + 1);
      const share = (leave - enter) * perPixel;
      const rest = (enter + leave) / 2 - column;
      edges[offset + column]! += height * share * (1 - rest);
      before = height * share * rest;
      edges[offset + column + 1]! += before;
    }
  }
}

interface Place {
  x: number;
  y: number;
  scale: number;
  turn: number;
}

function pixelOf(point: Point, { x, y, scale, turn }: Place): Point {
  return placed([[point]], x, y, scale, turn)[0]![0]!;
}

type Painter = (column: number, row: number) => Rgba;

const SHADES = 256;

function painter(paint: Paint, place: Place): Painter {
  if (typeof paint === 'string') {
    const colour = rgbaOf(paint);
    return () => colour;
  }
  const shades = shadesOf(paint.stops.map(rgbaOf));
  const shadeAt = (share: number) => shades[Math.round(Math.min(1, Math.max(0, share)) * (SHADES - 1))]!;
  if ('radius' in paint) {
    const [x, y] = pixelOf(paint.centre, place);
    const radius = paint.radius * place.scale;
    return (column, row) => shadeAt(Math.hypot(column + 0.5 - x, row + 0.5 - y) / radius);
  }
  const [x, y] = pixelOf(paint.from, place);
  const [toX, toY] = pixelOf(paint.to, place);
  const length = (toX - x) ** 2 + (toY - y) ** 2;
  return (column, row) => shadeAt(((column + 0.5 - x) * (toX - x) + (row + 0.5 - y) * (toY - y)) / length);
}

function shadesOf(stops: readonly Rgba[]): Rgba[] {
  return Array.from({ length: SHADES }, (_, index) => {
    const place = (index / (SHADES - 1)) * (stops.length - 1);
    const from = stops[Math.floor(place)]!;
    const to = stops[Math.ceil(place)]!;
    const share = place % 1;
    const between = (channel: number) => from[channel]! + (to[channel]! - from[channel]!) * share;
    return [between(0), between(1), between(2), between(3)];
  });
}

/** A line of some width, with round ends and corners; a shape whose last point is its first is closed. */
export function strokeOf(shape: Shape, width: number): Shape {
  const half = width / 2;
  return shape.flatMap((outline) => {
    const joints = outline.map(([x, y]): Point[] => roundJoint(x, y, half));
    const pieces = outline.slice(1).flatMap((to, index) => {
      const from = outline[index]!;
      const length = Math.hypot(to[0] - from[0], to[1] - from[1]);
      if (length === 0) return [];
      const [acrossX, acrossY] = [((from[1] - to[1]) / length) * half, ((to[0] - from[0]) / length) * half];
      const corner = (point: Point, side: 1 | -1): Point => [
        point[0] - side * acrossX,
        point[1] - side * acrossY,
      ];
      return [[corner(from, 1), corner(to, 1), corner(to, -1), corner(from, -1)]];
    });
    return [...joints, ...pieces];
  });
}

const JOINT_CORNERS = 16;

function roundJoint(x: number, y: number, radius: number): Point[] {
  return Array.from({ length: JOINT_CORNERS }, (_, index) => {
    const angle = (2 * Math.PI * index) / JOINT_CORNERS;
    return [x + radius * Math.cos(angle), y + radius * Math.sin(angle)];
  });
}
