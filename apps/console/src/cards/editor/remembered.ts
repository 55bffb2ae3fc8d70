/** Calls `make` again only when an argument is another one, so that what is unchanged keeps its identity. */
export function remembered<Args extends unknown[], Value>(make: (...args: Args) => Value) {
  let last: { args: Args; value: Value } | undefined;
  return (...args: Args): Value => {
    if (!last || args.some((argument, index) => !Object.is(argument, last?.args[index]))) {
      last = { args, value: make(...args) };
    }
    return last.value;
  };
}

/** Gives a record with the same values the identity of the one before it. */
export function steady<Fields extends object>() {
  let last: Fields | undefined;
  return (next: Fields): Fields => {
    const isSame =
      last && Object.entries(next).every(([name, value]) => Object.is(value, last?.[name as keyof Fields]));
    last = isSame ? last : next;
    return last as Fields;
  };
}
