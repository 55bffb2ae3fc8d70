import { act, render } from '@testing-library/react';
import type { ReactNode } from 'react';
import { useConsole } from '../store/console';
import { dismissToast, getToasts, subscribe } from '../store/toasts';
import { toastTexts } from './playedRoom';
import type { playedServer } from './playedServer';
import { playedConsole } from './testConsole';

type Join = ReturnType<typeof playedServer>['server']['join'];

/**
 * The page of somebody else, who has a console of his own in the same room. Imported after `vi.resetModules()`, with its
 * panel, it shares nothing with the page of the test.
 */
export async function openSecondPage(join: Join, panel: ReactNode) {
  for (const { id } of getToasts()) dismissToast(id);
  const { store, connect } = join(playedConsole);
  const stopShowing = store.subscribe(() => act(() => useConsole.setState(store.getState(), true)));
  const told = new Set<string>();
  const stopListening = subscribe(() => {
    for (const text of toastTexts()) told.add(text);
  });
  await connect();
  const { container, unmount } = render(panel);
  return {
    element: container,
    /** All that he has been told. */
    told,
    end() {
      unmount();
      stopShowing();
      stopListening();
      useConsole.setState(useConsole.getInitialState(), true);
    },
  };
}
