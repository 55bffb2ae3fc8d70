import type { ClientOptions } from 'ws';
import { COLLECTOR_RAW_MAX_BYTES } from '../../common/collectorLimits';
import { deployment } from '../../common/deployment';
import { USER_AGENT } from './tiktokSite';

/** TikTok's push stream: where it is, and how it is opened. */

const OPENING_TIMEOUT_MS = 10_000;

export function pushHostOf(region: string): string {
  const { push, pushEu, pushUs } = deployment.tiktok;
  if (region.includes('eu')) return pushEu;
  return region.includes('us') ? pushUs : push;
}

export function webcastUrl(roomId: string, host = deployment.tiktok.push): string {
  const query = new URLSearchParams({
    aid: '1988',
    app_language: 'en',
    app_name: 'tiktok_web',
    browser_language: 'en-US',
    browser_name: 'Mozilla',
    browser_online: 'true',
    browser_platform: 'Win32',
    browser_version: USER_AGENT.replace(/^.*?Mozilla\//, ''),
    client_enter: '1',
    compress: 'gzip',
    cookie_enabled: 'true',
    device_platform: 'web',
    did_rule: '3',
    heartbeat_duration: '10000',
    history_comment_count: '6',
    identity: 'audience',
    last_rtt: '0',
    live_id: '12',
    resp_content_type: 'protobuf',
    room_id: roomId,
    screen_height: '1080',
    screen_width: '1920',
    sup_ws_ds_opt: '1',
    tz_name: 'UTC',
    update_version_code: '2.0.0',
    version_code: '270000',
    webcast_language: 'en',
    ws_direct: '1',
  });
  return `${host}/webcast/im/ws_proxy/ws_reuse_supplement/?${query}`;
}

export function pushStreamOptions(cookie: string): ClientOptions {
  return {
    headers: { 'User-Agent': USER_AGENT, Cookie: cookie, Origin: deployment.tiktok.site },
    handshakeTimeout: OPENING_TIMEOUT_MS,
    maxPayload: COLLECTOR_RAW_MAX_BYTES,
    perMessageDeflate: false,
    followRedirects: false,
  };
}
