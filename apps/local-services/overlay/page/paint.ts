/*
 * Turns Drawing values into HTML elements and fits the page to them. card builds a fresh tree each
 * time, with figureOf choosing between wheel, track, dial and plain pictures; become then carries
 * the differences over to what is already shown. It pairs elements by place, tag, first class and
 * data-key, so the order of class names matters wherever an element is made. Addresses whose
 * pictures failed are remembered in missing and not asked for again while the page lives.
 */
import type { Dial, Drawing, Row, Track, Wheel } from './drawing';
import { coloursOf, emblemOf, LOOKS, type Look } from './looks';

/** Puts drawings on the page. */

type Child = Node | string | undefined | false;

/**
 * undefined and false are left out of the children, so callers can write conditions in the list.
 * An empty style value sets nothing; names are CSS ones, custom properties included, because they
 * go to setProperty.
 */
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

const missing = new Set<string>();

/** By an address, or by the name of a picture that comes from this page's own server. */
export function picture(name: string | null | undefined): HTMLImageElement | undefined {
  // Data, http and root-relative addresses stay as they are; a bare name such as rim/gold becomes
  // /pictures/rim/gold.
  const address = name && (/^(data:|https?:|\/)/.test(name) ? name : `/pictures/${name}`);
  if (!address || missing.has(address)) return undefined;
  const image = document.createElement('img');
  image.src = address;
  image.onerror = () => {
    // The attribute is read, not the src property, which would turn /pictures/rim/gold into a full
    // address that the lookup in picture doesn't match. become may also have changed it since the
    // image was made.
    missing.add(image.getAttribute('src') ?? '');
    image.remove();
  };
  return image;
}

export function emblem(look: Look | undefined): HTMLImageElement | undefined {
  const image = look && picture(emblemOf(look));
  image?.classList.add('emblem');
  return image;
}

function text(content: string, className = 'text'): HTMLElement {
  const made = element(className, [content]);
  // A name that is read from the right loses its end, not its beginning.
  made.dir = 'auto';
  return made;
}
export const textIfAny = (content: string | undefined) => (content ? text(content) : undefined);

/**
 * Turns what is shown into what is wanted. Whatever stays the same thing stays on the page: its pictures don't flicker,
 * and bars grow instead of jumping.
 */
export function become(shown: Element, wanted: Element) {
  for (const name of shown.getAttributeNames()) if (!wanted.hasAttribute(name)) shown.removeAttribute(name);
  for (const { name, value } of wanted.attributes) {
    if (shown.getAttribute(name) !== value) shown.setAttribute(name, value);
  }
  // Both lists are copied first, because append and replaceWith move nodes out of the wanted tree
  // while the loop runs.
  const before = [...shown.childNodes];
  const after = [...wanted.childNodes];
  for (const [index, node] of after.entries()) {
    const old = before[index];
    if (!old) shown.append(node);
    else if (isSameThing(old, node)) become(old as Element, node as Element);
    else if (!old.isEqualNode(node)) old.replaceWith(node);
  }
  for (const gone of before.slice(after.length)) gone.remove();
}

/** The first class says what it is, the others how it is. */
const isSameThing = (old: Node, node: Node) =>
  old instanceof HTMLElement &&
  node instanceof HTMLElement &&
  old.tagName === node.tagName &&
  old.classList[0] === node.classList[0] &&
  old.dataset.key === node.dataset.key;

// ---------------------------------------------------------------- cards

const ROWS = { line: 'rows', card: 'rows cards', circle: 'rows circles' };

