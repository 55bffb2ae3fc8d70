/*
 * Vietnamese wording for the list of gift supporters behind one host in the current round.
 */
import type { GamesTexts } from '../zh-TW/games';

/**
 * `Partial` lets whole top-level sections be left out, but it is not deep: a section that is
 * present, like `gridDonors`, must still be complete.
 */
export const games: Partial<GamesTexts> = {
  gridDonors: {
    title: (name: string) => `${name} — Người ủng hộ vòng này`,
    hint: 'Xếp hạng theo điểm quà trong vòng này. Không tính lượt thích và bình luận.',
    empty: 'Host này chưa có quà nào được tính điểm trong vòng này.',
    loading: 'Đang tải danh sách…',
    failed: 'Không thể cập nhật danh sách. Đang thử lại…',
    incomplete: 'Thiếu thông tin của một số quà. Bảng xếp hạng này có thể chưa đầy đủ.',
    score: 'Điểm quà',
    previous: 'Trước',
    next: 'Sau',
    close: 'Đóng',
  },
};
