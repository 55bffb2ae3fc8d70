import type { LanguageCode } from '@kelvo/protocol';
import { LOADED_LANG } from './first';
import { pluralsIn, type UnitForms } from './plurals';

/** The languages whose units change with the number before them. */
const UNITS: Partial<Record<LanguageCode, () => Promise<{ units: UnitForms }>>> = {
  ar: () => import('./ar/units'),
  en: () => import('./en/units'),
  es: () => import('./es/units'),
  ru: () => import('./ru/units'),
};

const forms = (await UNITS[LOADED_LANG]?.())?.units ?? {};
const plural = pluralsIn(LOADED_LANG);
/** Korean texts write a unit right behind its digits. */
const GAP = LOADED_LANG === 'ko' ? '' : ' ';

/** A unit as it reads after `n`, where the number stands apart from it. */
export function unitAfter(n: number, unit: string): string {
  return plural(n, { other: unit, ...forms[unit] });
}

/** A number with its unit, such as "3 min". A dual says its number itself. */
export function withUnit(n: number, unit: string): string {
  const form = unitAfter(n, unit);
  return form === forms[unit]?.two ? form : `${n}${GAP}${form}`;
}
