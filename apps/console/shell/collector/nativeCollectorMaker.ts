import type { HostOptions } from '../host';
import { NativeCollector } from './nativeCollector';

/** What is built here is for streamers. */
const BUILD_FLAVOR = 'prod';

/** A packaged build that is not for streamers does not collect. */
function nativeCollectorBuildAllowed(packaged: boolean, flavor: string): boolean {
  return !packaged || flavor === 'prod';
}

/** How a host makes its collectors. Why one fails goes into the support log. */
export function nativeCollectorMaker(packaged: boolean): NonNullable<HostOptions['createCollector']> {
  const allowed = nativeCollectorBuildAllowed(packaged, BUILD_FLAVOR);
  return (emit, log) =>
    new NativeCollector(emit, {
      allowed,
      diagnostic: ({ stage, reason }) => log(`collector failure stage=${stage} reason=${reason}`),
    });
}
