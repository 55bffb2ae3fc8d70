/*
 * Builds the page elements of one battle from values worked out beforehand: texts, shares and
 * colours arrive in the `Battle`, and the functions here choose, scale and nest them. `battle`
 * lays scene covers and the centre line into an arena and, unless the match is official, adds
 * chips, score bar and one seat per side.
 */
import { type LaggingSceneId, laggingSceneAsset, type PkDivider, pkDividerAsset } from '@kelvo/protocol';
import type { Battle, BattleSide } from './battle';
import { coloursOf } from './looks';
import { element, emblem, picture, textIfAny } from './paint';

/** Puts the score bar of a battle on the page, and what lies over its sides. */

export function battle(shown: Battle): HTMLElement {
  const { sides, divider, backplate, look, layout, isOfficial, scenesTop } = shown;
  return element('arena', [
    ...sides.map(({ scene }, index) => scene && cover(scene, index, scenesTop)),
    centreLine(divider),
    // TikTok draws the score of its own matches; here there are only the effects.
    !isOfficial &&
      element(`battle at-${layout}`, [chips(shown), scoreBar(shown), element('sides', sides.map(seat))], {
        ...coloursOf(look),
        background: backplate,
      }),
  ]);
}

/**
 * A winner takes the place of the clock; only null leaves the clock standing.
 */
function chips({ look, pushBoard, round, clock, winner }: Battle): HTMLElement {
  const chip = (content: string) => content !== '' && element('chip', [content]);
  return element('chips', [
    chip(round),
    picture(pushBoard) ?? emblem(look),
    chip(winner === null ? clock : `👑 ${winner}`),
  ]);
}

function scoreBar({ sides, paceMs }: Battle): HTMLElement {
  // Shares act as flex weights, so 3/8 and 5/8 split the bar 3 to 5; the floor of 0.01 keeps a
  // sliver for a side at 0.
  const parts = sides.map(({ colour, share, score }) =>
    element('part', [score], { 'flex-grow': String(Math.max(share, 0.01)), 'background-color': colour }),
  );
  return element(`bar${paceMs ? ' moving' : ''}`, parts, { '--pace': `${paceMs}ms` });
}

function seat(side: BattleSide): HTMLElement {
  const { title, name, avatar, sign, sticker, record, giver, isLeading, powerups, colour } = side;
  const parts = [
    title !== '' && element('title', [title]),
    sign === '' ? picture(avatar) : element('signed', [picture(avatar), element('sign', [sign])]),
    textIfAny(name),
    picture(sticker),
    textIfAny(record),
    giver !== '' && element('giver', [`💎 ${giver}`]),
  ];
  return element(
    `side${isLeading ? ' leading' : ''}`,
    [...parts, ...powerups.map((kind) => picture(`pkPowerup/${kind}`))],
    { '--colour': colour },
  );
}

/** From its first to its last visible row the art fills the height between the insets. */
function centreLine({ style, insetTop, insetBottom, width }: PkDivider): HTMLElement | undefined {
  if (style === 'none') return undefined;
  const length = 100 - insetTop - insetBottom;
  const art = pkDividerAsset(style);
  if (!art) {
    return element('line', [], { top: `${insetTop}vh`, height: `${length}vh`, width: `${width}px` });
  }
  const { src, sourceWidth, sourceHeight, visibleTop, visibleBottom, coreWidth, coreX } = art;
  // The height of one source row in vh. With insets of 10 and art visible from row 100 to 900 of
  // 1000, it is 80 / 800 = 0.1: the picture starts at 10 - 0.1 * 100 = 0vh, and its first visible
  // row lands at 10vh.
  const row = length / (visibleBottom - visibleTop);
  // Scaled by the core alone, so `width` is the thickness of the core and not of the whole
  // picture; the margin makes up for a core that lies off the middle.
  const column = width / coreWidth;
  return element('line art', [picture(src)], {
    top: `${insetTop - row * visibleTop}vh`,
    height: `${row * sourceHeight}vh`,
    width: `${column * sourceWidth}px`,
    'margin-left': `${column * (sourceWidth / 2 - coreX)}px`,
  });
}

/** Lies over one half of the stage. */
export function cover(scene: LaggingSceneId, half: number, top: number): HTMLElement {
  const art = laggingSceneAsset(scene);
  // Without art, the stun hammer borrows the picture of its power-up and other scenes get the
  // snowflake.
  const things = art ? picture(art.src) : scene === 'stun_hammer' ? picture('pkPowerup/stun') : '❄️';
  return element(`cover ${scene}`, [things], { left: `${50 * half}%`, top: `${top}vh` });
}
