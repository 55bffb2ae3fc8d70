import type { MachinesTexts } from '../zh-TW/machines';

export const machines: Partial<MachinesTexts> = {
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
    slotCapHint: (n: number) => `Bàn này có ${n} ô thưởng, nên tối đa ${n} giải.`,
    slotOrderHint:
      'Thứ tự trong danh sách là số trên bàn. Tên ngắn sẽ vừa với bảng chú thích phía trên máy hơn.',
    prizeCountLabel: (n: number) => `${n} lỗ thưởng`,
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
