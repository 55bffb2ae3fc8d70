/** The fixed words that events may carry in place of free text. */

const LANGUAGES = [
  'zh-TW',
  'zh-CN',
  'en',
  'ja',
  'ko',
  'id',
  'th',
  'vi',
  'ms',
  'ru',
  'kk',
  'uz',
  'ar',
  'es',
] as const;
/** The languages that begin a path of the web site. */
export const WEB_PATH_LANGUAGES: readonly string[] = LANGUAGES;

/**
 * Adds a fallback word to the languages; WEB_PATH_LANGUAGES leaves it out, so /unknown is not
 * taken for a language prefix in a web path.
 */
export const ANALYTICS_LOCALES = [...LANGUAGES, 'unknown'] as const;

export const ANALYTICS_PLACEMENTS = [
  'home',
  'hero',
  'pricing',
  'download',
  'mobile_handoff',
  'account',
  'checkout',
  'docs',
  'features',
  'guilds',
  'partners',
  'footer',
  'navigation',
  'showcase',
  'unknown',
] as const;

export const ACQUISITION_SOURCES = ['google', 'meta', 'event', 'organic', 'ai', 'direct', 'unknown'] as const;

export const ACQUISITION_MEDIA = ['cpc', 'qr', 'card', 'organic', 'referral', 'direct', 'unknown'] as const;

export const ACQUISITION_CAMPAIGNS = [
  'brand_search',
  'pk_search',
  'overlay_search',
  'tools_search',
  'host_video',
  'guild_video',
  'retargeting',
  'creator_meetup',
  'expo_booth',
  'partner_card',
  'unknown',
] as const;

/** Every overlay widget. */
export const ANALYTICS_WIDGET_IDS = [
  'pk',
  'song',
  'teams',
  'poll',
  'warmup',
  'hostFrame',
  'luckyFans',
  'divination',
  'blindBox',
  'giftCounter',
  'timer',
  'fountain',
  'audienceBadge',
  'slotMachine',
  'fishing',
  'clawMachine',
  'gacha',
  'bingo',
  'pinball',
  'profileBorder',
  'gauntlet',
  'grid',
  'solo',
  'roundRank',
  'topLikers',
  'memberBoard',
  'mergeRank',
  'mergeRankTeam',
  'monopoly',
  'wheel',
  'dice',
  'cards',
  'omikuji',
  'garapon',
  'pkfx',
  'pkstage',
  'showFx',
  'fansBubble',
  'textBanner',
  'soundLibrary',
] as const;

/**
 * Built from the widget list, so a widget added there becomes a showcase id as well, while raffle
 * is a showcase id and no widget id.
 */
export const ANALYTICS_SHOWCASE_IDS = [...ANALYTICS_WIDGET_IDS, 'raffle'] as const;

export const WEB_FLOW_ERROR_CODES = [
  'invalid_email',
  'password_too_short',
  'password_mismatch',
  'invalid_credentials',
  'email_taken',
  'email_not_verified',
  'rate_limited',
  'login_required',
  'already_applied',
  'invalid_input',
  'invalid_company_name',
  'invalid_region',
  'invalid_tiktok_username',
  'invalid_host_count',
  'invalid_current_method',
  'invalid_next_live',
  'invalid_contact_method',
  'invalid_contact_id',
  'invalid_contact_email',
  'invalid_browser_location',
  'missing_field',
  'terms_not_accepted',
  'invalid_invoice',
  'payment_unavailable',
  'invalid_response',
  'network_error',
  'google_error',
  'unknown_error',
] as const;
/**
 * The union is derived from the array, so a code added there reaches both the type and the check
 * that flowErrorCode makes at run time.
 */
export type WebFlowErrorCode = (typeof WEB_FLOW_ERROR_CODES)[number];

/** Why a link to a TikTok LIVE room ended or never came about. */
export const CONNECTION_ERROR_CODES = [
  'user_not_found',
  'user_offline',
  'live_ended',
  'transport_closed',
  'not_connected',
  'unknown_error',
] as const;
export type ConnectionErrorCode = (typeof CONNECTION_ERROR_CODES)[number];

export const CONNECTION_OUTCOMES = ['connected', 'failed', 'lost', 'cancelled'] as const;
export type ConnectionOutcome = (typeof CONNECTION_OUTCOMES)[number];

/** How a link that stood came to its end. */
export const CONNECTION_LOST_STATES = ['reconnecting', 'error', 'disconnected', 'transport'] as const;
export type ConnectionLostState = (typeof CONNECTION_LOST_STATES)[number];

/**
 * The labels meet at 5, 15, 30 and 60 seconds, with the first open below and the last open above
 * and holding 60 itself.
 */
export const ELAPSED_BUCKETS = ['lt_5s', '5_15s', '15_30s', '30_60s', 'gte_60s'] as const;
export type ElapsedBucket = (typeof ELAPSED_BUCKETS)[number];

/**
 * The list is widened to unknown because includes on a Word array would not accept an unknown
 * value. The comparison is strict, without conversion, so a number, null or a word in other case
 * gives false, and a true result narrows the value to Word.
 */
export function isAmong<Word extends string>(words: readonly Word[], value: unknown): value is Word {
  return (words as readonly unknown[]).includes(value);
}

export function flowErrorCode(raw: unknown): WebFlowErrorCode {
  // The short word network is not in the list, so without this line it would end as unknown_error
  // rather than network_error.
  if (raw === 'network') return 'network_error';
  return isAmong(WEB_FLOW_ERROR_CODES, raw) ? raw : 'unknown_error';
}

/**
 * Works as flowErrorCode does but without an alias: transport_closed passes unchanged, while
 * network, undefined or a code known only to the web flow, such as rate_limited, becomes
 * unknown_error.
 */
export function connectionErrorCode(raw: unknown): ConnectionErrorCode {
  return isAmong(CONNECTION_ERROR_CODES, raw) ? raw : 'unknown_error';
}
