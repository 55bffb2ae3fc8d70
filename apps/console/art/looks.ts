/*
 * Builds a fixed table that gives each style id a small set of colours and one emblem. Every row
 * goes through the same helper, which turns a row of positional arguments into a named record. The
 * whole table is computed once, when the module loads, so the constants and the three collections
 * of emblems must be ready by then; the types from the brush module are needed only for checking.
 * Nothing is drawn here: a row merely refers to its emblem, and whoever reads the table gets the
 * same record every time.
 */
import { type Colour, GOLD, WHITE } from './canvas/colour';
import type { Palette, Thing } from './things/brush';
import { festive } from './things/festive';
import { stage } from './things/stage';
import { symbols } from './things/symbols';

/** A style's colours, and the thing that one knows it by. */
export interface Look extends Palette {
  /**
   * The row hands over the emblem itself, neither copied nor recoloured here, and several looks
   * may point to the same one. The six `slant_` looks all hold `symbols.slantedBars`, and
   * `retro_ticket` and the six `ticket_stub` looks all hold `festive.ticket`, so changing either
   * drawing reaches every one of those styles, and within such a family only the colours tell the
   * styles apart. An emblem is therefore no key to find a look by. The field is required, so a
   * style without an emblem of its own has to borrow one, as `lantern_night` does from
   * `lantern_hall`.
   */
  emblem: Thing;
}

/**
 * Takes its colours by position to keep a style on one line of the table. The price is that the
 * order matters and the compiler can't watch over it: `Colour` is plain `string`, so swapping
 * `accent` and `second`, or the two ends of `ground`, still compiles and only shows in the
 * picture. The type does insist on exactly two colours for `ground`, top before bottom, and on an
 * emblem at the end. Nor is the notation checked. A short "#fff" would pass here, yet `rgbaOf`
 * would read its pairs as "ff", "f" and nothing, which makes green 15 / 255 instead of 1.
 */
export function look(
  ground: readonly [top: Colour, bottom: Colour],
  panel: Colour,
  accent: Colour,
  second: Colour,
  ink: Colour,
  emblem: Thing,
): Look {
  // The property names come from the parameter names, so renaming a parameter alone breaks the
  // record, and the return type reports it. For `classic` the result has `ground` from '#33415f'
  // down to '#1b2338', `panel` '#28334f', `accent` '#4f8dff', `second` '#8fb4ff', `ink` '#ffffff'
  // and `symbols.star` as `emblem`. There are no defaults and no colour is derived from another,
  // so a new property that `Palette` requires must be added here, and as an argument in every row.
  // The `ground` pair is kept as passed; it is read-only to the compiler but not frozen at run
  // time.
  return { ground, panel, accent, second, ink, emblem };
}

/**
 * Must stand above the table, whose rows read it while the module loads; `look` may be called from
 * anywhere because function declarations are hoisted. In the table it serves only as `ink`, as
 * does `WHITE`, whereas `GOLD` appears as `accent` in some rows and as `second` in others.
 * Changing this value recolours just the rows that name it, while `WHITE` and `GOLD` are exported
 * from the colour module and may reach further. Don't take `ink` to be a contrast to `panel`:
 * `soft_card_stack` puts `WHITE` beside a panel of '#f8f9ff'. The rows are checked with
 * `satisfies`, which keeps the exact ids in the type, so a misspelt id such as `LOOKS.clasic`
 * fails to compile.
 */
const CREAM = '#fff4dc';

