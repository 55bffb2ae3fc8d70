/*
 * Supplies the Vietnamese wording for two parts of the console: the dialog that lists, searches,
 * copies and resets widget links, and the editor for the texts and parts of each widget. It holds
 * text only, so searching, copying and resetting happen in the code that reads it. The editor half
 * splits in two: slots describe wordings the streamer can change, and blocks name parts of a
 * widget such as a countdown or a progress track. Both are looked up by dotted keys made of a
 * widget name and a part name. The shape comes from the Traditional Chinese texts, which this
 * object has to match.
 */
import type { OverlayTexts } from '../zh-TW/overlay';

/**
 * The annotation asks for the full type, not a Partial, so a key missing here, or one the
 * Traditional Chinese object lacks, fails the type check. That reaches down to each hint and vars
 * entry: a slot may carry a hint only if its counterpart has one. Keys such as n, name, entries,
 * tickets and total are identifiers and stay untranslated; only their descriptions are Vietnamese.
 * The hints for entryCountLabel and thresholdLabel say "as above" and lean on the winnerCountLabel
 * hint, which explains that viewers must be able to work out their odds, so these three make sense
 * only when read in this order.
 */
export const overlay: OverlayTexts = {
  overlayLinks: {
    modalTitle: '🔗 Quản lý liên kết Widget',
    currentSectionTitle: 'Widget hiện tại',
    currentSectionHint:
      'Đây là liên kết của phần bạn đang mở. Đổi trò chơi thì liên kết cũng đổi theo. Danh sách đầy đủ bên dưới dành cho lúc bạn muốn dùng nhiều widget cùng lúc.',
    categoryAll: 'Tất cả',
    categoryScoring: 'Game tính điểm',
    categoryInteract: 'Tương tác khán giả',
    categoryOthers: 'Bảng xếp hạng/Khác',
    baseUrlLabel: 'URL Widget (nâng cao)',
    baseUrlHint: 'Khi đã đặt, mọi liên kết widget sao chép bên dưới sẽ dùng URL này.',
    searchPlaceholder: 'Tìm tên widget (vd: vòng quay, pk)...',
    clearButton: 'Xóa',
    noResults: 'Không tìm thấy liên kết widget phù hợp.',
    // This is the one entry that is a function, so callers must call it with the size rather than
    // print it. The size is inserted as given, without parsing or a unit: '800x600' gives 'Đề xuất
    // 800x600', and an empty string leaves the word with a trailing space. Further down, some keys
    // occur under both slots and blocks with different meanings. For example,
    // 'warmup.commentReached' in slots labels the banner's wording, while in blocks it labels the
    // switch that makes the banner appear, so a change to one must not be copied to the other.
    suggestedSizeLabel: (size: string) => `Đề xuất ${size}`,
    copyButton: 'Sao chép',
    copiedCheckLabel: 'Đã sao chép ✓',
    retryLink: 'Thử lại',
    resetHint:
      'Nếu liên kết bị lộ, đặt lại sẽ vô hiệu mọi liên kết đang có — bạn sẽ phải sao chép và dán lại.',
    resetButton: 'Đặt lại mọi liên kết widget',
    resetConfirm: 'Đặt lại? Mọi liên kết cũ sẽ ngừng hoạt động',
    resetDone: 'Đã đặt lại. Hãy sao chép lại các liên kết và dán vào TikTok LIVE Studio.',
    resetFailed: 'Đặt lại thất bại, vui lòng thử lại sau',
    footerHint:
      'Mẹo: trong TikTok LIVE Studio, thêm nguồn "Browser Source", dán liên kết đã sao chép và đặt kích thước đề xuất.',
  },
  textSlots: {
    slots: {
      'luckyFans.winnerCountLabel': {
        label: 'Tiêu đề ô số suất',
        hint: 'Khán giả phải tự tính được xác suất, nên có thể đổi chữ nhưng không được ẩn',
      },
      'luckyFans.winnerCountValue': {
        label: 'Số ở ô số suất',
        vars: {
          n: 'vòng này rút ra bao nhiêu người',
        },
      },
      'luckyFans.entryCountLabel': {
        label: 'Tiêu đề ô người tham gia',
        hint: 'Như trên, là yêu cầu tuân thủ',
      },
      'luckyFans.entryCountValue': {
        label: 'Số ở ô người tham gia',
        vars: {
          n: 'hiện có bao nhiêu người tham gia',
        },
      },
      'luckyFans.thresholdLabel': {
        label: 'Tiêu đề ô mốc',
        hint: 'Như trên, là yêu cầu tuân thủ',
      },
      'luckyFans.thresholdValue': {
        label: 'Số ở ô mốc',
        vars: {
          n: 'một lượt tặng phải đạt bao nhiêu kim cương mới được tính là tham gia',
        },
      },
      'luckyFans.ticketToast': {
        label: 'Popup đổi quà lấy vé',
        vars: {
          name: 'biệt danh của khán giả vừa tặng quà',
          n: 'lần này họ nhận được bao nhiêu vé',
        },
      },
      'luckyFans.lockBanner': {
        label: 'Banner chốt danh sách',
        vars: {
          entries: 'vòng này có bao nhiêu người tham gia',
          tickets: 'vòng này đã phát ra bao nhiêu vé',
        },
      },
      'luckyFans.rolling': {
        label: 'Đang quay',
      },
      'luckyFans.winnerPrefix': {
        label: 'Tiền tố tên người thắng',
      },
      'luckyFans.title': {
        label: 'Tiêu đề',
      },
      'warmup.title': {
        label: 'Tiêu đề',
        hint: 'Kiểu cổ điển không có dải tiêu đề; các kiểu khác mới hiện.',
      },
      'warmup.commentLabel': {
        label: 'Tiêu đề track bình luận',
      },
      'warmup.likeLabel': {
        label: 'Tiêu đề track lượt thích',
      },
      'warmup.commentReached': {
        label: 'Banner đạt mục tiêu bình luận',
      },
      'warmup.likeReached': {
        label: 'Banner đạt mục tiêu lượt thích',
      },
      'warmup.giftLabel': {
        label: 'Tiêu đề track quà tặng',
      },
      'warmup.followLabel': {
        label: 'Tiêu đề track theo dõi',
      },
      'warmup.giftReached': {
        label: 'Banner đạt mục tiêu quà tặng',
      },
      'warmup.followReached': {
        label: 'Banner đạt mục tiêu theo dõi',
      },
      'warmup.commentCaption': {
        label: 'Chú thích bình luận',
        hint: 'Hiện dưới số đếm, ví dụ người xem nhận được gì khi đầy. Hình tròn luôn hiện (xóa trống để ẩn); bảng chỉ hiện khi bạn nhập nội dung.',
      },
      'warmup.likeCaption': {
        label: 'Chú thích lượt thích',
        hint: 'Hiện dưới số đếm, ví dụ người xem nhận được gì khi đầy. Hình tròn luôn hiện (xóa trống để ẩn); bảng chỉ hiện khi bạn nhập nội dung.',
      },
      'warmup.giftCaption': {
        label: 'Chú thích quà',
        hint: 'Hiện dưới số đếm, ví dụ người xem nhận được gì khi đầy. Hình tròn luôn hiện (xóa trống để ẩn); bảng chỉ hiện khi bạn nhập nội dung.',
      },
      'warmup.followCaption': {
        label: 'Chú thích theo dõi',
        hint: 'Hiện dưới số đếm, ví dụ người xem nhận được gì khi đầy. Hình tròn luôn hiện (xóa trống để ẩn); bảng chỉ hiện khi bạn nhập nội dung.',
      },
      'poll.header': {
        label: 'Chú thích',
        hint: 'Dòng chú thích trên bảng bình chọn (ví dụ hướng dẫn khán giả cách bình chọn)',
        vars: {
          total: 'tổng số phiếu đã bình chọn',
        },
      },
      'omikuji.fortuneLabel': {
        label: 'Nhãn quẻ',
        hint: 'Chữ dọc in ở mặt trước ống quẻ',
      },
      'divination.title': {
        label: 'Tiêu đề',
        hint: 'Dòng chữ trên cùng của thẻ',
      },
      'divination.idleHint': {
        label: 'Lời chờ',
        hint: 'Hiện giữa thẻ trước khi bắt đầu bói',
      },
    },
    blocks: {
      'luckyFans.countdown': {
        label: 'Đếm ngược',
      },
      'warmup.comment': {
        label: 'Track số bình luận',
      },
      'warmup.like': {
        label: 'Track số lượt thích',
      },
      'warmup.commentReached': {
        label: 'Bật băng rôn khi bình luận đạt mục tiêu',
      },
      'warmup.likeReached': {
        label: 'Bật băng rôn khi lượt thích đạt mục tiêu',
      },
      'warmup.gift': {
        label: 'Track quà tặng',
      },
      'warmup.follow': {
        label: 'Track theo dõi',
      },
      'warmup.giftReached': {
        label: 'Bật băng rôn khi quà tặng đạt mục tiêu',
      },
      'warmup.followReached': {
        label: 'Bật băng rôn khi lượt theo dõi đạt mục tiêu',
      },
      'warmup.giftName': {
        label: 'Hiện tên quà trên vòng tròn',
      },
    },
  },
};
