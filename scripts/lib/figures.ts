import type { TestContext } from 'vitest';
import type { Reporter, TestModule } from 'vitest/node';

/** What was measured, what came out, and what it should be. */
export type Figure = readonly [what: string, figure: string, aim?: string];

declare module 'vitest' {
  interface TaskMeta {
    figures?: readonly Figure[];
  }
}

export function report({ task }: TestContext, figures: readonly Figure[]) {
  task.meta.figures = figures;
}

/** Prints the figures of all measurements as one table, once they are done. */
export default class FigureTable implements Reporter {
  onTestRunEnd(modules: readonly TestModule[]) {
    const figures = modules
      .flatMap(({ children }) => [...children.allTests()])
      .flatMap((test) => test.meta().figures ?? []);
    const width = Math.max(...figures.map(([what]) => what.length));
    for (const [what, figure, aim = ''] of [['', 'Figure', 'Aim'] as const, ...figures]) {
      console.log(`${what.padEnd(width)}  ${figure.padStart(8)}  ${aim}`.trimEnd());
    }
  }
}
