/** How all that the pages draw looks. Colours come from the style that the streamer has chosen. */
export const STYLES = `
  @property --share { syntax: '<percentage>'; inherits: false; initial-value: 0%; }
  body { margin: 0; overflow: hidden; color: #fff; font: 700 clamp(16px, 5vw, 46px)/1.25 var(--font, system-ui), 'Noto Sans TC', sans-serif;
    font-variant-numeric: tabular-nums; }
  .stage { display: flow-root; transform-origin: top; }
  .text, .songs .value { min-width: 0; overflow: hidden; text-align: -webkit-match-parent; text-overflow: ellipsis; white-space: nowrap; }
  img { flex: none; width: var(--face, 1.5em); height: var(--face, 1.5em); border-radius: 50%; object-fit: cover; }
  .emblem { width: 2.1em; height: 2.1em; margin: -.5em 0 -.35em -.2em; border-radius: 0; rotate: -8deg;
    filter: drop-shadow(0 .08em .12em #0007); }

  .card { display: grid; grid-template-columns: minmax(0, 1fr); gap: .35em; margin: .55em .4em .4em; padding: .45em .55em .5em; border: .1em solid var(--accent);
    border-radius: .75em; background: linear-gradient(165deg, var(--top), var(--bottom)); color: var(--on-ground);
    box-shadow: inset 0 .08em #fff5, 0 .1em .5em color-mix(in srgb, var(--accent) 60%, #0000); }
  .bare { border-color: #0000; background: none; box-shadow: none; color: #fff; text-shadow: 0 .06em .2em #000; }
  .head { display: flex; align-items: center; justify-content: var(--head, start); gap: .35em; min-height: 1.5em; font-size: 1.08em; }
  .head > .text { flex: 1; }
  .clock { padding: 0 .5em; border-radius: 1em; background: var(--accent); color: var(--on-accent); }
  .rows { display: grid; grid-template-columns: repeat(var(--columns, 1), minmax(0, 1fr)); gap: .22em; }
  .row { display: flex; align-items: center; gap: .4em; min-width: 0; padding: .16em .5em; border-radius: .5em;
    background: linear-gradient(90deg, color-mix(in srgb, var(--colour, var(--accent)) 85%, var(--panel)) var(--share), #0000 0), var(--cell, var(--panel));
    color: var(--on-panel); text-shadow: 0 0 .15em var(--panel), 0 0 .3em var(--panel); transition: --share .5s; }
  .mirrored > img, .mirrored > .ringed > img:first-child { scale: -1 1; }
  .row > .text { flex: 1; }
  .row > .value { font-weight: 800; }
  /* However long the name of who wished for it is, the song is named. */
  .songs .value { flex: none; max-width: 40%; }
  .cards > .row, .circles > .row { flex-direction: column; justify-content: center; gap: 0; padding: .35em .25em; text-align: center; }
  .cards > .row > .text, .circles > .row > .text { flex: none; max-width: 100%; font-size: .8em; white-space: pre; }
  .cards img { border-radius: .35em; }
  .circles > .row { justify-self: center; box-sizing: border-box; width: min(100%, 79vh); aspect-ratio: 1; border-radius: 50%;
    background: radial-gradient(closest-side, var(--panel) 82%, #0000 83.5%), conic-gradient(var(--accent) var(--share), #fff5 0); }
  .bare > .circles > .row { font-size: 1.2em; filter: drop-shadow(0 0 .3em var(--accent)); }
  .bare > .circles .value { font-size: 1.3em; }
  .marked { outline: .1em solid var(--mark, #ffd166); outline-offset: -.06em; box-shadow: 0 0 .5em var(--mark, #ffd166); }
  .note { overflow: hidden; opacity: .85; font-size: .68em; text-align: center; text-overflow: ellipsis; white-space: nowrap; }

  .figure { display: flex; flex-wrap: wrap; justify-content: center; gap: .4em; }
  .figure > img { width: auto; height: 46vw; max-width: 100%; border-radius: .5em; }
  .figure > img:not(:only-child) { height: 30vw; }
  .playing > .figure > img { animation: shake .3s infinite alternate; }
  .result { place-self: start center; max-width: 100%; box-sizing: border-box; margin-top: -1em; padding: .05em .7em; border: .08em solid #fff; border-radius: 1em;
    background: var(--accent); color: var(--on-accent); font-size: 1.45em; text-align: center; animation: leap .6s; z-index: 1;
    box-shadow: 0 .1em .5em #0008; }
  .card > .result:first-child, .card > .head + .result { margin-top: 0; }
  @keyframes shake { from { rotate: -2.5deg; scale: 1; } to { rotate: 2.5deg; scale: 1.03; } }
  @keyframes beat { to { scale: 1.2; } }
  @keyframes leap { from { scale: .2; opacity: 0; } 55% { scale: 1.25; } }

  .framed { position: relative; width: min(70vw, 76vh); aspect-ratio: 1; }
  .framed > img { position: absolute; left: var(--x); top: var(--y); height: auto; aspect-ratio: 1; border-radius: 50%;
    translate: -50% -50%; }
  .framed > img:last-child { inset: 0; width: 100%; border-radius: 0; object-fit: contain; translate: none; }
  .plates .row { display: grid; grid: 'face name' 1fr 'face title' 1fr / auto auto; justify-content: center; align-items: end;
    gap: .3em; padding: 0; background: none; }
  .plates .framed { grid-area: face; width: min(44vw, 90vh); }
  .plates .text, .plates .value { grid-area: name; box-sizing: border-box; width: var(--plate-width); max-width: 48vw;
    padding: calc(.1em * var(--plate-height)) .7em; border: .08em solid #fff; border-radius: .5em; background: linear-gradient(var(--top), var(--bottom));
    color: var(--on-ground); line-height: calc(1.25em * var(--plate-height)); text-align: center; text-shadow: none; }
  .plates .value { grid-area: title; align-self: start; background: var(--accent); color: var(--on-accent); font-size: .8em; }
  .plates.left .row { grid: 'name face' 1fr 'title face' 1fr / auto auto; }
  .plates.bottom .row { grid: 'face' 'name' 'title' / auto; justify-items: center; }
  .plates.bottom .framed { width: min(80vw, 58vh); }
  .ringed { position: relative; }
  .ringed > img { display: block; }
  .ringed > .emblem { position: absolute; inset: -28%; width: 156%; height: 156%; margin: 0; rotate: none; }
  .badge { width: fit-content; margin: .3em auto; }
  .badge .row > .text { flex: none; }
  .badge .row { background: none; padding-block: 0; color: inherit; text-shadow: none; }
  .final > .head > .clock { font-size: 1.7em; animation: beat .5s infinite alternate; }
  .entrance > .head > .text { text-align: center; }
  .entrance { margin: 30vh 6vw; border-width: .2em; font-size: 1.3em; animation: leap .7s; }
  .entrance > .figure > img { height: 34vw; border: .12em solid var(--accent); border-radius: 50%; }

  .wheel { position: relative; width: 70vw; aspect-ratio: 1; margin: 15vw auto 11vw; border-radius: 50%; }
  /* The rim of the picture around the sectors of the room. */
  .wheel > .rim { position: absolute; left: -17.6%; top: -23%; width: 135.1%; height: 135.1%; border-radius: 0;
    mask: radial-gradient(closest-side, #000 88%, #0000); }
  .wheel > .disc { position: absolute; inset: 10.8%; border-radius: 50%; rotate: calc(var(--turn) * 1deg);
    transition: rotate 1.4s cubic-bezier(.2, .6, .3, 1); }
  .playing > .wheel > .disc { transition: none; }
  .wheel > .disc > .text { position: absolute; left: 50%; top: 50%; width: 46%; padding: 0 .5em 0 1.2em; box-sizing: border-box;
    font-size: .62em; color: #fff; text-align: end; text-shadow: 0 1px 3px #000a; transform-origin: 0 50%;
    transform: translateY(-50%) rotate(calc(var(--at) * 1deg - 90deg)); }
  .wheel > .pointer { position: absolute; inset: 0; rotate: calc(var(--pointer) * 1deg); text-align: center; line-height: .2; }
  .wheel + .result { margin-top: -3.2em; }

  .track { display: grid; grid-template: repeat(var(--side), minmax(0, 1fr)) / repeat(var(--side), minmax(0, 1fr)); gap: .1em; aspect-ratio: 1; font-size: .85em; }
  .track > .tile { position: relative; display: flex; flex-wrap: wrap; align-items: center; justify-content: center; gap: .08em;
    border-radius: .25em; background: var(--colour, var(--panel)); box-shadow: inset 0 0 0 .08em #fff6; transition: background .5s; }
  .pawn { width: .75em; height: .75em; border: .12em solid #fff; border-radius: 50% 50% 50% 0; rotate: -45deg;
    background: var(--colour); box-shadow: 0 0 .4em #000; animation: leap .4s; }
  .track > .middle { position: relative; }
  .middle > img { position: absolute; width: 100%; height: 100%; border-radius: .4em; }
  .middle > img + img { right: 6%; bottom: 6%; width: 26%; height: 26%; }

  .timer { justify-items: center; gap: .1em; margin-block: .25em; padding-block: .25em; border-color: var(--accent); background: var(--surface); color: var(--ink);
    box-shadow: 0 0 .5em var(--glow); }
  .timer > .head { min-height: 0; padding: 0 .4em; border-radius: .3em; background: var(--title-surface, none);
    color: var(--title-ink, inherit); font-size: var(--title-size, .75em); }
  .time { font-size: var(--size); line-height: 1.1; }
  .late > .time { animation: shake .25s infinite alternate; }
  .neon3 > .time { text-shadow: 0 0 .08em #fff, 0 0 .25em var(--glow), 0 0 .6em var(--glow); }
  .digital > .time { font-family: ui-monospace, monospace; letter-spacing: .06em; }
  .flip > .time { padding: .1em 0; border-radius: .15em; font-family: ui-monospace, monospace;
    background: linear-gradient(#0000 49%, #000a 49% 51%, #0000 51%), repeating-linear-gradient(90deg, #ffffff2e 0 .56em, #0000 0 .602em); }
  .circle > .time { display: grid; place-items: center; width: 2.9em; aspect-ratio: 1; border-radius: 50%;
    background: radial-gradient(closest-side, var(--surface) 84%, #0000 85%), conic-gradient(var(--accent) var(--share), #fff3 0); }
  .copper > .time { color: #0000; background: linear-gradient(#ffe0c2, #c9763c 48%, #7a3c17 52%, #f0b083) text; }
  .dial { position: relative; width: calc(2.4 * var(--size)); aspect-ratio: 1; border: .15em solid var(--accent); border-radius: 50%;
    background: repeating-conic-gradient(from -1deg, var(--ink) 0 2deg, #0000 0 30deg); }
  .dial::before { content: ''; position: absolute; inset: 7%; border-radius: 50%; background: var(--surface); }
  .hand { position: absolute; left: 50%; bottom: 50%; width: .18em; height: 26%; margin-left: -.09em; border-radius: .1em;
    background: var(--ink); transform-origin: 50% 100%; }
  .hand + .hand { height: 38%; }
  .hand + .hand + .hand { width: .08em; background: var(--accent); }

  .battle { position: absolute; inset: 6% 2% auto; display: grid; grid-template-columns: minmax(0, 1fr); gap: .3em; padding: .4em;
    border-radius: .6em; text-shadow: 0 .05em .15em #000; }
  .chips { display: flex; align-items: center; justify-content: center; gap: .3em; }
  .chips > .emblem { margin: -.3em 0; }
  .chip { padding: .05em .6em; border: .07em solid var(--accent); border-radius: 1em; background: linear-gradient(var(--top), var(--bottom));
    color: var(--on-ground); text-shadow: none; }
  .bar { display: flex; height: 2em; border: .1em solid #fff; border-radius: 1.2em; overflow: hidden;
    box-shadow: 0 0 .6em var(--accent), 0 .1em .5em #0009; }
  .part { flex: 1 1 0; min-width: 12%; box-sizing: border-box; padding: 0 .5em; font-size: 1.2em; line-height: 1.66; transition: flex-grow .5s;
    background-image: linear-gradient(#fff6, #fff1 45%, #0000 46%); }
  .part:last-child { text-align: end; }
  .moving > .part { background-image: linear-gradient(100deg, #0000 30%, #fff7 50%, #0000 70%); background-size: 300% 100%;
    animation: flow var(--pace) linear infinite; }
  @keyframes flow { from { background-position: 120% 0; } to { background-position: -60% 0; } }
  .sides { display: flex; gap: .3em; }
  .side { flex: 1; min-width: 0; display: flex; flex-wrap: wrap; align-items: center; justify-content: center; gap: 0 .3em;
    padding: .1em .3em; border-radius: 1.2em; font-size: .85em; text-align: center; }
  .side > img { width: 2.2em; height: 2.2em; }
  .side > img:first-child { border: .1em solid var(--colour); }
  .side > .text { max-width: 100%; }
  .sides:has(> :nth-child(4)) > .side { flex-direction: column; font-size: .62em; }
  .signed { position: relative; display: flex; }
  .signed > img { width: 2.2em; height: 2.2em; border: .1em solid var(--colour); box-sizing: border-box; }
  .sign { min-width: 1em; padding: 0 .25em; border: .08em solid #fff; border-radius: 1em; background: var(--colour); font-size: .85em;
    line-height: 1.2; text-align: center; text-shadow: 0 1px 2px #000; white-space: nowrap; }
  img + .sign { position: absolute; left: 50%; top: 65%; translate: -50%; }
  .at-pill .side { background: linear-gradient(var(--top), var(--bottom)); color: var(--on-ground); text-shadow: none; }
  .at-kiv .sides { order: -1; }
  .at-push .bar { height: 3em; }
  .at-push .part { line-height: 2.5; }
  .at-push .chips > img { width: 2.6em; height: 2.6em; border-radius: .4em; }
  .at-sides > .bar { margin-inline: 17%; }
  .at-sides > .sides { justify-content: space-between; margin-top: -2.4em; }
  .at-sides > .sides > .side { flex: none; flex-flow: column nowrap; width: 16%; padding: 0; }
  .title, .giver { flex: 0 0 auto; width: 100%; overflow: hidden; font-size: .7em; text-overflow: ellipsis; white-space: nowrap; }
  .leading { filter: drop-shadow(0 0 .3em #ffd166) drop-shadow(0 0 .1em #ffd166); }
  .line { position: absolute; left: 50%; translate: -50%; background: #000; }
  .line.art { background: none; }
  .line > img { width: 100%; height: 100%; border-radius: 0; object-fit: fill; }
  .cover { position: absolute; top: 19vh; display: grid; place-items: center; width: 50%; height: 62vh; font-size: 4em; }
  .cover > img { width: 25vw; height: 71.3vw; border-radius: 0; }
  .cover.stun_hammer > img { height: auto; }
  .cover.freeze_frost { background: radial-gradient(#0000 30%, #bfe9ffb3); }

  .rehearsal { position: fixed; inset: 0; display: grid; place-content: center; justify-items: center; text-align: center;
    font-size: 1.5em; text-shadow: 0 .05em .2em #000; animation: show var(--time) both; pointer-events: none; z-index: 2; }
  .rehearsal > img { width: auto; height: 62vmin; max-width: 96vw; border-radius: 0; object-fit: contain;
    filter: drop-shadow(0 .2em .6em #000c); }
  .rehearsal > .burst { font-size: 22vmin; line-height: 1; }
  .still { display: block; font-size: 1em; animation-name: fade; }
  @keyframes show { 0%, 100% { opacity: 0; } 8%, 90% { opacity: 1; } 0% { scale: .6; } 12% { scale: 1.06; } 20% { scale: 1; } }
  @keyframes fade { 0%, 100% { opacity: 0; } 8%, 90% { opacity: 1; } }
`;
