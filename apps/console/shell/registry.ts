import {
  REQUEST_CHANNELS,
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
    if (!Object.hasOwn(REQUEST_CHANNELS, request.channel)) {
      throw new Error(`unknown channel ${request.channel}`);
    }
    const name = request.channel as RequestName;
    const { guard, refusal } = REQUEST_CHANNELS[name] as RequestChannel<string, unknown[], unknown>;
    const isTrusted = request.frameUrl !== null && isTrustedAddress(request.frameUrl);
    const isAccepted = guard === 'anyone' || (isTrusted && (guard === 'trusted' || request.isMainFrame));
    if (!isAccepted) {
      if ('error' in refusal) throw new Error(refusal.error);
      return refusal.answer(...request.args);
    }
    const handler = handlers[name] as (context: RequestContext, ...args: unknown[]) => unknown;
    return handler({ pageId: request.pageId }, ...request.args);
  };
}
