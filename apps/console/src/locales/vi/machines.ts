/*
 * Supplies the Vietnamese wording for the chance games of the console: slot machine, fishing, claw
 * machine, gacha, bingo and pinball. Each game has its own section of labels, help texts and skin
 * names, and sentences that need a number or a name are functions. Names of skins, tools and miss
 * results are looked up by identifier, while fish and toy names are lists in which the position
 * carries the meaning. Two gacha skins point to the same toy list, and the claw hints pass their
 * character limits through an imported converter before printing them.
 */
import { lettersInPlaceOf } from '../letters';
import type { MachinesTexts } from '../zh-TW/machines';

/** The capsule toys of the gacha skins that share one set of pictures, by prize symbol. */
export const approvedGachaToys = [
  'Ngôi sao',
  'Micrô',
  'Hộp quà',
  'Trái tim',
  'Cúp',
  'Vương miện',
  'Tai nghe',
  'Linh vật',
];

/**
 * Translate only the values: keys such as `night_market` or `golden_rod` are identifiers that must
 * stay as they are. The fish and toy lists hold eight names, matching the limit of eight prizes in
 * the hints, and run from common to rare, so moving a name gives it to another prize.
 * `comic_engine` and `graffiti_creature` share one array object, so an edit to `approvedGachaToys`
 * shows in both. Limits quoted in the help texts, such as 8 gifts or 1–10 seconds, are plain text
 * and must be updated by hand if the real limits change.
 */
