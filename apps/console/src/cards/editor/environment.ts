import type { StoreApi } from 'zustand';
import type { Clock } from '../../store/collaborators';
import type { ConsoleStore } from '../../store/consoleState';
import type { CardStore } from '../cardStore';
import type { OnAirStore } from '../onAir';

/** What the editing of cards works with; tests bring their own. */
export interface CardEditorEnvironment {
  console: ConsoleStore;
  cards: StoreApi<CardStore>;
  onAir: OnAirStore;
  clock: Clock;
}
