import { steadyClock } from '@kelvo/ws-client';
import { useConsole } from '../../store/console';
import { useOnAir } from '../onAir';
import { usePresets } from '../presets';
import { CardAiring } from './cardAiring';

/** Puts the streamer's cards into the live room. */
export const cardAiring = new CardAiring({
  console: useConsole,
  cards: usePresets,
  onAir: useOnAir,
  clock: steadyClock,
});

export { useOnAir as useCardAiring } from '../onAir';
