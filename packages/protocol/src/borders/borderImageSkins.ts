/*
 * Builds the skins of the still frames and the tables that belong to them: retired ids, recorded
 * loops and nameplates. Each skin comes from one set of defaults plus whatever it states itself,
 * often a kind of particle with a count. The id ties everything together, because it names the
 * picture and is the key into the other tables. borderSkins.ts joins those tables to the skins by
 * id, so an id changed in one place has to change in all of them.
 */
import { type BorderNameplates, type MeasuredPlates, nameplates } from './borderNameplates';
import type { BorderSkin, BorderSkinCategory } from './borderSkin';

/** The frames that are still pictures. What moves on them is drawn by the overlay, or recorded as a loop. */

type Kind = 'ember' | 'star' | 'petal' | 'flake' | 'bubble' | 'leaf' | 'feather';
/**
 * The count is left out because each skin brings its own. The sprite is added because it ends up
 * in `photos`, not in the particle's own settings.
 */
type ParticleLook = Omit<NonNullable<BorderSkin['pspec']>[string], 'count'> & { sprite?: string };

/**
 * Settings shared by all skins that use a kind; a change here reaches each of them. Pairs run from
 * least to greatest. A kind without `keyframes` leaves that field out of the skin, and `feather`
 * has no sprite, so it yields no picture either.
 */
const PARTICLES: Readonly<Record<Kind, ParticleLook>> = {
  ember: { sprite: 'ember', durationSec: [1.8, 3.2], sizeRatio: [0.08, 0.16], glow: true },
  star: {
    sprite: 'star_mote',
    keyframes: 'frame-twinkle',
    durationSec: [2, 3.6],
    sizeRatio: [0.05, 0.11],
    glow: true,
  },
  petal: { sprite: 'sakura_petal', keyframes: 'frame-fall', durationSec: [3.6, 6], sizeRatio: [0.07, 0.13] },
  flake: { sprite: 'snowflake', keyframes: 'frame-snow', durationSec: [4, 7], sizeRatio: [0.06, 0.12] },
  bubble: { sprite: 'bubble', durationSec: [2.4, 4.4], sizeRatio: [0.06, 0.14] },
  leaf: { sprite: 'maple_leaf', keyframes: 'frame-fall', durationSec: [3.6, 6], sizeRatio: [0.08, 0.15] },
  feather: { keyframes: 'frame-fall', durationSec: [4, 7], sizeRatio: [0.16, 0.34] },
};

/**
 * Gives the two fields of a skin that describe one kind of particle, both under the kind's name so
 * that they can be matched. A third argument swaps the picture but keeps the movement:
 * `particles('leaf', 6, 'gold_leaf')` gives photos { leaf: ['gold_leaf'] } and a pspec for leaf
 * with count 6, frame-fall and the leaf's ranges.
 */
function particles(
  kind: Kind,
  count: number,
  sprite = PARTICLES[kind].sprite,
): Pick<BorderSkin, 'photos' | 'pspec'> {
  // Takes the sprite out of the settings, since a pspec has no such field.
  const { sprite: _, ...look } = PARTICLES[kind];
  // Without a sprite the `photos` key is missing altogether, not present as undefined.
  return { ...(sprite && { photos: { [kind]: [sprite] } }), pspec: { [kind]: { count, ...look } } };
}

/**
 * Fills in what most still frames share. `more` is spread last and replaces whole fields, not
 * parts of them: a skin that gives its own `aperture` must give all three numbers. Its `ring` does
 * not follow by itself, so a skin with another hole states both, as crown_wings does.
 */
function skin(
  id: string,
  name: string,
  category: BorderSkinCategory,
  accent: string,
  fx: readonly string[],
  more: Partial<BorderSkin> = {},
): BorderSkin {
  // The ring begins just outside the hole, at 0.2506 against a radius of 0.25.
  return {
    id,
    name,
    image: `/frames/${id}.webp`,
    aperture: { cx: 0.5, cy: 0.52, r: 0.25 },
    ring: { inner: 0.2506, outer: 0.4 },
    category,
    accent,
    fx,
    ...more,
  };
}

/**
 * The order here is the order in the joined catalogue, ahead of the animated frames. Ids must be
 * unique there, because the lookup is a map in which a later skin would replace an earlier one.
 * The entry crown_wings has to stay: it is the default that unknown ids fall back to.
 */
