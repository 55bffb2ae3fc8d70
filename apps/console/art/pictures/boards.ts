/*
 * Draws the small pictures of the board styles and of the dice that can go with them. Each entry
 * of BOARDS is used twice: boardPicture turns it into a ring of spaces around its emblem, and
 * diceOf reduces it to a material for the die drawing of dice.ts. BOARD_DICE adds dice that belong
 * to no single board, mostly borrowed from DICE. The ids of the tables survive through each and
 * become the ids of the pictures.
 */
import type { MONOPOLY_DICE_STYLE_IDS, MonopolyStyleId } from '@kelvo/protocol';
import { darker, lighter } from '../canvas/colour';
import { circle, rect } from '../canvas/shape';
import { type Look, look } from '../looks';
import { lit, solid } from '../things/brush';
import { festive } from '../things/festive';
import { landmarks } from '../things/landmarks';
import { stage } from '../things/stage';
import { DICE, type DieMaterial, die } from './dice';
import { type AxisPictures, type Drawing, each, ground, place } from './drawing';

/** Each board by the place or craft that it is made after. */
const BOARDS: Record<MonopolyStyleId, Look> = {
  tw_paper_cut: look(['#fff0dc', '#f3cfa6'], '#fffaf0', '#d8322c', '#f2a03d', '#fff6e8', landmarks.paperCut),
  tw_majolica: look(['#8ad0c4', '#2f8f86'], '#e9fbf6', '#1f7f78', '#f2b441', '#fffaf0', landmarks.tile),
  world_wood: look(['#d9ab76', '#8f5f34'], '#f2d9b4', '#b87a45', '#5f3d22', '#ffe9c9', landmarks.inlay),
  world_stained_glass: look(
    ['#3b2f6b', '#130e2b'],
    '#221a47',
    '#ffb84d',
    '#46a8ff',
    '#1a1530',
    landmarks.stainedGlass,
  ),
  world_pixel: look(['#7fd0ff', '#3f8fe0'], '#d9f2ff', '#f2574d', '#5ac8ff', '#fff6e0', landmarks.pixelHouse),
  jp_ukiyoe: look(['#f2e3c2', '#d9b98a'], '#fbf3df', '#2b5f9e', '#e2574c', '#ffffff', landmarks.greatWave),
  kr_dancheong: look(
    ['#bfe6dc', '#5faa9f'],
    '#effaf6',
    '#2f8f7d',
    '#f2c14d',
    '#fff6e0',
    landmarks.palaceGate,
  ),
  th_gold_lacquer: look(
    ['#1f5f52', '#08251f'],
    '#123f36',
    '#ffc94d',
    '#e0584a',
    '#fff2cf',
    landmarks.goldenSpire,
  ),
  vn_lacquer: look(['#8f2a1c', '#36100a'], '#5f1a10', '#e8632f', '#ffc94d', '#fff0d0', stage.temple),
  id_batik: look(['#c98f52', '#6b4220'], '#efd2a4', '#8f6a45', '#d9b27a', '#fff1da', landmarks.stupa),
  cn_cloisonne: look(['#e03a2e', '#8f140f'], '#b8211a', '#ff5a3d', '#ffd05c', '#fff2d8', festive.ingot),
  ar_arabesque: look(['#2f7f9e', '#0f3a4c'], '#e3f3f2', '#1f8fa8', '#e8b54a', '#f6efe0', landmarks.arabesque),
  ru_palekh: look(['#3a5fa8', '#16264f'], '#233c73', '#f2574d', '#ffc94d', '#fff6ea', landmarks.onionDomes),
  uz_silkroad: look(['#ffbf7a', '#d9713d'], '#ffe0b8', '#d98a45', '#fff0b0', '#5f3418', landmarks.camel),
  es_azulejo: look(['#ffe3a3', '#f2a65a'], '#fff6e0', '#f26d4d', '#ffc94d', '#fffaf0', landmarks.mosaicSun),
  fr_artdeco: look(['#b8d4f2', '#7a9fd0'], '#eaf3fd', '#5f7fb8', '#e8b54a', '#fdf3dc', landmarks.chateau),
  uk_heritage: look(['#9fb3c8', '#55697f'], '#dfe7ef', '#b88a4d', '#d8322c', '#fffaf0', landmarks.clockTower),
  it_marble: look(['#a8e3f7', '#5fb8de'], '#eefaff', '#f2795c', '#ffc46b', '#fff8ec', landmarks.seaVillage),
  us_deco: look(['#2a3a63', '#0d1428'], '#182445', '#8fa3c9', '#ffc94d', '#fff2cf', landmarks.skyscraper),
  in_mughal: look(['#ffd9c9', '#f0a58f'], '#fff2ea', '#e8798a', '#a83f5f', '#fff6ee', landmarks.pinkPalace),
  eg_pharaoh: look(['#2f5fae', '#12296b'], '#1c3f86', '#e8b54a', '#ffd98a', '#fff2cf', landmarks.pyramids),
};

