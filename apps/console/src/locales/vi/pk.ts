/*
 * Holds the Vietnamese texts for changing hosts in a PK line-up and for correcting PK scores by
 * hand. The line-up texts tell the streamer that a replaced seat keeps its round score: a seat at
 * 500 passes to the new host at 500.
 */
import type { PkTexts } from '../zh-TW/pk';

/**
 * Partial loosens only the top level, so a whole group may be left out, but a group that is
 * present needs each key its type requires. The amount is described as a whole number above 0, so
 * the direction comes from the separate add and subtract wording.
 */
export const pk: Partial<PkTexts> = {
  lineup: {
    signatureGift: 'Quà riêng',
    missingGift: 'Chưa chọn quà đại diện',
    missingBanner: 'Hãy chọn quà cho các thẻ được đánh dấu đỏ bên dưới.',
    onStage: 'Trên sân khấu',
    bench: 'Dự bị',
    liveLocked: 'Ghế trên sân khấu bị khóa trong lúc thi đấu. Bạn vẫn có thể đổi người dự bị.',
    swapped: 'Đã đổi',
    replaceConfirm:
      'Điểm vòng này của ghế được giữ lại và host mới sẽ thi tiếp từ điểm đó. Xác nhận thay người?',
    queueLiveHint:
      'Bạn có thể sắp xếp lại hoặc xóa host trong hàng đợi. Thay host trên sân khấu cần xác nhận.',
    replace: 'Thay host',
    replaceRequiresConfirm:
      'Thay host trên sân khấu cần xác nhận. Điểm vòng này của ghế được giữ lại và host mới sẽ thi tiếp từ điểm đó.',
  },
  pkScoreCorrection: {
    liveTitle: 'Chỉnh điểm',
    resultTitle: 'Sửa vòng trước',
    participant: 'Người tham gia',
    amount: 'Điểm',
    currentScore: 'Điểm hiện tại',
    add: 'Cộng điểm',
    subtract: 'Trừ điểm',
    cancel: 'Hủy',
    pending: 'Đang lưu…',
    saved: 'Đã cập nhật điểm',
    invalidAmount: 'Hãy nhập số nguyên lớn hơn 0.',
    expired: 'Vòng đấu hoặc đội hình đã thay đổi. Hãy đóng cửa sổ này rồi mở lại.',
    liveHint: 'Chỉnh điểm thủ công. Quà và doanh thu không đổi.',
    resultHint: 'Sửa điểm của vòng trước. Người thắng và thành tích sẽ được cập nhật; vòng sau bắt đầu từ 0.',
    empty: 'Hãy bắt đầu một vòng PK để chỉnh điểm.',
    failed: 'Không thể xác nhận thay đổi. Hãy kiểm tra điểm trước khi thử lại.',
  },
};
