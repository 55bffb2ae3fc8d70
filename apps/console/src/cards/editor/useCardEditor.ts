import { steadyClock } from '@kelvo/ws-client';
import { useEffect, useLayoutEffect, useState, useSyncExternalStore } from 'react';
import { useConsole } from '../../store/console';
import { useOnAirCard } from '../onAirCard';
import { usePresets } from '../presets';
import { type CardEditor, CardEditorMachine } from './cardEditor';
import type { CardEditorOptions } from './situation';

export type { CardEditor } from './cardEditor';
export type { CardEditorOptions } from './situation';

/** Edits a card for as long as the page shows it. */
export function useCardEditor(options: CardEditorOptions): CardEditor {
  const [machine] = useState(
    () =>
      new CardEditorMachine({
        console: useConsole,
        cards: usePresets,
        onAir: useOnAirCard,
        clock: steadyClock,
      }),
  );
  const editor = useSyncExternalStore(machine.subscribe, () => machine.view(options));
  useLayoutEffect(() => machine.update(options));
  useEffect(() => {
    const flush = () => machine.flush();
    window.addEventListener('pagehide', flush);
    return () => window.removeEventListener('pagehide', flush);
  }, [machine]);
  return editor;
}
