import type { Colour } from './colour';
import type { Point, Shape } from './shape';

type Stops = readonly Colour[];

/** The colours of a gradient stand at equal distances. */
export type Paint =
  Colour | { from: Point; to: Point; stops: Stops } | { centre: Point; radius: number; stops: Stops };

export const downwards = (top: number, bottom: number, ...stops: Colour[]): Paint => ({
  from: [0, top],
  to: [0, bottom],
  stops,
});

/** A picture being drawn, which ends up as SVG. Its units are those of the caller: `width` by `height`. */
export class Canvas {
  private readonly elements: string[] = [];

  constructor(
    readonly width: number,
    readonly height: number,
  ) {}

  /** Whatever `draw` draws around (0, 0) comes to stand at (x, y), `size` times as large. */
  at(x: number, y: number, size: number, draw: () => void, turn = 0): this {
    return this.group(`transform="translate(${x} ${y}) rotate(${360 * turn}) scale(${size})"`, draw);
  }

  fill(shape: Shape, paint: Paint, opacity = 1): this {
    return this.add(`<path ${outlineOf(shape)} ${this.painted('fill', paint, opacity)}/>`);
  }

  /** The line has round ends and corners; a shape whose last point is its first is closed. */
  stroke(shape: Shape, width: number, paint: Paint, opacity = 1): this {
    const line = this.painted('stroke', paint, opacity);
    return this.add(`<path ${outlineOf(shape)} stroke-width="${width}" ${line}/>`);
  }

  /** A soft light or shadow in the form of the shape; with a `width`, in the form of its line. */
  glow(shape: Shape, paint: Paint, blur: number, opacity = 1, width = 0): this {
    const deviation = blur / 1.8;
    const attributes = `filterUnits="userSpaceOnUse" ${boundsOf(shape, 3 * deviation + width / 2)}`;
    const filter = this.define('filter', attributes, `<feGaussianBlur stdDeviation="${deviation}"/>`);
    return this.group(`filter="${filter}"`, () => {
      if (width) this.stroke(shape, width, paint, opacity);
      else this.fill(shape, paint, opacity);
    });
  }

  /** Whatever `draw` draws shows only inside the shape. */
  within(shape: Shape, draw: () => void): this {
    const clip = this.define('clipPath', '', `<path ${outlineOf(shape)}/>`);
    return this.group(`clip-path="${clip}"`, draw);
  }

  /** The picture as a file that is so many pixels high. */
  svg(rows: number): string {
    const scale = rows / this.height;
    const columns = Math.round(this.width * scale);
    const size = `width="${columns}" height="${rows}" viewBox="0 0 ${columns / scale} ${this.height}"`;
    const style =
      'fill="none" stroke-linecap="round" stroke-linejoin="round" color-interpolation-filters="sRGB"';
    return `<svg xmlns="http://www.w3.org/2000/svg" ${size} ${style}>${this.elements.join('')}</svg>`;
  }

  private add(element: string): this {
    this.elements.push(element);
    return this;
  }

  private group(attributes: string, draw: () => void): this {
    this.add(`<g ${attributes}>`);
    draw();
    return this.add('</g>');
  }

  /** Adds something that other elements refer to, and gives the reference. */
  private define(element: string, attributes: string, content: string): string {
    const id = `d${this.elements.length}`;
    this.add(`<${element} id="${id}" ${attributes}>${content}</${element}>`);
    return `url(#${id})`;
  }

  private painted(part: 'fill' | 'stroke', paint: Paint, opacity: number): string {
    return `${part}="${typeof paint === 'string' ? paint : this.gradient(paint)}" ${part}-opacity="${opacity}"`;
  }

  private gradient(paint: Exclude<Paint, Colour>): string {
    const last = paint.stops.length - 1;
    const stops = paint.stops.map(
      (colour, index) => `<stop offset="${index / last}" stop-color="${colour}"/>`,
    );
    const units = 'gradientUnits="userSpaceOnUse"';
    if ('radius' in paint) {
      const [x, y] = paint.centre;
      return this.define(
        'radialGradient',
        `${units} cx="${x}" cy="${y}" r="${paint.radius}"`,
        stops.join(''),
      );
    }
    const [[x1, y1], [x2, y2]] = [paint.from, paint.to];
    return this.define(
      'linearGradient',
      `${units} x1="${x1}" y1="${y1}" x2="${x2}" y2="${y2}"`,
      stops.join(''),
    );
  }
}

const rounded = (value: number) => Math.round(1000 * value) / 1000;

const outlineOf = (shape: Shape) =>
  `d="${shape.map((outline) => `M${outline.map(([x, y]) => `${rounded(x)} ${rounded(y)}`).join(' ')}`).join('')}"`;

function boundsOf(shape: Shape, margin: number): string {
  const points = shape.flat();
  const [xs, ys] = [points.map(([x]) => x), points.map(([, y]) => y)];
  const [left, top] = [Math.min(...xs) - margin, Math.min(...ys) - margin];
  const [width, height] = [Math.max(...xs) + margin - left, Math.max(...ys) + margin - top];
  return `x="${left}" y="${top}" width="${width}" height="${height}"`;
}
