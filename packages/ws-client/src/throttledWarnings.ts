import type { Environment } from './environment';

const WARN_THROTTLE_MS = 10_000;

/** One warning for each cause in ten seconds, so that frequent ones hide no others and flood nothing. */
export class ThrottledWarnings {
  private readonly lastAt = new Map<string, number>();

  constructor(private readonly environment: Environment) {}

  warn(cause: string, text: string, error?: unknown): void {
    const now = this.environment.uptime();
    const last = this.lastAt.get(cause);
    if (last !== undefined && now - last < WARN_THROTTLE_MS) return;
    this.lastAt.set(cause, now);
    this.environment.warn(text, error);
  }
}
