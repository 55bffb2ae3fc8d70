/*
 * Lists Vietnamese release notes by version, newest first, one string per note. Versions with two
 * dots are not integer-like keys, so JavaScript keeps them in written order.
 */
import type { ReleaseHistory } from '../releaseNotes';

export const releaseNotes: ReleaseHistory = {
  '4.2.18': [
    'Bảng điều khiển tải phiên bản mới giữa hai buổi phát và chỉ cài đặt khi bạn đồng ý.',
    'Có thể chuyển preset và cài đặt tương tác sang máy tính mới qua đám mây hoặc tệp.',
    'Trang cài đặt chẩn đoán sự cố kết nối và có thể gửi nhật ký cho bộ phận hỗ trợ.',
  ],
  '4.2.16': ['Có thể khôi phục preset đã xóa nhầm.'],
  '3.19.0': ['Máy tính này ghi nhớ các tài khoản TikTok đã kết nối gần đây.'],
};
