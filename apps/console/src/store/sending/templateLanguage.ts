import type { CommandName, CommandPayload, LanguageCode } from '@kelvo/protocol';
import { getLanguage } from '../../locales/first';

/** Commands for which the room server writes default texts into the room. */
const LANG_AWARE_CMDS: ReadonlySet<string> = new Set<CommandName>([
  'game.load',
  'game.enable',
  'drawTool.loadPreset',
  'drawTool.addSet',
]);

export function isLangAwareCmd(cmd: string): boolean {
  return LANG_AWARE_CMDS.has(cmd);
}

/** The command with the language for its default texts; one that needs none, or names one, is returned itself. */
export function withTemplateLang(
  payload: CommandPayload,
  lang: LanguageCode = getLanguage(),
): CommandPayload {
  return isLangAwareCmd(payload.cmd) && !payload.lang ? { ...payload, lang } : payload;
}