export const IMAGE_SKINS: readonly BorderSkin[] = [
  skin('crown_wings', '皇冠天使翼', 'stellar', '#D8A464', ['twinkle'], {
    aperture: { cx: 0.499, cy: 0.499, r: 0.2178 },
    ring: { inner: 0.2222, outer: 0.3462 },
    parts: [
      { part: 'leftWing', anim: 'flapLBig' },
      { part: 'rightWing', anim: 'flapRBig' },
      { part: 'pendants', anim: 'dangleFollow' },
    ],
    zones: { twinkle: 'crown' },
  }),
  skin('rose_heart', '玫瑰愛心', 'verdant', '#F14B6C', ['turn', 'petal']),
  skin('angel_pure', '純白天使', 'stellar', '#D89E64', ['feather'], {
    ...particles('feather', 4),
    parts: [
      { part: 'wingL', anim: 'microL' },
      { part: 'wingR', anim: 'microR' },
    ],
  }),
  skin('phoenix_fire', '浴火鳳凰', 'flame', '#E66F56', ['ember'], {
    ...particles('ember', 11),
    parts: [
      { part: 'wingL', anim: 'microL' },
      { part: 'wingR', anim: 'microR' },
    ],
  }),
  skin('ocean_pearl', '海龍珍珠', 'aqua', '#64A7D8', ['bubble'], {
    ...particles('bubble', 4),
    parts: [
      { part: 'seaDragon', anim: 'lungeR' },
      { part: 'finL', anim: 'ribbonSwayL' },
      { part: 'shellBtm', anim: 'heartbeatFollow' },
    ],
  }),
  skin('galaxy_cosmic', '銀河星塵', 'stellar', '#6464D8', ['star'], particles('star', 10)),
  skin('champion_laurel', '冠軍桂冠', 'stellar', '#D8A664', ['climb', 'gleam'], {
    parts: [{ part: 'trophy', anim: 'microCrown' }],
    zones: { gleam: 'trophy' },
  }),
  skin('dragon_temple', '廟會金龍', 'festive', '#E59757', ['ember', 'ringpearl'], particles('ember', 6)),
  skin('neon_esports', '霓虹電競', 'cyber', '#647FD8', ['climb', 'chroma']),
  skin('sakura_spring', '春日櫻花', 'verdant', '#D89864', ['petal', 'float'], particles('petal', 8)),
  skin('ice_crystal', '冰晶雪花', 'aqua', '#64A6D8', ['flake', 'shimmer'], particles('flake', 8)),
  skin('butterfly_dream', '幻夢蝴蝶', 'verdant', '#E6DBE5', ['petal', 'hue'], particles('petal', 6)),
  skin('halloween_spooky', '萬聖搗蛋夜', 'flame', '#D89064', ['ember', 'smoke'], particles('ember', 6)),
  skin('christmas_wreath', '聖誕花圈', 'festive', '#D8A264', ['flake', 'ringpearl'], particles('flake', 9)),
  skin('peacock_royal', '皇家孔雀', 'stellar', '#64CCD9', ['ringpearl', 'shimmer']),
  skin('skull_gothic', '哥德骷髏', 'flame', '#D87B64', ['ember', 'focus'], particles('ember', 5)),
  skin('sky_lantern', '祈福天燈', 'festive', '#DEA05F', ['ember', 'float'], particles('ember', 8)),
  skin('thunder_god', '雷神降臨', 'cyber', '#649DD8', ['star', 'shiver'], particles('star', 6)),
  skin('fairy_forest', '精靈森林', 'verdant', '#64A8D8', ['star', 'drip'], particles('star', 9)),
  skin('flame_demon', '烈焰魔王', 'flame', '#E26B5A', ['ember', 'shiver'], particles('ember', 12)),
  skin('unicorn_rainbow', '彩虹獨角獸', 'stellar', '#A364D8', ['star', 'hue'], particles('star', 7)),
  skin('lotus_zen', '禪意蓮花', 'verdant', '#D8A264', ['petal', 'breathe'], particles('petal', 5)),
  skin('lotus_jade', '翡翠蓮花', 'verdant', '#D8B664', ['ringpearl']),
  skin('cyber_mecha', '賽博機甲', 'cyber', '#D88264', ['chips', 'scan', 'climb']),
  skin('candy_love', '糖果甜心', 'festive', '#D89D64', ['star', 'wobble'], particles('star', 7)),
  skin('tiger_majesty', '猛虎王者', 'flame', '#D8A664', ['ember', 'pop'], particles('ember', 7)),
  skin('koi_stream', '錦鯉戲水', 'aqua', '#D8A264', ['bubble', 'ringpearl'], particles('bubble', 7)),
  skin('diamond_lux', '璀璨鑽石', 'stellar', '#ECEEE7', ['star', 'ringpearl'], particles('star', 8)),
  skin('autumn_maple', '秋日楓葉', 'verdant', '#DE935E', ['leaf', 'contrast'], particles('leaf', 7)),
  skin('music_beat', '音樂節拍', 'cyber', '#6485D8', ['star', 'pulse'], particles('star', 8)),
  skin(
    'pirate_treasure',
    '海盜寶藏',
    'stellar',
    '#D89A64',
    ['leaf', 'rock'],
    particles('leaf', 6, 'gold_leaf'),
  ),
  skin('emerald_serpent', '翠綠靈蛇', 'verdant', '#E1E6DB', ['star', 'trace'], particles('star', 5)),
  skin('firework_night', '煙火之夜', 'festive', '#D89764', ['star', 'halo'], particles('star', 14)),
];

