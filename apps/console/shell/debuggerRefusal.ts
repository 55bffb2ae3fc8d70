/** Switches that open this process, or the pages it shows, to a debugger. */
const DEBUGGER_SWITCH = /^(?:--?|\/)(?:inspect|remote-debugging)/i;

/** Whoever can attach a debugger to the host can read the streamer's secrets, so it does not start with one. */
export function isDebuggerRequested(switches: readonly string[], nodeOptions = ''): boolean {
  return [...switches, ...nodeOptions.split(/[\s"]+/)].some((word) => DEBUGGER_SWITCH.test(word));
}

export function refuseDebugger(switches: readonly string[]): void {
  if (!isDebuggerRequested(switches, process.env.NODE_OPTIONS)) return;
  console.error('Kelvo does not start while it is asked to accept a debugger.');
  process.exit(1);
}
