import { useLayoutEffect, useState, useSyncExternalStore } from 'react';
import { pageEnvironment } from '../environment';
import { type CardEditor, CardEditorMachine } from './cardEditor';
import { editedCards } from './editedCard';
import type { CardEditorOptions } from './situation';

export type { CardEditor } from './cardEditor';
export type { CardEditorOptions } from './situation';

const cardIn = editedCards(pageEnvironment);

/** Edits a card for as long as the page shows it. */
export function useCardEditor(options: CardEditorOptions): CardEditor {
  const [machine] = useState(() => new CardEditorMachine(pageEnvironment, cardIn));
  const editor = useSyncExternalStore(machine.subscribe, () => machine.view(options));
  useLayoutEffect(() => machine.update(options));
  return editor;
}
