import { type StoreApi, type UseBoundStore, useStore } from 'zustand';

/** Components are drawn at most once in this time: twenty times a second still looks continuous. */
const CALM_MS = 50;

interface CalmHook<State> {
  hook: UseBoundStore<StoreApi<State>>;
  /** Runs a change that components may hear of a moment later. */
  calmly: (change: () => void) => void;
}

/**
 * A store whose components are not drawn for each of the hundreds of messages that a room sends in a busy second. The
 * record itself is always current, other subscribers hear of everything, and what the streamer does shows at once.
 */
export function calmHook<State>(store: StoreApi<State>): CalmHook<State> {
  const components = new Set<() => void>();
  let isCalm = false;
  let isUntold = false;
  let pause: ReturnType<typeof setTimeout> | undefined;

  function tell() {
    isUntold = false;
    clearTimeout(pause);
    pause = setTimeout(() => {
      pause = undefined;
      if (isUntold) tell();
    }, CALM_MS);
    for (const redraw of [...components]) redraw();
  }

  store.subscribe(() => {
    if (components.size === 0) return;
    if (isCalm && pause !== undefined) isUntold = true;
    else tell();
  });

  const calmStore: StoreApi<State> = {
    ...store,
    subscribe(listener) {
      const redraw = () => listener(store.getState(), store.getState());
      components.add(redraw);
      return () => void components.delete(redraw);
    },
  };
  const hook = <Part>(selector: (state: State) => Part) => useStore(calmStore, selector);
  return {
    hook: Object.assign(hook, store) as UseBoundStore<StoreApi<State>>,
    calmly(change) {
      isCalm = true;
      try {
        change();
      } finally {
        isCalm = false;
      }
    },
  };
}
