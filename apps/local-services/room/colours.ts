/** Colours for whatever a room server has to tell apart: seats, teams, sectors of a wheel. */
const COLOURS = [
  '#e5484d',
  '#3b82f6',
  '#f5a524',
  '#30a46c',
  '#8e4ec6',
  '#e93d82',
  '#0e7490',
  '#84cc16',
] as const;

export function colourAt(index: number): string {
  return COLOURS[index % COLOURS.length] ?? COLOURS[0];
}

/** Two sides have the colours of the look; more of them are told apart by their own. */
export const sideColourAt = (index: number, sides: number) => (sides > 2 ? colourAt(index) : null);
