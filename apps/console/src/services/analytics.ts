import {
  ANALYTICS_OPT_OUT_KEY,
  browserAllowsAnalytics,
  createAnalyticsClient,
} from '@kelvo/product-analytics';
import { deployment } from '../../common/deployment';
import { isDesktop } from './desktop';

/** Anonymous usage events of the installed console, as far as the streamer allows them. */

/** The window event that follows every change of the streamer's choice. */
const ANALYTICS_CHANGED = 'kelvo:product-analytics';

export function consoleAnalyticsEnabled(): boolean {
  return isDesktop && browserAllowsAnalytics();
}

export const consoleAnalytics = createAnalyticsClient({
  app: 'console',
  environment: 'production',
  enabled: consoleAnalyticsEnabled,
  host: deployment.analytics.endpoint,
  token: deployment.analytics.projectKey,
});

/** The streamer's own choice, if it can be read; a signal of the system may forbid sending all the same. */
export function analyticsPreference(): boolean {
  try {
    return localStorage.getItem(ANALYTICS_OPT_OUT_KEY) !== '1';
  } catch {
    return false;
  }
}

export function setAnalyticsPreference(enabled: boolean) {
  try {
    if (enabled) localStorage.removeItem(ANALYTICS_OPT_OUT_KEY);
    else localStorage.setItem(ANALYTICS_OPT_OUT_KEY, '1');
  } catch (error) {
    console.warn('usage statistics: choice not saved', error);
  }
  if (!enabled) consoleAnalytics.reset();
  window.dispatchEvent(new Event(ANALYTICS_CHANGED));
}

/** Calls back whenever the choice may have changed, here or in another window. */
export function onAnalyticsChange(listener: () => void): () => void {
  const events = [ANALYTICS_CHANGED, 'storage'];
  for (const event of events) window.addEventListener(event, listener);
  return () => {
    for (const event of events) window.removeEventListener(event, listener);
  };
}
