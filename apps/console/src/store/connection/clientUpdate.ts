import {
  CLIENT_UPDATE_LEVELS,
  type ClientUpdateNotice,
  isOneOf,
  isRecord,
  type JsonRecord,
  type RoomCommand,
  type RoomConnection,
} from '@kelvo/protocol';
import type { DesktopBridge } from '../../../common/channels';
import type { UpdatePhase, UpdateProblem } from '../../../common/records';
import { isVersionBelow } from '../../../common/versions';
import { desktop } from '../../services/desktop';

/**
 * What the room server says about this console's version, and what the console tells the room server about updates
 * that failed.
 */

/** The update notice in the server's `hello`; nothing when it carries none that can be read. */
export function readClientUpdate(hello: JsonRecord): ClientUpdateNotice | null {
  const { clientUpdate } = hello;
  if (!isRecord(clientUpdate)) return null;
  const { level, minimumVersion, recommendedVersion } = clientUpdate;
  if (!isOneOf(CLIENT_UPDATE_LEVELS, level)) return null;
  return {
    level,
    ...(typeof minimumVersion === 'string' && { minimumVersion }),
    ...(typeof recommendedVersion === 'string' && { recommendedVersion }),
  };
}

interface UpdateBannerContext {
  /** The room's link to TikTok LIVE. */
  source: RoomConnection['source'];
  /** The streamer has put this banner off. */
  dismissed: boolean;
  /** The updater's own banner is showing. */
  updaterBannerVisible: boolean;
}

/** Which banner to show. A recommendation never disturbs a running show. */
export function clientUpdateBannerKind(
  notice: ClientUpdateNotice | null,
  { source, dismissed, updaterBannerVisible }: UpdateBannerContext,
): ClientUpdateNotice['level'] | null {
  if (!notice || notice.level === 'required') return notice && 'required';
  return source === 'disconnected' && !dismissed && !updaterBannerVisible ? 'recommended' : null;
}

interface ConsoleUpdateActions {
  install: () => void;
  download: () => void;
  openDialog: () => void;
  /** The version that the release feed offers; nothing when the feed could not be read. */
  check: () => Promise<string | null | undefined>;
}

/** Takes the update one step on. "unavailable": the updater has nothing, so the streamer must download by hand. */
export async function startConsoleUpdate(
  ui: { phase: 'idle' | UpdatePhase },
  actions: ConsoleUpdateActions,
  currentVersion: string | null | undefined,
): Promise<'started' | 'unavailable'> {
  switch (ui.phase) {
    case 'downloaded':
      actions.install();
      return 'started';
    case 'available':
    case 'error':
      actions.download();
      break;
    case 'downloading':
      break;
    case 'idle': {
      const offered = await actions.check().catch(() => null);
      if (!offered || !currentVersion || !isVersionBelow(currentVersion, offered)) return 'unavailable';
    }
  }
  actions.openDialog();
  return 'started';
}

export function toUpdateProblemCmd({ stage, message, pending, latest }: UpdateProblem): RoomCommand {
  return {
    cmd: 'console.updateProblem',
    stage,
    message,
    ...(pending && { pending }),
    ...(latest && { latest }),
  };
}

type UpdateProblemSender = (command: RoomCommand) => void;

/** Hands the updater's problems to the room server while there is a connection. */
export function createUpdateProblemForwarder(
  updater: Pick<DesktopBridge['update'], 'takeProblems' | 'onProblem'> | undefined,
) {
  let sender: UpdateProblemSender | null = null;
  let subscribed = false;
  let flushing: Promise<void> | undefined;

  /** Sends what the host has queued. */
  function flushUpdateProblems(): Promise<void> {
    if (!updater || !sender) return Promise.resolve();
    flushing ??= sendProblems(updater).finally(() => {
      flushing = undefined;
    });
    return flushing;
  }

  async function sendProblems({ takeProblems }: NonNullable<typeof updater>) {
    try {
      const problems = await takeProblems();
      // The connection may have closed meanwhile.
      for (const problem of problems) sender?.(toUpdateProblemCmd(problem));
    } catch (error) {
      console.warn('Update problems could not be forwarded', error);
    }
  }

  return {
    flushUpdateProblems,
    /** To be called with a sender when the connection opens, and with none when it is gone. */
    setUpdateProblemSender(next: UpdateProblemSender | null) {
      sender = next;
      if (updater && !subscribed) {
        subscribed = true;
        updater.onProblem(() => void flushUpdateProblems());
      }
      void flushUpdateProblems();
    },
  };
}

export const { flushUpdateProblems, setUpdateProblemSender } = createUpdateProblemForwarder(desktop?.update);
