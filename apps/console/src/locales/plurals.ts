import type { LanguageCode } from '@kelvo/protocol';

type Forms = Partial<Record<Intl.LDMLPluralRule, string>> & { other: string };

/** The forms of units, by the unit as the texts have it: a form that is missing is the unit itself. */
export type UnitForms = Readonly<Record<string, Partial<Forms>>>;

/** For a language whose words change with the number beside them: picks the form that goes with `n`. */
export function pluralsIn(language: LanguageCode) {
  const rules = new Intl.PluralRules(language);
  return (n: number, forms: Forms) => forms[rules.select(n)] ?? forms.other;
}
