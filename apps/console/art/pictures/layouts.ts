/*
 * Builds a table from file path to picture, showing how hosts and score bar are arranged in duels
 * and in matches with four sides. `layoutPictures` crosses the forms with the layouts and looks,
 * `pair` makes a small and a wide picture of each combination, and `draw` paints one scene.
 * Vertical positions are fixed while horizontal ones are worked out from the width, so the same
 * code serves both sizes. The table is put together on import, but painting waits until a
 * picture's `draw` is called.
 */
import {
  PK_ART_IDENTITY_LAYOUTS,
  PK_IDENTITY_LAYOUTS,
  PK_PUSH_SKINS,
  type PkArtIdentityLayout,
  SEASONAL_STYLE_IDS,
} from '@kelvo/protocol';
import { type Canvas, downwards } from '../canvas/canvas';
import { type Colour, darker, faded } from '../canvas/colour';
import { circle, rect } from '../canvas/shape';
import { LOOKS, type Look } from '../looks';
import { lit, person, writing } from '../things/brush';
import { type FilePictures, ground, type Picture, place, variant } from './drawing';
import { PUSH_BOARDS } from './widgets';

/** Where the hosts stand around the score bar. */

const PLAIN = variant('classic', { accent: '#e0356b', second: '#2f7fe0' });
/**
 * Added to the accent and second of a look, these bring a multi scene to four sides.
 */
const MORE_SIDES: readonly Colour[] = ['#8a5cf0', '#0f9d8f'];

interface Scene {
  look: Look;
  layout: PkArtIdentityLayout;
  isMulti: boolean;
  /** Height to width; the wide pictures are shown while the pointer is on a small one. */
  width: number;
}

function score(
  canvas: Canvas,
  colours: readonly Colour[],
  x: number,
  y: number,
  width: number,
  height: number,
) {
  const track = rect(x, y, width, height, height / 2);
  // The pieces are plain rectangles of equal width, and the clip gives the bar its round ends.
  // With four colours on a width of 104, each piece is 26 wide. The outline follows after the clip
  // so that it keeps its full thickness.
  canvas.within(track, () => {
    for (const [side, colour] of colours.entries())
      canvas.fill(
        rect(x + (side * width) / colours.length, y, width / colours.length, height),
        lit(colour, y, y + height),
      );
  });
  canvas.stroke(track, 2.5, '#ffffff', 0.85);
}

/** A host's face with the name beside or below it. */
function host(canvas: Canvas, x: number, y: number, colour: Colour, name: 'below' | 'none' = 'below') {
  person(canvas, x, y, 11, colour, '#ffffff');
  if (name === 'below') writing(canvas, x - 12, y + 18, 24, '#ffffff', 5);
}

const draw =
  ({ look, layout, isMulti, width }: Scene) =>
  (canvas: Canvas) => {
    ground(canvas, look.ground);
    const colours = isMulti ? [look.accent, look.second, ...MORE_SIDES] : [look.accent, look.second];
    const margin = 8;
    const inner = width - 2 * margin;
    // Centre of one side's equal share of the inner width. At width 120 the inner width is 104, so
    // two sides are centred at 34 and 86, and four at 21, 47, 73 and 99.
    const middleOf = (side: number) => margin + ((side + 0.5) * inner) / colours.length;
    const emblem = (y: number, size: number) =>
      look !== PLAIN && place(canvas, look.emblem, look, width / 2, y, size);
    if (layout === 'sides') {
      // At width 120 the bar runs from 34 to 86, between hosts at 20 and 100.
      score(canvas, colours, margin + 26, 42, inner - 52, 18);
      for (const [side, x] of [margin + 12, width - margin - 12].entries())
        host(canvas, x, 48, colours[side]!);
      emblem(22, 30);
    } else if (layout === 'below') {
      score(canvas, colours, margin, 26, inner, 16);
      for (const [side, colour] of colours.entries()) host(canvas, middleOf(side), 64, colour);
      emblem(14, 22);
    } else if (layout === 'kiv') {
      for (const [side, colour] of colours.entries()) {
        host(canvas, middleOf(side), 18, colour, 'none');
        writing(canvas, middleOf(side) - 11, 37, 22, '#ffffff', 5);
        // Three fans take up 32 units, from -16 to 16 with their radius. That fits the 52 of a
        // duel side at width 120 but not the 26 that each of four sides has, so those get one fan.
        for (const fan of isMulti ? [0] : [-11, 0, 11])
          canvas
            .fill(circle(middleOf(side) + fan, 82, 5), faded(colour, 0.9))
            .stroke(circle(middleOf(side) + fan, 82, 5), 1.5, '#ffffff');
      }
      score(canvas, colours, margin, 49, inner, 16);
      emblem(57, 26);
    } else {
      // Takes every layout not named above, the pill included. At width 120 the two pills span 12
      // to 56 and 64 to 108.
      score(canvas, colours, margin, 22, inner, 16);
      for (const [side, colour] of colours.entries()) {
        const x = middleOf(side) - 22;
        canvas.fill(rect(x, 56, 44, 20, 10), lit(darker(colour, 0.15), 56, 76));
        host(canvas, x + 10, 66, colour, 'none');
        writing(canvas, x + 22, 66, 18, '#ffffff', 5);
      }
      // The middle box is drawn after the pills because it overlaps their inner ends: at width 120
      // it covers 51 to 69.
      canvas.fill(rect(width / 2 - 9, 54, 18, 24, 6), downwards(54, 78, '#2c3350', '#161a2c'));
      writing(canvas, width / 2 - 6, 66, 12, '#ffffff', 5);
      emblem(12, 20);
    }
  };

