import type { Page } from '@playwright/test';

/** As much of React's record of a component as it takes to see whether a commit has drawn it. */
interface Fiber {
  flags: number;
  child: Fiber | null;
  sibling: Fiber | null;
  alternate: Fiber | null;
}

declare global {
  var redraws: number;
  /** React tells it of every commit, as it does for its developer tools. */
  var __REACT_DEVTOOLS_GLOBAL_HOOK__: object;
}

/** From its next load on, the page counts in `redraws` how often components are drawn. */
export function countRedraws(page: Page) {
  return page.addInitScript(() => {
    const PERFORMED_WORK = 1;
    const countIn = (fiber: Fiber): number => {
      let drawn = fiber.flags & PERFORMED_WORK;
      // Below a component that kept its children, nothing was drawn.
      if (fiber.child === fiber.alternate?.child) return drawn;
      for (let child = fiber.child; child; child = child.sibling) drawn += countIn(child);
      return drawn;
    };
    globalThis.redraws = 0;
    globalThis.__REACT_DEVTOOLS_GLOBAL_HOOK__ = {
      supportsFiber: true,
      inject: () => 1,
      onCommitFiberRoot(_renderer: number, root: { current: Fiber }) {
        globalThis.redraws += countIn(root.current);
      },
      onCommitFiberUnmount() {},
    };
  });
}
