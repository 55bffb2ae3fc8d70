import { isLanguageCode, type LanguageCode } from '@kelvo/protocol';
import { startLocalServices } from './index';
import { playedEvening } from './room/shows/evening';
import { letViewersCome, setStage } from './room/shows/script';

/** Starts the local services by themselves. Ports, the account's token and the wish for a show come from the environment. */
const ports = JSON.parse(process.env.KELVO_PORTS ?? '{}');
const accountToken = process.env.KELVO_ACCOUNT_TOKEN;
if (!accountToken) {
  console.error('KELVO_ACCOUNT_TOKEN names the token of the one account that the local services know.');
  process.exit(1);
}
const services = await startLocalServices({ ports, accountToken });
services.releaseFeed.downloadMs = 5000;
const { rooms } = services;
const show = process.env.KELVO_SHOW;
const lang = systemLanguage();
if (show === 'evening') rooms.put('demo', playedEvening({ lang }));
if (show === 'new') setStage(rooms.room('demo', lang));
if (show) letViewersCome(rooms.room('demo'));
console.log(
  `ready: rooms ${rooms.address}, account ${services.account.address}, overlay ${services.overlayBase}`,
);

/** The console begins in it too. */
function systemLanguage(): LanguageCode {
  const { language, script, region } = new Intl.Locale(Intl.DateTimeFormat().resolvedOptions().locale);
  if (language === 'zh') return script === 'Hans' || region === 'CN' ? 'zh-CN' : 'zh-TW';
  return isLanguageCode(language) ? language : 'zh-TW';
}
