import { htmlLangFor, isRtlLang, LOADED_LANG } from './choice';
import { CATALOGUES } from './languages';
import type { FirstTexts } from './zh-TW/first';

export * from './choice';
export { isDefaultConfigName, isDefaultSlotName, isDefaultSlotNameAt } from './defaultNames';

/** The texts of what loads first, in the chosen language. What a panel says is not among them. */
export const { first: STR }: { first: FirstTexts } = await CATALOGUES[LOADED_LANG].first();

applyDocumentLanguage();

function applyDocumentLanguage() {
  const page = globalThis.document;
  if (!page) return;
  page.documentElement.lang = htmlLangFor(LOADED_LANG);
  page.documentElement.dir = isRtlLang(LOADED_LANG) ? 'rtl' : 'ltr';
  page.title = STR.license.title;
}
