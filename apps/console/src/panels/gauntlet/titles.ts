import { GAUNTLET_TITLE_MAX, type GauntletBoardDisplay, gauntletTitlesCollide } from '@kelvo/protocol';
import { STR } from '../../locales';

export type TitleKey = 'defenderTitle' | 'challengerTitle';
export type Titles = Pick<GauntletBoardDisplay, TitleKey>;

/** Why a title can't be taken. Viewers must be able to tell the two apart, in whichever language they watch. */
export function gauntletTitleError(titles: Titles, key: TitleKey, typed: string): string | undefined {
  const { titleTooLong, titleSameName, defenderLabel, challengerLabel } = STR.gauntlet;
  const title = typed.trim();
  if ([...title].length > GAUNTLET_TITLE_MAX) return titleTooLong(GAUNTLET_TITLE_MAX);
  const { defenderTitle, challengerTitle }: Titles = { ...titles, [key]: title };
  const isSameHere = (defenderTitle.trim() || defenderLabel) === (challengerTitle.trim() || challengerLabel);
  return isSameHere || gauntletTitlesCollide(defenderTitle, challengerTitle) ? titleSameName : undefined;
}