export const machines: MachinesTexts = {
  slotMachine: {
    panelTitle: 'Điều khiển — Máy Slot',
    panelHelpHint:
      'Khi đạt điều kiện, Máy Slot quay một lần và hiện kết quả. Cài đặt điều kiện, giải thưởng và giao diện ở trang Tương tác khán giả; bảng này hiện mẫu đang dùng và lịch sử trúng thưởng.',
    enabledLabel: 'Bật Máy Slot',
    thresholdLabel: 'Ngưỡng kích hoạt (kim cương)',
    triggerModeLabel: 'Kích hoạt bằng',
    triggerModeDiamonds: 'Số kim cương',
    triggerModeGift: 'Quà chỉ định',
    triggerModeDiamondsHint:
      'Quay một lần khi một món quà đã chốt đạt ngưỡng — quà lớn hơn cũng chỉ quay một lần.',
    triggerModeGiftHint: 'Chỉ tính những quà bạn chọn. Một món = một lượt quay, giá nào cũng vậy.',
    triggerGiftsLabel: 'Quà kích hoạt',
    triggerGiftsHelpHint:
      'Chọn tối đa 8 món quà làm vé cho một lượt quay. Một món quay một lần, combo 5 xếp hàng 5 lượt — không tính giá trị kim cương.',
    // Switches between a count and a prompt: 3 gives "Đã chọn 3 loại ▾", while 0 gives "Chọn quà
    // ▾", so the button never reads as zero kinds selected. The number counts kinds of gift, not
    // pieces received. Both branches end in the same arrow, which keeps the control looking like
    // something that opens; a new wording should keep it in both.
    giftPickerToggle: (n: number) => (n > 0 ? `Đã chọn ${n} loại ▾` : 'Chọn quà ▾'),
    removeGift: 'Bỏ quà',
    noTriggerGiftsWarning: 'Chưa chọn quà — máy sẽ không quay.',
    // Stands in for a gift's name by showing its identifier, so the streamer can still tell two
    // nameless gifts apart: an id of "123" becomes "#123". The id is a string and is printed
    // exactly as received, without grouping or padding. An empty id would leave a bare "#".
    giftUnknownName: (giftId: string) => `#${giftId}`,
    skinLabel: 'Mẫu đang dùng:',
    // Number of reels for a skin, for example 3 gives "3 cột quay". Vietnamese nouns don't change
    // with the number, so there is no singular branch here or in the other count labels of this
    // locale. A language with plural forms would need one in the same place.
    skinReelsLabel: (n: number) => `${n} cột quay`,
    skinNames: {
      casino_classic: 'Casino cổ điển',
      night_market_gacha: 'Slot chợ đêm',
      cyber_neon: 'Neon cyber',
      dragon_palace_aquarium: 'Thủy cung long cung',
      pixel_arcade: 'Arcade pixel',
    },
    // Total of prizes in the slot machine list, with the number first: 8 gives "8 giải". The
    // section's hint says the limit of eight leaves out the "Trượt" row, so decide whether the
    // number passed includes that row before using it next to the hint. Pinball has a separate
    // label under the same key, because it counts holes.
    prizeCountLabel: (n: number) => `${n} giải`,
    prizesTitle: 'Danh sách giải',
    prizesHint:
      'Tối đa 8 giải (không kể "Trượt"); mỗi giải tự động có một biểu tượng. "Trượt" luôn ở cuối danh sách và chỉ đổi được trọng số.',
    colWeight: 'Trọng số',
    decreaseWeightTitle: 'Giảm trọng số',
    increaseWeightTitle: 'Tăng trọng số',
    distHint: 'Xác suất của từng giải',
    distTotal: 'Tổng',
    prizeLabelPlaceholder: 'Tên giải',
    removePrize: 'Xóa',
    missRowLabel: 'Trượt',
    addPrize: 'Thêm giải',
    prizesBlankLabelHint: 'Có giải chưa đặt tên. Thay đổi sẽ tự động lưu khi bạn điền xong.',
    // The limit is a parameter, so the sentence stays right if the limit changes: 20 gives "Có tên
    // giải dài hơn 20 ký tự". It goes on to promise that the change saves itself once the name is
    // shortened, which makes it a message for a save on hold, like `prizesBlankLabelHint` for
    // empty names. It speaks about the list as a whole and doesn't say which row is too long;
    // `prizeLabelTooLongRow` does that.
    prizesLongLabelHint: (max: number) =>
      `Có tên giải dài hơn ${max} ký tự. Thay đổi sẽ tự động lưu khi bạn rút ngắn.`,
    // Here the two numbers are treated differently: the prize count is printed as given, while the
    // character limit first goes through `lettersInPlaceOf`. Pass the unconverted limit, otherwise
    // it is converted twice. The word "khoảng" marks the result as approximate, since the room a
    // name takes varies with its letters. The sentence ties the length to the number of prizes, so
    // both arguments must describe the same layout. A longer name is not refused; the text says
    // only its beginning is shown.
    clawLabelFitHint: (prizes: number, chars: number) =>
      `Với ${prizes} giải, tên dài đến khoảng ${lettersInPlaceOf(chars)} chữ cái hiện được đầy đủ; tên dài hơn chỉ hiện phần đầu.`,
    // Says that only about the first so many letters appear on screen. It uses the same conversion
    // as `clawLabelFitHint` and also expects the raw character limit, but it leaves out the number
    // of prizes. Keep both on the same converter: if one printed the raw limit, the two hints
    // would give different lengths for the same space. It speaks of display only, not of whether
    // the name can be saved.
    clawLabelCutHint: (chars: number) =>
      `Trên màn hình chỉ hiện khoảng ${lettersInPlaceOf(chars)} chữ cái đầu.`,
    // Message for one row, asking for that name to be shortened: 20 gives "Dài hơn 20 ký tự. Hãy
    // rút ngắn tên này." The limit is printed as it comes, in characters, because here it is a
    // bound on the text typed and not an estimate of what fits on screen. Give it the same limit
    // as `prizesLongLabelHint`, or the row and the list would state two different rules.
    prizeLabelTooLongRow: (max: number) => `Dài hơn ${max} ký tự. Hãy rút ngắn tên này.`,
    prizesZeroWeightHint:
      'Mọi trọng số đều là 0 nên không rút được gì. Hãy tăng ít nhất một trọng số lên trên 0 để lưu.',
    missTextLabel: 'Chữ khi trượt',
    idleTextLabel: 'Lời nhắc lúc chờ',
    idleTextEnabledLabel: 'Hiện',
    idleTextHelpHint:
      'Khi không có ai quay, dòng này hiện dưới Máy Slot để báo người xem cần gửi gì.\nKhi bạn chưa tự nhập, dòng này tự đổi theo ngưỡng hoặc cách kích hoạt. Khi đã tự nhập, nó giữ đúng như bạn viết. Bỏ chọn "Hiện" để ẩn.',
    historyTitle: 'Lịch sử trúng thưởng',
    historyEmpty: 'Chưa có ai trúng',
    historyClear: 'Xóa lịch sử',
    historyClearConfirm: 'Xác nhận xóa? Lịch sử trúng thưởng sẽ trống',
    historyColTime: 'Thời gian',
    historyColNickname: 'Biệt danh',
    historyColGift: 'Quà',
    historyColPrize: 'Giải',
  },
  fishing: {
    tiersTitle: 'Các cấp câu cá',
    tiersHintDiamonds:
      'Một món quà (cả combo, đã chốt) rơi vào một cấp theo tổng kim cương và quăng câu một lần bằng đồ nghề của cấp đó; quà lớn hơn vẫn là một lần quăng, không tính theo từng ngưỡng. Xác suất trúng = xác suất trong danh sách giải bên dưới × hệ số của cấp.',
    tiersHintGift:
      'Chọn quà cho từng cấp (tổng cộng tối đa 8). Gửi quà đó là quăng câu bằng đồ nghề của cấp; n món = n lần quăng, không tính giá trị. Mỗi quà chỉ thuộc một cấp; chọn ở cấp khác thì quà chuyển sang đó. Xác suất trúng = xác suất trong danh sách giải bên dưới × hệ số của cấp.',
    // Default name of a tier, with the number printed as given: 1 gives "Cấp 1". It therefore
    // expects counting from one; an array index would start at "Cấp 0". This matters beyond looks,
    // because `tierMultiplierExplain` and `tierMultiplierExample` call the first tier "cấp 1", and
    // the default names have to agree with them for the explanation to make sense.
    tierDefaultName: (n: number) => `Cấp ${n}`,
    tierNameLabel: 'Tên',
    tierToolLabel: 'Đồ nghề',
    tierThresholdLabel: 'Ngưỡng (kim cương)',
    addTier: 'Thêm cấp',
    removeTier: 'Xóa cấp này',
    toolNames: {
      rod: 'Cần thường',
      net: 'Vợt lưới',
      silver_rod: 'Cần bạc',
      golden_rod: 'Cần vàng',
      diamond_rod: 'Cần kim cương',
      legendary_rod: 'Cần huyền thoại',
    },
    tierGiftsLabel: 'Quà:',
    tierPickGifts: 'Chọn quà',
    triggerModeDiamondsHintTiers:
      'Một món quà đạt ngưỡng của cấp nào thì quăng câu một lần bằng đồ nghề của cấp đó; quà lớn hơn vẫn chỉ quăng một lần.',
    triggerModeGiftHintTiers:
      'Chọn vài món quà cho mỗi cấp; gửi một món là quăng câu bằng đồ nghề của cấp đó. Mỗi món một lần quăng, giá nào cũng vậy.',
    tiersBlankNameHint: 'Có cấp chưa đặt tên. Thay đổi sẽ tự động lưu khi bạn điền xong',
    tiersThresholdHint:
      'Ngưỡng phải là số nguyên từ 1 đến 100000, cấp sau cao hơn cấp trước. Thay đổi sẽ tự động lưu khi bạn sửa xong',
    tierMultiplierLabel: 'Cơ hội trúng',
    tiersMultiplierHint:
      'Hệ số phải là số từ 0 đến 100 (tối đa hai chữ số thập phân); thay đổi sẽ tự động lưu khi bạn sửa xong',
    tierMultiplierExplain:
      'Xác suất trúng của cấp 1 tính từ danh sách giải bên dưới (mọi thứ trừ "Trượt"); các cấp khác là bội số của nó, tối đa 100%.',
    // Prints a worked example but calculates nothing: both percentages arrive as finished strings
    // without a percent sign. "12,5" and "25" give "Ví dụ, cấp 1 hiện là 12,5%, vậy ×2 là 25%."
    // The second value must really be twice the first, within the 100% ceiling that
    // `tierMultiplierExplain` states, so a base of 60 goes with 100 and not with 120. As both are
    // strings, the compiler doesn't notice if they are swapped.
    tierMultiplierExample: (base: string, doubled: string) =>
      `Ví dụ, cấp 1 hiện là ${base}%, vậy ×2 là ${doubled}%.`,
    // Shows the winning chance of a tier after its multiplier: "25" gives "= 25%". The argument
    // comes already rounded and without a percent sign, since both the equals sign and the percent
    // sign are added here. `tierRateCappedSuffix` starts with its own space, so it can be joined
    // directly to give "= 100% (tối đa)"; an extra space between them would show as a gap.
    tierEffectiveRate: (pct: string) => `= ${pct}%`,
    tierRateCappedSuffix: ' (tối đa)',
    missesTitle: 'Kết quả khi trượt',
    hiddenFishLabelPlaceholder: 'Tên giải (tùy chọn, để trống thì chỉ hiện cá)',
    hiddenFishHint:
      'Có thể câu được ở mọi cấp. Lần câu được đầu tiên của buổi live có màn công bố đặc biệt, và ô của nó trong bộ sưu tập sáng đến khi bạn xóa lịch sử.',
    hiddenFishName: 'Cá ẩn',
    hiddenFishNameBySkin: {
      shrimp_pond: 'Món ẩn',
    },
    hiddenFishSkinNames: {
      lakeside_dock: 'Cá trê',
      night_market_goldfish: 'Cá vàng ranchu',
      deep_sea: 'Cá cần câu',
      koi_garden: 'Cá koi bạch long',
      ice_fishing: 'Cá pha lê băng',
      shrimp_pond: 'Cua',
    },
    panelTitle: 'Điều khiển — Câu cá',
    panelHelpHint:
      'Khi đạt điều kiện, dây câu được quăng và hiện thứ câu được. Cài đặt điều kiện, giải thưởng và giao diện ở trang Tương tác khán giả; bảng này hiện mẫu đang dùng và lịch sử trúng thưởng.',
    enabledLabel: 'Bật câu cá',
    triggerModeDiamondsHint:
      'Quăng câu một lần khi một món quà đã chốt đạt ngưỡng — quà lớn hơn cũng chỉ quăng một lần.',
    triggerModeGiftHint: 'Chỉ tính những quà bạn chọn. Một món = một lần quăng, giá nào cũng vậy.',
    triggerGiftsHelpHint:
      'Chọn tối đa 8 món quà làm vé cho một lần quăng. Một món quăng một lần, combo 5 xếp hàng 5 lần — không tính giá trị kim cương.',
    noTriggerGiftsWarning: 'Chưa chọn quà — hiện người xem gửi gì cũng không quăng câu.',
    prizesHint:
      'Tối đa 8 giải (cộng "Trượt"). Mỗi giải có một con cá; càng về sau càng hiếm và con cuối là cá hoàng kim. "Trượt" luôn ở cuối và chỉ đổi được trọng số; chọn kết quả khi trượt ở bên dưới.',
    idleTextHelpHint:
      'Khi không có ai câu, dòng này hiện ở cuối khung cảnh để báo người xem cần gửi gì.\nKhi bạn chưa tự nhập, dòng này tự đổi theo ngưỡng hoặc cách kích hoạt. Bỏ chọn "Hiện" để ẩn.',
    prizeLabelBlankPlaceholder: 'Tên giải (tùy chọn: để trống thì chỉ hiện cá)',
    unnamedPrize: '(Giải chưa đặt tên)',
    showBackgroundLabel: 'Hiện nền',
    showBackgroundHint:
      'Bỏ chọn để chỉ giữ lại mặt nước và thứ chứa nó (chậu, ao hoặc hố băng), các phần khác sẽ thấy hình livestream phía sau. Hàng giải ở cuối vẫn còn.',
    castSecondsLabel: 'Thời lượng quăng câu',
    castSecondsHelp:
      'Thời gian từ lúc quăng câu (hoặc nhúng vợt) đến khi kéo lên, 1–10 giây. Áp dụng từ lần quăng tiếp theo; lần đang chạy không bị ảnh hưởng.',
    revealSecondsLabel: 'Thời gian giữ kết quả trúng',
    revealSecondsHelp:
      'Thứ câu được ở trên màn hình bao lâu khi trúng, 1–15 giây. Người tiếp theo trong hàng chờ đến khi xong. Trượt thì không giữ.',
    secondsSuffix: 'giây',
    // Reports an entered duration that was changed to a permitted one. The value is a ready
    // string, which leaves its decimal mark to the caller; the literal "0,5" uses the Vietnamese
    // comma, so a fractional value should use it as well. The bounds are numbers and print in the
    // default form. With "10", 1 and 10 the result is "Đã đổi thành 10 giây (1–10 giây, mỗi bước
    // 0,5 giây)". The bounds come in as arguments because casting allows up to 10 seconds and the
    // reveal up to 15, but the half-second step is fixed in the text.
    secondsAdjusted: (value: string, min: number, max: number) =>
      `Đã đổi thành ${value} giây (${min}–${max} giây, mỗi bước 0,5 giây)`,
    fishLabel: 'Cá',
    missesHint:
      'Chọn những gì có thể xảy ra khi trượt; mỗi lần quăng lấy ngẫu nhiên một trong số đó. Chữ bên phải là câu hiện ra với kết quả đó. Phải giữ lại ít nhất một. Lựa chọn tùy theo khung cảnh (Cá vàng chợ đêm có thêm "Rách vợt").',
    missKinds: {
      boot: 'Giày rách',
      escaped: 'Cá chạy mất',
      can: 'Lon rỗng',
      weed: 'Rong rêu',
      net_torn: 'Rách vợt',
      marble: 'Viên bi',
      plastic_bag: 'Túi ni lông',
      duck_toy: 'Vịt cao su',
      bottle_letter: 'Thư trong chai',
      shell: 'Vỏ ốc',
      maple_leaf: 'Lá phong',
      geta: 'Guốc gỗ',
      coin: 'Đồng xu ước nguyện',
      ice_block: 'Khối băng',
      glove: 'Găng tay rơi',
      fish_bone: 'Xương cá',
      noodle_cup: 'Cốc mì',
    },
    fishNames: [
      'Cá xám nhỏ',
      'Cá sọc bạc',
      'Cá vảy xanh',
      'Cá sọc tím',
      'Cá hồng',
      'Cá đốm cam',
      'Cá cầu vồng',
      'Cá hoàng kim',
    ],
    fishNamesBySkin: {
      shrimp_pond: [
        'Tôm cỏ',
        'Tôm càng xanh cái',
        'Tôm càng xanh đực',
        'Tôm càng lam',
        'Tôm đỏ',
        'Tôm hùm',
        'Tôm cầu vồng',
        'Tôm vàng',
      ],
    },
    skinNames: {
      lakeside_dock: 'Bến gỗ ven hồ',
      night_market_goldfish: 'Cá vàng chợ đêm',
      deep_sea: 'Biển sâu',
      koi_garden: 'Vườn cá koi',
      ice_fishing: 'Câu cá trên băng',
      shrimp_pond: 'Hồ câu tôm Đài Loan',
    },
  },
  clawMachine: {
    showPanelLabel: 'Hiện bảng giải và lời nhắc bên dưới',
    panelTitle: 'Điều khiển — Máy gắp thú',
    panelHelpHint:
      'Khi đạt điều kiện, càng gắp một lần và hiện kết quả. Cài đặt điều kiện, giải thưởng và giao diện ở trang Tương tác khán giả; bảng này hiện mẫu đang dùng và lịch sử trúng thưởng.',
    enabledLabel: 'Bật máy gắp thú',
    triggerModeDiamondsHint:
      'Gắp một lần khi một món quà đã chốt đạt ngưỡng — quà lớn hơn cũng chỉ gắp một lần.',
    triggerModeGiftHint: 'Chỉ tính những quà bạn chọn. Một món = một lần gắp, giá nào cũng vậy.',
    triggerGiftsHelpHint:
      'Chọn tối đa 8 món quà làm vé cho một lần gắp. Một món gắp một lần, combo 5 xếp hàng 5 lần — không tính giá trị kim cương.',
    noTriggerGiftsWarning: 'Chưa chọn quà — hiện người xem gửi gì cũng không gắp.',
    prizesHint:
      'Tối đa 8 giải (cộng "Trượt"). Mỗi giải có một thú bông; càng về sau càng hiếm. "Trượt" luôn ở cuối và chỉ đổi được trọng số; chọn kết quả khi trượt ở bên dưới.',
    idleTextHelpHint:
      'Khi máy gắp thú rảnh, dòng này hiện bên dưới để báo người xem cần gửi gì.\nKhi bạn chưa tự nhập, dòng này tự đổi theo ngưỡng hoặc cách kích hoạt. Bỏ chọn "Hiện" để ẩn.',
    triggerModeDiamondsHintTiers:
      'Một món quà đạt ngưỡng của cấp nào thì gắp một lần bằng càng của cấp đó; quà lớn hơn vẫn chỉ gắp một lần.',
    triggerModeGiftHintTiers:
      'Chọn vài món quà cho mỗi cấp; gửi một món là gắp bằng càng của cấp đó. Mỗi món một lần gắp, giá nào cũng vậy.',
    tiersTitle: 'Các cấp càng gắp',
    tiersHintDiamonds:
      'Một món quà (cả combo, đã chốt) rơi vào một cấp theo tổng kim cương và gắp một lần bằng càng của cấp đó; quà lớn hơn vẫn là một lần gắp, không tính theo từng ngưỡng. Xác suất trúng = xác suất trong danh sách giải bên dưới × hệ số của cấp.',
    tiersHintGift:
      'Chọn quà cho từng cấp (tổng cộng tối đa 8). Gửi quà đó là gắp bằng càng của cấp; n món = n lần gắp, không tính giá trị. Mỗi quà chỉ thuộc một cấp; chọn ở cấp khác thì quà chuyển sang đó. Xác suất trúng = xác suất trong danh sách giải bên dưới × hệ số của cấp.',
    toolNames: {
      basic_claw: 'Càng thường',
      silver_claw: 'Càng bạc',
      golden_claw: 'Càng vàng',
      diamond_claw: 'Càng kim cương',
      legendary_claw: 'Càng huyền thoại',
    },
    prizeLabelBlankPlaceholder: 'Tên giải (tùy chọn: để trống thì chỉ hiện thú bông)',
    unnamedPrize: '(Giải chưa đặt tên)',
    hiddenPrizeLabelPlaceholder: 'Tên giải (tùy chọn, để trống thì chỉ hiện thú bông)',
    hiddenPrizeHint: 'Có thể gắp được ở mọi cấp. Đánh dấu để đưa vào lượt rút, xác suất theo trọng số.',
    hiddenPrizeName: 'Thú bông ẩn',
    hiddenPrizeSkinNames: {
      taiwan_claw_shop: 'Thổ Địa',
      japan_ufo_catcher: 'Mèo chiêu tài',
      boutique_showcase: 'Gấu vàng',
    },
    showBackgroundHint:
      'Bỏ chọn để chỉ giữ lại máy, các phần khác sẽ thấy hình livestream phía sau. Hàng giải ở cuối vẫn còn.',
    grabSecondsLabel: 'Thời lượng gắp',
    grabSecondsHelp:
      'Thời gian từ lúc càng hạ xuống đến khi thú bông được đưa ra cửa, 1–10 giây. Áp dụng từ lần gắp tiếp theo; lần đang chạy không bị ảnh hưởng.',
    revealSecondsHelp:
      'Thú gắp được ở trên màn hình bao lâu khi trúng, 1–15 giây. Người tiếp theo trong hàng chờ đến khi xong. Trượt thì không giữ.',
    toyLabel: 'Thú bông',
    toyNames: [
      'Gấu bông',
      'Thỏ con',
      'Vịt con',
      'Mèo con',
      'Khủng long',
      'Kỳ lân',
      'Gấu cầu vồng',
      'Thú bông vàng',
    ],
    toyNamesBySkin: {
      taiwan_claw_shop: [
        'Gấu bông',
        'Thỏ con',
        'Heo con',
        'Tiểu long bao',
        'Bánh dứa',
        'Trà sữa trân châu',
        'Đá bào xoài',
        'Mèo báo',
      ],
      japan_ufo_catcher: [
        'Mèo tam thể',
        'Thỏ trắng',
        'Daifuku dâu',
        'Chó Shiba',
        'Cơm nắm',
        'Sushi cá hồi',
        'Ếch con',
        'Cừu mây',
      ],
      boutique_showcase: [
        'Gấu bông',
        'Thỏ đeo nơ',
        'Gấu trúc',
        'Mèo trắng',
        'Cừu con',
        'Chó poodle',
        'Thiên nga',
        'Kỳ lân',
      ],
    },
    skinNames: {
      taiwan_claw_shop: 'Tiệm gắp thú Đài Loan',
      japan_ufo_catcher: 'Máy gắp UFO Nhật Bản',
      boutique_showcase: 'Tủ trưng bày cao cấp',
    },
    missesHint:
      'Chọn những gì có thể xảy ra khi trượt; mỗi lần gắp lấy ngẫu nhiên một trong số đó. Chữ bên phải là câu hiện ra với kết quả đó. Phải giữ lại ít nhất một.',
    missKinds: {
      dropped: 'Rơi giữa chừng',
      slipped: 'Càng trượt',
      stuck: 'Kẹt ở cửa',
      empty_grab: 'Gắp hụt',
    },
  },
  gacha: {
    showPanelLabel: 'Hiện danh sách giải và lời nhắc',
    panelTitle: 'Điều khiển — Máy gacha',
    panelHelpHint:
      'Khi đạt điều kiện, máy xoay một lần và thả một quả gacha; lượt nào cũng trúng. Cài đặt điều kiện, giải thưởng và giao diện ở trang Tương tác khán giả; bảng này hiện mẫu đang dùng và lịch sử trúng thưởng.',
    enabledLabel: 'Bật máy gacha',
    triggerModeDiamondsHint:
      'Xoay một lần khi một món quà đã chốt đạt ngưỡng — quà lớn hơn cũng chỉ xoay một lần.',
    triggerModeGiftHint: 'Chỉ tính những quà bạn chọn. Một món = một lượt xoay, giá nào cũng vậy.',
    triggerGiftsHelpHint:
      'Chọn tối đa 8 món quà làm vé cho một lượt xoay. Một món xoay một lần, combo 5 xếp hàng 5 lượt — không tính giá trị kim cương.',
    noTriggerGiftsWarning: 'Chưa chọn quà — hiện người xem gửi gì máy cũng không xoay.',
    prizesHint:
      'Tối đa 8 giải. Mỗi giải có một món đồ chơi gacha; càng về sau càng hiếm. Lượt nào cũng trúng một giải, chọn theo trọng số.',
    idleTextHelpHint:
      'Khi máy gacha rảnh, dòng này hiện bên dưới để báo người xem cần gửi gì.\nKhi bạn chưa tự nhập, dòng này tự đổi theo ngưỡng hoặc cách kích hoạt. Bỏ chọn "Hiện" để ẩn.',
    triggerModeDiamondsHintTiers:
      'Một món quà đạt ngưỡng của cấp nào thì xoay một lần bằng xu của cấp đó; quà lớn hơn vẫn chỉ xoay một lần.',
    triggerModeGiftHintTiers:
      'Chọn vài món quà cho mỗi cấp; gửi một món là xoay bằng xu của cấp đó. Mỗi món một lượt xoay, giá nào cũng vậy.',
    tiersTitle: 'Các cấp xu',
    tiersHintDiamonds:
      'Một món quà (cả combo, đã chốt) rơi vào một cấp theo tổng kim cương và xoay một lần bằng xu của cấp đó; quà lớn hơn vẫn là một lượt xoay, không tính theo từng ngưỡng.',
    tiersHintGift:
      'Chọn quà cho từng cấp (tổng cộng tối đa 8). Gửi quà đó là xoay bằng xu của cấp; n món = n lượt xoay, không tính giá trị. Mỗi quà chỉ thuộc một cấp; chọn ở cấp khác thì quà chuyển sang đó.',
    toolNames: {
      copper_coin: 'Xu đồng',
      silver_coin: 'Xu bạc',
      gold_coin: 'Xu vàng',
      diamond_coin: 'Xu kim cương',
      rainbow_coin: 'Xu cầu vồng',
    },
    prizeLabelBlankPlaceholder: 'Tên giải (tùy chọn: để trống thì chỉ hiện đồ chơi)',
    unnamedPrize: '(Giải chưa đặt tên)',
    hiddenPrizeLabelPlaceholder: 'Tên giải (tùy chọn: để trống thì chỉ hiện đồ chơi)',
    hiddenPrizeHint: 'Có thể rơi ra ở mọi cấp. Đánh dấu để đưa vào lượt rút, xác suất theo trọng số.',
    hiddenPrizeName: 'Quả gacha ẩn',
    hiddenPrizeSkinNames: {
      comic_engine: 'Ngôi sao may mắn',
      graffiti_creature: 'Ngôi sao may mắn',
      japan_gashapon: 'Mèo vàng chiêu tài',
      shrine_lucky_cat: 'Thuyền vàng kho báu',
      space_rocket: 'Tên lửa vàng',
      potion_lab: 'Đá giả kim',
    },
    showBackgroundHint:
      'Bỏ chọn để chỉ giữ lại máy, các phần khác sẽ thấy hình livestream phía sau. Danh sách giải vẫn còn.',
    turnSecondsLabel: 'Thời lượng xoay',
    turnSecondsHelp:
      'Thời gian từ lúc bỏ xu, xoay núm đến khi quả gacha lăn ra, 1–10 giây. Áp dụng từ lượt xoay tiếp theo; lượt đang chạy không bị ảnh hưởng.',
    revealSecondsHelp:
      'Kết quả trúng ở trên màn hình bao lâu, 1–15 giây. Người tiếp theo trong hàng chờ đến khi xong.',
    toyLabel: 'Đồ chơi gacha',
    toyNames: [
      'Mèo tam thể',
      'Chó Shiba',
      'Cánh cụt con',
      'Takoyaki',
      'Taiyaki',
      'Sữa dâu',
      'Khủng long con',
      'Daruma',
    ],
    toyNamesBySkin: {
      comic_engine: approvedGachaToys,
      graffiti_creature: approvedGachaToys,
      japan_gashapon: [
        'Mèo tam thể',
        'Chó Shiba',
        'Cánh cụt con',
        'Takoyaki',
        'Taiyaki',
        'Sữa dâu',
        'Khủng long con',
        'Daruma',
      ],
      shrine_lucky_cat: [
        'Daruma',
        'Mặt nạ cáo',
        'Cá koi',
        'Mèo chiêu tài nhỏ',
        'Thẻ gỗ ema',
        'Chuông',
        'Tinh linh cơm nắm',
        'Mèo vàng chiêu tài',
      ],
      space_rocket: [
        'Mèo phi hành gia',
        'Thạch ngoài hành tinh',
        'Đĩa bay',
        'Mặt trăng',
        'Sao băng',
        'Robot',
        'Gấu sao',
        'Mặt trời vàng',
      ],
      potion_lab: [
        'Hoàng tử ếch',
        'Nấm',
        'Sách phép',
        'Cú mèo',
        'Mèo đen phù thủy',
        'Quả cầu pha lê',
        'Nhân sâm mandrake',
        'Lông phượng hoàng',
      ],
    },
    skinNames: {
      comic_engine: 'Gacha truyện tranh',
      graffiti_creature: 'Quái vật graffiti',
      japan_gashapon: 'Gashapon Nhật Bản',
      shrine_lucky_cat: 'Mèo chiêu tài đền thờ',
      space_rocket: 'Tên lửa vũ trụ',
      potion_lab: 'Thuốc phép',
    },
  },
  bingo: {
    panelTitle: 'Điều khiển — Bóng bingo',
    panelHelpHint:
      'Khi đạt điều kiện, máy bay chiến đấu bắn rơi một quả bóng bingo để hiện số. Trong một ván, số không bao giờ lặp lại; hết số thì mở ván mới. Cài đặt điều kiện và khoảng số ở trang Tương tác khán giả; bảng này hiện ván hiện tại và lịch sử.',
    enabledLabel: 'Bật bóng bingo',
    triggerModeDiamondsHint:
      'Thả một quả bóng khi một món quà đã chốt đạt ngưỡng — quà lớn hơn cũng chỉ thả một quả.',
    triggerModeGiftHint: 'Chỉ tính những quà bạn chọn. Một món = một quả bóng, giá nào cũng vậy.',
    triggerGiftsHelpHint:
      'Chọn các món quà làm vé cho một quả bóng (tối đa 8). Một món thả một quả, combo 5 xếp hàng 5 quả, không tính quà trị giá bao nhiêu kim cương.',
    noTriggerGiftsWarning: 'Chưa chọn quà — hiện người xem gửi gì cũng không thả bóng.',
    idleTextHelpHint: 'Hiện trên widget bingo khi không có bóng nào đang chạy, để báo người xem cần gửi gì.',
    resetRoundButton: 'Ván mới',
    resetRoundConfirm: 'Chơi lại? Các số đã ra của ván này sẽ bị xóa',
    rangeLabel: 'Khoảng số',
    rangeHelp:
      'Chọn số đầu và số cuối từ 1 đến 99 (ví dụ 20–80). Bóng và bảng chỉ hiện số. Khi đã ra bóng, bạn có thể mở rộng khoảng; muốn thu hẹp, hãy mở ván mới.',
    rangePresetUs: '1–75 kiểu Mỹ',
    rangePresetUk: '1–90 kiểu Anh',
    rangeStartLabel: 'Số đầu',
    rangeEndLabel: 'Số cuối',
    rangeApply: 'Áp dụng khoảng số',
    rangeShrinkLocked: 'Ván này đã ra bóng nên chỉ có thể mở rộng khoảng số. Muốn thu hẹp, hãy mở ván mới.',
    rangeInvalid: 'Hãy dùng số nguyên từ 1 đến 99. Số đầu không được lớn hơn số cuối.',
    // The first argument is the last number of the range, not how many numbers it has, and the
    // start comes second so that it can be left out. With 75 alone the result is "Số 1–75"; with
    // 80 and 20 it is "Số 20–80". Swapping the two would print the range backwards, as nothing
    // here compares them. The default applies only when the start is omitted or undefined. The 1
    // to 99 bounds and the rule that the start may not exceed the end are worded in
    // `rangeInvalid`, not enforced here.
    rangeSummary: (n: number, start = 1) => `Số ${start}–${n}`,
    // One status line for the current bingo round: round 2 with 14 numbers drawn and 3 balls
    // waiting gives "Ván 2 · đã ra 14 · đang chờ 3". All three arguments are plain numbers, so the
    // compiler accepts them in any order and only the reader would notice a mix-up. Zeros are
    // printed too, so a fresh round still shows all three parts and the line keeps its shape. The
    // round number is printed as given and should count from one.
    roundStatus: (round: number, drawn: number, pending: number) =>
      `Ván ${round} · đã ra ${drawn} · đang chờ ${pending}`,
    showBoardLabel: 'Hiện dải số đã ra',
    showBoardHint:
      'Dải chữ chạy ở đầu màn hình hiện các số đã ra trong ván này, mới nhất trước. Tắt đi chỉ là ẩn; số vẫn không bao giờ lặp lại.',
    showBackgroundHint: 'Bỏ chọn để bỏ nền và thấy hình livestream phía sau.',
    cruiseSecondsLabel: 'Thời lượng ra bóng',
    cruiseSecondsHelp:
      'Thời gian máy bay lượn, bắn và thả bóng, 1–8 giây. Áp dụng từ quả bóng tiếp theo; quả đang chạy không bị ảnh hưởng.',
    revealSecondsLabel: 'Thời gian hiện số',
    revealSecondsHelp:
      'Số vừa ra ở trên màn hình bao lâu, 1–10 giây. Các quả bóng đang chờ sẽ đợi đến khi xong.',
    historyTitle: 'Lịch sử ra bóng',
    historyEmpty: 'Buổi live này chưa ra bóng',
    historyClearConfirm: 'Xóa? Lịch sử ra bóng sẽ trống (các số đã ra của ván này vẫn giữ)',
    historyColBall: 'Số',
    skinNames: {
      retro_pixel_arcade: 'Arcade pixel hoài cổ',
      space_meteor: 'Thiên thạch vũ trụ',
    },
  },
  pinball: {
    panelTitle: 'Điều khiển — Pinball',
    panelHelpHint:
      'Khi quà đạt điều kiện, người xem bắn một viên bi mang tên mình. Trọng số của giải quyết định kết quả; hoạt ảnh viên bi hé lộ lỗ trúng thưởng. Lượt bắn thử hiện trên widget nhưng không vào lịch sử trúng thưởng.',
    enabledLabel: 'Bật Pinball',
    triggerModeDiamondsHint:
      'Một món quà đã chốt đạt ngưỡng sẽ bắn một viên bi. Quà lớn hơn cũng chỉ bắn một lần.',
    triggerModeGiftHint: 'Mỗi món quà đã chọn bắn một viên bi, không tính giá trị quà.',
    triggerGiftsHelpHint: 'Chọn tối đa 8 món quà. Mỗi món bắn một viên bi; combo 5 sẽ xếp hàng 5 lượt bắn.',
    noTriggerGiftsWarning: 'Hãy chọn một món quà để bắn bi.',
    prizesTitle: 'Lỗ thưởng',
    prizesHint:
      'Trọng số quyết định xác suất của từng kết quả; hoạt ảnh không làm thay đổi kết quả. Tên để trống sẽ hiện số thứ tự.',
    prizesHintBySkin: {
      night_market:
        'Chợ đêm có 7 làn: các giải được chia đều, đánh số từ trái theo thứ tự danh sách, xen giữa là các làn trống. Trọng số quyết định xác suất của từng kết quả; hoạt ảnh không làm thay đổi kết quả. Tên để trống sẽ hiện số thứ tự.',
      grocery_shop:
        'Tiệm góc phố có 5 lỗ thưởng đánh số: giải 1 ở lỗ 1, giải 2 ở lỗ 2, v.v. Bi rơi vào lỗ nào thì trúng giải đó. Trọng số quyết định xác suất của từng kết quả; hoạt ảnh không làm thay đổi kết quả. Tên để trống sẽ hiện số lỗ.',
      arcade_lanes:
        'Làn arcade có 7 làn đèn: các giải được chia đều, đánh số từ trái theo thứ tự danh sách, xen giữa là các làn trống. Trọng số quyết định xác suất của từng kết quả; hoạt ảnh không làm thay đổi kết quả. Tên để trống sẽ hiện số thứ tự.',
    },
    prizeLabelPlaceholder: 'Tên giải (không bắt buộc)',
    idleTextHelpHint:
      'Hiện khi không có ai chơi. Lời nhắc mặc định đổi theo cài đặt kích hoạt cho đến khi bạn tự nhập. Bỏ chọn "Hiện" để ẩn.',
    skinLabel: 'Bàn: ',
    skinNames: {
      night_market: 'Chợ đêm',
      grocery_shop: 'Tiệm góc phố',
      arcade_lanes: 'Làn arcade',
    },
    // The same number is used twice, as the prize slots on the table and as the limit on prizes,
    // because each prize needs a slot of its own. For the corner shop table, 5 gives "Bàn này có 5
    // ô thưởng, nên tối đa 5 giải." The texts in `prizesHintBySkin` write their hole and lane
    // counts out as fixed words, so changing a table's layout means editing them by hand, while
    // this sentence follows its argument. On the two lane tables the hint also mentions empty
    // lanes, so don't pass the lane count where slots are meant.
    slotCapHint: (n: number) => `Bàn này có ${n} ô thưởng, nên tối đa ${n} giải.`,
    slotOrderHint:
      'Thứ tự trong danh sách là số trên bàn. Tên ngắn sẽ vừa với bảng chú thích phía trên máy hơn.',
    // A total, with the number in front: 5 gives "5 lỗ thưởng", meaning five holes. It replaces
    // the slot machine's word "giải" because prizes are holes on the table here. Word order is all
    // that separates it from `holeLabel`, so the two must not be used in place of each other.
    prizeCountLabel: (n: number) => `${n} lỗ thưởng`,
    // Points to one particular hole, with the number behind the noun: 3 gives "Lỗ thưởng 3", the
    // third hole, where `prizeCountLabel` would read as three holes. Numbers should start at one,
    // since the table hints match prize 1 to hole 1 and say the list order gives the numbers on
    // the table. As prize names are optional in pinball, a number is what identifies a prize left
    // without a name, whereas `unnamedPrize` gives no position at all.
    holeLabel: (n: number) => `Lỗ thưởng ${n}`,
    unnamedPrize: 'Lỗ thưởng chưa đặt tên',
    launchTestButton: 'Bắn thử',
    testNickname: 'Thử',
    launchSecondsLabel: 'Thời gian bi lăn (giây)',
    launchSecondsHelp: 'Thời gian từ lúc bắn đến khi vào lỗ thưởng hoặc rãnh bên.',
    revealSecondsLabel: 'Thời gian hiện kết quả (giây)',
    revealSecondsHelp: 'Kết quả ở trên màn hình bao lâu trước lượt bắn tiếp theo.',
  },
};
