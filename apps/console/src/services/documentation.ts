import { baseGameOf } from '@kelvo/protocol';
import { deployment } from '../../common/deployment';
import type { ConsoleLanguage } from '../locales/languages';

/** The product's documentation, which opens in the system's browser. Its source language has no part in the address. */
function documentationUrl(path: string, language: ConsoleLanguage): string {
  const folder = language === 'zh-TW' ? '' : `/${language}`;
  return `https://${deployment.webDomain}${folder}/${path}`;
}

export function gameDocUrl(gameId: string, language: ConsoleLanguage): string {
  return documentationUrl(`docs/game-${baseGameOf(gameId).replaceAll('_', '-')}`, language);
}
