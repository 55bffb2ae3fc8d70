interface SentenceProps<Figures extends string[]> {
  text: (...figures: Figures) => string;
  figures: Figures;
}

/** Characters that no text has. They keep the places of the figures, which each language puts elsewhere. */
const PLACES = ['\uE000', '\uE001'];

/** A sentence in which the figures stand out. */
export function Sentence<Figures extends string[]>({ text, figures }: SentenceProps<Figures>) {
  const places = figures.map((_figure, index) => PLACES[index]) as Figures;
  return text(...places)
    .split(/([\uE000\uE001])/)
    .map((part) => {
      const figure = figures[PLACES.indexOf(part)];
      return figure === undefined ? part : <strong key={part}>{figure}</strong>;
    });
}
