import type { LanguageCode } from '@kelvo/protocol';
import { baseGameOf } from '@kelvo/protocol';
import { deployment } from '../../common/deployment';
import { defaultAccountApiBase } from './credentials/endpoints';

/** A page of the product's web site, for the system's browser. Its source language has no part in the address. */
function webSiteUrl(path: string, language: LanguageCode, domain = deployment.webDomain): string {
  const folder = language === 'zh-TW' ? '' : `/${language}`;
  return `https://${domain}${folder}/${path}`;
}

export function gameDocUrl(gameId: string, language: LanguageCode): string {
  return webSiteUrl(`docs/game-${baseGameOf(gameId).replaceAll('_', '-')}`, language);
}

/** Where installers can be downloaded by hand. */
export function downloadPageUrl(language: LanguageCode): string {
  return webSiteUrl('download', language);
}

/** All the account's reports. A console with an account of the staging site has them there. */
export function guildDashboardUrl(language: LanguageCode): string {
  const { webDomain, stagingDomain } = deployment;
  const isStaging = defaultAccountApiBase() === `https://${stagingDomain}`;
  return webSiteUrl('dashboard', language, isStaging ? stagingDomain : webDomain);
}
