import { steadyClock } from '@kelvo/ws-client';
import type { StoreApi } from 'zustand';
import type { Clock } from '../store/collaborators';
import { useConsole } from '../store/console';
import type { ConsoleStore } from '../store/consoleState';
import type { CardStore } from './cardStore';
import { type OnAirStore, useOnAir } from './onAir';
import { usePresets } from './presets';

/** What the editing and the airing of cards work with; tests bring their own. */
export interface CardEnvironment {
  console: ConsoleStore;
  cards: StoreApi<CardStore>;
  onAir: OnAirStore;
  clock: Clock;
}

export const pageEnvironment: CardEnvironment = {
  console: useConsole,
  cards: usePresets,
  onAir: useOnAir,
  clock: steadyClock,
};
