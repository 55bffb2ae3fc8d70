import { isOneOf, PK_SIDE_LETTERS } from '@kelvo/protocol';
import { colors } from '../../components/kit';
import { STR } from '../../locales';

/** The names of the hosts by the side they are on; a side without a host is not in it. */
export type PkSeatLabels = Readonly<Partial<Record<string, string>>>;

/** "Team A"; a side that is not a letter is called by its place among the sides. */
export function seatTeamLabel(side: string, sides: readonly string[]): string {
  const letter = isOneOf(PK_SIDE_LETTERS, side) ? side : PK_SIDE_LETTERS[Math.max(0, sides.indexOf(side))];
  return STR.pkWorkbench.teamLabel(letter ?? side);
}

/** The room's name of a side; rooms of every language call a side without a host "A 隊". */
export function sideLabel(side: string, label: string | undefined): string {
  return label === `${side} 隊` ? STR.pkWorkbench.teamLabel(side) : label || side;
}

const SIDE_COLORS: Readonly<Record<string, string>> = { A: colors.sideA, B: colors.sideB };

/** The colour that the room gives to the side, or the one that viewers know it by. */
export function sideColor(side: string, own?: string | null): string {
  return own || (SIDE_COLORS[side] ?? colors.brandSolid);
}
