import { act, render } from '@testing-library/react';
import type { ReactNode } from 'react';
import { useConsole } from '../store/console';
import type { playedServer } from './playedServer';
import { playedConsole } from './testConsole';

type Join = ReturnType<typeof playedServer>['server']['join'];

/**
 * The page of somebody else, who has a console of his own in the same room. Imported after `vi.resetModules()`, with its
 * panel, it shares nothing with the page of the test.
 */
export async function openSecondPage(join: Join, panel: ReactNode) {
  const { store, connect } = join(playedConsole);
  const stopShowing = store.subscribe(() => act(() => useConsole.setState(store.getState(), true)));
  await connect();
  const { container, unmount } = render(panel);
  return {
    element: container,
    end() {
      unmount();
      stopShowing();
      useConsole.setState(useConsole.getInitialState(), true);
    },
  };
}
