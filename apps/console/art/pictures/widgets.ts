/*
 * Draws a small preview of each widget in each of its styles, sorted by folder and then by name.
 * `widgetPictures` goes through the styles once on import and pairs a widget's drawing with a
 * look, which supplies the colours and the emblem. The result holds functions: only when one is
 * called does it paint the ground and then the widget over it. The layouts use a square of 100 by
 * 100 units and rely on paint order, since later shapes cover earlier ones.
 */
import {
  MEMBER_BOARD_STYLE_IDS,
  PK_PUSH_SKINS,
  WIDGET_STYLE_KEYS,
  WIDGET_STYLE_OPTIONS,
  type WidgetStyleKey,
} from '@kelvo/protocol';
import { thumbFor } from '../../src/components/blocks/styles/liveThumbs';
import { type Canvas, downwards } from '../canvas/canvas';
import { darker, faded, lighter } from '../canvas/colour';
import { arc, circle, polygon, rect } from '../canvas/shape';
import { LOOKS, type Look } from '../looks';
import { CROWN, heart, lit, person, solid, sparkle, type Thing, writing } from '../things/brush';
import { type AxisPictures, type Drawing, ground, place, variant } from './drawing';

/**
 * Unlike a Thing, which is centred on (0, 0), this uses coordinates from the top left corner of
 * the whole picture.
 */
type WidgetDrawing = (canvas: Canvas, look: Look) => void;

/** The widget's own surface. */
function panel(
  canvas: Canvas,
  { panel: colour, accent }: Look,
  x: number,
  y: number,
  width: number,
  height: number,
) {
  const shape = rect(x, y, width, height, 8);
  // The shadow lies 3 units lower than the panel and is drawn first, so that it shows mainly below
  // it.
  canvas.glow(rect(x, y + 3, width, height, 8), '#000000', 5, 0.45);
  canvas
    .fill(shape, downwards(y, y + height, lighter(colour, 0.14), colour))
    .stroke(shape, 1.8, faded(accent, 0.75));
}

const emblem = (canvas: Canvas, look: Look, x: number, y: number, size: number) =>
  place(canvas, look.emblem, look, x, y, size);

/** A filled track, as in a poll or a goal. */
function bar(canvas: Canvas, look: Look, y: number, share: number, colour: string, height = 9) {
  // `share` runs from 0 to 1 of the 72 units: 0.86 fills 61.9 of them and ends at x = 75.9. The
  // faint track below stays visible for the rest.
  canvas.fill(rect(14, y, 72, height, height / 2), faded(look.ink, 0.16));
  canvas.fill(rect(14, y, 72 * share, height, height / 2), lit(colour, y, y + height));
}

