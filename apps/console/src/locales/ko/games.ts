/*
 * Korean texts for the ranking of the current round's gift donors, with its loading, empty and
 * failure messages, which `panels` spreads into the catalogue.
 */
import type { GamesTexts } from '../zh-TW/games';

export const games: Partial<GamesTexts> = {
  gridDonors: {
    title: (name: string) => `${name} — 이번 라운드 후원자`,
    hint: '이번 라운드의 선물 점수 순위입니다. 좋아요와 댓글은 제외됩니다.',
    empty: '이 호스트는 이번 라운드에 점수로 집계된 선물이 아직 없습니다.',
    loading: '후원자를 불러오는 중…',
    failed: '후원자 목록을 새로 고칠 수 없습니다. 다시 시도하는 중…',
    incomplete: '일부 선물 정보를 확인할 수 없어 순위가 완전하지 않을 수 있습니다.',
    score: '선물 점수',
    previous: '이전',
    next: '다음',
    close: '닫기',
  },
};
