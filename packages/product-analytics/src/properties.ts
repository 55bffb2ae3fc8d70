/*
 * Filters an event's properties down to what may be sent. Each property passes three gates: its
 * key must be known and allowed for the event, its value must pass the key's own check if there is
 * one, and it must be a plain value. What fails is left out silently, without an error. Web-health
 * events take a separate path for all but the web context keys, and error codes are mapped to
 * known ones at the end.
 */
import {
  ACQUISITION_CAMPAIGNS,
  ACQUISITION_MEDIA,
  ACQUISITION_SOURCES,
  ANALYTICS_LOCALES,
  ANALYTICS_PLACEMENTS,
  ANALYTICS_SHOWCASE_IDS,
  ANALYTICS_WIDGET_IDS,
  CONNECTION_LOST_STATES,
  CONNECTION_OUTCOMES,
  connectionErrorCode,
  ELAPSED_BUCKETS,
  flowErrorCode,
  isAmong,
} from './vocabularies';
import { isWebHealthEvent, WEB_CONTEXT_KEYS, webHealthProperty } from './webSite';

/** Only what is named here leaves the machine. */

export type PropertyValue = string | number | boolean;
/**
 * Values are unknown because callers may hand over anything; cleanProperties narrows them to
 * PropertyValue.
 */
export type EventProperties = Record<string, unknown>;

/**
 * Shared by the general key list and the console events below, so a key added here is allowed in
 * all of them.
 */
const CONSOLE_CONTEXT_KEYS = ['locale', 'platform_os', 'software_version'];

/** The only keys that any event may carry, web-health events aside. */
const PROPERTY_KEYS: ReadonlySet<string> = new Set([
  '$current_url',
  '$pathname',
  '$host',
  'view',
  'tool',
  'game',
  'connection_status',
  ...CONSOLE_CONTEXT_KEYS,
  'contact_channel',
  'contact_placement',
  'method',
  'lead_purpose',
  'currency',
  'value',
  'payment_type',
  'item_id',
  'country_code',
  'field',
  'error_code',
  ...WEB_CONTEXT_KEYS,
  'action',
  'target',
  'widget_id',
  'input_method',
  'media_kind',
  'media_error',
  'flow',
  'metric_name',
  'metric_rating',
  'metric_value',
  'outcome',
  'elapsed_bucket',
  'lost_state',
]);

/** Events that may carry only some of them. */
const EVENT_KEYS: ReadonlyMap<string, readonly string[]> = new Map([
  ['mobile_handoff', [...WEB_CONTEXT_KEYS, 'action']],
  ['cta_clicked', [...WEB_CONTEXT_KEYS, 'target']],
  ['showcase_selected', [...WEB_CONTEXT_KEYS, 'widget_id', 'input_method']],
  ['video_interaction', [...WEB_CONTEXT_KEYS, 'action', 'media_kind', 'media_error']],
  ['flow_error', [...WEB_CONTEXT_KEYS, 'flow', 'error_code']],
  ['web_vital', [...WEB_CONTEXT_KEYS, 'metric_name', 'metric_rating', 'metric_value']],
  ['console_tiktok_connection_attempted', CONSOLE_CONTEXT_KEYS],
  [
    'console_tiktok_connection_result',
    [...CONSOLE_CONTEXT_KEYS, 'outcome', 'elapsed_bucket', 'error_code', 'lost_state'],
  ],
  ['console_overlay_rendered', [...CONSOLE_CONTEXT_KEYS, 'widget_id']],
]);

/**
 * The event is passed along because the lists for widget_id and action depend on it.
 */
type ValueCheck = (value: unknown, event: string) => boolean;

/**
 * Binds a check to one list, whatever the event.
 */
const word =
  (words: readonly string[]): ValueCheck =>
  (value) =>
    isAmong(words, value);

/**
 * Inclusive: 60,000 passes, and so does 0, but 12.5 is refused because the value must be an
 * integer.
 */
const METRIC_MAX = 60_000;

