/*
 * Builds the commands for widget styles, overlay texts, block visibility and the feed, font, sound
 * and grace settings. Texts and blocks are sent as a full picture, so they also undo what the
 * receiving room has; styles and the other settings are sent only where the room holds them.
 */
import {
  BLOCK_SLOTS,
  isBlockVisible,
  isWidgetStyleAllowed,
  type RoomCommand,
  type RoomState,
  TEXT_SLOTS,
  textSlotByKey,
  WIDGET_STYLE_KEYS,
  type WidgetStyleKey,
} from '@kelvo/protocol';
import { roomCommands } from '../sending/roomCommands';
import { presentFields } from './changedFields';

/** What all overlay pages share, and their texts, blocks and styles. */

/** The styles of these widgets belong to the cards. */
const CARD_WIDGETS: readonly WidgetStyleKey[] = ['pk', 'gauntlet', 'grid', 'teams'];

/**
 * The Set leaves each group once, however many slots share it, so textCmds resets it once.
 */
const TEXT_GROUPS = [...new Set(TEXT_SLOTS.map((slot) => slot.group))];

export function widgetStyleCmds({ widgetStyles }: Pick<RoomState, 'widgetStyles'>): RoomCommand[] {
  // The poll's style travels with its saved sets.
  const widgets = WIDGET_STYLE_KEYS.filter((widget) => !CARD_WIDGETS.includes(widget) && widget !== 'poll');
  return widgets.flatMap((widget) => {
    // A stored style that isn't allowed for its widget is passed over, and the widget gets no
    // command.
    const style = widgetStyles?.[widget];
    return style && isWidgetStyleAllowed(widget, style) ? [{ cmd: 'widget.setStyle', widget, style }] : [];
  });
}

/**
 * The resets have to come first, or they would wipe the texts just set. A stored key that belongs
 * to no slot is passed over.
 */
export function textCmds({ customText }: Pick<RoomState, 'customText'>): RoomCommand[] {
  return [
    ...TEXT_GROUPS.map((group): RoomCommand => ({ cmd: 'text.reset', group })),
    ...(customText ?? [])
      .filter(({ key }) => textSlotByKey(key))
      .map(({ key, value }): RoomCommand => ({ cmd: 'text.set', key, value })),
  ];
}

/**
 * Visible blocks get a command too, so one that is hidden in the receiving room shows again.
 */
export function blockCmds({ hiddenBlocks }: Pick<RoomState, 'hiddenBlocks'>): RoomCommand[] {
  return BLOCK_SLOTS.map(({ key }) => ({
    cmd: 'block.setVisible',
    key,
    visible: isBlockVisible(hiddenBlocks, key),
  }));
}

export function outputCmds({
  interactionFeed,
  overlayFont,
  sound,
  settlementGraceMs,
}: Pick<RoomState, 'interactionFeed' | 'overlayFont' | 'sound' | 'settlementGraceMs'>): RoomCommand[] {
  // An empty record when there is no feed; the check below then keeps the command away. A grace
  // time of 0 is still sent, as only undefined counts as missing.
  const feed = presentFields(interactionFeed, ['enabled', 'like', 'follow', 'comment']);
  return roomCommands([
    interactionFeed && { cmd: 'interactionFeed.configure', ...feed },
    overlayFont && { cmd: 'display.setFont', font: overlayFont },
    sound && { cmd: 'sound.set', enabled: sound.enabled, volume: sound.volume },
    settlementGraceMs !== undefined && { cmd: 'scoring.setSettlementGrace', settlementGraceMs },
  ]);
}
