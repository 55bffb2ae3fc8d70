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
