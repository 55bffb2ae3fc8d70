import type { Drawing, Row, Wheel } from './drawing';

/** Puts drawings on the page. */

type Child = Node | string | undefined | false;

export function element(
  className: string,
  children: Child[] = [],
  style: Record<string, string | undefined> = {},
): HTMLElement {
  const made = document.createElement('div');
  made.className = className;
  made.append(...children.filter((child) => child !== undefined && child !== false));
  for (const [name, value] of Object.entries(style)) if (value) made.style.setProperty(name, value);
  return made;
}

/** An address, or the name of a picture that comes from this page's own server. */
const sourceOf = (name: string) => (/^(data|https?):/.test(name) ? name : `/pictures/${name}`);

export function picture(name: string | null | undefined): HTMLImageElement | undefined {
  if (!name) return undefined;
  const image = document.createElement('img');
  image.src = sourceOf(name);
  image.onerror = () => image.remove();
  return image;
}

const text = (content: string) => element('text', [content]);
export const textIfAny = (content: string | undefined) => (content ? text(content) : undefined);

// ---------------------------------------------------------------- cards

const ROWS = { line: 'rows', card: 'rows cards', circle: 'rows circles' };

export function card(drawing: Drawing): HTMLElement {
  const { title, clock, rows = [], look, columns = 1, shape = 'line', figure, note, css } = drawing;
  const hasHead = title || clock !== undefined;
  const head = [picture(look), textIfAny(title), clock !== undefined && element('clock', [clock])];
  return element(
    'card',
    [
      hasHead && element('title', head),
      figure && ('sectors' in figure ? wheel(figure, look) : element('figure', figure.map(picture))),
      rows.length > 0 && element(ROWS[shape], rows.map(line), { '--columns': String(columns) }),
      !!note && element('note', [note]),
    ],
    { '--look': look && `url("${sourceOf(look)}")`, ...css },
  );
}

function line({ label, value, share, colour, picture: face, frame, isMarked }: Row): HTMLElement {
  const parts = [
    frame ? framed(face, frame) : picture(face),
    text(label),
    value === undefined ? undefined : element('value', [String(value)]),
  ];
  return element(`row${isMarked ? ' marked' : ''}`, parts, {
    '--colour': colour,
    ...(share !== undefined && { '--share': `${Math.round(share * 100)}%` }),
  });
}

function framed(face: Row['picture'], { picture: name, aperture }: NonNullable<Row['frame']>): HTMLElement {
  const { cx, cy, r } = aperture;
  return element('framed', [picture(face), picture(name)], {
    '--x': `${cx * 100}%`,
    '--y': `${cy * 100}%`,
    '--face': `${r * 216}%`,
  });
}

function wheel({ sectors, turn, pointer }: Wheel, rim: string | undefined): HTMLElement {
  const whole = sectors.reduce((sum, { weight }) => sum + weight, 0) || 1;
  let at = 0;
  const parts = sectors.map(({ label, weight, colour }) => {
    const from = at;
    at += (weight / whole) * 360;
    return { stop: `${colour} ${from}deg ${at}deg`, label, middle: (from + at) / 2 };
  });
  const names = parts.map(({ label, middle }) => {
    const name = text(label);
    name.style.setProperty('--at', String(middle));
    return name;
  });
  const ring = picture(rim);
  ring?.classList.add('rim');
  return element('wheel', [
    ring,
    element('disc', names, {
      '--turn': String(Math.round(turn)),
      background: `conic-gradient(${parts.map(({ stop }) => stop).join()})`,
    }),
    element('pointer', ['▼'], { '--pointer': String(pointer) }),
  ]);
}

// ---------------------------------------------------------------- rehearsals

export interface Rehearsal {
  picture?: string;
  burst?: string;
  caption?: string;
  ms: number;
  /** Lies over the side that is behind. */
  isBehind?: boolean;
  /** Share of the largest size. */
  size?: number;
}

export function rehearsal({ picture: name, burst, caption, ms, isBehind, size = 1 }: Rehearsal): HTMLElement {
  return element(
    `rehearsal${isBehind ? ' behind' : ''}`,
    [picture(name), !!burst && element('burst', [burst]), caption],
    { '--time': `${ms}ms`, zoom: String(size) },
  );
}
