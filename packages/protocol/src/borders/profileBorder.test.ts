/*
 * Pins the fallbacks for labels and skins, and counts the catalogue's entries so that a skin lost
 * or added by accident shows up.
 */
import { expect, test } from 'vitest';
import { BORDER_SKINS_DATA, getBorderSkinData } from './borderSkins';
import { resolveProfileBorderLabelPosition } from './profileBorder';

test('a label without a valid position follows the orientation of its slot', () => {
  expect(resolveProfileBorderLabelPosition({ labelPosition: 'left', orientation: 'vertical' })).toBe('left');
  expect(resolveProfileBorderLabelPosition({ labelPosition: 'top', orientation: 'vertical' })).toBe('bottom');
  expect(resolveProfileBorderLabelPosition({ labelPosition: 'top' })).toBe('right');
});

test('a skin that nobody knows is drawn as the default one, a retired one as itself', () => {
  expect(['custom', undefined, 'koi_stream'].map((id) => getBorderSkinData(id).id)).toEqual([
    'crown_wings',
    'crown_wings',
    'koi_stream',
  ]);
  // `in` also counts a key whose value is undefined, so optional fields have to be absent where
  // they don't apply.
  const having = (field: keyof (typeof BORDER_SKINS_DATA)[number]) =>
    BORDER_SKINS_DATA.filter((skin) => field in skin).length;
  // 33 still and 44 animated frames make 77.
  expect([having('id'), having('nameplates'), having('selectable'), having('bakedMotion')]).toEqual([
    77, 77, 17, 12,
  ]);
});
