import type { LanguageCode } from '@kelvo/protocol';
import type { MessageCatalogue } from './zh-TW';

/** The languages that the console speaks, each loaded only when it is chosen. */
export const CATALOGUES = {
  'zh-TW': () => import('./zh-TW').then(({ zhTW }) => zhTW),
  'zh-CN': () => import('./zh-CN').then(({ zhCN }) => zhCN),
  en: () => import('./en').then(({ en }) => en),
} satisfies Partial<Record<LanguageCode, () => Promise<MessageCatalogue>>>;

export type ConsoleLanguage = keyof typeof CATALOGUES;

export function isConsoleLanguage(value: unknown): value is ConsoleLanguage {
  return typeof value === 'string' && Object.hasOwn(CATALOGUES, value);
}
