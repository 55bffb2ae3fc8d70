/*
 * Words the list of a streamer's gift supporters for one round.
 */
import type { GamesTexts } from '../zh-TW/games';

/**
 * Partial allows whole game sections to be absent, so readers need a fallback.
 */
export const games: Partial<GamesTexts> = {
  gridDonors: {
    title: (name: string) => `${name} — このラウンドの支援者`,
    hint: 'このラウンドのギフトポイント順です。いいねとコメントは含みません。',
    empty: 'この配信者には、このラウンドで得点になったギフトがまだありません。',
    loading: '支援者を読み込み中…',
    failed: '支援者を更新できません。再試行中…',
    incomplete: '一部のギフト情報を取得できないため、順位が不完全な場合があります。',
    score: 'ギフトポイント',
    previous: '前へ',
    next: '次へ',
    close: '閉じる',
  },
};
