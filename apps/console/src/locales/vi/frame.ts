import type { FrameTexts } from '../zh-TW/frame';

export const frame: Partial<FrameTexts> = {
  configIssues: {
    banner: 'Hãy hoàn tất các mục được đánh dấu đỏ bên dưới.',
    notReadyHome: 'Trò chơi này chưa cài đặt xong. Nhấn “Đến phần cài đặt” để hoàn tất.',
    goToConfig: 'Đến phần cài đặt',
    duplicateGift: 'Quà này đã được dùng',
    pkMissingGift: 'Mỗi đội cần một quà đại diện',
    gauntletEmptySeat: 'Mỗi ghế trên sân khấu cần có host',
    gauntletMissingGift: 'Mỗi thành viên cần một quà đại diện',
    soloQueueEmpty: 'Hãy thêm host vào hàng đợi trước',
    monopolySeats: 'Cần ít nhất hai người chơi',
    gridNoMembers: 'Hãy thêm ít nhất một ô bình chọn',
    gridMissingGift: 'Mỗi ô cần một quà đại diện',
    noPrizes: 'Hãy thêm ít nhất một giải thưởng',
    triggerGiftMissing: 'Hãy chọn quà kích hoạt',
    noTimer: 'Hãy thêm bộ hẹn giờ trước',
    giftCounterNoItems: 'Hãy thêm ít nhất một món quà',
    blindBoxMissingGift: 'Mỗi hộp cần một món quà',
    blindBoxDuplicateGift: 'Mỗi hộp cần một món quà khác nhau',
    pkDefaultHostNames: 'Tên host vẫn là mặc định. Hãy chọn host',
    pkDefaultHostNamesBanner:
      'Người xem vẫn thấy tên mặc định và không biết ai đang PK. Hãy chọn host cho từng vị trí được đánh dấu đỏ bên dưới.',
    labelSep: ': ',
  },
  tiktokWarning: {
    notConnected:
      'Chưa kết nối với TikTok LIVE. Quà gửi lúc này không được tính. Hãy kiểm tra tài khoản bên dưới rồi nhấn Kết nối.',
    liveEnded:
      'Buổi TikTok LIVE trước đã kết thúc và kết nối tự động dừng. Quà gửi lúc này không được tính. Khi có buổi LIVE mới, hãy kiểm tra đúng tài khoản đang live rồi nhấn Kết nối lại.',
    waitTimeout:
      'Chờ LIVE quá lâu nên kết nối tự động dừng. Quà gửi lúc này không được tính. Sau khi lên live, hãy kiểm tra tài khoản rồi nhấn Kết nối.',
    error:
      'Không kết nối được với TikTok LIVE. Quà gửi lúc này không được tính. Hãy kiểm tra tài khoản bên dưới rồi nhấn Kết nối.',
    goConnect: 'Kiểm tra tài khoản',
  },
  storedHere: {
    diskFull:
      'Ổ đĩa đã đầy nên thay đổi này chưa được lưu trên máy tính này. Hãy giải phóng dung lượng rồi thử lại.',
    noCredential: 'Không đọc được thông tin xác thực đã lưu nên bảng điều khiển không kết nối.',
    settingsNotRemembered:
      'Không thể lưu cài đặt tiện ích mới nhất trên máy tính này. Có thể văn bản hoặc danh sách quá dài.',
    hostsNotAdded: (n: number) => `Số host trong danh sách đã lưu không thêm được vào phòng này: ${n}`,
  },
};
