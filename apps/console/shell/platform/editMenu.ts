import { type LanguageCode, ownValue } from '@kelvo/protocol';
import type { ContextMenuParams, MenuItemConstructorOptions } from 'electron';

/** As the page names it in its `lang`. */
type PageLanguage = 'zh-Hant' | 'zh-Hans' | Exclude<LanguageCode, `zh-${string}`>;

/** Electron knows these words in English only. */
const LABELS: Readonly<Record<PageLanguage, readonly [cut: string, copy: string, paste: string]>> = {
  'zh-Hant': ['剪下', '複製', '貼上'],
  'zh-Hans': ['剪切', '复制', '粘贴'],
  en: ['Cut', 'Copy', 'Paste'],
  ja: ['切り取り', 'コピー', '貼り付け'],
  ko: ['잘라내기', '복사', '붙여넣기'],
  id: ['Potong', 'Salin', 'Tempel'],
  th: ['ตัด', 'คัดลอก', 'วาง'],
  vi: ['Cắt', 'Sao chép', 'Dán'],
  ms: ['Potong', 'Salin', 'Tampal'],
  ru: ['Вырезать', 'Копировать', 'Вставить'],
  kk: ['Қиып алу', 'Көшіру', 'Қою'],
  uz: ['Kesib olish', 'Nusxa olish', 'Joylash'],
  ar: ['قص', 'نسخ', 'لصق'],
  es: ['Cortar', 'Copiar', 'Pegar'],
};

type Click = Pick<ContextMenuParams, 'isEditable' | 'selectionText' | 'editFlags'>;

/** What a right click offers: nothing where there is nothing to edit and nothing to copy. */
export function editMenu(
  { isEditable, selectionText, editFlags: { canCut, canCopy, canPaste } }: Click,
  pageLanguage: unknown,
): MenuItemConstructorOptions[] {
  if (!isEditable && !selectionText) return [];
  const [cut, copy, paste] = ownValue<(typeof LABELS)['en']>(LABELS, pageLanguage) ?? LABELS.en;
  return [
    { role: 'cut', label: cut, enabled: canCut },
    { role: 'copy', label: copy, enabled: canCopy },
    { role: 'paste', label: paste, enabled: canPaste },
  ];
}
