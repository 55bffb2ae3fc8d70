import { STR } from '../locales';
import { INTERACT_TOOL_IDS } from './interactTools';
import { GAME_WIDGETS, hiddenGameWidgets } from './scoringGames';
import type { WidgetId } from './widgetCatalogue';

/** Which overlay links the streamer is offered, and under which tab. */

export type LinkCategory = 'interact' | 'scoring' | 'others';

const { categoryAll, categoryScoring, categoryInteract, categoryOthers } = STR.overlayLinks;

export const CATEGORIES: readonly { id: 'all' | LinkCategory; label: string }[] = [
  { id: 'all', label: categoryAll },
  { id: 'scoring', label: categoryScoring },
  { id: 'interact', label: categoryInteract },
  { id: 'others', label: categoryOthers },
];

/** The tools' widgets, and the second board of the merged ranking. */
const INTERACT_WIDGETS: ReadonlySet<WidgetId> = new Set([...INTERACT_TOOL_IDS, 'mergeRankTeam']);
const HIDDEN_GAME_WIDGETS = hiddenGameWidgets();

/** The poll and the draw tools serve games too; they count as tools. */
export function categoryOf(widget: WidgetId): LinkCategory {
  if (INTERACT_WIDGETS.has(widget)) return 'interact';
  return GAME_WIDGETS.has(widget) ? 'scoring' : 'others';
}

const NEVER_LISTED: readonly WidgetId[] = [
  // Part of another link.
  'hostFrame',
  'pkfx',
  'pkstage',
  'gauntlet',
  // Its panel gives one link for each frame.
  'profileBorder',
  // Switched off.
  'showFx',
  'fountain',
  'giftCounter',
  'fansBubble',
  'textBanner',
  'soundLibrary',
  'mergeRank',
  'mergeRankTeam',
];

/** The widget on the stage preview is offered even where its game is not. */
export function isWidgetListed(widget: WidgetId, stageWidget: string | null): boolean {
  if (NEVER_LISTED.includes(widget)) return false;
  return widget === stageWidget || INTERACT_WIDGETS.has(widget) || !HIDDEN_GAME_WIDGETS.has(widget);
}
