/*
 * Types the two builds: buildConsole gives the folder it filled, buildServices the path of the
 * program to start.
 */
import type { Deployment } from '../../apps/console/common/deployment';

export interface BuildOptions {
  folder?: string;
  deployment?: Partial<Deployment>;
  forInstallation?: boolean;
  logLevel?: 'info' | 'warn' | 'error' | 'silent';
}
export function buildConsole(options?: BuildOptions): Promise<string>;
export function buildServices(logLevel?: BuildOptions['logLevel']): Promise<string>;
