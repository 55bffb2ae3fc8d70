export interface LanguageTexts {
  /** What the language calls itself. */
  name: string;
  /** The picker of the first start speaks the language that is selected in it. */
  picker: { title: string; confirm: string };
  /** The names of the ten card slots, slot 1 first. Once shipped, neither they nor `configName` change. */
  slotNames: readonly string[];
  /** The name of a card whose name was left empty. */
  configName: string;
}
