import { win32 } from 'node:path';
import { installLangArgument, langFromLcid } from '../common/installLanguage';
import type { ApplicationFacts } from './platform/platform';
import type { HostTools } from './tools';

/** Hands the language of the Windows installer on to the page's process. */
export function installLanguageArgs(
  facts: Pick<ApplicationFacts, 'os' | 'isPackaged' | 'executablePath'>,
  readText: HostTools['readText'],
): string[] {
  if (facts.os !== 'win32' || !facts.isPackaged) return [];
  try {
    const file = win32.join(win32.dirname(facts.executablePath), 'install-lang.txt');
    const language = langFromLcid(readText(file));
    return language ? [installLangArgument(language)] : [];
  } catch {
    return [];
  }
}
