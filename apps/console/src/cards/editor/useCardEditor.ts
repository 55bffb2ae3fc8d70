import { useEffect, useLayoutEffect, useState, useSyncExternalStore } from 'react';
import { onLeaving } from '../../services/leaving';
import { pageEnvironment } from '../environment';
import { CardEditorMachine } from './cardEditor';
import { cardSendings } from './cardSendings';
import type { CardEditor } from './shownEditor';
import type { CardEditorOptions } from './situation';

export type { CardEditor } from './shownEditor';
export type { CardEditorOptions } from './situation';

/** Edits a card for as long as the page shows it. */
export function useCardEditor(options: CardEditorOptions): CardEditor {
  const [machine] = useState(() => new CardEditorMachine(pageEnvironment, cardSendings));
  const editor = useSyncExternalStore(machine.subscribe, () => machine.view(options));
  useLayoutEffect(() => machine.update(options));
  useEffect(() => onLeaving(() => machine.flush()), [machine]);
  return editor;
}
