import {
  CHANNELS,
  isRequestName,
  type RequestArgs,
  type RequestChannel,
  type RequestName,
  type RequestResult,
} from '../common/channels';
import type { PageRequest } from './platform/platform';

/** What a handler may know of the request beside its arguments. */
export interface RequestContext {
  pageId: number;
}

/** One handler for each channel; a channel without one does not compile. */
export type Handlers = {
  [Name in RequestName]: (
    context: RequestContext,
    ...args: RequestArgs<Name>
  ) => RequestResult<Name> | Promise<RequestResult<Name>>;
};

/** The handlers of one subject; the host puts the subjects together. */
export type HandlersOf<Name extends RequestName> = Pick<Handlers, Name>;

/** Answers one request: first the channel's guard, then its handler. */
export function answerRequests(handlers: Handlers, isTrustedAddress: (url: string) => boolean) {
  return async (request: PageRequest): Promise<unknown> => {
    const { channel } = request;
    if (!isRequestName(channel)) throw new Error(`unknown channel ${channel}`);
    const { guard, refusal } = CHANNELS[channel] as RequestChannel<string, unknown[], unknown>;
    const isTrusted = request.frameUrl !== null && isTrustedAddress(request.frameUrl);
    const isAccepted = guard === 'anyone' || (isTrusted && (guard === 'trusted' || request.isMainFrame));
    if (!isAccepted) {
      if ('error' in refusal) throw new Error(refusal.error);
      return refusal.answer(...request.args);
    }
    const handler = handlers[channel] as (context: RequestContext, ...args: unknown[]) => unknown;
    return handler({ pageId: request.pageId }, ...request.args);
  };
}
