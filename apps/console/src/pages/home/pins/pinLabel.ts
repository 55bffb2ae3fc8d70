import { isRetiredGame } from '@kelvo/protocol';
import { findSlot, type PresetsFile } from '../../../cards/card';
import { toolLabel } from '../../../catalogue/interactTools';
import { gameLabel } from '../../../catalogue/scoringGames';
import { isDefaultConfigName } from '../../../locales/first';
import type { PinnedRef } from '../../../store/consoleState';

/** A card that the streamer has not named is called after its game. A retired game has no name any more. */
export function pinLabel(pin: PinnedRef, { presets }: PresetsFile): string {
  if (pin.kind === 'interact') return toolLabel(pin.toolId);
  const card = findSlot(presets, pin.slotId);
  if (!card) return '';
  const isUnnamed = card.nameAuto === true || isDefaultConfigName(card.name);
  return card.gameId && isUnnamed && !isRetiredGame(card.gameId) ? gameLabel(card.gameId) : card.name;
}

/** The labels of all chips; cards of the same name also show their place. */
export function chipLabels(pins: readonly PinnedRef[], file: PresetsFile): string[] {
  const labels = pins.map((pin) => pinLabel(pin, file));
  return pins.map((pin, index) => {
    const label = labels[index]!;
    const isAmbiguous = pin.kind === 'game' && labels.indexOf(label) !== labels.lastIndexOf(label);
    return isAmbiguous ? `${label} · ${pin.slotId}` : label;
  });
}
