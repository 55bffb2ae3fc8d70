import { getLanguage, htmlLangFor, isRtlLang } from './choice';
import { CATALOGUES } from './languages';
import type { MessageCatalogue } from './zh-TW';

export * from './choice';
export { isDefaultConfigName, isDefaultSlotName, isDefaultSlotNameAt } from './defaultNames';
export type { MessageCatalogue } from './zh-TW';

/** The language of the texts on screen, fixed until the page is loaded again. */
export const LOADED_LANG = getLanguage();

/** Every text of the console, in the chosen language. */
export const STR: MessageCatalogue = await CATALOGUES[LOADED_LANG]();

applyDocumentLanguage();

function applyDocumentLanguage() {
  const page = globalThis.document;
  if (!page) return;
  page.documentElement.lang = htmlLangFor(LOADED_LANG);
  page.documentElement.dir = isRtlLang(LOADED_LANG) ? 'rtl' : 'ltr';
  page.title = STR.license.title;
}