/** Keys whose values come from a fixed list; all others may carry any short text, number or flag. */
const VALUE_CHECKS: ReadonlyMap<string, ValueCheck> = new Map([
  ['locale', word(ANALYTICS_LOCALES)],
  ['placement', word(ANALYTICS_PLACEMENTS)],
  [
    'web_release',
    (value) => value === 'unknown' || (typeof value === 'string' && /^[0-9a-f]{7,12}$/.test(value)),
  ],
  ['acquisition_source', word(ACQUISITION_SOURCES)],
  ['acquisition_medium', word(ACQUISITION_MEDIA)],
  ['acquisition_campaign', word(ACQUISITION_CAMPAIGNS)],
  [
    'widget_id',
    (value, event) =>
      isAmong<string>(event === 'showcase_selected' ? ANALYTICS_SHOWCASE_IDS : ANALYTICS_WIDGET_IDS, value),
  ],
  ['target', word(['pricing', 'download', 'docs', 'account', 'contact', 'features', 'guilds', 'partners'])],
  [
    'action',
    (value, event) =>
      isAmong(
        event === 'mobile_handoff'
          ? ['displayed', 'copied', 'failed']
          : ['play', 'pause', 'seek', 'fullscreen', 'complete', 'error'],
        value,
      ),
  ],
  ['input_method', word(['click', 'keyboard'])],
  ['media_kind', word(['showcase', 'docs'])],
  ['media_error', word(['aborted', 'network', 'decode', 'unsupported', 'unknown_error'])],
  ['flow', word(['login', 'register', 'forgot', 'checkout'])],
  ['metric_name', word(['LCP', 'INP', 'CLS'])],
  ['metric_rating', word(['good', 'needs-improvement', 'poor'])],
  ['metric_value', (value) => Number.isInteger(value) && Number(value) >= 0 && Number(value) <= METRIC_MAX],
  ['outcome', word(CONNECTION_OUTCOMES)],
  ['elapsed_bucket', word(ELAPSED_BUCKETS)],
  ['lost_state', word(CONNECTION_LOST_STATES)],
]);

/**
 * Counted in UTF-16 units, as string length is. Longer text is dropped, not cut.
 */
const TEXT_MAX = 240;

/** What of the properties may be sent with the event. */
export function cleanProperties(event: string, properties: EventProperties): Record<string, PropertyValue> {
  // A new object is filled, so the caller's properties stay as they were.
  const clean: Record<string, PropertyValue> = {};
  for (const [key, raw] of Object.entries(properties)) {
    const value = allowedValue(event, key, raw);
    if (value !== undefined) clean[key] = value;
  }
  const { error_code: errorCode } = properties;
  // A flow error carries a code even when none was given: empty properties yield "unknown_error".
  if (event === 'flow_error') clean.error_code = flowErrorCode(errorCode);
  // Set only when a code was given, so a result with the outcome "connected" isn't marked as an
  // error.
  if (event === 'console_tiktok_connection_result' && errorCode !== undefined) {
    clean.error_code = connectionErrorCode(errorCode);
  }
  return clean;
}

function allowedValue(event: string, key: string, value: unknown): PropertyValue | undefined {
  // Context keys such as locale go on to the checks below even for web-health events; their other
  // keys are judged by webHealthProperty alone.
  if (isWebHealthEvent(event) && !WEB_CONTEXT_KEYS.includes(key)) return webHealthProperty(event, key, value);
  // An event without an entry in EVENT_KEYS may carry every known key. A new event that should
  // carry fewer needs an entry there.
  const isKnownKey = PROPERTY_KEYS.has(key) && (EVENT_KEYS.get(event)?.includes(key) ?? true);
  // A key without a check of its own passes here and is held back only by isPlainValue.
  const isKnownValue = VALUE_CHECKS.get(key)?.(value, event) ?? true;
  return isKnownKey && isKnownValue && isPlainValue(value) ? value : undefined;
}

/** Texts that could name a person or break a log are no plain values. */
function isPlainValue(value: unknown): value is PropertyValue {
  // The u flag is needed for \p{Cc}, which matches control characters such as line breaks; "a\nb"
  // and "a@b" are both refused.
  if (typeof value === 'string') return value.length <= TEXT_MAX && !/[@\p{Cc}]/u.test(value);
  // NaN and the infinities are refused, since JSON would write them as null. Null, undefined,
  // objects and arrays fail as well.
  return typeof value === 'boolean' || (typeof value === 'number' && Number.isFinite(value));
}
