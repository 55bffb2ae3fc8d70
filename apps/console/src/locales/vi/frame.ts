/*
 * Supplies the Vietnamese wording of the console's common interface: navigation, theme and
 * connection controls, round controls, feedback messages, setup warnings and storage errors.
 * Everything sits in one constant checked against a type that the zh-TW locale exports, so the two
 * languages keep the same keys and function signatures. Fixed wording is stored as strings, while
 * wording that depends on a runtime value is a function returning the finished sentence. The
 * warnings about required variables share one helper that puts the braces back around each name.
 * Nothing here holds state or depends on call order.
 */
import type { FrameTexts } from '../zh-TW/frame';

/** Variable names as the streamer types them into a text: {name}. */
const markers = (names: readonly string[]) => names.map((name) => `{${name}}`).join(', ');

/**
 * The annotation is the whole type, not a Partial, so leaving out a required key or adding an
 * unknown one stops compilation. The compiler can't check wording that repeats other wording:
 * `notReadyHome` quotes `goToConfig`, `interactOnlyHint` quotes `nav.interact`, and several
 * connection hints name the button labelled by `bottomBar.connect`. Change such pairs together, or
 * users will be told to look for a label that is not on screen. Keep `notConnected` and
 * `cmdUncertain` distinct too: the first says the command was not sent, the second that its effect
 * is unknown.
 */
