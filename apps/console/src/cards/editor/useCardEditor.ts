import { useEffect, useLayoutEffect, useState, useSyncExternalStore } from 'react';
import { onLeaving } from '../../services/leaving';
import { pageEnvironment } from '../environment';
import { CardEditorMachine } from './cardEditor';
import { CardSendings } from './cardSending';
import type { CardEditor } from './shownEditor';
import type { CardEditorOptions } from './situation';

export type { CardEditor } from './shownEditor';
export type { CardEditorOptions } from './situation';

const sendings = new CardSendings(pageEnvironment);

/** Edits a card for as long as the page shows it. */
export function useCardEditor(options: CardEditorOptions): CardEditor {
  const [machine] = useState(() => new CardEditorMachine(pageEnvironment, sendings));
  const editor = useSyncExternalStore(machine.subscribe, () => machine.view(options));
  useLayoutEffect(() => machine.update(options));
  useEffect(() => onLeaving(() => machine.flush()), [machine]);
  return editor;
}
