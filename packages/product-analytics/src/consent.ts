/** The key of the page's local storage that holds "1" once the user has opted out. */
export const ANALYTICS_OPT_OUT_KEY = 'kelvo_analytics_opt_out';

/** The parts of a browser window that tell whether the user wants to be counted. */
export interface PrivacySignals {
  navigator: { doNotTrack?: string | null; globalPrivacyControl?: boolean };
  localStorage: { getItem(key: string): string | null };
}

const pageWindow = () => (globalThis as { window?: PrivacySignals }).window;

/** False outside a browser window, and when any of the signals can't be read. */
export function browserAllowsAnalytics(page: PrivacySignals | undefined = pageWindow()): boolean {
  try {
    return (
      page !== undefined &&
      page.navigator.doNotTrack !== '1' &&
      !page.navigator.globalPrivacyControl &&
      page.localStorage.getItem(ANALYTICS_OPT_OUT_KEY) !== '1'
    );
  } catch {
    return false;
  }
}
