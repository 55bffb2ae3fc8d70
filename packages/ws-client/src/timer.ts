import type { Cancel, Environment } from './environment';

/** Runs once after a delay. Starting it again replaces what was pending. */
export class SingleTimer {
  private cancel: Cancel | null = null;

  constructor(private readonly clock: Pick<Environment, 'after'>) {}

  get pending(): boolean {
    return this.cancel !== null;
  }

  start(ms: number, run: () => void): void {
    this.stop();
    this.cancel = this.clock.after(ms, () => {
      this.cancel = null;
      run();
    });
  }

  stop(): void {
    this.cancel?.();
    this.cancel = null;
  }
}