/** What each widget looks like, so small that only its main form is left. */
const WIDGETS: Record<WidgetStyleKey | 'board', WidgetDrawing> = {
  poll(canvas, look) {
    panel(canvas, look, 7, 45, 86, 49);
    emblem(canvas, look, 50, 27, 46);
    // The rows start at 53, 66 and 79, so the last ends at 88, within the panel's end at 94. Only
    // the leading answer has the accent colour.
    for (const [index, share] of [0.86, 0.58, 0.34].entries())
      bar(canvas, look, 53 + 13 * index, share, index === 0 ? look.accent : look.second);
  },
  roundRank(canvas, look) {
    panel(canvas, look, 7, 45, 86, 49);
    emblem(canvas, look, 50, 27, 46);
    for (const index of [0, 1, 2]) {
      const y = 57 + 13 * index;
      // The first row lies on a band of the accent colour, so its dot and score change to ink to
      // stand out. The band is 12 high and the rows are 13 apart, so it stays clear of the second
      // row.
      if (index === 0) canvas.fill(rect(11, y - 6, 78, 12, 5), lit(look.accent, y - 6, y + 6), 0.9);
      canvas.fill(circle(19, y, 4.5), index === 0 ? look.ink : look.second);
      writing(canvas, 28, y, 34 - 6 * index, look.ink, 4);
      writing(canvas, 72, y, 13, index === 0 ? look.ink : look.second, 4);
    }
  },
  topLikers(canvas, look) {
    emblem(canvas, look, 50, 28, 48);
    // The large one in the middle comes last because it overlaps both neighbours: it begins at x =
    // 31, while the left one ends at 36.
    for (const [x, y, radius] of [
      [22, 74, 14],
      [78, 74, 14],
      [50, 68, 19],
    ] as const) {
      person(canvas, x, y, radius, radius > 15 ? look.accent : look.second, look.ink);
      heart(canvas, x, y + radius, radius * 0.42, '#ff4668');
    }
  },
  warmup(canvas, look) {
    canvas
      .fill(circle(50, 46, 42), faded(look.panel, 0.9))
      .stroke([arc(50, 46, 39, 0, 1)], 7, faded(look.ink, 0.22));
    // The same ring again over the faint one, but only up to 0.68, as if that much of the time had
    // passed.
    canvas.stroke([arc(50, 46, 39, 0, 0.68)], 7, look.accent);
    emblem(canvas, look, 50, 45, 54);
    panel(canvas, look, 22, 78, 56, 17);
    writing(canvas, 31, 86.5, 38, look.ink, 5);
  },
  luckyFans(canvas, look) {
    panel(canvas, look, 7, 50, 86, 43);
    emblem(canvas, look, 50, 28, 48);
    for (let fan = 0; fan < 8; fan++) {
      // Two rows of four: fan 5 is in column 5 % 4 = 1 of the second row, at (40, 81). It is the
      // winner, with the accent colour, a rim and a sparkle.
      const [x, y] = [20 + 20 * (fan % 4), fan < 4 ? 62 : 81];
      person(canvas, x, y, 7.5, fan === 5 ? look.accent : look.second, fan === 5 ? look.ink : undefined);
      if (fan === 5) sparkle(canvas, x + 8, y - 7, 7, '#ffffff');
    }
  },
  song(canvas, look) {
    panel(canvas, look, 7, 52, 86, 42);
    emblem(canvas, look, 50, 29, 50);
    for (const y of [63, 74, 85]) {
      const isPlaying = y === 63;
      canvas.fill(
        polygon([15, y - 4], [22, y], [15, y + 4]),
        isPlaying ? look.accent : faded(look.second, 0.7),
      );
      writing(canvas, 28, y, isPlaying ? 54 : 40, isPlaying ? look.accent : faded(look.second, 0.8), 4.5);
    }
  },
  teams(canvas, look) {
    for (const [x, colour] of [
      [7, look.accent],
      [52, look.second],
    ] as const) {
      // The look is copied with the side's colour as its accent, since `panel` takes its edge from
      // there.
      panel(canvas, { ...look, accent: colour }, x, 42, 41, 52);
      canvas.fill(rect(x + 4, 46, 33, 10, 4), lit(colour, 46, 56));
      for (const y of [66, 82]) for (const dx of [12, 29]) person(canvas, x + dx, y, 6.5, colour);
    }
    // Drawn after both panels, so that it lies over the gap between them.
    emblem(canvas, look, 50, 26, 44);
  },
  grid(canvas, look) {
    for (let cell = 0; cell < 9; cell++) {
      const [x, y] = [8 + 29 * (cell % 3), 8 + 29 * Math.floor(cell / 3)];
      // The middle is left out here, for the larger panel after the loop takes its place. That
      // panel spans 27 to 73 and covers 7 units of its neighbours, which end at 34 or begin at 66,
      // so it must come later.
      if (cell === 4) continue;
      panel(canvas, look, x, y, 26, 26);
      // Odd cells are the four that touch the middle by a side, even ones the corners, so the
      // colours alternate around it.
      person(canvas, x + 13, y + 10.5, 6.5, cell % 2 ? look.accent : look.second);
      writing(canvas, x + 6, y + 21, 14, faded(look.ink, 0.85), 3);
    }
    canvas.glow(circle(50, 50, 25), look.accent, 8, 0.6);
    panel(canvas, look, 27, 27, 46, 46);
    emblem(canvas, look, 50, 50, 38);
  },
  pk(canvas, look) {
    emblem(canvas, look, 50, 30, 50);
    for (const [x, colour] of [
      [17, look.accent],
      [83, look.second],
    ] as const)
      person(canvas, x, 60, 12, colour, look.ink);
    scoreBar(canvas, look, 79, 0.58);
  },
  gauntlet(canvas, look) {
    emblem(canvas, look, 70, 28, 46);
    person(canvas, 30, 45, 20, look.accent, look.ink);
    // The crown's foot is at 19 + 34 * 0.3 = 29.2 and the disc's top at 25, so it sits on the head
    // and must follow the person.
    canvas.at(30, 19, 0.3, () => solid(canvas, CROWN, '#ffc94d', 6));
    person(canvas, 80, 62, 11, look.second, look.ink);
    scoreBar(canvas, look, 79, 0.68);
  },
  board(canvas, look) {
    emblem(canvas, look, 50, 24, 42);
    for (let member = 0; member < 4; member++) {
      const [x, y] = [7 + 45 * (member % 2), member < 2 ? 45 : 71];
      panel(canvas, look, x, y, 41, 23);
      person(canvas, x + 11, y + 11.5, 7, member === 0 ? look.accent : look.second);
      writing(canvas, x + 21, y + 8, 15, look.ink, 3.5);
      writing(canvas, x + 21, y + 15.5, 10, faded(look.ink, 0.6), 3.5);
    }
  },
};