/** Nothing for a drawing without content. */
export function card(drawing: Drawing): HTMLElement | undefined {
  const {
    title,
    clock,
    look,
    figure,
    result,
    decidedAt = 0,
    time,
    note,
    rows = [],
    columns = 1,
    shape = 'line',
  } = drawing;
  const parts = [
    (title || clock) &&
      element('head', [emblem(look), textIfAny(title), !!clock && element('clock', [clock])]),
    figure && figureOf(figure),
    result && leaping(result, decidedAt),
    time && element('time', [time]),
    rows.length > 0 && element(ROWS[shape], rows.map(line), { '--columns': String(columns) }),
    note && element('note', [note]),
  ].filter((part) => part instanceof HTMLElement);
  if (parts.length === 0) return undefined;
  // card stays the first class, which become compares, and kind follows as a state. drawing.css
  // comes last, so it can override the look's colours.
  return element(`card ${drawing.kind ?? ''}`, parts, {
    ...coloursOf(look ?? LOOKS.classic),
    ...drawing.css,
  });
}

function leaping(result: string, decidedAt: number): HTMLElement {
  const made = element('result', [result]);
  // Another result is another thing, and leaps again.
  made.dataset.key = `${decidedAt} ${result}`;
  return made;
}

function line(row: Row): HTMLElement {
  const { label, value, share, colour, picture: face, frame, isMarked, isMirrored, ring } = row;
  // A ring comes before a frame if a row has both. The value is tested against the empty string,
  // so a 0 is shown while null and undefined are not.
  const parts = [
    ring ? element('ringed', [picture(face), emblem(ring)]) : frame ? framed(face, frame) : picture(face),
    textIfAny(label),
    (value ?? '') !== '' && text(String(value), 'value'),
  ];
  return element(`row${isMarked ? ' marked' : ''}${isMirrored ? ' mirrored' : ''}`, parts, {
    '--colour': colour,
    ...(share !== undefined && { '--share': `${Math.round(share * 100)}%` }),
  });
}

function framed(face: Row['picture'], { picture: name, aperture }: NonNullable<Row['frame']>): HTMLElement {
  const { cx, cy, r } = aperture;
  // Fractions become percentages: cx 0.5 gives 50%, and r 0.4 gives a face of 86.4%, a little more
  // than the 80% of twice the radius.
  return element('framed', [picture(face), picture(name)], {
    '--x': `${cx * 100}%`,
    '--y': `${cy * 100}%`,
    '--face': `${r * 216}%`,
  });
}

// ---------------------------------------------------------------- figures

function figureOf(figure: NonNullable<Drawing['figure']>): HTMLElement {
  if ('sectors' in figure) return wheel(figure);
  if ('tiles' in figure) return track(figure);
  return 'hands' in figure ? dial(figure) : element('figure', figure.map(picture));
}

function wheel({ rim, sectors, turn, pointer }: Wheel): HTMLElement {
  // A wheel without weight divides by 1 instead of 0. Weights 1, 1 and 2 end their sectors at 90,
  // 180 and 360 degrees, with the names at 45, 135 and 270.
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
      '--turn': turn.toFixed(1),
      background: `conic-gradient(${parts.map(({ stop }) => stop).join()})`,
    }),
    element('pointer', ['▼'], { '--pointer': String(pointer) }),
  ]);
}

function track({ tiles, middle }: Track): HTMLElement {
  // The number of tiles has to divide by four. 24 tiles make 6 a side on a grid of 7 by 7: index 0
  // stands at 1/1, 6 at 1/7, 12 at 7/7 and 18 at 7/1, so they run clockwise from the top left
  // corner.
  const side = tiles.length / 4;
  const cells = tiles.map(({ mark, colour, pawns }, index) => {
    const along = 1 + (index % side);
    const place = [
      [1, along],
      [along, side + 1],
      [side + 1, side + 2 - along],
      [side + 2 - along, 1],
    ][Math.floor(index / side)];
    const pieces = pawns.map((pawn) => element('pawn', [], { '--colour': pawn }));
    return element('tile', [mark, ...pieces], { 'grid-area': place?.join('/'), '--colour': colour });
  });
  const centre = element('middle', middle.map(picture), { 'grid-area': `2/2/${side + 1}/${side + 1}` });
  return element('track', [...cells, centre], { '--side': String(side + 1) });
}

const dial = ({ hands }: Dial) =>
  element(
    'dial',
    hands.map((angle) => element('hand', [], { rotate: `${angle}deg` })),
  );
