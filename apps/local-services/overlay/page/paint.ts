import type { Battle, BattleSide } from './battle';
import type { Drawing } from './drawing';

/** Puts drawings on the page. */

export const STYLES = `
  body { margin: 0; color: #fff; font: 600 1em/1.3 system-ui, 'Noto Sans TC', sans-serif; font-size: clamp(16px, 4.4vw, 44px);
    font-variant-numeric: tabular-nums; overflow: hidden; text-shadow: 0 1px 3px #000a; }
  .card { margin: .4em; padding: .5em .7em; border-radius: .5em; background: color-mix(in srgb, var(--accent) 30%, #12141ce6);
    border: 2px solid var(--accent); }
  .title { display: flex; justify-content: space-between; gap: .6em; }
  .clock { font-size: 1.4em; }
  .row { display: flex; align-items: center; gap: .5em; padding: .12em .3em; border-radius: .3em; }
  .row > span { flex: 1; overflow: hidden; text-overflow: ellipsis; white-space: nowrap; }
  .marked { outline: 2px solid #ffd166; background: #ffd16633; }
  img { width: 1.5em; height: 1.5em; border-radius: 50%; object-fit: cover; }
  .style { opacity: .55; font-size: .5em; text-align: end; }
  .battle { position: absolute; inset: 12% 0 auto; padding: .4em; }
  .backplate { background: #0008; }
  .sides { display: flex; gap: 2px; }
  .side { flex: 1; min-width: 0; text-align: center; }
  .side > div { overflow: hidden; text-overflow: ellipsis; white-space: nowrap; }
  .bar { display: flex; height: 1.2em; border-radius: .6em; overflow: hidden; margin: .3em 0; }
  .bar > div { transition: flex-grow .3s; min-width: 2%; }
  .leading { filter: drop-shadow(0 0 .4em #ffd166); }
  .divider { position: absolute; left: 50%; translate: -50%; background: #000; }
  .rehearsal { position: fixed; inset: 40% 0 auto; text-align: center; font-size: 1.6em; animation: flash 1.8s both; }
  @keyframes flash { 0%, 100% { opacity: 0; scale: .6; } 30%, 70% { opacity: 1; scale: 1; } }
`;

type Child = Node | string | undefined;

export function element(
  className: string,
  children: Child[] = [],
  style: Record<string, string> = {},
): HTMLElement {
  const made = document.createElement('div');
  made.className = className;
  made.append(...children.filter((child) => child !== undefined));
  for (const [name, value] of Object.entries(style)) made.style.setProperty(name, value);
  return made;
}

function picture(address: string | null | undefined): HTMLElement | undefined {
  if (!address) return undefined;
  const image = document.createElement('img');
  image.src = address;
  return image;
}

function text(content: string | number | undefined): HTMLElement {
  const span = document.createElement('span');
  span.textContent = String(content ?? '');
  return span;
}

/** Every style has a colour of its own, so that choosing one shows. */
function accentOf(style: string): string {
  let hue = 0;
  for (const character of style) hue = (hue * 31 + character.charCodeAt(0)) % 360;
  return `hsl(${hue} 70% 60%)`;
}

export function card({ title, clock, rows, style = 'classic' }: Drawing): HTMLElement {
  const head = element('title', [text(title), clock === undefined ? undefined : element('clock', [clock])]);
  const lines = rows.map((row) => {
    const fill = row.share === undefined ? undefined : `${Math.round(row.share * 100)}%`;
    const background = fill && `linear-gradient(90deg, var(--accent) ${fill}, transparent ${fill})`;
    const value = row.value === undefined ? undefined : element('value', [String(row.value)]);
    return element(
      `row${row.isMarked ? ' marked' : ''}`,
      [picture(row.picture), text(row.label), value],
      background ? { background } : {},
    );
  });
  return element('card', [head, ...lines, element('style', [style])], { '--accent': accentOf(style) });
}

export function battle({ clock, round, sides, winner, divider, hasBackplate, style }: Battle): HTMLElement {
  const parts = sides.map(({ colour, share }) =>
    element('', [], { 'flex-grow': String(share * 100), background: colour }),
  );
  const line =
    divider.style === 'none'
      ? undefined
      : element('divider', [], {
          top: `${divider.insetTop}vh`,
          height: `${100 - divider.insetTop - divider.insetBottom}vh`,
          width: `${divider.width}px`,
          background: divider.style === 'black_line' ? '#000' : accentOf(divider.style),
        });
  return element('', [
    element(
      `battle${hasBackplate ? ' backplate' : ''}`,
      [
        element('title', [text(round), element('clock', [winner === null ? clock : `👑 ${winner}`])]),
        element('bar', parts),
        element('sides', sides.map(seat)),
        element('style', [style]),
      ],
      { 'border-bottom': `3px solid ${accentOf(style)}` },
    ),
    line,
  ]);
}

function seat({ name, score, avatar, sticker, record, isLeading, powerups }: BattleSide): HTMLElement {
  const faces = element('', [picture(avatar), picture(sticker)]);
  const lines = [name, score, record, powerups.join(' ')].filter((line) => line !== '');
  return element(`side${isLeading ? ' leading' : ''}`, [faces, ...lines.map((line) => element('', [line]))]);
}