/** Two sides that push against each other. */
function scoreBar(canvas: Canvas, { accent, second, ink }: Look, y: number, share: number) {
  // With a share of 0.58 the sides meet at 6 + 88 * 0.58 = 57.
  const track = rect(6, y, 88, 15, 7.5);
  const middle = 6 + 88 * share;
  canvas.glow(track, '#000000', 4, 0.4).stroke(track, 4, darker(ink, 0.05));
  // The fills are plain shapes wider than the track, and `within` cuts them to its round ends. The
  // second colour fills everything, then the accent covers the left with a slanted edge, from 61
  // at the top to 53 at the bottom.
  canvas.within(track, () => {
    canvas.fill(rect(0, y, 100, 15), lit(second, y, y + 15));
    canvas.fill(polygon([0, y], [middle + 4, y], [middle - 4, y + 15], [0, y + 15]), lit(accent, y, y + 15));
  });
  // Outside `within`, so that the light can spill over the edge of the track.
  canvas.glow(circle(middle, y + 7.5, 5), '#ffffff', 4, 0.9);
}

function widgetPicture(widget: WidgetStyleKey | 'board', look: Look): Drawing {
  return (canvas) => {
    ground(canvas, look.ground);
    WIDGETS[widget](canvas, look);
  };
}

/** The folders of the widgets that have one of their own. */
const OWN_FOLDERS: { readonly [Widget in WidgetStyleKey]?: string } = {
  grid: 'grid',
  gauntlet: 'gauntlet',
  pk: 'pk',
};

/**
 * One arrow with its tip at the top serves both sides. The two turns differ by 0.5, so the arrows
 * point in opposite directions.
 */
const upwards: Thing = (canvas, { accent, second }) => {
  for (const [x, colour, turn] of [
    [-20, accent, 0.25],
    [20, second, 0.75],
  ] as const)
    canvas.at(
      x,
      0,
      1,
      () =>
        solid(canvas, polygon([0, -30], [26, 4], [10, 4], [10, 26], [-10, 26], [-10, 4], [-26, 4]), colour),
      turn,
    );
};

/**
 * Each takes an existing look and replaces only what is given; `violet_gold` keeps its colours and
 * changes just the emblem.
 */
export const PUSH_BOARDS: Record<(typeof PK_PUSH_SKINS)[number], Look> = {
  ember_frost: variant('glowing_vs', { accent: '#ff6a2b', second: '#5fc8ff', emblem: upwards }),
  emerald_sapphire: variant('forest_moss', { accent: '#2fc98a', second: '#3d7bff', emblem: upwards }),
  violet_gold: variant('violet_galaxy', { emblem: upwards }),
};

function widgetPictures(): AxisPictures {
  const axes: Record<string, Record<string, Drawing>> = { widget: {}, board: {} };
  const add = (axis: string, id: string, drawing: Drawing) => {
    // An axis that does not exist yet, such as `pk`, starts here, as spreading undefined adds
    // nothing. A repeated id would replace the earlier drawing.
    axes[axis] = { ...axes[axis], [id]: drawing };
  };
  // The names come from `thumbFor`, so a change there renames these pictures as well.
  for (const widget of WIDGET_STYLE_KEYS)
    for (const style of WIDGET_STYLE_OPTIONS[widget])
      add(OWN_FOLDERS[widget] ?? 'widget', thumbFor(widget, style), widgetPicture(widget, LOOKS[style]));
  for (const style of MEMBER_BOARD_STYLE_IDS)
    add('board', `memberBoard_${style}`, widgetPicture('board', LOOKS[style]));
  // The push skins use the ordinary pk drawing and share its folder; the prefix tells them apart.
  for (const skin of PK_PUSH_SKINS) add('pk', `pk_push_${skin}`, widgetPicture('pk', PUSH_BOARDS[skin]));
  return axes;
}

/**
 * Has to stay below the constants, because the call reads OWN_FOLDERS and PUSH_BOARDS at once.
 */
export const WIDGET_PICTURES = widgetPictures();
