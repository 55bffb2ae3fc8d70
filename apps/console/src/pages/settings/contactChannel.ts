import type { LanguageCode } from '@kelvo/protocol';
import { type Deployment, deployment } from '../../../common/deployment';

/** Where streamers of a language are used to chat with support. */

type ChannelId = keyof Deployment['contactLinks'];

const CONTACT_CHANNEL_NAMES: Readonly<Record<ChannelId, string>> = {
  line: 'LINE',
  kakao: 'KakaoTalk',
  zalo: 'Zalo',
  discord: 'Discord',
  lark: 'Lark',
  whatsapp: 'WhatsApp',
};

/** Every other language has WhatsApp. */
const CHANNEL_OF: Readonly<Partial<Record<LanguageCode, ChannelId>>> = {
  'zh-TW': 'line',
  ja: 'line',
  th: 'line',
  ko: 'kakao',
  vi: 'zalo',
  en: 'discord',
  'zh-CN': 'lark',
};

/** The language's channel; Lark where that one has no link. */
export function getContactChannel(language: LanguageCode, links = deployment.contactLinks) {
  const own = CHANNEL_OF[language] ?? 'whatsapp';
  const id = links[own] ? own : 'lark';
  return { id, name: CONTACT_CHANNEL_NAMES[id], href: links[id] };
}
