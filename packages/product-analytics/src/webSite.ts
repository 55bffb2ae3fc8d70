import { WEB_PATH_LANGUAGES } from './vocabularies';

/** What only the product's web site reports: how fast its pages are and how long they are read. */

const WEB_HOST = 'kelvo.example';
export const WEB_ORIGIN = `https://${WEB_HOST}`;
/** The web site's own way to the capture service. */
export const WEB_PROXY = `${WEB_ORIGIN}/api/pulse`;

const WEB_HEALTH_EVENTS: readonly string[] = ['$pageleave', '$web_vitals'];

export const WEB_CONTEXT_KEYS: readonly string[] = [
  'locale',
  'placement',
  'web_release',
  'acquisition_source',
  'acquisition_medium',
  'acquisition_campaign',
];

export function isWebHealthEvent(event: string): boolean {
  return WEB_HEALTH_EVENTS.includes(event);
}

/** Pages that tell nothing of who reads them; a word in brackets stands for whatever the address held there. */
const PUBLIC_PAGES = [
  'account(?:/(?:reset|verify))?',
  'checkout(?:/success)?',
  'dashboard(?:/\\[session\\])?',
  'download',
  'docs(?:/\\[article\\])?',
  'features(?:/\\[detail\\])?',
  'guilds',
  'partners',
  'about',
  'facts',
  'terms',
  'privacy',
  'subprocessors',
  'tokushoho',
  '\\[other\\]',
];
const PUBLIC_WEB_PATH = new RegExp(
  `^(?=/)(?:/(?:${WEB_PATH_LANGUAGES.join('|')}))?(?:/(?:${PUBLIC_PAGES.join('|')}))?/?$`,
);

const isPublicPath = (value: unknown): value is string =>
  typeof value === 'string' && PUBLIC_WEB_PATH.test(value);

const DURATION_MAX_SEC = 86_400;
const CLS_MAX = 60;
const CLS_STEPS_PER_UNIT = 40;
const VITAL_MAX_MS = 60_000;
const VITAL_STEP_MS = 25;

type Reading = string | number | undefined;

/** The value to report for a key of a web-health event, coarse enough to tell nobody apart; none to leave it out. */
export function webHealthProperty(event: string, key: string, value: unknown): Reading {
  switch (key) {
    case '$pathname':
      return isPublicPath(value) ? value : undefined;
    case '$host':
      return value === WEB_HOST ? value : undefined;
    case '$current_url':
      return typeof value === 'string' && value.startsWith(`${WEB_ORIGIN}/`) && isPublicPath(pathOf(value))
        ? value
        : undefined;
  }
  return event === '$pageleave' ? pageLeaveProperty(key, value) : webVital(key, value);
}

const pathOf = (address: string) => address.slice(WEB_ORIGIN.length);

function pageLeaveProperty(key: string, value: unknown): Reading {
  if (key === '$prev_pageview_pathname') return isPublicPath(value) ? value : undefined;
  if (key !== '$prev_pageview_duration' || !isMeasure(value)) return undefined;
  return Math.round(Math.min(value, DURATION_MAX_SEC) * 100) / 100;
}

function webVital(key: string, value: unknown): Reading {
  if (!isMeasure(value)) return undefined;
  switch (key) {
    case '$web_vitals_CLS_value':
      return Math.round(Math.min(value, CLS_MAX) * CLS_STEPS_PER_UNIT) / CLS_STEPS_PER_UNIT;
    case '$web_vitals_LCP_value':
    case '$web_vitals_INP_value':
      return Math.round(Math.min(value, VITAL_MAX_MS) / VITAL_STEP_MS) * VITAL_STEP_MS;
    default:
      return undefined;
  }
}

function isMeasure(value: unknown): value is number {
  return typeof value === 'number' && Number.isFinite(value) && value >= 0;
}

/** The address through which a page reports by way of its own site; none for any other address. */
export function customApiHost(host: string, pageOrigin: string | undefined): string | undefined {
  const [, origin] = /^(https:\/\/[^/?#@\s]+)\/[\w/-]+$/.exec(host) ?? [];
  return origin !== undefined && origin === pageOrigin ? host.replace(/\/$/, '') : undefined;
}
