import { ANIMATED_BORDER_SKINS } from './borderAnimatedSkins';
import {
  BAKED_BORDER_MOTION,
  IMAGE_SKINS,
  LEGACY_BORDER_NAMEPLATES,
  RETIRED_SQUARE_SKINS,
} from './borderImageSkins';
import type { BorderSkin } from './borderSkin';

/** The frames that an avatar on the stage can wear. The console offers them, the overlay draws them. */

function completed(skin: BorderSkin): BorderSkin {
  const plates = LEGACY_BORDER_NAMEPLATES[skin.id];
  const bakedMotion = BAKED_BORDER_MOTION[skin.id];
  return {
    ...skin,
    ...(RETIRED_SQUARE_SKINS.has(skin.id) && { selectable: false }),
    ...(plates && { nameplates: plates }),
    ...(bakedMotion && { bakedMotion }),
  };
}

export const BORDER_SKINS_DATA: readonly BorderSkin[] = [
  ...IMAGE_SKINS.map(completed),
  ...ANIMATED_BORDER_SKINS,
];

export const DEFAULT_BORDER_SKIN_ID = 'crown_wings';

const skins = new Map(BORDER_SKINS_DATA.map((skin) => [skin.id, skin]));

/** The default skin for an id that this catalogue doesn't know. */
export function getBorderSkinData(id: string | undefined): BorderSkin {
  return (skins.get(id ?? '') ?? skins.get(DEFAULT_BORDER_SKIN_ID)) as BorderSkin;
}
