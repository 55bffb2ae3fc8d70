import { STR } from '../../locales';

/** As typed: at most two digits each, perhaps none. */
export interface Birthday {
  month: string;
  day: string;
}

export const NO_BIRTHDAY: Birthday = { month: '', day: '' };

/** Someone may be born on the 29th of February. */
const DAYS_IN_MONTH = [31, 29, 31, 30, 31, 30, 31, 31, 30, 31, 30, 31];

/** What a field for a month or a day takes of a text. */
export const digits = (text: string) => text.replace(/\D/g, '').slice(0, 2);

export function isValidBirthday({ month, day }: Birthday): boolean {
  if (![month, day].every((text) => /^\d{1,2}$/.test(text))) return false;
  const lastDay = DAYS_IN_MONTH[Number(month) - 1] ?? 0;
  return Number(day) >= 1 && Number(day) <= lastDay;
}

function birthdayProblem(birthday: Birthday): 'incomplete' | 'invalid' | undefined {
  if (!birthday.month || !birthday.day) return 'incomplete';
  return isValidBirthday(birthday) ? undefined : 'invalid';
}

/** What is still missing to know somebody's sign. */
export function signWarning(sign: string, birthday: Birthday): string | undefined {
  const { signMissing, birthdayInvalid } = STR.divination;
  const problem = sign ? undefined : birthdayProblem(birthday);
  return problem && { incomplete: signMissing, invalid: birthdayInvalid }[problem];
}