/** A small picture, and a wide one at most as wide as its preview. */
function pair(
  path: string,
  extension: string,
  small: number,
  wide: { width: number; rows: number },
  scene: Omit<Scene, 'width'>,
) {
  // The width goes to both the picture and the scene, so the positions computed in `draw` always
  // match the size of the picture. That is why `scene` is passed in without one.
  const of = (width: number, rows: number): Picture => ({ width, rows, draw: draw({ ...scene, width }) });
  return [
    [`${path}.${extension}`, of(small, 132)],
    [`${path}.wide.${extension}`, of(wide.width, wide.rows)],
  ] as const;
}

const FORMS = ['duel', 'multi'] as const;
/**
 * The `push_` prefix keeps the push skins apart from the seasonal ids in one table. The keys end
 * up in the file names, after `art_`.
 */
const ART_LOOKS: Readonly<Record<string, Look>> = {
  ...Object.fromEntries(SEASONAL_STYLE_IDS.map((id) => [id, LOOKS[id]])),
  ...Object.fromEntries(PK_PUSH_SKINS.map((skin) => [`push_${skin}`, PUSH_BOARDS[skin]])),
};

function layoutPictures(): FilePictures {
  const pkWide = { width: 500, rows: 96 };
  const gauntletWide = { width: 255, rows: 188 };
  // Yields name and picture entries that become one object at the end. Names must be unique, since
  // a later entry would silently replace an earlier one; form, layout and board are all part of
  // the name for that reason.
  const files = FORMS.flatMap((form) => {
    const isMulti = form === 'multi';
    // The pill needs the middle between two names.
    const fits = (layout: PkArtIdentityLayout) => !isMulti || layout !== 'pill';
    return [
      ...PK_IDENTITY_LAYOUTS.filter(fits).flatMap((layout) =>
        pair(`styles/pkLayout/${form}_${layout}`, 'webp', 120, pkWide, { look: PLAIN, layout, isMulti }),
      ),
      ...PK_IDENTITY_LAYOUTS.filter(fits).flatMap((layout) =>
        pair(`styles/gauntletLayout/${form}_${layout}`, 'png', 128, gauntletWide, {
          look: PLAIN,
          layout,
          isMulti,
        }),
      ),
      ...Object.entries(ART_LOOKS).flatMap(([board, look]) =>
        PK_ART_IDENTITY_LAYOUTS.filter(fits).flatMap((layout) =>
          pair(`styles/pkLayout/art_${board}_${form}_${layout}`, 'webp', 120, pkWide, {
            look,
            layout,
            isMulti,
          }),
        ),
      ),
    ];
  });
  return Object.fromEntries(files);
}

export const LAYOUT_PICTURES = layoutPictures();