/** The styles that several widgets share, by their ids. */
export const LOOKS = {
  classic: look(['#33415f', '#1b2338'], '#28334f', '#4f8dff', '#8fb4ff', WHITE, symbols.star),
  violet_galaxy: look(['#3b1d74', '#120a2e'], '#2a1657', '#a06bff', GOLD, '#f1e8ff', symbols.planet),
  neon_esports: look(['#0b1630', '#050914'], '#0e1d3d', '#1fe0ff', '#ff3d9a', '#e9fbff', symbols.bolt),
  cute_pop: look(['#ffe3ee', '#ffc2d8'], '#fff5e9', '#ff7ba9', '#ffc266', '#a3486c', symbols.heart),

  // Interaction goals
  slate_card: look(['#5d6675', '#343b47'], '#414a58', '#55606f', '#8d99a8', WHITE, stage.slate),
  arena_standby: look(['#16254a', '#080e1f'], '#14244a', '#4aa3ff', '#ffd166', WHITE, stage.twoSpots),
  night_market: look(['#38195a', '#170a2b'], '#2b1248', '#ff5a5f', '#ffd166', CREAM, stage.stall),
  royal_velvet: look(['#6b1230', '#2a0613'], '#4d0c22', '#c22750', GOLD, CREAM, festive.royal),
  measure_flask: look(['#d8f3f0', '#9edbd6'], '#f3fffd', '#22b8a8', '#8ef0cf', '#2b6f75', stage.flask),
  punch_card: look(['#f3d9b1', '#d9ab72'], '#fff3dd', '#e2553f', '#b9875a', '#fffaf0', festive.punchCard),
  constellation: look(['#1b2c5e', '#070d22'], '#122049', '#7fb2ff', '#c7dcff', WHITE, symbols.constellation),

  // Lucky fans
  arcade_marquee: look(['#7a1f6b', '#2b0b33'], '#4b1249', '#ff4fa3', GOLD, CREAM, stage.marquee),
  coin_pop: look(['#2c8df0', '#154a9c'], '#1d5fb8', '#ffc52e', '#ff8b3d', WHITE, festive.coins),
  spotlight_stage: look(['#2c2440', '#0d0a17'], '#241d38', '#8a6bff', '#ffe08a', WHITE, stage.spotlight),
  trophy_podium: look(['#234a7d', '#0d1f3b'], '#17345c', GOLD, '#c98a2b', WHITE, festive.trophy),
  lantern_hall: look(['#7e1d14', '#2e0907'], '#571009', '#ff5240', GOLD, CREAM, festive.lantern),
  gate_seal: look(['#efe2c6', '#d3ba8d'], '#f8efdb', '#c8362b', '#8a4a2d', '#fff6e6', symbols.seal),
  dream_candy: look(['#ffd9f2', '#c6d9ff'], '#fff2fb', '#ff8fc7', '#8ecbff', '#fffafd', festive.lollipop),
  gift_box: look(['#ffeccf', '#f2c894'], '#fff8ea', '#f0785a', GOLD, '#8f5535', festive.gift),
  retro_ticket: look(['#e8c48a', '#b9824a'], '#f7e4bf', '#d9573a', '#8a5a34', '#fff5de', festive.ticket),
  casino_felt: look(['#14714a', '#063622'], '#0d5436', '#d3303c', GOLD, WHITE, festive.chip),
  neon_terminal: look(['#04150f', '#010604'], '#072419', '#35ff9a', '#17a868', '#c8ffe4', stage.terminal),

  // Polls
  broadcast_ticker: look(['#1f3f7d', '#0c1b3b'], '#12295a', '#ff3b41', '#59a5ff', WHITE, stage.antenna),
  arena_hud: look(['#06202b', '#020a10'], '#082c3a', '#2df5e4', '#ff9a3d', '#dffdfa', stage.reticle),
  soft_card_stack: look(['#e6e9fb', '#c4ccef'], '#f8f9ff', '#7c8df0', '#a9b7f7', WHITE, stage.cardStack),
  retro_arcade: look(['#33206e', '#120a33'], '#241650', '#ff4d6d', '#40d9ff', CREAM, stage.joystick),
  velvet_award: look(['#4d1030', '#1d0512'], '#380a22', '#d8406f', GOLD, CREAM, festive.rosette),
  forest_moss: look(['#3e6b3b', '#182f1a'], '#274a28', '#7fc75a', '#b98a52', '#f2f9e4', symbols.leaf),
  slant_cyan: look(['#143542', '#08171e'], '#102a35', '#22c7d9', '#7ceaf2', WHITE, symbols.slantedBars),
  slant_blue: look(['#14285c', '#081029'], '#10204a', '#2f6bff', '#7aa5ff', WHITE, symbols.slantedBars),
  slant_purple: look(['#35195c', '#150926'], '#2a1449', '#9a4dff', '#cd9eff', WHITE, symbols.slantedBars),
  slant_pink: look(['#5c1739', '#270917'], '#48122c', '#ff4f93', '#ff9dc2', WHITE, symbols.slantedBars),
  slant_orange: look(['#5c2a12', '#271106'], '#48210e', '#ff7a2e', '#ffb37e', WHITE, symbols.slantedBars),
  slant_gold: look(['#4d4024', '#1f190c'], '#3d331c', '#e0b764', '#f6dea6', WHITE, symbols.slantedBars),

  // Rank boards
  gilded_ledger: look(['#3a2a14', '#150e05'], '#2a1d0c', GOLD, '#fff0b8', CREAM, festive.wreath),
  arena_rank: look(['#1d2b3f', '#0a111c'], '#16222f', '#ff8a2b', '#ffd166', WHITE, symbols.chevrons),
  temple_plaque: look(['#8f1d17', '#3a0a08'], '#6b120d', '#e0492f', GOLD, CREAM, stage.temple),
  crystal_tier: look(['#244b80', '#0c1e3b'], '#16345f', '#7fdcff', '#b69bff', WHITE, symbols.crystals),
  treasure_vault: look(['#4a3216', '#1b1107'], '#35220d', '#b0662b', GOLD, CREAM, festive.chest),
  pearl_ribbon: look(['#f7eef2', '#dccbd8'], '#fffafc', '#d9a5bd', '#f5e8ee', '#8c6377', festive.ribbonPearl),
  amber_glow: look(['#8a4a0c', '#381c03'], '#5f3206', '#ffa726', '#ffd98a', CREAM, symbols.gem),
  glacier_blue: look(['#bfe6fb', '#5aa6d8'], '#e9f8ff', '#58b4e8', '#2c7fb8', '#175a8a', symbols.snowPeak),
  jade_green: look(['#175c47', '#07261d'], '#0e4535', '#3ecf95', '#f0d58a', '#eafff6', symbols.jadeRing),
  midnight_violet: look(['#2c1d5c', '#0c0721'], '#1f1444', '#b39bff', '#7a5cff', WHITE, symbols.moonAndStars),
  wine_red: look(['#6e1230', '#28050f'], '#4d0b20', '#b01f49', '#f0a7b9', CREAM, stage.wineGlass),
  ink_gold: look(['#f1ead9', '#cfc2a2'], '#faf6ea', '#c99a2e', '#7d6a3c', '#22201c', symbols.brushStroke),
  coral_orange: look(['#1e8a9c', '#0a3f4c'], '#126878', '#ff7a5c', '#ffd5a8', WHITE, symbols.coral),
  heart_bloom: look(['#ffd0de', '#f58fb0'], '#fff0f5', '#f0386f', '#ffd166', '#96234a', symbols.rose),
  neon_pulse: look(['#2a0a3a', '#0b0214'], '#220a30', '#ff3dbb', '#47e7ff', '#ffeafa', stage.heartbeat),
  plush_toy: look(['#ffe6c7', '#f3bd8b'], '#fff6ea', '#c98550', '#ffe2bd', '#7c4a26', festive.bear),
  lantern_night: look(['#1c2450', '#090c20'], '#151b3e', '#ff7a3d', GOLD, CREAM, festive.lantern),

  // Support grid
  obsidian_gold: look(['#3b3322', '#0e0c08'], '#1c1a18', GOLD, '#a87d28', CREAM, stage.shard),
  frost_crystal: look(['#8fc9ee', '#3977a8'], '#c6e8fb', '#ffffff', '#9fdcff', '#22587f', symbols.snowflake),
  arcade_cabinet: look(['#1b1b4b', '#08081c'], '#15153c', '#e8425a', '#ffd23d', '#6ff0ff', stage.cabinet),
  washi_lacquer: look(['#2a1513', '#0d0504'], '#3a1b17', '#c9382c', GOLD, CREAM, festive.fan),
  holo_chrome: look(['#8b93b5', '#3a4060'], '#b9c1dc', '#9fd2ff', '#e3b5ff', '#3d4670', stage.hologram),
  stage_stickers: look(['#26336b', '#0d1330'], '#1b2550', '#ffc52e', '#ff5d8f', WHITE, stage.stickers),
  stage_aurora: look(['#0e2c3d', '#040f17'], '#0b2330', '#4dffb8', '#9b7bff', WHITE, stage.glowRings),
  stage_orbit: look(['#141d46', '#060918'], '#101738', '#6fa8ff', '#ffd88a', WHITE, stage.orbit),
  stage_geometry: look(['#1f0f3f', '#0a0517'], '#190c33', '#ff4fd8', '#40e8ff', WHITE, symbols.hexagon),
  stage_plasma: look(['#26093f', '#0c0216'], '#1e0733', '#b44dff', '#e7b8ff', WHITE, stage.plasma),
  stage_sunburst: look(['#4a2f08', '#1b1002'], '#3a2506', '#ffb72e', '#ffe39a', CREAM, symbols.sun),
  stage_ripples: look(['#3b2c10', '#150f04'], '#2d210b', '#ffce5c', '#fff0bd', CREAM, stage.ripples),
  frost_glass: look(['#9db7e8', '#5b76b5'], '#d4e0f7', '#ff9fc4', '#7fe0d2', '#34508c', stage.glass),
  jelly_candy: look(['#c9f5d9', '#7fd9c4'], '#f0fff7', '#ff6f91', '#ffd84d', '#1c7a66', symbols.drop),
  mini_stage: look(['#3a1a5c', '#130722'], '#2c1347', '#c64dff', '#ffe08a', WHITE, stage.miniStage),

  // PK boards
  cyber_mecha: look(['#1c2a38', '#090f15'], '#152230', '#5f7d96', '#ff4d3d', '#d3e4f0', stage.robot),
  crystal_glacier: look(['#cbeefd', '#62aedb'], '#eefaff', '#4fbcf0', '#a9e6ff', '#1d6391', symbols.crystals),
  copper_studio: look(['#4b3325', '#1b110b'], '#38251a', '#d98250', '#ffd9b8', CREAM, stage.spotlight),
  copper_multi: look(['#5a341f', '#20110a'], '#422514', '#e08a52', '#6fb7d9', CREAM, stage.copperPlate),
  copper_soft: look(['#8a5f49', '#3c271c'], '#6b4735', '#f0b48c', '#a8d0e0', CREAM, festive.halo),
  copper_air: look(['#e9d3c2', '#c09a80'], '#fbf1e9', '#c9794a', '#7fa8ba', '#fffaf5', stage.copperPlate),
  glowing_vs: look(['#1a1145', '#070417'], '#140d36', '#ff4f7d', '#3fb4ff', WHITE, stage.versus),
  lozenge_spotlight: look(['#2a1a4f', '#0d0719'], '#20133d', '#ffb347', '#ff5fa8', WHITE, stage.lozenge),
  offset_acrylic: look(['#e8ecf7', '#b9c3de'], '#ffffff', '#ff5d7a', '#3d8bff', WHITE, stage.acrylic),
  fever_prism: look(['#1b1d3a', '#080914'], '#15172e', '#b8c8ff', '#ff9de0', WHITE, symbols.prism),
  ribbon_confetti: look(['#5b2a8f', '#210c3a'], '#431d6b', '#ff7ab8', '#ffd23d', '#7ff0e0', festive.confetti),

  // Seasons, offered by several widgets
  xmas_ribbon: look(['#0f5a3b', '#052a1b'], '#0a4630', '#e03440', GOLD, CREAM, festive.holly),
  lny_lacquer: look(['#b01a17', '#520807'], '#8a100e', '#ff4a33', GOLD, CREAM, festive.ingot),
  dawn_pearl: look(['#ffe2d1', '#f5b3c3'], '#fff6f0', '#f2a0b5', '#f0c48c', '#a05b70', festive.pearl),
  gala_balloons: look(['#f6e2bd', '#d9b378'], '#fff8e9', '#e8b04a', '#f2d9a0', '#8f6a2b', festive.balloons),
  amethyst_orb: look(['#4a2585', '#190a35'], '#361a66', '#a860ff', GOLD, '#f3e8ff', festive.crystalBall),
  starlight_velvet: look(['#1d2a6b', '#080c26'], '#151f52', '#8fa8ff', '#ffe3a0', WHITE, festive.velvetMoon),

  // Song requests
  vinyl_deck: look(['#7a3b22', '#2b120a'], '#552816', '#ff8a3d', '#ffd9a0', CREAM, stage.vinyl),
  soundwave_mixer: look(['#101a3a', '#050814'], '#0d1530', '#29e0ff', '#b85cff', WHITE, stage.equalizer),
  prism_disc: look(['#3a4270', '#151930'], '#2a3158', '#9fd8ff', '#ffb5ea', WHITE, stage.disc),
  ticket_stub: look(['#c9f1f3', '#7fcdd3'], '#f1fdfd', '#17a7b5', '#0f6f79', WHITE, festive.ticket),
  ticket_stub_blue: look(['#cfdcfb', '#8caaf0'], '#f2f6ff', '#2f62e0', '#1c3f99', WHITE, festive.ticket),
  ticket_stub_purple: look(['#e2d2f8', '#b593ea'], '#f8f3ff', '#8040d9', '#522394', WHITE, festive.ticket),
  ticket_stub_pink: look(['#fbd0e3', '#f091ba'], '#fff2f8', '#e0307d', '#951c51', WHITE, festive.ticket),
  ticket_stub_orange: look(['#fde0c9', '#f5ae7d'], '#fff6ef', '#f0702a', '#a04414', WHITE, festive.ticket),
  ticket_stub_gold: look(['#f7ebcb', '#dfc283'], '#fffaed', '#c9982f', '#8a6518', WHITE, festive.ticket),

  // Member board
  glass_royal: look(['#2b2a30', '#0a0a0d'], '#1b1a20', '#e3bd62', '#8f7a46', '#f8ecd0', symbols.crown),
  ornate_gold: look(['#6b4a14', '#291a05'], '#4b330b', GOLD, '#fff0b8', CREAM, symbols.shield),
  minimal_lux: look(['#efebe4', '#cfc6b8'], '#fbf9f5', '#a08a63', '#d8c7a3', '#4c4335', symbols.gem),
  cyber_hud: look(['#04232b', '#010a0d'], '#062f3a', '#2df0ff', '#8dffcf', '#e0feff', stage.reticle),
  jade_oriental: look(['#1c5a45', '#08251c'], '#114434', '#48c795', GOLD, '#f0fff7', symbols.jadeRing),
} satisfies Record<string, Look>;
