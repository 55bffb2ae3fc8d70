/** A field without a value is left out of a command: the room then keeps what it has. */
export function given<Fields extends object>(fields: Fields) {
  const withValue = Object.entries(fields).filter(([, value]) => value != null);
  return Object.fromEntries(withValue) as { [Field in keyof Fields]?: NonNullable<Fields[Field]> };
}
