/** How much the native collector may send to the room server at once. */

/** One whole batch on the WebSocket. */
const COLLECTOR_BATCH_MAX_BYTES = 262_144;
export const COLLECTOR_HEADER_MAX_BYTES = 4096;
/** Before the header: the magic and the header's length. */
export const COLLECTOR_PREFIX_BYTES = 8;
/** What is left for TikTok's frames. A larger frame could not be passed on, so the host need not take it. */
export const COLLECTOR_RAW_MAX_BYTES =
  COLLECTOR_BATCH_MAX_BYTES - COLLECTOR_HEADER_MAX_BYTES - COLLECTOR_PREFIX_BYTES;
export const COLLECTOR_MAX_MESSAGES = 100;
