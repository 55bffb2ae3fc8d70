/*
 * Lists Traditional Chinese release notes by version, newest first, one string per note.
 */
import type { ReleaseHistory } from '../releaseNotes';

export const releaseNotes: ReleaseHistory = {
  '4.2.18': [
    '中控台會在兩場直播之間自動下載新版本，等你確認後才安裝。',
    '玩法預設和互動設定可以透過雲端或檔案搬到新電腦。',
    '設定頁可以診斷連線問題，也可以把記錄傳給客服。',
  ],
  '4.2.16': ['誤刪的玩法預設可以復原。'],
  '3.19.0': ['這台電腦會記住最近連線的 TikTok 帳號。'],
};
