/*
 * Supplies the heading that a draw tool or the member board shows before the streamer writes one.
 * The texts sit in one table, by language and then by tool, which is built once when the module
 * loads. The `zh-TW` row takes its wording from the protocol package, so a change there shows up
 * here, while the other rows are written out in place. A lookup pairs the text with a flag that
 * marks it as not the streamer's own.
 */
import {
  DEFAULT_WHEEL_TITLE,
  type DrawToolId,
  emptyRoomState,
  type LanguageCode,
  type Localized,
} from '@kelvo/protocol';

/**
 * The table's rows are full records over this union, so a new member needs a text in the rows, or
 * they stop compiling.
 */
type Titled = DrawToolId | 'memberBoard';

/** What stands above a tool or the member board until the streamer gives it a title. */
const TITLES: Localized<Readonly<Record<Titled, string>>> = {
  'zh-TW': { ...DEFAULT_WHEEL_TITLE, memberBoard: emptyRoomState('').memberBoard.title },
  'zh-CN': {
    wheel: '幸运转盘',
    dice: '幸运骰子',
    cards: '幸运翻牌',
    omikuji: '幸运签筒',
    garapon: '幸运摇奖机',
    memberBoard: '团员榜单',
  },
  en: {
    wheel: 'Lucky Wheel',
    dice: 'Lucky Dice',
    cards: 'Lucky Flip Cards',
    omikuji: 'Lucky Omikuji',
    garapon: 'Lucky Capsule Machine',
    memberBoard: 'Member Board',
  },
  ja: {
    wheel: 'ラッキーホイール',
    dice: 'ラッキーサイコロ',
    cards: 'ラッキーめくりカード',
    omikuji: 'ラッキーおみくじ',
    garapon: 'ラッキーガラポン',
    memberBoard: 'メンバーランキング',
  },
  ko: {
    wheel: '행운의 룰렛',
    dice: '행운의 주사위',
    cards: '행운의 카드 뒤집기',
    omikuji: '행운의 제비뽑기',
    garapon: '행운의 구슬 추첨기',
    memberBoard: '멤버 순위',
  },
  id: {
    wheel: 'Roda Keberuntungan',
    dice: 'Dadu Keberuntungan',
    cards: 'Kartu Balik Keberuntungan',
    omikuji: 'Omikuji Keberuntungan',
    garapon: 'Mesin Undian Keberuntungan',
    memberBoard: 'Papan Anggota',
  },
  th: {
    wheel: 'วงล้อนำโชค',
    dice: 'ลูกเต๋านำโชค',
    cards: 'การ์ดพลิกนำโชค',
    omikuji: 'เซียมซีนำโชค',
    garapon: 'เครื่องจับรางวัลนำโชค',
    memberBoard: 'อันดับสมาชิก',
  },
  vi: {
    wheel: 'Vòng quay may mắn',
    dice: 'Xúc xắc may mắn',
    cards: 'Lật bài may mắn',
    omikuji: 'Quẻ may mắn',
    garapon: 'Máy quay số may mắn',
    memberBoard: 'Bảng xếp hạng thành viên',
  },
  ms: {
    wheel: 'Roda Bertuah',
    dice: 'Dadu Bertuah',
    cards: 'Balik Kad Bertuah',
    omikuji: 'Omikuji Bertuah',
    garapon: 'Mesin Bola Bertuah',
    memberBoard: 'Papan Ahli',
  },
  ru: {
    wheel: 'Колесо удачи',
    dice: 'Счастливые кости',
    cards: 'Счастливые карты',
    omikuji: 'Счастливое омикудзи',
    garapon: 'Счастливый автомат с капсулами',
    memberBoard: 'Табло участников',
  },
  kk: {
    wheel: 'Сәттілік дөңгелегі',
    dice: 'Сәттілік сүйегі',
    cards: 'Сәттілік карталары',
    omikuji: 'Сәтті омикудзи',
    garapon: 'Сәттілік барабаны',
    memberBoard: 'Мүшелер рейтингі',
  },
  uz: {
    wheel: 'Omad gʻildiragi',
    dice: 'Omad zari',
    cards: 'Omadli kartalar',
    omikuji: 'Omadli omikuji',
    garapon: 'Omadli sharlar barabani',
    memberBoard: 'Aʼzolar reytingi',
  },
  ar: {
    wheel: 'عجلة الحظ',
    dice: 'نرد الحظ',
    cards: 'بطاقات الحظ',
    omikuji: 'أعواد الحظ السعيد',
    garapon: 'آلة كبسولات الحظ',
    memberBoard: 'لوحة الأعضاء',
  },
  es: {
    wheel: 'Ruleta de la suerte',
    dice: 'Dados de la suerte',
    cards: 'Cartas de la suerte',
    omikuji: 'Omikuji de la suerte',
    garapon: 'Bombo de la suerte',
    memberBoard: 'Tabla de miembros',
  },
};

/**
 * Dice in `en` give `{ title: 'Lucky Dice', titleCustom: false }`. `newConfiguration` spreads this
 * after the tool's empty settings, so this title wins over one that those bring.
 */
export function defaultTitle(of: Titled, lang: LanguageCode) {
  // There is no fallback language: `lang` must be a key of the table, or reading the tool's text
  // from a missing row throws.
  return { title: TITLES[lang][of], titleCustom: false };
}