/** No longer offered; a slot that has one keeps it. */
export const RETIRED_SQUARE_SKINS: ReadonlySet<string> = new Set([
  'champion_laurel',
  'dragon_temple',
  'sakura_spring',
  'halloween_spooky',
  'christmas_wreath',
  'sky_lantern',
  'flame_demon',
  'lotus_zen',
  'cyber_mecha',
  'candy_love',
  'tiger_majesty',
  'koi_stream',
  'diamond_lux',
  'autumn_maple',
  'music_beat',
  'pirate_treasure',
  'firework_night',
]);

/**
 * Ids of the skins that get a recorded loop. An id listed here needs its own file under
 * /frames/motion/, and every loop is described alike: 24 pictures in 2000 ms, which is 12 a
 * second.
 */
const WITH_LOOP = [
  'butterfly_dream',
  'emerald_serpent',
  'fairy_forest',
  'galaxy_cosmic',
  'ice_crystal',
  'lotus_jade',
  'neon_esports',
  'peacock_royal',
  'rose_heart',
  'skull_gothic',
  'thunder_god',
  'unicorn_rainbow',
];

/** Frames whose motion is recorded, by the frame's id. */
export const BAKED_BORDER_MOTION: Readonly<Record<string, NonNullable<BorderSkin['bakedMotion']>>> =
  Object.fromEntries(
    WITH_LOOP.map((id) => [id, { image: `/frames/motion/${id}-loop.webp`, frames: 24, durationMs: 2000 }]),
  );

// ---------------------------------------------------------------- nameplates

const PLATE_COLOURS: Readonly<Record<BorderSkinCategory, string>> = {
  stellar: '#1c1c3c',
  verdant: '#1f3219',
  flame: '#401f18',
  festive: '#402a18',
  cyber: '#1c233c',
  aqua: '#1c2e3c',
};

/**
 * Departures from the usual plate shape, by skin id. Each field given replaces the usual one
 * whole, so a slice needs all four insets. crown_wings gives no aspect and keeps 3.125 and
 * 4.48148148, while its own fallbacks win over the colour of its category.
 */
const MEASURED: Readonly<Record<string, MeasuredPlates>> = {
  crown_wings: {
    horizontal: {
      slice: { top: 0.35416667, right: 0.24, bottom: 0.31944444, left: 0.09333333 },
      fallback: '#012162',
    },
    vertical: {
      slice: { top: 0.39506173, right: 0.18732782, bottom: 0.33333333, left: 0.18732782 },
      fallback: '#001f5a',
    },
  },
};

/** By the frame's id. */
export const LEGACY_BORDER_NAMEPLATES: Readonly<Record<string, BorderNameplates>> = Object.fromEntries(
  IMAGE_SKINS.map(({ id, category }) => [
    id,
    nameplates(`${id}-h`, `${id}-v`, PLATE_COLOURS[category], MEASURED[id]),
  ]),
);
