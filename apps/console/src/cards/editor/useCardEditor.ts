import { steadyClock } from '@kelvo/ws-client';
import { useEffect, useLayoutEffect, useState, useSyncExternalStore } from 'react';
import { onLeaving } from '../../services/leaving';
import { useConsole } from '../../store/console';
import { useOnAir } from '../onAir';
import { usePresets } from '../presets';
import { type CardEditor, CardEditorMachine } from './cardEditor';
import { CardSendings } from './cardSending';
import type { CardEditorOptions } from './situation';

export type { CardEditor } from './cardEditor';
export type { CardEditorOptions } from './situation';

const environment = {
  console: useConsole,
  cards: usePresets,
  onAir: useOnAir,
  clock: steadyClock,
};
const sendings = new CardSendings(environment);

/** Edits a card for as long as the page shows it. */
export function useCardEditor(options: CardEditorOptions): CardEditor {
  const [machine] = useState(() => new CardEditorMachine(environment, sendings));
  const editor = useSyncExternalStore(machine.subscribe, () => machine.view(options));
  useLayoutEffect(() => machine.update(options));
  useEffect(() => onLeaving(() => machine.flush()), [machine]);
  return editor;
}
