import type { SettingsTexts } from '../zh-TW/settings';

export const settings: Partial<SettingsTexts> = {
  interactionTransfer: {
    error: '無効または互換性のないバックアップです。',
    locked: '投票を終了し、抽選アニメーションが終わってから復元してください。',
    notConnected: '接続してからインタラクション設定を復元してください。',
  },
};
