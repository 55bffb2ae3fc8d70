/*
 * Lists Simplified Chinese release notes by version, newest first, one string per note.
 */
import type { ReleaseHistory } from '../releaseNotes';

export const releaseNotes: ReleaseHistory = {
  '4.2.18': [
    '中控台会在两场直播之间自动下载新版本，等你确认后才安装。',
    '玩法预设和互动设置可以通过云端或文件搬到新电脑。',
    '设置页可以诊断连接问题，也可以把日志发给客服。',
  ],
  '4.2.16': ['误删的玩法预设可以恢复。'],
  '3.19.0': ['这台电脑会记住最近连接的 TikTok 账号。'],
};
