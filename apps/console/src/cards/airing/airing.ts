import { steadyClock } from '@kelvo/ws-client';
import { useStore } from 'zustand';
import { useConsole } from '../../store/console';
import { useOnAirCard } from '../onAirCard';
import { usePresets } from '../presets';
import { type AiringState, CardAiring } from './cardAiring';

/** Puts the streamer's cards into the live room. */
export const cardAiring = new CardAiring({
  console: useConsole,
  cards: usePresets,
  onAir: useOnAirCard,
  clock: steadyClock,
});

export function useCardAiring<Value>(select: (state: AiringState) => Value): Value {
  return useStore(cardAiring.state, select);
}
