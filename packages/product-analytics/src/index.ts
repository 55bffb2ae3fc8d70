export { type AnalyticsClient, type AnalyticsClientOptions, createAnalyticsClient } from './client';
export { ANALYTICS_OPT_OUT_KEY, browserAllowsAnalytics } from './consent';
export type { AnalyticsEnvironment } from './environment';
export type { EventProperties } from './properties';
export {
  ANALYTICS_WIDGET_IDS,
  type ConnectionLostState,
  type ConnectionOutcome,
  connectionErrorCode,
  type ElapsedBucket,
} from './vocabularies';