export const frame: FrameTexts = {
  catalogNew: {
    badge: 'NEW',
    accessibleLabel: 'Nội dung mới',
  },
  catalogSpecial: {
    badge: 'Đặc biệt',
    accessibleLabel: 'Mẫu đặc biệt',
  },
  common: {
    partFailed: 'Tạm thời không hiển thị được phần này. Mọi thứ khác vẫn hoạt động.',
    confirm: 'Xác nhận',
    cancel: 'Hủy',
    close: 'Đóng',
    save: 'Lưu',
    edit: 'Sửa',
    add: 'Thêm',
    loading: 'Đang tải...',
    scrollTabsLeft: 'Cuộn tab sang trái',
    scrollTabsRight: 'Cuộn tab sang phải',
    removeConfirm: 'Xác nhận xóa?',
    noneYet: '(chưa có)',
    // The leading space is part of the result, so the text can be joined straight onto a label: 5
    // gives " (5)". The value is not tested, so 0 still prints " (0)" and an empty string prints "
    // ()".
    parenSuffix: (s: string | number) => ` (${s})`,
  },
  nav: {
    mainNavigation: 'Điều hướng chính',
    home: 'Trang chủ',
    roster: 'Danh sách Host',
    scoring: 'Trò chơi tính điểm',
    interact: 'Tương tác khán giả',
    report: 'Báo cáo dữ liệu',
    copyLinks: 'Liên kết Widget',
    settings: 'Cài đặt',
  },
  shell: {
    themeLabel: 'Màu giao diện',
    themeLight: 'Studio (sáng)',
    themeDark: 'Phòng điều khiển (tối)',
    themeHint: 'Chỉ đổi giao diện của bảng điều khiển. Người xem không thấy gì khác.',
    endLive: 'Dừng kết nối',
    remaining: 'Còn lại',
    currentFocus: 'Hiện tại',
    roundDiamonds: 'Kim cương vòng này',
    sessionDiamonds: 'Kim cương buổi phát này',
    connected: 'Đã kết nối',
    disconnected: 'Chưa kết nối',
    connectionStoppedToast: 'Đã ngừng nhận dữ liệu. Để kết thúc buổi live TikTok, hãy vào LIVE Studio.',
    endLiveConfirm: 'Dừng kết nối?',
    // Adds the @ itself, so the handle must come without one, or the message shows two. The quoted
    // “Bắt đầu” is the same wording as `roundControl.start`; if that button is renamed, this
    // sentence has to follow.
    attachedToast: (handle: string) =>
      `Đã kết nối với phòng live của @${handle} — bấm “Bắt đầu” để bắt đầu tính điểm`,
    // Also adds the @ to a bare handle. Unlike `attachedToast`, it asks for no button press: it
    // says scoring carries on once the live room has been entered, so it suits an interrupted
    // session rather than a first connection.
    autoReconnectToast: (handle: string) =>
      `Đang tự động kết nối lại với @${handle} — sẽ tính điểm tiếp khi vào được phòng live`,
  },
  bottomBar: {
    recent: 'Gần đây',
    tiktokAccountPlaceholder: 'Tên tài khoản TikTok',
    disconnect: 'Ngắt kết nối',
    connect: 'Kết nối',
    connecting: 'Đang kết nối...',
    connectPreparing: 'Đang chuẩn bị kết nối...',
    connectRetryHint:
      'Tạm thời không kết nối được với dịch vụ; đang tự động thử lại. Nếu vẫn không được, hãy xem trạng thái kết nối trong Cài đặt',
    waitingForLive: 'Đang chờ bắt đầu live',
    errorUserNotFound: 'Không tìm thấy tài khoản TikTok — hãy kiểm tra chính tả rồi kết nối lại',
    errorGeneric: 'Kết nối thất bại. Vui lòng thử lại sau.',
    hintUserOffline: 'Cài đặt trò chơi rồi lên live trên TikTok; khi kết nối xong, chế độ live sẽ tự mở',
    hintUserOfflineLiveMode: 'Đang chờ bạn live lại; khi bạn lên live, kết nối sẽ tự khôi phục',
    hintLiveEnded: 'Buổi live đã kết thúc. Khi đã live, hãy bấm Kết nối',
    hintWaitTimeout: 'Lần kết nối trước đã dừng trước khi bạn lên live. Khi đã live, hãy bấm Kết nối',
    cancelConnect: 'Hủy kết nối',
  },
  connectConfirm: {
    title: 'Xác nhận kết nối',
    checking: 'Đang tìm tài khoản…',
    confirmQuestion: 'Kết nối tới phòng live này?',
    notFound: 'Không tìm thấy tài khoản — có thể bạn gõ sai hoặc tài khoản không tồn tại',
    fetchFailed:
      'Tạm thời không tải được hồ sơ của tài khoản này — tài khoản có thể vẫn ổn, bạn cứ kết nối được',
    connect: 'Kết nối',
    connectAnyway: 'Vẫn kết nối',
  },
  settingsRepair: {
    restored: 'Tệp cài đặt của bạn bị hỏng. Mọi thứ đã được khôi phục từ bản sao.',
    begunAnew:
      'Tệp cài đặt của bạn bị hỏng và không có bản sao: thẻ và thông tin đăng nhập phải làm lại từ đầu. Tệp hỏng vẫn được giữ; bộ phận hỗ trợ có thể thử cứu dữ liệu trong đó.',
  },
  license: {
    title: 'Bảng điều khiển Kelvo',
  },
  components: {
    settingsKit: {
      round: 'Vòng & luật',
      appearance: 'Giao diện',
      artStyle: 'Kiểu giao diện',
      advanced: 'Cài đặt nâng cao',
    },
    roundControl: {
      start: 'Bắt đầu',
      pause: 'Tạm dừng',
      resume: 'Tiếp tục',
      reset: 'Đặt lại',
      resetConfirm: 'Đặt lại? Nhấn lần nữa',
      settle: 'Chốt sớm',
      unitMin: 'phút',
      unitSec: 'giây',
      unlimited: 'Không giới hạn',
      custom: 'Tùy chỉnh',
      // Only reports a correction that has already been made; the range check is not done here.
      // The value is a string inserted unchanged, so it needs its unit already attached: "60 phút"
      // gives "Ngoài phạm vi, đã đổi thành 60 phút".
      adjustedTo: (value: string) => `Ngoài phạm vi, đã đổi thành ${value}`,
    },
    pinButton: {
      pin: 'Ghim vào trang chủ',
      unpin: 'Bỏ ghim khỏi trang chủ',
    },
    controlPanel: {
      phase: {
        preparing: 'Đang chuẩn bị',
        running: 'Đang diễn ra',
        paused: 'Tạm dừng',
        settling: 'Đang tổng kết',
        ended: 'Hết vòng',
      },
      endRound: 'Kết thúc vòng này',
      endRoundConfirm: 'Kết thúc vòng? Nhấn lần nữa',
      reset: 'Đặt lại',
      resetConfirm: 'Đặt lại? Nhấn lần nữa',
      // The name is inserted unchanged. There is no wording for a tie or for nobody leading, and
      // an empty name would leave just the prefix, so call it only when there is one leader to
      // show.
      leading: (name: string) => `Đang dẫn: ${name}`,
      countdownAria: 'Thời gian còn lại',
    },
  },
  feedback: {
    hotkeyNotPkGame: 'Trò chơi hiện tại không phải PK nên phím tắt không được gửi',
    hotkeyPkInProgress: 'Vòng PK này chưa xong. Hãy đặt lại hoặc chờ tổng kết xong rồi bắt đầu vòng mới',
    sent: 'Đã gửi',
    applied: 'Đã áp dụng',
    saved: 'Đã lưu',
    copyFailed: 'Sao chép thất bại',
    reset: 'Đã đặt lại',
    imported: 'Đã nhập',
    added: 'Đã thêm',
    removed: 'Đã xóa',
    updated: 'Đã cập nhật',
    actionFailed: 'Thao tác thất bại — hãy thử lại; nếu vẫn không được, hãy kiểm tra kết nối',
    giftCatalogFetchFailed:
      'Không tải được danh mục quà tặng của TikTok — đang dùng danh sách có sẵn. Hãy thử tải lại sau.',
    roomLeaseLost: 'Một bảng điều khiển khác đã tiếp quản phòng live này — kết nối ở đây đã dừng.',
    roomConnectSuperseded:
      'Kết nối này đã được thay bằng một kết nối mới hơn. Hãy kiểm tra trạng thái kết nối hiện tại.',
    secureStorageUnavailable:
      'Không lưu được an toàn. Hãy khởi động lại Kelvo rồi thử lại. Nếu vẫn không được, hãy liên hệ hỗ trợ.',
    notConnected: 'Chưa kết nối — lệnh chưa được gửi',
    cmdUncertain: 'Mất kết nối — chưa chắc lệnh đã có hiệu lực; hãy kiểm tra lớp phủ',
    cardLoadUncertain:
      'Kết nối không ổn định — thẻ này có thể chưa lên livestream; hãy nhấn lại "Đưa lên livestream"',
    pinned: 'Đã ghim vào trang chủ',
    unpinned: 'Đã bỏ ghim khỏi trang chủ',
    undo: 'Hoàn tác',
    restored: 'Đã khôi phục',
  },
  gameWorkbench: {
    noWorkbenchTitle: 'Bàn điều khiển — Chưa có bảng điều khiển riêng',
    noWorkbenchHint:
      'Trò chơi này không cần thao tác thêm: chỉ cần thêm liên kết widget vào TikTok LIVE Studio, màn hình sẽ tự động hiển thị.',
    interactOnlyHint: 'Trò chơi này được vận hành ở trang "Tương tác khán giả".',
  },
  legal: {
    openSourceNotices: 'Giấy phép mã nguồn mở',
    openSourceNoticesFailed: 'Không mở được tệp giấy phép. Hãy cài lại bảng điều khiển rồi thử lại.',
  },
  homeBar: {
    save: 'Lưu vào trang chủ',
    saving: 'Đang lưu…',
    savedOk: 'Đã ở trang chủ',
    goHome: 'Về Trang chủ',
  },
  customize: {
    sectionTitle: 'Chữ và hiển thị trên màn hình (tùy chỉnh được)',
    blocksTitle: 'Các phần được hiện',
    restoreDefault: 'Khôi phục',
    clearButton: 'Xóa',
    clearedPlaceholder: '(đã xóa, không hiển thị)',
    restoreAll: 'Khôi phục tất cả về mặc định',
    restored: 'Đã khôi phục về chữ mặc định',
    restoredAll: 'Đã khôi phục toàn bộ về mặc định',
    // The parameter takes its type from `FrameTexts`. In the template the outer braces are literal
    // and the inner `${name}` is replaced, so a variable named gift that means "quà" prints as
    // "{gift} = quà". Pairs are joined with commas before the closing explanation. Pass at least
    // one variable, since an empty list leaves the sentence starting at its semicolon.
    varsHint: (vars) =>
      `${vars.map(({ name, means }) => `{${name}} = ${means}`).join(', ')}; trên màn hình sẽ tự thay bằng nội dung thực tế.`,
    // Names are passed bare and `markers` adds the braces: won and total become "{won}, {total}",
    // exactly as the streamer must type them. The sentence also gives the reason for the rule:
    // viewers have to be able to work out the odds themselves.
    varsRequired: (names: readonly string[]) =>
      `Phải giữ lại ${markers(names)} — người xem cần tự tính được tỉ lệ trúng.`,
    docLink: 'Hướng dẫn đầy đủ',
    // Same list as the full sentence above, cut down to a warning sign and "bắt buộc", without the
    // reason. One name such as total gives "⚠ {total} bắt buộc".
    varsRequiredShort: (names: readonly string[]) => `⚠ ${markers(names)} bắt buộc`,
    // Says the edit was not saved, so show it only when the save was really held back. It explains
    // the consequence as well: without these markers the number would vanish from the screen.
    varsRequiredError: (names: readonly string[]) =>
      `Chưa lưu: ô này phải giữ ${markers(names)}, nếu không con số sẽ biến mất khỏi màn hình.`,
  },
  goal: {
    durationLabel: 'Thời lượng vòng',
    phaseEnded: 'Đang tổng kết',
    // Seconds are printed as given, without rounding: 5 gives "Đang tổng kết (5 giây)", and a
    // fraction would show its decimals. `phaseEnded` has the same words without the countdown.
    settlingIn: (seconds: number) => `Đang tổng kết (${seconds} giây)`,
  },
  configIssues: {
    banner: 'Hãy hoàn tất các mục được đánh dấu đỏ bên dưới.',
    notReadyHome: 'Trò chơi này chưa cài đặt xong. Nhấn "Đến phần cài đặt" để hoàn tất.',
    goToConfig: 'Đến phần cài đặt',
    duplicateGift: 'Quà này đã được dùng',
    pkMissingGift: 'Mỗi đội cần một quà đại diện',
    gauntletEmptySeat: 'Mỗi ghế trên sân khấu cần có host',
    gauntletMissingGift: 'Mỗi thành viên cần một quà đại diện',
    soloQueueEmpty: 'Hãy thêm host vào hàng đợi trước',
    monopolySeats: 'Cần ít nhất hai người chơi',
    gridNoMembers: 'Hãy thêm ít nhất một ô cổ vũ',
    gridMissingGift: 'Mỗi ô cần một quà đại diện',
    noPrizes: 'Hãy thêm ít nhất một giải thưởng',
    triggerGiftMissing: 'Hãy chọn quà kích hoạt',
    noTimer: 'Hãy thêm bộ đếm giờ trước',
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
    openNewestAddress: 'Hãy mở địa chỉ mới nhất hiện trong terminal.',
    settingsNotRemembered:
      'Không thể lưu cài đặt widget mới nhất trên máy tính này. Có thể văn bản hoặc danh sách quá dài.',
    // The count stands after the colon at the end, so one sentence fits any number. It counts the
    // saved hosts that could not be added to this room, not those that were.
    hostsNotAdded: (n: number) => `Số host trong danh sách đã lưu không thêm được vào phòng này: ${n}`,
  },
};