/**
 * Spaces on one side, counting both corners. Neighbouring sides share a corner, so the ring has 4
 * * (5 - 1) = 16 spaces, each 96 / 5 = 19.2 units wide.
 */
const SPACES = 5;

/** The spaces run around the board; the landmark stands in the middle. */
function boardPicture(style: Look): Drawing {
  const { panel, accent, second, ink } = style;
  const width = 96 / SPACES;
  return (canvas) => {
    ground(canvas, [darker(accent, 0.45), darker(accent, 0.6)]);
    for (let space = 0; space < 4 * (SPACES - 1); space++) {
      // Each side draws four spaces and leaves its last corner to the next side. Space 6, for
      // instance, has side 1 and along 2 * 19.2 = 38.4.
      const [side, along] = [Math.floor(space / (SPACES - 1)), (space % (SPACES - 1)) * width];
      const far = (SPACES - 1) * width;
      // The sides run clockwise from the top left: right, down, left, up. Space 6 thus starts at
      // (76.8, 38.4), before the margin of 2 is added.
      const corner = (
        [
          [along, 0],
          [far, along],
          [far - along, far],
          [0, far - along],
        ] as const
      )[side]!;
      // Spaces 0, 4, 8 and 12 are the corners. Between them odd spaces take the panel colour and
      // even ones the ink.
      const isCorner = along === 0;
      const colour = isCorner ? second : space % 2 ? panel : ink;
      canvas.fill(
        rect(2 + corner[0] + 0.8, 2 + corner[1] + 0.8, width - 1.6, width - 1.6, 2.5),
        lit(colour, corner[1], corner[1] + width + 10),
      );
    }
    // The gradient still spans the whole canvas, so only its middle stretch shows inside the
    // clipped square.
    canvas.within(rect(22, 22, 56, 56, 5), () => ground(canvas, style.ground));
    place(canvas, style.emblem, style, 50, 50, 50);
    // The two discs rest on the bottom left and top right corner spaces, whose centres are near
    // (11.6, 88.4) and (88.4, 11.6).
    solid(canvas, circle(12, 88, 5), accent, 2);
    solid(canvas, circle(88, 12, 5), lighter(accent, 0.35), 2);
  };
}

/**
 * DICE is keyed by plain strings, so the compiler does not notice when a key used here is renamed
 * there. die unpacks its argument at once, and would then throw while this module loads.
 */
const BOARD_DICE: Record<(typeof MONOPOLY_DICE_STYLE_IDS)[number], DieMaterial> = {
  inherit: { ground: ['#6a5fd0', '#2b2470'], face: '#ffc94d', pips: '#4a2f8f' },
  ivory_classic: DICE.classic!,
  neon_glass: DICE.neon!,
  wood_carved: DICE.wood!,
  metal_gilt: DICE.luxe!,
  jelly_candy: DICE.jelly!,
  stone_rune: { ground: ['#4d5a52', '#1e2622'], face: '#9aa39c', pips: '#5ff0c4', finish: 'marble' },
};

/** The dice that come with a board. */
const diceOf = ({ ground: behind, accent, ink }: Look) => die({ ground: behind, face: accent, pips: ink });

/**
 * Both dice tables share one axis. Their ids must differ, since a board's die would replace a
 * BOARD_DICE entry of the same id.
 */
export const BOARD_PICTURES: AxisPictures = {
  monopoly: each(BOARDS, boardPicture),
  monoDice: { ...each(BOARD_DICE, die), ...each(BOARDS, diceOf) },
};
