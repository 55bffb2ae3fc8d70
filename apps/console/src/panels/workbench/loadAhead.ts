import type { PanelCode } from '../registry';

type Panel = Pick<PanelCode<never>, 'load'> | undefined;

/**
 * Loads panels one by one while the window has nothing else to do, so that a press shows them at once. Gives what ends
 * it.
 */
export function loadAhead(panels: readonly Panel[]): () => void {
  let isWanted = 'requestIdleCallback' in globalThis;

  async function loadAll() {
    for (const panel of panels) {
      if (isWanted) await new Promise((resolve) => requestIdleCallback(resolve));
      if (!isWanted) return;
      // What can't be loaded now is tried again when it is shown.
      await panel?.load().catch(() => {});
    }
  }

  void loadAll();
  return () => {
    isWanted = false;
  };
}
