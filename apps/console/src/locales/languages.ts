import { isRecord, type LanguageCode, type Localized } from '@kelvo/protocol';
import type { FirstTexts } from './zh-TW/first';
import type { PanelTexts } from './zh-TW/panels';

/** The form of every language's texts. `zh-TW` is the source; the compiler compares the others with it. */
export type MessageCatalogue = FirstTexts & PanelTexts;

/** A language is loaded in two parts, so that the start does not grow with every panel. */
interface Catalogue {
  first: () => Promise<{ first: FirstTexts }>;
  panels: () => Promise<{ panels: PanelTexts }>;
}

/** The languages that the console speaks, each loaded only when it is chosen. */
export const CATALOGUES: Localized<Catalogue> = {
  'zh-TW': { first: () => import('./zh-TW/first'), panels: () => import('./zh-TW/panels') },
  'zh-CN': { first: () => import('./zh-CN/first'), panels: () => import('./zh-CN/panels') },
  en: { first: () => import('./en/first'), panels: () => import('./en/panels') },
  ja: { first: () => import('./ja/first'), panels: () => import('./ja/panels') },
  ko: { first: () => import('./ko/first'), panels: () => import('./ko/panels') },
  es: { first: () => import('./es/first'), panels: () => import('./es/panels') },
  ru: { first: () => import('./ru/first'), panels: () => import('./ru/panels') },
  id: { first: () => import('./id/first'), panels: () => import('./id/panels') },
  vi: { first: () => import('./vi/first'), panels: () => import('./vi/panels') },
  th: { first: () => import('./th/first'), panels: () => import('./th/panels') },
  ar: { first: () => import('./ar/first'), panels: () => import('./ar/panels') },
  ms: { first: () => import('./ms/first'), panels: () => import('./ms/panels') },
  kk: { first: () => import('./kk/first'), panels: () => import('./kk/panels') },
  uz: { first: () => import('./uz/first'), panels: () => import('./uz/panels') },
};

export async function textsOf(language: LanguageCode): Promise<MessageCatalogue> {
  const catalogue = CATALOGUES[language];
  const [{ first }, { panels }] = await Promise.all([catalogue.first(), catalogue.panels()]);
  return joined(first, panels);
}

/** Some groups have texts in both parts. */
function joined<First extends object, More extends object>(first: First, more: More): First & More {
  const entries = Object.entries(more).map(([key, value]) => {
    const early: unknown = Reflect.get(first, key);
    return [key, isRecord(early) && isRecord(value) ? joined(early, value) : value];
  });
  return { ...first, ...Object.fromEntries(entries) };
}
