import type { EventName } from '../../common/channels';
import type { BridgeFacts } from '../../common/records';

/** What the Chromium platform and its page script know of each other. */
declare global {
  /** Bindings of the host; they exist in every frame, so the host checks each sender itself. */
  var kelvoHostRequest: (channel: string, args: unknown[]) => Promise<unknown>;
  var kelvoHostOpen: (url: string) => Promise<void>;
  var kelvoHostHotkey: (combination: string) => Promise<void>;
  var kelvoBridgeFacts: BridgeFacts;
  var kelvoDeliver: ((channel: EventName, values: unknown[]) => void) | undefined;
}
