import type { DrawToolConfiguration } from './drawTools';
import type { PollConfiguration } from './poll';

/** One saved set of an interact tool: of a draw tool, or of the poll. */
export type InteractionConfiguration = DrawToolConfiguration | PollConfiguration;
