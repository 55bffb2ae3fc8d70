import { type Localized, type LocalizedText, localized } from '@kelvo/protocol';
import { LOADED_LANG } from '../locales';

/** Names of widgets that the message catalogue does not hold. */

const PINBALL_LABELS: LocalizedText = {
  'zh-TW': '彈珠台',
  'zh-CN': '弹珠台',
  en: 'Pinball',
  ja: 'ピンボール',
  ko: '핀볼',
  id: 'Pinball',
  th: 'พินบอล',
  vi: 'Pinball',
  ms: 'Pinball',
  ru: 'Пинбол',
  kk: 'Пинбол',
  uz: 'Pinbol',
  ar: 'بينبول',
  es: 'Pinball',
};

export const PINBALL_LABEL = localized(PINBALL_LABELS, LOADED_LANG);

interface SoundLibraryTexts {
  label: string;
  /** Stands where other widgets show the size of their source. */
  noPicture: string;
  previewNoPicture: string;
}

const SOUND_LIBRARY_TEXTS_BY_LANGUAGE: Localized<SoundLibraryTexts> = {
  'zh-TW': {
    label: '音效庫',
    noPicture: '沒有畫面，只有聲音',
    previewNoPicture: '這個工具沒有畫面，只會在直播中播放聲音。',
  },
  'zh-CN': {
    label: '音效库',
    noPicture: '没有画面，只有声音',
    previewNoPicture: '这个工具没有画面，只会在直播中播放声音。',
  },
  en: {
    label: 'Sound library',
    noPicture: 'No picture, sound only',
    previewNoPicture: 'This tool has no picture. It only plays sound on your stream.',
  },
  ja: {
    label: '効果音ライブラリ',
    noPicture: '映像なし、音声のみ',
    previewNoPicture: 'このツールに映像はありません。配信で音声だけを再生します。',
  },
  ko: {
    label: '효과음 라이브러리',
    noPicture: '화면 없음, 소리만',
    previewNoPicture: '이 도구에는 화면이 없습니다. 방송에서 소리만 재생합니다.',
  },
  id: {
    label: 'Pustaka suara',
    noPicture: 'Tanpa gambar, hanya suara',
    previewNoPicture: 'Alat ini tidak punya gambar. Alat ini hanya memutar suara di siaran Anda.',
  },
  th: {
    label: 'คลังเสียง',
    noPicture: 'ไม่มีภาพ มีเฉพาะเสียง',
    previewNoPicture: 'เครื่องมือนี้ไม่มีภาพ จะเล่นเฉพาะเสียงในไลฟ์ของคุณ',
  },
  vi: {
    label: 'Thư viện âm thanh',
    noPicture: 'Không có hình, chỉ có âm thanh',
    previewNoPicture: 'Công cụ này không có hình. Nó chỉ phát âm thanh trên buổi live của bạn.',
  },
  ms: {
    label: 'Pustaka bunyi',
    noPicture: 'Tiada gambar, bunyi sahaja',
    previewNoPicture: 'Alat ini tiada gambar. Ia hanya memainkan bunyi dalam siaran anda.',
  },
  ru: {
    label: 'Библиотека звуков',
    noPicture: 'Без изображения, только звук',
    previewNoPicture: 'У этого инструмента нет изображения. Он только воспроизводит звук в эфире.',
  },
  kk: {
    label: 'Дыбыстар кітапханасы',
    noPicture: 'Суретсіз, тек дыбыс',
    previewNoPicture: 'Бұл құралдың суреті жоқ. Ол эфирде тек дыбыс ойнатады.',
  },
  uz: {
    label: 'Tovushlar kutubxonasi',
    noPicture: 'Tasvirsiz, faqat tovush',
    previewNoPicture: 'Bu vositaning tasviri yoʻq. U efirda faqat tovush ijro etadi.',
  },
  ar: {
    label: 'مكتبة الأصوات',
    noPicture: 'بلا صورة، صوت فقط',
    previewNoPicture: 'هذه الأداة بلا صورة. تشغّل الصوت فقط في بثّك.',
  },
  es: {
    label: 'Biblioteca de sonidos',
    noPicture: 'Sin imagen, solo sonido',
    previewNoPicture: 'Esta herramienta no tiene imagen. Solo reproduce sonido en tu directo.',
  },
};

export const SOUND_LIBRARY_TEXTS = localized(SOUND_LIBRARY_TEXTS_BY_LANGUAGE, LOADED_LANG);
