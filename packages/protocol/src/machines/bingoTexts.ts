/*
 * Holds the wording of the bingo game in fourteen languages: the prompt that asks for a gift, and
 * the message for a range with no numbers left. A default bingo record looks up both tables by
 * language code and stores the resulting strings.
 */
import type { LocalizedText } from '../room/languages';

/**
 * Keep exactly one {n} in each text: idlePrompts replaces just the first, so a second one would
 * stay visible to viewers.
 */
export const BINGO_IDLE_TEXT_DIAMONDS: LocalizedText = {
  'zh-TW': '送 {n} 鑽抽一顆球',
  'zh-CN': '送 {n} 钻抽一颗球',
  en: 'Send {n} diamonds to draw a ball',
  ja: '{n}ダイヤを贈ってボールを1個引く',
  ko: '{n} 다이아 선물하고 공 하나 뽑기',
  id: 'Kirim {n} diamond untuk ambil satu bola',
  th: 'ส่ง {n} เพชร จับลูกบอลได้ 1 ลูก',
  vi: 'Tặng {n} kim cương để rút 1 quả bóng',
  ms: 'Hantar {n} berlian untuk cabut sebiji bola',
  ru: 'Подарок за {n} алмазов — один шар',
  kk: '{n} алмаз жіберіп, бір доп шығарыңыз',
  uz: '{n} olmos yuboring va bitta shar chiqaring',
  ar: 'أرسل {n} ماسة لتسحب كرة واحدة',
  es: 'Envía {n} diamantes y saca una bola',
};

/**
 * These texts take no placeholder, since bingoExhaustedText picks one by language and fills
 * nothing in.
 */
export const BINGO_EXHAUSTED_TEXT: LocalizedText = {
  'zh-TW': '號碼已出完,請重開一局',
  'zh-CN': '号码已出完，请重开一局',
  en: 'All numbers are out. Start a new round',
  ja: '番号が全部出ました。新しいラウンドを始めてください',
  ko: '모든 번호가 나왔어요. 새 라운드를 시작하세요',
  id: 'Semua angka sudah keluar. Mulai ronde baru',
  th: 'เลขออกครบแล้ว เริ่มรอบใหม่ได้เลย',
  vi: 'Đã ra hết số. Hãy bắt đầu vòng mới',
  ms: 'Semua nombor sudah keluar. Mulakan pusingan baharu',
  ru: 'Все номера вышли. Начните новый раунд',
  kk: 'Барлық нөмір шықты. Жаңа раунд бастаңыз',
  uz: 'Barcha raqamlar chiqdi. Yangi raund boshlang',
  ar: 'خرجت كل الأرقام. ابدأ جولة جديدة',
  es: 'Ya salieron todos los números. Empieza otra ronda',
};
