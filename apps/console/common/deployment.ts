/**
 * Where this build finds the services around it. The shipped console has its addresses built in; a local start
 * builds with the addresses of the local services, so that both take the same road. The page may talk to no others:
 * `contentPolicy.ts` tells the browser so.
 */
export interface Deployment {
  /** "stg" also offers what is still being tried out. */
  flavor: 'prod' | 'stg';
  /** The room server's WebSocket address. */
  roomServer: string;
  /** Where the overlay pages lie. */
  overlayBase: string;
  accountService: string;
  /**
   * Where the account's videos are uploaded: every host that the account service may name for one. "https://*.a.test"
   * stands for all hosts below a.test.
   */
  mediaStorages: readonly string[];
  /** The product's own web domain: links to it may open in the system's browser. */
  webDomain: string;
  /** Where the web site is tried out. */
  stagingDomain: string;
  /** The folder of the release feed. */
  releaseFeed: string;
  /** Support contacts, each an https link or empty. */
  contactLinks: Record<'line' | 'kakao' | 'zalo' | 'whatsapp' | 'discord' | 'lark', string>;
  supportMail: string;
  /** Where anonymous usage events go; an empty address sends none. */
  analytics: { endpoint: string; projectKey: string };
  tiktok: { site: string; push: string; pushEu: string; pushUs: string };
}

declare const __DEPLOYMENT__: Partial<Deployment> | undefined;

const SHIPPED: Deployment = {
  flavor: 'prod',
  roomServer: 'wss://room.kelvo.example',
  overlayBase: 'https://overlay.kelvo.example',
  accountService: 'https://account.kelvo.example',
  mediaStorages: ['https://media.kelvo.example'],
  webDomain: 'kelvo.example',
  stagingDomain: 'staging.kelvo.example',
  releaseFeed: 'https://releases.kelvo.example/console',
  contactLinks: {
    line: 'https://kelvo.example/support/line',
    kakao: 'https://kelvo.example/support/kakao',
    zalo: 'https://kelvo.example/support/zalo',
    whatsapp: 'https://kelvo.example/support/whatsapp',
    discord: 'https://kelvo.example/support/discord',
    lark: 'https://kelvo.example/support/lark',
  },
  supportMail: 'support@kelvo.example',
  analytics: { endpoint: 'https://events.kelvo.example', projectKey: 'kelvo-console' },
  tiktok: {
    site: 'https://www.tiktok.com',
    push: 'wss://webcast-ws.tiktok.com',
    pushEu: 'wss://webcast-ws.eu.tiktok.com',
    pushUs: 'wss://webcast-ws.us.tiktok.com',
  },
};

export const deployment: Deployment = {
  ...SHIPPED,
  ...(typeof __DEPLOYMENT__ === 'undefined' ? {} : __DEPLOYMENT__),
};
