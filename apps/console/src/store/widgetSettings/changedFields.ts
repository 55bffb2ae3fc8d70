/** The named fields that the record has; a null one counts. */
export function presentFields<Row extends object, Name extends keyof Row>(
  row: Row | null | undefined,
  names: readonly Name[],
): Partial<Pick<Row, Name>> {
  const present = row ? names.filter((name) => row[name] !== undefined) : [];
  return Object.fromEntries(present.map((name) => [name, row?.[name]])) as Partial<Pick<Row, Name>>;
}

export function isEmptyRecord(record: object): boolean {
  return Object.keys(record).length === 0;
}
