import {
  AUDIENCE_BADGE_STYLES,
  type BaseGame,
  BINGO_SKIN_IDS,
  BLIND_BOX_STYLE_IDS,
  BORDER_SKINS_DATA,
  CARD_STYLE_IDS,
  CLAW_MACHINE_SKIN_IDS,
  DICE_STYLE_IDS,
  FISHING_SKIN_IDS,
  GACHA_SKIN_IDS,
  GARAPON_STYLE_IDS,
  GAUNTLET_GAME,
  MEMBER_BOARD_STYLE_IDS,
  MONOPOLY_DICE_STYLE_IDS,
  MONOPOLY_STYLE_IDS,
  OMIKUJI_STYLE_IDS,
  PINBALL_SKIN_IDS,
  PK_CARD_GAME,
  PK_CLIMAX_STYLE_IDS,
  PK_EFFECT_STYLE_IDS,
  SLOT_MACHINE_SKIN_IDS,
  SOLO_SKIN_IDS,
  TIMER_STYLE_IDS,
  WARMUP_CIRCLE_SKINS,
  WHEEL_RIM_STYLES,
  WIDGET_STYLE_OPTIONS,
  type WidgetStyleKey,
} from '@kelvo/protocol';
import type { InteractToolId } from '../../catalogue/interactTools';
import { widgetForGame } from '../../catalogue/scoringGames';
import {
  isArtStyleOffered,
  isPollStyleListed,
  PK_CLIMAX_SETTINGS_SHOWN,
  pkPickerStyles,
  visibleDividerStyles,
  visibleTop1Styles,
} from '../../catalogue/styleOffering';
import { type CatalogEntry, catalogEntry, skinEntryId } from '../../store/room/catalogRead';

/** What can carry a "new" badge: every game and tool on offer, and the looks that belong to them. */

interface Looks {
  /** The middle part of the entries' ids. */
  axis: string;
  styles: readonly string[];
  /** Decides which looks are offered; the axis when it is missing. */
  widget?: string;
}

interface OwnedLooks extends Looks {
  /** The tools or games that have them. One of these on offer is enough. */
  owners: readonly (InteractToolId | BaseGame)[];
}

const PK_GAMES = [PK_CARD_GAME, GAUNTLET_GAME] as const;

const LOOKS: readonly OwnedLooks[] = [
  { owners: ['cards'], axis: 'card', styles: CARD_STYLE_IDS },
  { owners: ['wheel'], axis: 'rim', styles: WHEEL_RIM_STYLES },
  { owners: ['omikuji'], axis: 'omikuji', styles: OMIKUJI_STYLE_IDS },
  { owners: ['garapon'], axis: 'garapon', styles: GARAPON_STYLE_IDS },
  { owners: ['dice'], axis: 'dice', styles: DICE_STYLE_IDS },
  { owners: ['slotMachine'], axis: 'slotMachine', styles: SLOT_MACHINE_SKIN_IDS },
  { owners: ['fishing'], axis: 'fishing', styles: FISHING_SKIN_IDS },
  { owners: ['clawMachine'], axis: 'clawMachine', styles: CLAW_MACHINE_SKIN_IDS },
  { owners: ['gacha'], axis: 'gacha', styles: GACHA_SKIN_IDS },
  { owners: ['bingo'], axis: 'bingo', styles: BINGO_SKIN_IDS },
  { owners: ['blindBox'], axis: 'blindBox', styles: BLIND_BOX_STYLE_IDS },
  { owners: ['timer'], axis: 'timer', styles: TIMER_STYLE_IDS },
  { owners: ['pinball'], axis: 'pinball', styles: PINBALL_SKIN_IDS },
  { owners: ['memberBoard'], axis: 'board', styles: MEMBER_BOARD_STYLE_IDS, widget: 'memberBoard' },
  { owners: ['profileBorder'], axis: 'profileBorder', styles: BORDER_SKINS_DATA.map(({ id }) => id) },
  { owners: ['audienceBadge'], axis: 'audienceBadge', styles: AUDIENCE_BADGE_STYLES },
  { owners: ['monopoly_board'], axis: 'monopoly', styles: MONOPOLY_STYLE_IDS },
  { owners: ['monopoly_board'], axis: 'monoDice', styles: MONOPOLY_DICE_STYLE_IDS },
  { owners: ['solo_spotlight'], axis: 'solo', styles: SOLO_SKIN_IDS },
  { owners: ['cheer_grid'], axis: 'gridTop1', styles: visibleTop1Styles('classic') },
  { owners: ['warmup'], axis: 'collector', styles: WARMUP_CIRCLE_SKINS },
  {
    owners: PK_GAMES,
    axis: 'pkDivider',
    styles: visibleDividerStyles('none').filter((style) => style !== 'none'),
  },
  { owners: PK_GAMES, axis: 'pkEffect', styles: PK_EFFECT_STYLE_IDS },
  { owners: PK_GAMES, axis: 'pkClimax', styles: PK_CLIMAX_SETTINGS_SHOWN ? PK_CLIMAX_STYLE_IDS : [] },
];

const STYLED_WIDGETS = Object.keys(WIDGET_STYLE_OPTIONS) as WidgetStyleKey[];

function looksOfWidget(widget: WidgetStyleKey): Looks {
  const styles: readonly string[] =
    widget === 'pk'
      ? [...new Set([...pkPickerStyles(2), ...pkPickerStyles(3)])]
      : WIDGET_STYLE_OPTIONS[widget];
  return { axis: `widget-${widget}`, styles, widget };
}

interface Offered {
  id: string;
}

export function availableCatalog(games: readonly Offered[], tools: readonly Offered[]): CatalogEntry[] {
  const gameIds = games.map(({ id }) => id);
  const toolIds = tools.map(({ id }) => id);
  const offered = [...gameIds, ...toolIds];
  const widgets: readonly string[] = [...gameIds.map(widgetForGame), ...toolIds];
  const looks: readonly Looks[] = [
    ...LOOKS.filter(({ owners }) => owners.some((owner) => offered.includes(owner))),
    ...STYLED_WIDGETS.filter((widget) => widgets.includes(widget)).map(looksOfWidget),
  ];
  return [
    ...gameIds.map((id) => `game:${id}`),
    ...toolIds.map((id) => `tool:${id}`),
    ...looks.flatMap(({ axis, styles, widget = axis }) =>
      styles
        .filter((style) => isArtStyleOffered(style, widget) && isPollStyleListed(style))
        .map((style) => skinEntryId(axis, style)),
    ),
  ].map(catalogEntry);
}
