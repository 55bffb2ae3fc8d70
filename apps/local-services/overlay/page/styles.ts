/** How all that the pages draw looks. */
export const STYLES = `
  body { margin: 0; color: #fff; font: 600 clamp(16px, 5vw, 46px)/1.3 var(--font, system-ui), 'Noto Sans TC', sans-serif;
    font-variant-numeric: tabular-nums; overflow: hidden; text-shadow: 0 1px 3px #000a; }
  .stage { display: flow-root; }
  .card { display: grid; gap: .35em; margin: .3em; padding: .5em .6em; border: 2px solid #ffffff38; border-radius: .6em;
    background: linear-gradient(#0d1019d9, #0d1019b3), var(--look, none) center / cover #12141c; }
  .title { display: flex; flex-wrap: wrap; align-items: center; justify-content: space-between; gap: 0 .6em; }
  .title > img { border-radius: .2em; }
  .title > .text { flex: 1; }
  .clock { font-size: var(--clock, 1.3em); font-family: var(--clock-font, inherit); line-height: 1.1; }
  .rows { display: grid; grid-template-columns: repeat(var(--columns, 1), minmax(0, 1fr)); gap: .2em; }
  .row { display: flex; align-items: center; gap: .4em; min-width: 0; padding: .1em .4em; border-radius: .4em;
    background: linear-gradient(90deg, color-mix(in srgb, var(--colour, #4f8dff) 75%, #0000) var(--share, 0%), #0000 0) var(--cell, #ffffff14); }
  .text { min-width: 0; overflow: hidden; text-overflow: ellipsis; white-space: nowrap; }
  .row > .text { flex: 1; }
  .cards > .row, .circles > .row { flex-direction: column; gap: 0; padding: .4em .2em; text-align: center; }
  .cards > .row > .text, .circles > .row > .text { flex: none; max-width: 100%; font-size: .8em; }
  .circles > .row { aspect-ratio: 1; justify-content: center; border-radius: 50%;
    background: radial-gradient(closest-side, #12141c 84%, #0000 86%),
      conic-gradient(var(--colour, #4f8dff) var(--share, 0%), #ffffff2e 0); }
  .marked { outline: .12em solid var(--mark, #ffd166); outline-offset: -.12em; }
  img { width: var(--face, 1.5em); height: var(--face, 1.5em); border-radius: 50%; object-fit: cover; }
  .cards img { border-radius: .3em; }
  .row > .framed { position: relative; width: min(60vw, 60vh); aspect-ratio: 1; }
  .framed > img { position: absolute; left: var(--x); top: var(--y); height: auto; aspect-ratio: 1; border-radius: 50%;
    translate: -50% -50%; }
  .framed > img:last-child { inset: 0; width: 100%; border-radius: 0; object-fit: contain; translate: none; }
  .figure { display: flex; flex-wrap: wrap; justify-content: center; gap: .3em; }
  .figure > img { width: auto; height: 42vw; max-width: 100%; border-radius: .4em; }
  .note { overflow: hidden; opacity: .75; font-size: .65em; text-overflow: ellipsis; white-space: nowrap; }

  .wheel { position: relative; width: 70vw; aspect-ratio: 1; margin: 14vw auto 10vw; border-radius: 50%; }
  /* The rim of the picture around the sectors of the room. */
  .wheel > .rim { position: absolute; left: -17.6%; top: -23%; width: 135.1%; height: 135.1%; border-radius: 12%; }
  .wheel > .disc { position: absolute; inset: 10.8%; border-radius: 50%; rotate: calc(var(--turn) * 1deg); }
  .wheel > .disc > .text { position: absolute; left: 50%; top: 50%; width: 44%; padding: 0 1em; box-sizing: border-box;
    font-size: .6em; text-align: end; transform-origin: 0 50%; transform: translateY(-50%) rotate(calc(var(--at) * 1deg - 90deg)); }
  .wheel > .pointer { position: absolute; inset: 0; rotate: calc(var(--pointer) * 1deg); text-align: center; line-height: .2; }

  .battle { position: absolute; inset: 7% 2% auto; display: grid; gap: .3em; padding: .4em; border-radius: .5em; }
  .chips { display: flex; justify-content: center; gap: .4em; }
  .chips > div { padding: 0 .5em; border-radius: 1em; background: #10131dd9; }
  .bar { display: flex; height: 1.7em; border: 2px solid #fffc; border-radius: 1em; overflow: hidden;
    box-shadow: 0 .1em .5em #0009; }
  .bar > div { flex: 1 1 0; min-width: 12%; padding: 0 .5em; transition: flex-grow .3s; line-height: 1.7; }
  .bar > div:last-child { text-align: end; }
  .moving > div { background-image: linear-gradient(100deg, #0000 30%, #fff7 50%, #0000 70%); background-size: 300% 100%;
    animation: flow var(--pace) linear infinite; }
  @keyframes flow { from { background-position: 120% 0; } to { background-position: -60% 0; } }
  .sides { display: flex; gap: .3em; }
  .side { flex: 1; min-width: 0; display: flex; align-items: center; justify-content: center; gap: 0 .3em;
    padding: .1em .3em; border-radius: 1.2em; font-size: .8em; text-align: center; }
  .side > img { width: 2em; height: 2em; border: 2px solid var(--colour); }
  .sides:has(> :nth-child(4)) > .side { flex-direction: column; }
  .pill .side { background: #10131dd9; }
  .kiv .sides { order: -1; }
  .push .bar { height: 3em; }
  .leading { filter: drop-shadow(0 0 .3em #ffd166) drop-shadow(0 0 .1em #ffd166); }
  .divider { position: absolute; left: 50%; translate: -50%; border-radius: 1em; box-shadow: 0 0 .6em .15em var(--colour); }

  .rehearsal { position: fixed; inset: 0; display: grid; place-content: center; justify-items: center; text-align: center;
    font-size: 1.5em; animation: show var(--time) both; pointer-events: none; }
  .rehearsal > img { width: auto; height: auto; max-width: 90vw; max-height: 60vh; min-height: 30vmin; border-radius: 0;
    filter: drop-shadow(0 .2em .6em #000c); }
  .rehearsal > .burst { font-size: 22vmin; line-height: 1; }
  .behind { inset: 0 0 0 50%; background: #9fd8ff73; }
  @keyframes show { 0%, 100% { opacity: 0; } 8%, 90% { opacity: 1; } 0% { scale: .6; } 12% { scale: 1.06; } 20% { scale: 1; } }
`;
