type Code = { load: () => Promise<unknown> } | undefined;

/**
 * Loads pages or panels one by one while the window has nothing else to do, so that a press shows them at once. Gives
 * what ends it.
 */
export function loadAhead(codes: Iterable<Code>): () => void {
  let isWanted = 'requestIdleCallback' in globalThis;

  async function loadAll() {
    for (const code of codes) {
      if (isWanted) await new Promise((resolve) => requestIdleCallback(resolve));
      if (!isWanted) return;
      // What can't be loaded now is tried again when it is shown.
      await code?.load().catch(() => {});
    }
  }

  void loadAll();
  return () => {
    isWanted = false;
  };
}
