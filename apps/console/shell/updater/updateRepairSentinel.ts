import { execFileSync } from 'node:child_process';
import { WINDOWS_REGISTRY_TOOL } from '../tools';

const REPAIR_REGISTRY_KEY = 'HKCU\\Software\\Microsoft\\Windows\\CurrentVersion\\RunOnce';
const REPAIR_VALUE_NAME = 'KelvoConsoleUpdateRepair';

export interface UpdateRepairOptions {
  platform: NodeJS.Platform;
  /** Runs the registry tool to its end; throws when it fails. */
  run(args: string[]): void;
}

/**
 * Lets Windows start the installer once more, silently, at the next logon: an install that was interrupted is then
 * made up for. The entry lasts until the application has started again.
 */
export class UpdateRepairSentinel {
  readonly #options: UpdateRepairOptions;

  constructor(options: UpdateRepairOptions) {
    this.#options = options;
  }

  arm(installerPath: unknown): boolean {
    return isUsableInstallerPath(installerPath) && this.#run(buildArmArgs(installerPath));
  }

  disarm(): void {
    // Fails when there is no entry, which is the usual case.
    this.#run(buildDisarmArgs());
  }

  #run(args: string[]): boolean {
    if (this.#options.platform !== 'win32') return false;
    try {
      this.#options.run(args);
      return true;
    } catch {
      return false;
    }
  }
}

/** A local Windows program whose path can stand in quotes on a command line. */
function isUsableInstallerPath(path: unknown): path is string {
  return typeof path === 'string' && /^[A-Za-z]:\\[^"\r\n\t]*\.exe$/i.test(path);
}

function buildArmArgs(installerPath: string): string[] {
  const command = `"${installerPath}" /S`;
  return ['add', REPAIR_REGISTRY_KEY, '/v', REPAIR_VALUE_NAME, '/t', 'REG_SZ', '/d', command, '/f'];
}

function buildDisarmArgs(): string[] {
  return ['delete', REPAIR_REGISTRY_KEY, '/v', REPAIR_VALUE_NAME, '/f'];
}

/** Waits for the tool: when the application quits, nothing that is left running can be relied on. */
export function runRegistryTool(args: string[]): void {
  execFileSync(WINDOWS_REGISTRY_TOOL, args, { windowsHide: true, stdio: 'ignore', timeout: 5000 });
}
