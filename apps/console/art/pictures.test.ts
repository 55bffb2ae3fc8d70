/*
 * Checks that the style ids offered in the console lead to a known picture, and that a few sample
 * files come out in the expected form. Ids arrive by two routes: the widget pickers, whose ids
 * first pass through thumbFor, and OFFERED, whose ids are used as they stand. Both end in
 * thumbSrc, whose result must be a key of PICTURES. The second test goes further and renders
 * through pictureFile, then reads the file's metadata back with sharp.
 */
import {
  BINGO_SKIN_IDS,
  BLIND_BOX_STYLE_IDS,
  CARD_STYLE_IDS,
  CLAW_MACHINE_SKIN_IDS,
  DICE_STYLE_IDS,
  FISHING_SKIN_IDS,
  GACHA_SKIN_IDS,
  GARAPON_STYLE_IDS,
  MEMBER_BOARD_STYLE_IDS,
  MONOPOLY_DICE_STYLE_IDS,
  MONOPOLY_STYLE_IDS,
  OMIKUJI_STYLE_IDS,
  PINBALL_SKIN_IDS,
  PK_MVP_STYLE_IDS,
  PK_PUSH_SKINS,
  SLOT_MACHINE_SKIN_IDS,
  SOLO_CELEBRATE_STYLES,
  SOLO_SKIN_IDS,
  WARMUP_CIRCLE_SKINS,
  WHEEL_RIM_STYLES,
  WIDGET_STYLE_KEYS,
} from '@kelvo/protocol';
import sharp from 'sharp';
import { expect, test } from 'vitest';
import { visibleDividerStyles, visibleTop1Styles, widgetPickerStyles } from '../src/catalogue/styleOffering';
import { thumbFor } from '../src/components/blocks/styles/liveThumbs';
import { thumbSrc } from '../src/components/kit/thumbs';
import { PICTURES, pictureFile } from './pictures';

const prefixed = (prefix: string, ids: readonly string[]) => ids.map((id) => prefix + id);

/**
 * The keys go to thumbSrc as axis names, so they have to match the axes under which the pictures
 * are registered.
 */
const OFFERED: Readonly<Record<string, readonly string[]>> = {
  monopoly: MONOPOLY_STYLE_IDS,
  monoDice: MONOPOLY_DICE_STYLE_IDS,
  gridTop1: prefixed('card_', visibleTop1Styles('classic')),
  solo: SOLO_SKIN_IDS,
  soloCelebrate: SOLO_CELEBRATE_STYLES,
  pkDivider: visibleDividerStyles('black_line'),
  pkMvp: PK_MVP_STYLE_IDS,
  collector: WARMUP_CIRCLE_SKINS,
  board: prefixed('memberBoard_', MEMBER_BOARD_STYLE_IDS),
  blindBox: BLIND_BOX_STYLE_IDS,
  rim: WHEEL_RIM_STYLES,
  card: CARD_STYLE_IDS,
  omikuji: OMIKUJI_STYLE_IDS,
  garapon: GARAPON_STYLE_IDS,
  dice: DICE_STYLE_IDS,
  slotMachine: SLOT_MACHINE_SKIN_IDS,
  fishing: FISHING_SKIN_IDS,
  clawMachine: CLAW_MACHINE_SKIN_IDS,
  gacha: GACHA_SKIN_IDS,
  bingo: BINGO_SKIN_IDS,
  pinball: PINBALL_SKIN_IDS,
  pk: prefixed('pk_push_', PK_PUSH_SKINS),
};

test('every look on offer has its picture', () => {
  const ofWidgets = WIDGET_STYLE_KEYS.flatMap((widget) => {
    // These three widgets have an axis of their own; the others share "widget".
    const axis = ['grid', 'gauntlet', 'pk'].includes(widget) ? widget : 'widget';
    return widgetPickerStyles(widget).map((id) => thumbSrc(axis, thumbFor(widget, id)));
  });
  const others = Object.entries(OFFERED).flatMap(([axis, ids]) => ids.map((id) => thumbSrc(axis, id)));
  // Keys of PICTURES have no leading "./", so it is cut off here.
  const missing = [...ofWidgets, ...others].filter((src) => !PICTURES.has(src.slice('./'.length)));
  // Comparing the list, not its length, makes a failure name the missing paths.
  expect(missing).toEqual([]);
});

test.each([
  ['styles/dice/neon.png', { format: 'png', width: 192, height: 192 }],
  ['styles/pkLayout/multi_kiv.webp', { format: 'webp', width: 158, height: 132 }],
  [
    'styles/soloCelebrate/crayon_confetti.webp',
    { format: 'webp', width: 320, height: 160, delay: Array(20).fill(100), loop: 0 },
  ],
])('%s is drawn in its size, and moves without end if it moves', async (path, form) => {
  expect(await sharp(await pictureFile(path)).metadata()).toMatchObject(form);
});
