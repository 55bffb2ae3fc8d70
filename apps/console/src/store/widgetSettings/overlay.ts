import {
  BLOCK_SLOTS,
  type CommandPayload,
  isBlockVisible,
  isWidgetStyleAllowed,
  type RoomState,
  TEXT_SLOTS,
  textSlotByKey,
  WIDGET_STYLE_KEYS,
  type WidgetStyleKey,
} from '@kelvo/protocol';
import { presentFields } from './changedFields';

/** What all overlay pages share, and their texts, blocks and styles. */

/** The styles of these widgets belong to the cards. */
const CARD_WIDGETS: readonly WidgetStyleKey[] = ['pk', 'gauntlet', 'grid', 'teams'];

const TEXT_GROUPS = [...new Set(TEXT_SLOTS.map((slot) => slot.group))];

export function widgetStyleCmds({ widgetStyles }: Pick<RoomState, 'widgetStyles'>): CommandPayload[] {
  // The poll's style travels with its saved sets.
  return WIDGET_STYLE_KEYS.filter((widget) => !CARD_WIDGETS.includes(widget) && widget !== 'poll')
    .map((widget) => ({ cmd: 'widget.setStyle', widget, style: widgetStyles?.[widget] }))
    .filter(({ widget, style }) => isWidgetStyleAllowed(widget, style));
}

export function textCmds({ customText }: Pick<RoomState, 'customText'>): CommandPayload[] {
  return [
    ...TEXT_GROUPS.map((group) => ({ cmd: 'text.reset', group })),
    ...(customText ?? [])
      .filter(({ key }) => textSlotByKey(key))
      .map(({ key, value }) => ({ cmd: 'text.set', key, value })),
  ];
}

export function blockCmds({ hiddenBlocks }: Pick<RoomState, 'hiddenBlocks'>): CommandPayload[] {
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
}: Pick<RoomState, 'interactionFeed' | 'overlayFont' | 'sound' | 'settlementGraceMs'>): CommandPayload[] {
  const feed = presentFields(interactionFeed, ['enabled', 'like', 'follow', 'comment']);
  return [
    ...(interactionFeed ? [{ cmd: 'interactionFeed.configure', ...feed }] : []),
    ...(overlayFont ? [{ cmd: 'display.setFont', font: overlayFont }] : []),
    ...(sound ? [{ cmd: 'sound.set', enabled: sound.enabled, volume: sound.volume }] : []),
    ...(settlementGraceMs === undefined ? [] : [{ cmd: 'scoring.setSettlementGrace', settlementGraceMs }]),
  ];
}
