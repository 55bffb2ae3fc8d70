import type { FountainState } from '../audience/fountain';
import type { DrawToolConfiguration, DrawToolId } from './drawTools';
import type { PollConfiguration } from './poll';

/** One saved set of an interact tool: of a draw tool, or of the poll. */
export type InteractionConfiguration = DrawToolConfiguration | PollConfiguration;

/** The saved sets of one tool. */
export interface SetList<Configuration> {
  savedSets: Configuration[];
  /** Index of the set in use. */
  activeSet: number;
}

/** What the streamer has set up for the fountain and for the tools that keep saved sets. */
export interface InteractionSettingsBackup
  extends Partial<Record<DrawToolId, SetList<DrawToolConfiguration>>> {
  kind: 'kelvo-interaction-settings';
  /** Version 1 knows no draw tool but the wheel. */
  version: 1 | 2;
  fountain: FountainState;
  poll: SetList<PollConfiguration>;
  wheel: SetList<DrawToolConfiguration>;
}
