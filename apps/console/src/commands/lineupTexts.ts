import { type Localized, localized } from '@kelvo/protocol';
import { LOADED_LANG } from '../locales';

const en = {
  signatureGift: 'Signature gift',
  missingGift: 'Missing representative gift',
  missingBanner: 'Choose gifts for the cards marked red below.',
  onStage: 'On stage',
  bench: 'Bench',
  liveLocked: 'On-stage seats are locked during a round. You can swap bench members.',
  swapped: 'Swapped',
  replaceConfirm:
    'This seat keeps its current round score. The incoming host continues from that score. Confirm replacement?',
  queueLiveHint: 'You can reorder or remove queued hosts. Replacing an on-stage host requires confirmation.',
  replace: 'Replace host',
  replaceRequiresConfirm:
    'Replacing an on-stage host needs confirmation. This seat keeps its current round score and the incoming host continues from it.',
};

export type LineupTexts = Readonly<typeof en>;

const LINEUP_TEXTS: Localized<LineupTexts> = {
  'zh-TW': {
    signatureGift: '專屬禮物',
    missingGift: '缺代表貼紙',
    missingBanner: '請為下方標紅的卡選擇代表貼紙。',
    onStage: '上場',
    bench: '候補',
    liveLocked: '本輪進行中上場席位已鎖定，只能對調候補。',
    swapped: '已對調',
    replaceConfirm: '再按一次：換人',
    queueLiveHint: '可以調整或移除待戰隊列。確認換人後，新主播會接手該席本輪分數。',
    replace: '更換主播',
    replaceRequiresConfirm: '換台上的人需要再確認一次。該席本輪分數會保留，新上台的人接著打。',
  },
  'zh-CN': {
    signatureGift: '专属礼物',
    missingGift: '缺代表贴纸',
    missingBanner: '请为下方标红的卡选择代表贴纸。',
    onStage: '上场',
    bench: '候补',
    liveLocked: '本轮进行中上场席位已锁定，只能对调候补。',
    swapped: '已对调',
    replaceConfirm: '再按一次：换人',
    queueLiveHint: '可以调整或移除待战队列。确认换人后，新主播会接手该席本轮分数。',
    replace: '更换主播',
    replaceRequiresConfirm: '换台上的人需要再确认一次。该席本轮分数会保留，新上台的人接着打。',
  },
  en,
  ja: {
    signatureGift: '専用ギフト',
    missingGift: '代表ギフトが未設定',
    missingBanner: '下の赤枠のカードにギフトを選んでください。',
    onStage: '出場中',
    bench: '控え',
    liveLocked: 'ラウンド中は出場枠が固定されます。控えのメンバーは入れ替えられます。',
    swapped: '入れ替えました',
    replaceConfirm: 'この枠の今回の得点は引き継がれ、次の配信者がその続きから始めます。交代しますか？',
    queueLiveHint: '待機列の並べ替えと削除ができます。出場中の配信者の交代には確認が必要です。',
    replace: '配信者を交代',
    replaceRequiresConfirm:
      '出場中の配信者の交代には確認が必要です。この枠の今回の得点は残り、次の配信者がその続きから始めます。',
  },
  ko: {
    signatureGift: '전용 선물',
    missingGift: '대표 선물 없음',
    missingBanner: '아래 빨간색으로 표시된 카드의 선물을 선택하세요.',
    onStage: '출전',
    bench: '대기',
    liveLocked: '라운드 중에는 출전 자리가 고정됩니다. 대기 멤버만 바꿀 수 있습니다.',
    swapped: '교체했습니다',
    replaceConfirm: '이 자리의 이번 라운드 점수는 유지되고 새 호스트가 이어받습니다. 교체할까요?',
    queueLiveHint:
      '대기열의 순서를 바꾸거나 호스트를 뺄 수 있습니다. 출전 중인 호스트를 교체하려면 확인이 필요합니다.',
    replace: '호스트 교체',
    replaceRequiresConfirm:
      '출전 중인 호스트를 교체하려면 확인이 필요합니다. 이 자리의 이번 라운드 점수는 유지되고 새 호스트가 이어받습니다.',
  },
  id: {
    signatureGift: 'Hadiah khas',
    missingGift: 'Hadiah perwakilan belum dipilih',
    missingBanner: 'Pilih hadiah untuk kartu bertanda merah di bawah.',
    onStage: 'Di panggung',
    bench: 'Cadangan',
    liveLocked: 'Kursi di panggung dikunci selama ronde. Anggota cadangan bisa ditukar.',
    swapped: 'Sudah ditukar',
    replaceConfirm:
      'Skor ronde ini di kursi tersebut tetap berlaku dan host baru melanjutkannya. Ganti sekarang?',
    queueLiveHint:
      'Anda bisa mengurutkan atau menghapus host dalam antrean. Mengganti host di panggung perlu konfirmasi.',
    replace: 'Ganti host',
    replaceRequiresConfirm:
      'Mengganti host di panggung perlu konfirmasi. Skor ronde ini di kursi tersebut tetap berlaku dan host baru melanjutkannya.',
  },
  th: {
    signatureGift: 'ของขวัญประจำตัว',
    missingGift: 'ยังไม่ได้เลือกของขวัญประจำตัวแทน',
    missingBanner: 'เลือกของขวัญให้การ์ดที่มีกรอบแดงด้านล่าง',
    onStage: 'บนเวที',
    bench: 'สำรอง',
    liveLocked: 'ระหว่างรอบ ที่นั่งบนเวทีจะถูกล็อก สลับได้เฉพาะตัวสำรอง',
    swapped: 'สลับแล้ว',
    replaceConfirm: 'คะแนนรอบนี้ของที่นั่งนี้จะคงอยู่ และโฮสต์คนใหม่จะแข่งต่อจากคะแนนนั้น ยืนยันเปลี่ยนตัวไหม',
    queueLiveHint: 'จัดลำดับหรือนำโฮสต์ออกจากคิวได้ การเปลี่ยนโฮสต์บนเวทีต้องยืนยันก่อน',
    replace: 'เปลี่ยนโฮสต์',
    replaceRequiresConfirm:
      'การเปลี่ยนโฮสต์บนเวทีต้องยืนยันก่อน คะแนนรอบนี้ของที่นั่งนี้จะคงอยู่ และโฮสต์คนใหม่จะแข่งต่อจากคะแนนนั้น',
  },
  vi: {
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
  ms: {
    signatureGift: 'Hadiah khas',
    missingGift: 'Hadiah wakil belum dipilih',
    missingBanner: 'Pilih hadiah untuk kad bertanda merah di bawah.',
    onStage: 'Di pentas',
    bench: 'Simpanan',
    liveLocked: 'Tempat duduk di pentas dikunci semasa pusingan. Anda boleh menukar ahli simpanan.',
    swapped: 'Telah ditukar',
    replaceConfirm:
      'Skor pusingan ini kekal pada tempat duduk tersebut dan hos baharu menyambungnya. Sahkan pertukaran?',
    queueLiveHint:
      'Anda boleh menyusun semula atau mengeluarkan hos dalam barisan. Menggantikan hos di pentas memerlukan pengesahan.',
    replace: 'Ganti hos',
    replaceRequiresConfirm:
      'Menggantikan hos di pentas memerlukan pengesahan. Skor pusingan ini kekal pada tempat duduk tersebut dan hos baharu menyambungnya.',
  },
  ru: {
    signatureGift: 'Личный подарок',
    missingGift: 'Не выбран подарок-символ',
    missingBanner: 'Выберите подарки для карточек, отмеченных красным ниже.',
    onStage: 'На сцене',
    bench: 'Запасные',
    liveLocked: 'Во время раунда места на сцене закреплены. Менять можно только запасных.',
    swapped: 'Места изменены',
    replaceConfirm:
      'Счёт этого места в раунде сохранится, и новый ведущий продолжит с него. Подтвердить замену?',
    queueLiveHint:
      'Можно менять порядок ведущих в очереди и убирать их. Замену ведущего на сцене нужно подтвердить.',
    replace: 'Заменить ведущего',
    replaceRequiresConfirm:
      'Замену ведущего на сцене нужно подтвердить. Счёт этого места в раунде сохранится, и новый ведущий продолжит с него.',
  },
  kk: {
    signatureGift: 'Жеке сыйлық',
    missingGift: 'Белгі сыйлық таңдалмаған',
    missingBanner: 'Төменде қызылмен белгіленген карталарға сыйлық таңдаңыз.',
    onStage: 'Сахнада',
    bench: 'Қосалқы құрам',
    liveLocked: 'Раунд кезінде сахнадағы орындар бекітіледі. Тек қосалқы құрамды ауыстыруға болады.',
    swapped: 'Ауыстырылды',
    replaceConfirm:
      'Бұл орынның осы раундтағы ұпайы сақталады, жаңа жүргізуші содан жалғастырады. Ауыстыруды растайсыз ба?',
    queueLiveHint:
      'Кезектегі жүргізушілердің ретін өзгертуге немесе оларды алып тастауға болады. Сахнадағы жүргізушіні ауыстыруды растау керек.',
    replace: 'Жүргізушіні ауыстыру',
    replaceRequiresConfirm:
      'Сахнадағы жүргізушіні ауыстыруды растау керек. Бұл орынның осы раундтағы ұпайы сақталады, жаңа жүргізуші содан жалғастырады.',
  },
  uz: {
    signatureGift: 'Shaxsiy sovgʻa',
    missingGift: 'Belgi sovgʻa tanlanmagan',
    missingBanner: 'Quyida qizil bilan belgilangan kartalar uchun sovgʻa tanlang.',
    onStage: 'Sahnada',
    bench: 'Zaxira',
    liveLocked: 'Raund vaqtida sahnadagi oʻrinlar qulflanadi. Zaxiradagilarni almashtirish mumkin.',
    swapped: 'Almashtirildi',
    replaceConfirm:
      'Bu oʻrinning shu raunddagi ochkosi saqlanadi va yangi boshlovchi shundan davom etadi. Almashtirish tasdiqlansinmi?',
    queueLiveHint:
      'Navbatdagi boshlovchilarni qayta tartiblash yoki olib tashlash mumkin. Sahnadagi boshlovchini almashtirish tasdiqni talab qiladi.',
    replace: 'Boshlovchini almashtirish',
    replaceRequiresConfirm:
      'Sahnadagi boshlovchini almashtirish tasdiqni talab qiladi. Bu oʻrinning shu raunddagi ochkosi saqlanadi va yangi boshlovchi shundan davom etadi.',
  },
  ar: {
    signatureGift: 'الهدية الخاصة',
    missingGift: 'لم تُحدَّد هدية تمثيلية',
    missingBanner: 'اختر هدايا للبطاقات المميزة بالأحمر أدناه.',
    onStage: 'على المسرح',
    bench: 'الاحتياط',
    liveLocked: 'مقاعد المسرح مقفلة أثناء الجولة. يمكنك تبديل أعضاء الاحتياط فقط.',
    swapped: 'تم التبديل',
    replaceConfirm: 'يحتفظ هذا المقعد بنقاطه في الجولة الحالية ويتابع المضيف الجديد منها. هل تؤكد الاستبدال؟',
    queueLiveHint:
      'يمكنك إعادة ترتيب المضيفين في قائمة الانتظار أو إزالتهم. استبدال مضيف على المسرح يتطلب تأكيدًا.',
    replace: 'استبدال المضيف',
    replaceRequiresConfirm:
      'استبدال مضيف على المسرح يتطلب تأكيدًا. يحتفظ هذا المقعد بنقاطه في الجولة الحالية ويتابع المضيف الجديد منها.',
  },
  es: {
    signatureGift: 'Regalo propio',
    missingGift: 'Falta el regalo representativo',
    missingBanner: 'Elige regalos para las tarjetas marcadas en rojo abajo.',
    onStage: 'En escena',
    bench: 'Suplentes',
    liveLocked: 'Los puestos en escena quedan bloqueados durante la ronda. Puedes cambiar a los suplentes.',
    swapped: 'Cambio hecho',
    replaceConfirm:
      'Este puesto conserva su puntuación de la ronda y el nuevo anfitrión continúa desde ella. ¿Confirmar el cambio?',
    queueLiveHint:
      'Puedes reordenar o quitar anfitriones de la cola. Cambiar a un anfitrión en escena requiere confirmación.',
    replace: 'Cambiar anfitrión',
    replaceRequiresConfirm:
      'Cambiar a un anfitrión en escena requiere confirmación. Este puesto conserva su puntuación de la ronda y el nuevo anfitrión continúa desde ella.',
  },
};

/** What the lineups of the PK duel and the gauntlet say about hosts, seats and their gifts. */
export function lineupCopy(): LineupTexts {
  return localized(LINEUP_TEXTS, LOADED_LANG);
}
