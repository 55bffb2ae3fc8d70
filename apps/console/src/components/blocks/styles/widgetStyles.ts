import {
  DEFAULT_WIDGET_STYLE,
  GRID_STAGE_SKIN_RINGS,
  type RoomCommand,
  type RoomState,
  type WidgetStyleId,
  type WidgetStyleKey,
} from '@kelvo/protocol';
import { isRetiredGridStageStyle } from '../../../catalogue/styleOffering';
import { STR } from '../../../locales';

export type CamelCase<Id extends string> = Id extends `${infer First}_${infer Rest}`
  ? `${First}${Capitalize<CamelCase<Rest>>}`
  : Id;

/** The key of a style's name in the texts. */
export function camelCase<Id extends string>(id: Id): CamelCase<Id> {
  return id.replace(/_(.)/g, (_, letter: string) => letter.toUpperCase()) as CamelCase<Id>;
}

/** The name of a look, also of one that is no longer offered. */
export function widgetStyleLabel(id: WidgetStyleId): string {
  return isRetiredGridStageStyle(id)
    ? STR.grid.top1StyleNames[camelCase(GRID_STAGE_SKIN_RINGS[id])]
    : STR.widgetStyle.names[camelCase(id)];
}

/** The look that the room has, in the picker's terms: the retired stage looks of the grid are one. */
export function currentWidgetStyle(room: RoomState, widget: WidgetStyleKey): WidgetStyleId {
  const stored = storedWidgetStyle(room, widget);
  return widget === 'grid' && isRetiredGridStageStyle(stored) ? 'stage_stickers' : stored;
}

function storedWidgetStyle(room: RoomState, widget: WidgetStyleKey): WidgetStyleId {
  return room.widgetStyles?.[widget] ?? DEFAULT_WIDGET_STYLE;
}

/** What to send when the streamer picks a look. */
export function widgetStyleCommands(
  room: RoomState,
  widget: WidgetStyleKey,
  style: WidgetStyleId,
): RoomCommand[] {
  const setStyle: RoomCommand = { cmd: 'widget.setStyle', widget, style };
  const stored = storedWidgetStyle(room, widget);
  const replacesStageSkin =
    widget === 'grid' && style === 'stage_stickers' && isRetiredGridStageStyle(stored);
  const hasOwnTop1Style = (room.grid?.top1Style ?? 'classic') !== 'classic';
  if (!replacesStageSkin || hasOwnTop1Style) return [setStyle];
  // The ring of the retired look lives on around the first place.
  return [{ cmd: 'grid.configure', top1Style: GRID_STAGE_SKIN_RINGS[stored] }, setStyle];
}
