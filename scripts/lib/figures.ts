import type { Reporter, TestModule } from 'vitest/node';

declare module 'vitest' {
  interface TaskMeta {
    /** What a measurement has found: what it is, the figure, and what it should be. */
    figures?: [what: string, figure: string, aim?: string][];
  }
}

/** Prints the figures of all measurements as one table, once they are done. */
export default class FigureTable implements Reporter {
  onTestRunEnd(modules: readonly TestModule[]) {
    const figures = modules
      .flatMap(({ children }) => [...children.allTests()])
      .flatMap((test) => test.meta().figures ?? []);
    const width = Math.max(...figures.map(([what]) => what.length));
    for (const [what, figure, aim] of [['', 'Figure', 'Aim'], ...figures]) {
      console.log(`${what?.padEnd(width)}  ${figure?.padStart(8)}  ${aim ?? ''}`);
    }
  }
}
